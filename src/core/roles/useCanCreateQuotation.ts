import { useAuth } from '@/core/session/useAuth';

import { PERMISSIONS, roleHasPermission } from './roles';

export const useCanCreateQuotation = (): boolean =>
  useAuth((state) => roleHasPermission(state.user?.role, PERMISSIONS.QUOTATION_CREATE));
