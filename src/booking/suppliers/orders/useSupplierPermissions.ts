import { PERMISSIONS, roleHasPermission } from '@/core/roles/roles';
import { useAuth } from '@/core/session/useAuth';

export type SupplierPermissions = { manage: boolean; pay: boolean };

/** Compared with the role as it is stored, as the service does. */
const PAYING_ROLES = ['owner', 'admin', 'accountant', 'sales_manager'];

export function useSupplierPermissions(): SupplierPermissions {
  const role = useAuth((state) => state.user?.role);
  return { manage: roleHasPermission(role, PERMISSIONS.SUPPLIER_MANAGE), pay: PAYING_ROLES.includes(role ?? '') };
}

export const useCanShareWithHotel = (): boolean => useSupplierPermissions().manage;
