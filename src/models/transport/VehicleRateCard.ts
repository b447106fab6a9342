/*
 * Builds the rates that a vehicle brings to a transfer. The vehicle's own rates form a base card,
 * a quote for the trip's dates is laid over it, and the result can then be turned into the trip's
 * currency. Each step returns a card of the same shape, so a missing vehicle or quote needs no
 * special handling. Missing amounts become 0.
 */
import type { MoneyAmount } from '@/core/money/toNumber';

import { toNum } from '../line/toNum';
import { makeToBase, type RateFx } from '../stays/rates/resolveRateFx';
import type { CatalogueVehicle, VehicleService } from '../vehicles/CatalogueVehicle';
import { activeServices } from '../vehicles/vehiclePrices';

/** The service's seasonal prices of a vehicle for the dates of a trip. */
export type VehiclePricingQuote = {
  quotationReady?: {
    customRates?: { costPricePerKm?: MoneyAmount; sellingPricePerKm?: MoneyAmount; minKmPerDay?: MoneyAmount };
    perDay?: { costPrice?: MoneyAmount; sellingPrice?: MoneyAmount };
  };
  /**
   * Only tells how far the trip falls in a season and the season names; no price is read from
   * here.
   */
  effectivePricing?: {
    summary?: { seasonalDays?: MoneyAmount; totalDays?: MoneyAmount };
    seasons?: { name?: string; seasonName?: string }[];
  };
  basePricing?: { services?: VehicleService[] };
};

/**
 * The id is always a text, falling back to the service's name and then to an empty text.
 */
export type RateCardService = VehicleService & { _id: string };

/** The rates that a fleet vehicle brings to its transfers. */
export type VehicleRateCard = {
  costPerKm: number;
  sellPerKm: number;
  minKmPerDay: number;
  perDayCost: number;
  perDaySell: number;
  driverPerDay: number;
  nightPerNight: number;
  services: RateCardService[];
  seasonal: boolean;
  seasonalDays: number;
  totalDays: number;
  seasonNames: string[];
  /** The rates are left out: they are in this currency, and nothing converts it. */
  pricedIn?: string;
};

/**
 * Stands in when the vehicle gives no daily minimum, or one of 0.
 */
const USUAL_MIN_KM_PER_DAY = 250;

function servicesOf(pricing: CatalogueVehicle['pricing']): RateCardService[] {
  return activeServices(pricing).map((service) => ({ ...service, _id: String(service._id || service.name || '') }));
}

/** The vehicle's own rates, whatever the season. */
export function baseRateCard(vehicle: CatalogueVehicle | null | undefined): VehicleRateCard {
  // Without a vehicle the card still comes out whole: rates of 0, the usual daily minimum and
  // whatever servicesOf makes of no pricing.
  const rates = vehicle?.pricing?.operationalRates;
  return {
    costPerKm: toNum(rates?.distanceRate?.costPerKm),
    sellPerKm: toNum(rates?.distanceRate?.sellingPerKm),
    minKmPerDay: toNum(rates?.minKmPerDay) || USUAL_MIN_KM_PER_DAY,
    perDayCost: 0,
    perDaySell: 0,
    driverPerDay: toNum(rates?.driverAllowance?.costPerDay),
    nightPerNight: toNum(rates?.nightHalt?.costPerNight),
    services: servicesOf(vehicle?.pricing),
    seasonal: false,
    seasonalDays: 0,
    totalDays: 0,
    seasonNames: [],
  };
}

/** The vehicle's rates with the season's over them, where the season has any. */
export function rateCardFrom(
  vehicle: CatalogueVehicle | null | undefined,
  quote: VehiclePricingQuote | null | undefined,
): VehicleRateCard {
  const base = baseRateCard(vehicle);
  if (!quote) return base;

  // A seasonal rate per km of 0 counts as not given: 0 over a base of 12 leaves 12. Prices per day
  // have no base to fall back on and stay 0. Driver and night costs are the vehicle's own, with or
  // without a quote.
  const perKm = quote.quotationReady?.customRates;
  const perDay = quote.quotationReady?.perDay;
  const season = quote.effectivePricing;
  // The quote's services replace the vehicle's as a whole list, and only if at least one is
  // active; the two are never merged.
  const services = servicesOf(quote.basePricing);
  const seasonalDays = toNum(season?.summary?.seasonalDays);
  return {
    ...base,
    costPerKm: toNum(perKm?.costPricePerKm) || base.costPerKm,
    sellPerKm: toNum(perKm?.sellingPricePerKm) || base.sellPerKm,
    minKmPerDay: toNum(perKm?.minKmPerDay) || base.minKmPerDay,
    perDayCost: toNum(perDay?.costPrice),
    perDaySell: toNum(perDay?.sellingPrice),
    services: services.length > 0 ? services : base.services,
    seasonal: seasonalDays > 0,
    seasonalDays,
    totalDays: toNum(season?.summary?.totalDays),
    seasonNames: [...new Set((season?.seasons ?? []).flatMap(({ name, seasonName }) => name || seasonName || []))],
  };
}

/** The card in the currency that the trip is priced in. Where nothing converts its own, it comes without its prices. */
export function cardInBase(card: VehicleRateCard, rateFx: RateFx, currency: string | undefined): VehicleRateCard {
  // The result carries no mark of having been converted, so pass each card through once: a second
  // pass with the same rate would convert its prices again.
  if (rateFx.status === 'same') return card;
  const isBlocked = rateFx.status === 'blocked';
  // When blocked, prices become 0 and services are dropped, so no foreign amount can be taken for
  // one in the trip's currency. The daily minimum and season details are not money and stay.
  const toBase = isBlocked ? () => 0 : makeToBase(rateFx);
  return {
    ...card,
    costPerKm: toBase(card.costPerKm),
    sellPerKm: toBase(card.sellPerKm),
    perDayCost: toBase(card.perDayCost),
    perDaySell: toBase(card.perDaySell),
    driverPerDay: toBase(card.driverPerDay),
    nightPerNight: toBase(card.nightPerNight),
    services: isBlocked
      ? []
      : card.services.map((service) => ({
          ...service,
          baseCostPrice: toBase(toNum(service.baseCostPrice)),
          costPrice: toBase(toNum(service.costPrice)),
          sellingPrice: toBase(toNum(service.sellingPrice)),
        })),
    ...(isBlocked && { pricedIn: currency }),
  };
}
