import { WEB_URL } from '@/core/config/config';
import { joined } from '@/core/text/joined';
import { plural } from '@/core/text/plural';

import type { CatalogueVehicle } from './CatalogueVehicle';

/** Empty where the fleet has neither a name nor make and model. */
export function vehicleName({ name, make, model }: CatalogueVehicle): string {
  return name?.trim() || joined([make, model], ' ');
}

export const vehicleTitle = (vehicle: CatalogueVehicle): string => vehicleName(vehicle) || 'Unnamed vehicle';

/** Who runs the vehicle. */
export function vehicleProvider({ ownershipType, supplier, provider }: CatalogueVehicle): string {
  if (ownershipType === 'supplier') return supplier?.name || provider || 'Supplier';
  return provider || 'Own fleet';
}

/** "Force Traveller · 2021"; the year alone where the title already is make and model. */
export function vehicleSpecLine(vehicle: CatalogueVehicle): string {
  const { make, model, variant, year } = vehicle;
  const build = joined([make, model, variant], ' ');
  return joined([build === vehicleTitle(vehicle) ? '' : build, year ? String(year) : ''], ' · ');
}

export function vehicleWebUrl(vehicleId: string): string {
  return `${WEB_URL}/app/vehicles/${vehicleId}`;
}

/** What a colleague or a customer needs of the vehicle, for any app that takes a text. */
export function vehicleShareText(vehicle: CatalogueVehicle): string {
  const { capacity, luggage, ac, fuelType, transmission, regNumber, year } = vehicle;
  const facts = [
    capacity ? plural(capacity, 'seat') : '',
    luggage ? plural(luggage, 'bag') : '',
    ac === true && 'AC',
    ac === false && 'Non-AC',
    fuelType,
    transmission,
  ];
  const features = joined(vehicle.features ?? []);
  const specLine = vehicleSpecLine(vehicle);
  const lines = [
    joined([vehicleTitle(vehicle), specLine], specLine === String(year) ? ' · ' : '\n'),
    joined(facts, ' · '),
    regNumber && `Registration ${regNumber}`,
    features && `Features: ${features}`,
  ];
  return lines.filter(Boolean).join('\n');
}
