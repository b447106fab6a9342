import { PERMISSIONS, roleHasPermission } from '@/core/roles/roles';
import { useAuth } from '@/core/session/useAuth';

export type ConfirmationPermissions = { share: boolean; confirm: boolean; finance: boolean };

/** The service gives `confirm` and `finance` by the role's own text: older role names don't count for them. */
export function useConfirmationPermissions(): ConfirmationPermissions {
  const role = useAuth((state) => state.user?.role);
  const confirm = role === 'owner' || role === 'admin';
  return {
    share: roleHasPermission(role, PERMISSIONS.BOOKING_UPDATE),
    confirm,
    finance: confirm || role === 'accountant',
  };
}
