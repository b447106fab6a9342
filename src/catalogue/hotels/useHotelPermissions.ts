import { roleHasPermission } from '@/core/roles/roles';
import { useAuth } from '@/core/session/useAuth';

import { useCanManageCatalogue } from '../entry/useCanManageCatalogue';
import { canSeeHotelPerformance } from './performance/performanceRules';

export function useHotelPermissions(): { manage: boolean; performance: boolean } {
  const role = useAuth((state) => state.user?.role);
  return {
    manage: useCanManageCatalogue(),
    performance: canSeeHotelPerformance({ has: (permission) => roleHasPermission(role, permission) }),
  };
}
