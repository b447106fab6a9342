import { PERMISSIONS, roleHasPermission } from '@/core/roles/roles';
import { useAuth } from '@/core/session/useAuth';

/** Whether the user may take hotels and vehicles off offer, and bring them back. */
export const useCanManageCatalogue = (): boolean =>
  useAuth((state) => roleHasPermission(state.user?.role, PERMISSIONS.CATALOG_MANAGE));
