import { PERMISSIONS, roleHasPermission } from '@/core/roles/roles';
import { useAuth } from '@/core/session/useAuth';

/** `edit` raises changes and deals with the customer; `manage` decides on them. */
export type AmendmentPermissions = { edit: boolean; manage: boolean };

export function useAmendmentPermissions(): AmendmentPermissions {
  const role = useAuth((state) => state.user?.role);
  // The service takes no older role name for a manager here.
  return { edit: roleHasPermission(role, PERMISSIONS.BOOKING_UPDATE), manage: role === 'owner' || role === 'admin' };
}
