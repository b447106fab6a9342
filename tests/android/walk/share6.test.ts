/*
 * Walks every seventh stop from index 5; none when `WALK` is set.
 */
import { walkShare } from './walkShare';

walkShare(6);
