/*
 * Turns a transport line, its rate card and its vehicle's bookings into the texts of the line
 * sheet. The functions keep no state and change nothing; several return undefined where there is
 * nothing to tell. Distances and days come from distanceOf and lineDays rather than from the typed
 * figures, so the texts name what is billed.
 */
import { formatMoney } from '@/core/money/formatMoney';
import { formatNumber } from '@/core/money/formatNumber';
import { joined } from '@/core/text/joined';
import { plural } from '@/core/text/plural';
import { toNum } from '@/models/line/toNum';
import { getMode } from '@/models/transport/getMode';
import { distanceOf, isFleet, isSic, lineDays, type TransportDetails } from '@/models/transport/TransportLine';
import { lineTitle } from '@/models/transport/transportTexts';
import type { RateCardService, VehicleRateCard } from '@/models/transport/VehicleRateCard';
import { serviceLimits } from '@/models/vehicles/vehiclePrices';
import type { VehicleCommitment } from '@/models/vehicles/vehicleQueries';

/**
 * A line that already exists is titled by its own content, a new one by what is being added.
 */
export function sheetTitle(line: TransportDetails, isNew: boolean): string {
  if (!isNew) return lineTitle(line);
  return isFleet(line) ? 'Add a cab' : `Add ${getMode(line.mode).label.toLowerCase()}`;
}

export function transferHint(line: TransportDetails): string {
  if (!isSic(line)) return 'Exclusive to this party — leaves when they are ready and goes where they ask.';
  return isFleet(line)
    ? 'Seat-in-coach: seats on a shared run of this vehicle, sold per person. Priced flat or by the day — the service card and per-km rate price the whole vehicle.'
    : 'Seat-in-coach: a shared service on the operator’s schedule, sold per seat. Pick-up is from their hotel sweep or a meeting point.';
}

export function descriptionExample({ mode }: TransportDetails): string {
  if (mode === 'seaplane') return 'e.g. Malé → Baa Atoll seaplane, return';
  if (mode === 'speedboat') return 'e.g. Malé airport → resort speedboat, return';
  return mode === 'other' ? 'e.g. Other transfer' : `e.g. ${getMode(mode).label} transfer`;
}

/**
 * A count that is null or 0 gives an empty string in its place: 7 seats and no luggage figure give
 * "7 seats" and "". Callers spread the result into a list for joined.
 */
export function seatsAndBags({ capacity, luggage }: { capacity?: number | null; luggage?: number | null }): string[] {
  return [capacity ? plural(capacity, 'seat') : '', luggage ? plural(luggage, 'bag') : ''];
}

/**
 * Silent without a card or without seasonal days; the brackets are left out when no season has a
 * name.
 */
export function seasonHelp(card: VehicleRateCard | null): string | undefined {
  if (!card?.seasonal) return undefined;
  const names = card.seasonNames.length > 0 ? ` (${card.seasonNames.join(', ')})` : '';
  return `Seasonal rates apply on ${plural(card.seasonalDays, 'day')} of the trip${names}.`;
}

export function serviceDetail(service: RateCardService, currency: string): string {
  const [sell, cost] = [service.sellingPrice, service.costPrice].map((price) => formatMoney(toNum(price), currency));
  return joined([sell, `cost ${cost}`, serviceLimits(service)], ' · ');
}

/**
 * Without a minimum there is nothing to explain. With 100 km over 3 days at 250 km a day it says
 * that 750 km are billed. While no distance is entered it states only the rule, as a billed figure
 * would then rest on no entry.
 */
export function distanceHelp(line: TransportDetails): string | undefined {
  if (!line.minKmPerDay) return undefined;
  const { km, floorApplied } = distanceOf(line);
  const minimum = formatNumber(line.minKmPerDay);
  return floorApplied && toNum(line.estimatedKm) > 0
    ? `Billing ${formatNumber(km)} km — the ${minimum} km/day minimum over ${plural(lineDays(line), 'day')}`
    : `The rate card bills at least ${minimum} km a day.`;
}

/**
 * The keys are the values that the line editor gives as interim, which is null when neither text
 * applies.
 */
export const INTERIM_PRICE = {
  reading: 'Reading the price for the trip’s dates…',
  base: 'This is the base price. The one for the trip’s dates has not arrived.',
} as const;

/** How a price that is only shown has come about. */
export function derivation(line: TransportDetails, side: 'cost' | 'selling', currency: string): string | undefined {
  // The side completes the field name: "cost" reads costRatePerDay, "selling" reads
  // sellingRatePerDay.
  const dayRate = toNum(line[`${side}RatePerDay`]);
  if (line.strategyType === 'dayRate' && dayRate > 0) {
    return `${formatMoney(dayRate, currency)}/day × ${plural(lineDays(line), 'day')}`;
  }
  // Shows the billed distance, so 100 km entered under a 750 km minimum reads as 750 km.
  if (line.strategyType === 'customRates' && toNum(line.estimatedKm) > 0) {
    return `${formatNumber(distanceOf(line).km)} km × ${formatMoney(line[`${side}PricePerKm`], currency)}/km`;
  }
  // Only the cost is traced to a service card, and only when the service has a name to quote.
  const isFromService = side === 'cost' && line.strategyType === 'serviceType' && line.serviceName;
  return isFromService ? `From the “${line.serviceName}” service card` : undefined;
}

const CLASHES_NAMED = 3;

export function clashText(bookings: readonly VehicleCommitment[]): string {
  const named = bookings.slice(0, CLASHES_NAMED).map(({ reference, customer }) => joined([reference, customer], ' — '));
  // Five bookings give three by name "and 2 more"; with three or fewer this is false and adds no
  // count.
  const more = bookings.length > CLASHES_NAMED && `and ${bookings.length - CLASHES_NAMED} more`;
  return joined([joined([joined(named, '; '), more], ' '), 'Quote it anyway if you are running a second shift.'], '. ');
}
