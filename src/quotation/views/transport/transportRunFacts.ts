/*
 * Gathers what is known of a transport line's run, planned or actual, and of its crew, as facts
 * ready to be drawn as rows. Planned and actual use share one builder and differ only in labels
 * and source. Every list passes through the same filter, so an unknown figure or a blank name
 * gives no row, and a line without any gives an empty list.
 */
import { moneyLocale } from '@/core/money/moneyLocale';
import { plural } from '@/core/text/plural';
import { humanise } from '@/models/extras/AdditionalItem';
import { toNum } from '@/models/line/toNum';
import type { TransportationEntry } from '@/models/transport/TransportationEntry';
import type { CatalogueVehicle } from '@/models/vehicles/CatalogueVehicle';
import { vehicleProvider } from '@/models/vehicles/vehicleTexts';
import type { MaterialIconName } from '@/ui/icons/MaterialIcon';

import { dotted } from '../lines/dotted';
import type { ViewedTransport } from '../lines/ViewedPackage';

export type LineFact = { icon: MaterialIconName; label: string; value: string };

/**
 * Made once, when the module loads, and reused for each distance.
 */
const KILOMETRES = new Intl.NumberFormat(moneyLocale());

/**
 * Empty text is the agreed sign for "not known"; a builder that returned a dash instead would slip
 * through.
 */
const known = (facts: LineFact[]) => facts.filter(({ value }) => value !== '');

/**
 * Labels and figures go by position: kilometres, hours, days. Swapping two in one list alone would
 * mislabel them.
 */
function usageFacts(labels: readonly [string, string, string], figures: readonly unknown[]): LineFact[] {
  // Figures may be stored as text: "1.5" becomes "1.5 hours", while "0" isn't above zero and gives
  // no fact.
  const [km = 0, hours = 0, days = 0] = figures.map((value) => toNum(value));
  return known([
    { icon: 'straighten', label: labels[0], value: km > 0 ? `${KILOMETRES.format(km)} km` : '' },
    { icon: 'schedule', label: labels[1], value: hours > 0 ? plural(hours, 'hour') : '' },
    { icon: 'event', label: labels[2], value: days > 0 ? plural(days, 'day') : '' },
  ]);
}

export function plannedFacts({ customConfig }: ViewedTransport): LineFact[] {
  const planned = (customConfig as TransportationEntry['customConfig'])?.calculationBase;
  return usageFacts(
    ['Planned distance', 'Planned hours', 'Planned days'],
    [planned?.expectedKm, planned?.expectedHours, planned?.numberOfDays],
  );
}

export function actualFacts({ actualUsage: run }: ViewedTransport): LineFact[] {
  return usageFacts(['Distance run', 'Hours run', 'Days run'], [run?.km, run?.hours, run?.days]);
}

/**
 * Trimmed, so a name of spaces alone counts as unknown. The label "Phone" is also what the service
 * view looks for to make the number callable.
 */
export function crewFacts({ driverName, driverPhone, vehicleNumber }: ViewedTransport): LineFact[] {
  return known([
    { icon: 'person', label: 'Driver', value: driverName?.trim() ?? '' },
    { icon: 'call', label: 'Phone', value: driverPhone?.trim() ?? '' },
    { icon: 'pin', label: 'Vehicle number', value: vehicleNumber?.trim() ?? '' },
  ]);
}

/** "From your fleet · 7 seats · 3 bags · Diesel · AC · Own fleet". */
export function fleetCaption(vehicle: CatalogueVehicle): string {
  // `ac` must be a real boolean, so that an unrecorded value isn't told as "Non-AC".
  const { capacity, luggage, fuelType, ac } = vehicle;
  return dotted(
    'From your fleet',
    capacity && plural(capacity, 'seat'),
    luggage && plural(luggage, 'bag'),
    humanise(fuelType),
    typeof ac === 'boolean' && (ac ? 'AC' : 'Non-AC'),
    vehicleProvider(vehicle),
  );
}
