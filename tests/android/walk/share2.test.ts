/*
 * Walks every seventh stop from index 1; none when `WALK` is set.
 */
import { walkShare } from './walkShare';

walkShare(2);
