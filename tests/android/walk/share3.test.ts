/*
 * Walks every seventh stop from index 2; none when `WALK` is set.
 */
import { walkShare } from './walkShare';

walkShare(3);
