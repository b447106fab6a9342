/*
 * Walks every seventh stop from index 4; none when `WALK` is set.
 */
import { walkShare } from './walkShare';

walkShare(5);
