export type VehicleFilter = 'all' | 'available' | 'own' | 'supplier';

const FILTERS: Record<VehicleFilter, Record<string, string>> = {
  all: {},
  available: { active: 'true', available: 'true' },
  own: { ownershipType: 'own' },
  supplier: { ownershipType: 'supplier' },
};

export const VEHICLE_FILTERS: readonly { value: VehicleFilter; label: string }[] = [
  { value: 'all', label: 'All' },
  { value: 'available', label: 'Available' },
  { value: 'own', label: 'Own fleet' },
  { value: 'supplier', label: 'Supplier' },
];

/** Matches come as the service ranks them; without a search the newest vehicle is first. */
export function vehicleListParams(search: string, filter: VehicleFilter): Record<string, string> {
  return { ...(search ? { q: search } : { sort: '-createdAt' }), ...FILTERS[filter] };
}
