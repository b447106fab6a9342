import { PERMISSIONS, roleHasPermission } from '@/core/roles/roles';
import { useAuth } from '@/core/session/useAuth';

export type LeadPermissions = Readonly<{
  /** To edit a lead and to work on it. */
  update: boolean;
  assign: boolean;
  create: boolean;
  /** To archive. */
  remove: boolean;
  /** To make a quotation of it. */
  quote: boolean;
}>;

export const leadPermissions = (role: string | undefined): LeadPermissions => ({
  update: roleHasPermission(role, PERMISSIONS.LEAD_UPDATE),
  assign: roleHasPermission(role, PERMISSIONS.LEAD_ASSIGN),
  create: roleHasPermission(role, PERMISSIONS.LEAD_CREATE),
  remove: roleHasPermission(role, PERMISSIONS.LEAD_DELETE),
  quote: roleHasPermission(role, PERMISSIONS.QUOTATION_CREATE),
});

/** The same record for as long as the role stays the same. */
export function useLeadPermissions(): LeadPermissions {
  return leadPermissions(useAuth((state) => state.user?.role));
}
