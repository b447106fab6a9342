/*
 * Walks the stops at indexes 0, 7, 14, or those `WALK` names.
 */
import { walkShare } from './walkShare';

walkShare(1);
