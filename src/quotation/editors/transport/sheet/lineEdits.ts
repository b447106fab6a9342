import { toNum } from '@/models/line/toNum';
import type { ToBase } from '@/models/stays/rates/resolveRateFx';
import { seedFromCard, settle } from '@/models/transport/settle';
import { distanceOf, isFleet, type TransportDetails } from '@/models/transport/TransportLine';
import type { RateCardService, VehicleRateCard } from '@/models/transport/VehicleRateCard';
import type { ServiceTripPrice } from '@/quotation/data/fleet/fleetQueries';

const isNamed = (line: TransportDetails) => Boolean(line.vehicleName.trim() || line.vehicleType.trim());

/** The one thing that keeps a line from being saved. */
export const needsVehicle = (line: TransportDetails): boolean => isFleet(line) && !line.vehicleId && !isNamed(line);

export const isEnteredByHand = (line: TransportDetails): boolean =>
  !line.vehicleId && (isNamed(line) || line.strategyType !== 'flat' || toNum(line.costPrice) > 0);

export const hasSupplierExtras = (line: TransportDetails): boolean =>
  [line.driverAllowance, line.parkingTolls, line.nightHaltCharges].some((extra) => toNum(extra) !== 0);

/** Picking a vehicle fills in its own per-km rates. Where they still stand, the season's take their place. */
export function withSeasonalRates<Line extends TransportDetails>(
  line: Line,
  base: VehicleRateCard,
  card: VehicleRateCard,
): Line {
  const inSeason = (rate: string, side: 'costPerKm' | 'sellPerKm') =>
    toNum(rate) === base[side] ? String(card[side]) : rate;
  const costPricePerKm = inSeason(line.costPricePerKm, 'costPerKm');
  const sellingPricePerKm = inSeason(line.sellingPricePerKm, 'sellPerKm');
  return seedFromCard({ ...line, costPricePerKm, sellingPricePerKm }, card);
}

/** Opening a line brings this about, so it prices anew only where another distance is billed. */
export function withMinimum<Line extends TransportDetails>(line: Line, minKmPerDay: number): Line {
  const next = { ...line, minKmPerDay };
  return line.strategyType === 'customRates' && distanceOf(next).km !== distanceOf(line).km ? settle(next) : next;
}

const PRICE_OF = { costRatePerDay: 'costPrice', sellingRatePerDay: 'sellingPrice' } as const;

/** An emptied rate takes its price along, which would otherwise stay at what its last digit came to. */
export function withDayRate<Line extends TransportDetails>(line: Line, field: keyof typeof PRICE_OF, rate: string) {
  const isEmptied = toNum(rate) === 0 && toNum(line[field]) > 0;
  return settle<Line>({ ...line, [field]: rate, ...(isEmptied && { [PRICE_OF[field]]: '0' }) });
}

/** The trip's price of a service comes late: it replaces only what still stands as that service set it. */
export function withTripPrice<Line extends TransportDetails>(
  line: Line,
  asked: { vehicleId: string; service: RateCardService },
  price: ServiceTripPrice,
  toBase: ToBase,
): Line {
  const { vehicleId, service } = asked;
  if (line.strategyType !== 'serviceType' || line.vehicleId !== vehicleId || line.serviceId !== service._id)
    return line;
  const priced = (side: 'costPrice' | 'sellingPrice') =>
    price[side] != null && toNum(line[side]) === toNum(service[side]) ? String(toBase(toNum(price[side]))) : line[side];
  return { ...line, costPrice: priced('costPrice'), sellingPrice: priced('sellingPrice') };
}
