/*
 * Words the count above the fleet list and picks the chips of a card, both as pure functions.
 */
import { plural } from '@/core/text/plural';
import type { CatalogueVehicle } from '@/models/vehicles/CatalogueVehicle';
import type { VehicleFilter } from '@/models/vehicles/vehicleListParams';

const MOST_FEATURES = 2;

/** "24 vehicles · 18 own, 6 supplier"; under a filter the first part says it all. */
export function fleetCount(meta: { total: number; ownCount?: number; supplierCount?: number }, filter: VehicleFilter) {
  // Missing counts are taken as 0, and the split is left out when both are 0.
  const own = meta.ownCount ?? 0;
  const supplier = meta.supplierCount ?? 0;
  const count = plural(meta.total, 'vehicle');
  return filter === 'all' && own + supplier > 0 ? `${count} · ${own} own, ${supplier} supplier` : count;
}

/**
 * `ac` has three states: true and false each get a chip, while unset gets none.
 */
export function specChips({ ac, transmission, features }: CatalogueVehicle): { label: string; icon?: string }[] {
  const carried = (features ?? []).filter(Boolean);
  // Blank features are already gone, so they are not counted. Three features give 1 and a "+1"
  // chip; a single one gives -1 and no chip.
  const more = carried.length - MOST_FEATURES;
  return [
    ac === true && { label: 'AC', icon: 'ac_unit' },
    ac === false && { label: 'Non-AC', icon: 'mode_fan_off' },
    !!transmission && { label: transmission },
    ...carried.slice(0, MOST_FEATURES).map((label) => ({ label })),
    more > 0 && { label: `+${more}` },
  ].filter((chip) => chip !== false);
}
