/*
 * Walks every seventh stop from index 6; none when `WALK` is set.
 */
import { walkShare } from './walkShare';

walkShare(7);
