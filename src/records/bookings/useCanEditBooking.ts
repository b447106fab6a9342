import { PERMISSIONS, roleHasPermission } from '@/core/roles/roles';
import { useAuth } from '@/core/session/useAuth';

export const useCanEditBooking = (): boolean =>
  useAuth((state) => roleHasPermission(state.user?.role, PERMISSIONS.BOOKING_UPDATE));
