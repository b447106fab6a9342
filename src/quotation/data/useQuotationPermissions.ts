import { PERMISSIONS, roleHasPermission } from '@/core/roles/roles';
import { useAuth } from '@/core/session/useAuth';

/** What the role allows on quotations; whether this quotation is ready for it is another matter. */
export type QuotationPermissions = Readonly<{
  approve: boolean;
  send: boolean;
  edit: boolean;
  create: boolean;
  remove: boolean;
}>;

export const quotationPermissions = (role: string | undefined): QuotationPermissions => ({
  approve: roleHasPermission(role, PERMISSIONS.QUOTATION_APPROVE),
  send: roleHasPermission(role, PERMISSIONS.QUOTATION_SEND),
  edit: roleHasPermission(role, PERMISSIONS.QUOTATION_UPDATE),
  create: roleHasPermission(role, PERMISSIONS.QUOTATION_CREATE),
  remove: roleHasPermission(role, PERMISSIONS.QUOTATION_DELETE),
});

/** The same record for as long as the role stays the same. */
export function useQuotationPermissions(): QuotationPermissions {
  return quotationPermissions(useAuth((state) => state.user?.role));
}
