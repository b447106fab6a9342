import { useAuth } from '@/core/session/useAuth';

import { PERMISSIONS, roleHasPermission } from './roles';

/** Leads are the one kind of record that a role may not even read. Until the user is known, the service decides. */
export const useMaySeeLeads = (): boolean =>
  useAuth(({ user }) => !user || roleHasPermission(user.role, PERMISSIONS.LEAD_READ));
