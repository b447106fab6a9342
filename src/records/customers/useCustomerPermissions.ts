/*
 * Translates the role of the signed-in user into what they may do with customers, as a plain
 * function for a given role and as a hook for the current session.
 */
import { PERMISSIONS, roleHasPermission } from '@/core/roles/roles';
import { useAuth } from '@/core/session/useAuth';

export type CustomerPermissions = Readonly<{ create: boolean; edit: boolean; archive: boolean }>;

/**
 * Archiving hangs on the delete permission, in line with the delete endpoint that it calls.
 */
export const customerPermissions = (role: string | undefined): CustomerPermissions => ({
  create: roleHasPermission(role, PERMISSIONS.CUSTOMER_CREATE),
  edit: roleHasPermission(role, PERMISSIONS.CUSTOMER_UPDATE),
  archive: roleHasPermission(role, PERMISSIONS.CUSTOMER_DELETE),
});

/** The same record for as long as the role stays the same. */
export function useCustomerPermissions(): CustomerPermissions {
  return customerPermissions(useAuth((state) => state.user?.role));
}
