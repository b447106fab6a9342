import { PERMISSIONS, roleHasPermission } from '@/core/roles/roles';
import { useAuth } from '@/core/session/useAuth';

export type InvoicePermissions = Readonly<{ create: boolean; update: boolean; remove: boolean; payments: boolean }>;

const invoicePermissionsFor = (role: string | undefined): InvoicePermissions => ({
  create: roleHasPermission(role, PERMISSIONS.INVOICE_CREATE),
  update: roleHasPermission(role, PERMISSIONS.INVOICE_UPDATE),
  remove: roleHasPermission(role, PERMISSIONS.INVOICE_DELETE),
  payments: roleHasPermission(role, PERMISSIONS.PAYMENT_MANAGE),
});

/** The same record for as long as the role stays the same. */
export function useInvoicePermissions(): InvoicePermissions {
  return invoicePermissionsFor(useAuth((state) => state.user?.role));
}

/** The two rights that open the editor. @alias */
export const useCanManageInvoices: () => Pick<InvoicePermissions, 'create' | 'update'> = useInvoicePermissions;
