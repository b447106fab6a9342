import { PERMISSIONS, roleHasPermission } from '@/core/roles/roles';
import { useAuth } from '@/core/session/useAuth';

export type VoucherPermissions = { manage: boolean; void: boolean };

/** The service gives `void` by the role's own text: older role names don't count for it. */
export function useVoucherPermissions(): VoucherPermissions {
  const role = useAuth((state) => state.user?.role);
  return { manage: roleHasPermission(role, PERMISSIONS.VOUCHER_MANAGE), void: role === 'owner' || role === 'admin' };
}
