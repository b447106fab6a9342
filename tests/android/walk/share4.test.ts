/*
 * Walks every seventh stop from index 3; none when `WALK` is set.
 */
import { walkShare } from './walkShare';

walkShare(4);
