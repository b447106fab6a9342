/*
 * Chooses the chips for a vehicle's state and ownership. An archived vehicle shows that alone,
 * whatever its flags say; otherwise a flag counts as off only when it is stored as false.
 */
import type { MaterialIconName } from '@/ui/icons/MaterialIcon';

import type { CatalogueVehicle } from './CatalogueVehicle';

export type StateChip = {
  label: string;
  tone: 'default' | 'success' | 'warning' | 'error';
  icon: MaterialIconName;
};

export function vehicleStateChips(vehicle: CatalogueVehicle | null | undefined): StateChip[] {
  if (!vehicle) return [];
  if (vehicle.archived) return [{ label: 'Archived', tone: 'default', icon: 'inventory-2' }];
  const isActive = vehicle.active !== false;
  const unavailable = { label: 'Unavailable', icon: 'event-busy' } as const;
  // Being unavailable is an error only for an active vehicle; beside the Inactive warning it stays
  // neutral.
  if (vehicle.available === false) {
    if (isActive) return [{ ...unavailable, tone: 'error' }];
    return [INACTIVE, { ...unavailable, tone: 'default' }];
  }
  return isActive ? [{ label: 'Available', tone: 'success', icon: 'check-circle' }] : [INACTIVE];
}

/**
 * It may stand below its user, since it is read only when the function runs.
 */
const INACTIVE: StateChip = { label: 'Inactive', tone: 'warning', icon: 'pause-circle' };

export function ownershipChip({ ownershipType }: CatalogueVehicle): StateChip {
  if (ownershipType === 'supplier') return { label: 'Supplier vehicle', tone: 'default', icon: 'business' };
  return { label: 'Company owned', tone: 'default', icon: 'home' };
}
