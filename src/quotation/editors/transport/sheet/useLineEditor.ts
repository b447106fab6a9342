import { useEffect, useState } from 'react';

import { addDaysKey } from '@/core/dates/dayKey';
import type { PartyCounts } from '@/models/line/PartyCounts';
import { tripDayCount } from '@/models/line/tripDays';
import { type CostFx, makeToBase, resolveRateFx } from '@/models/stays/rates/resolveRateFx';
import { partyOf } from '@/models/transport/chargeable';
import { isFleet, isSic, type TransportDetails, type TransportLine } from '@/models/transport/TransportLine';
import { withBasis, withManualCab, withService, withStrategy, withVehicle } from '@/models/transport/transportEdits';
import type { PricingBasisKey, PricingStrategyKey } from '@/models/transport/transportVocabulary';
import {
  baseRateCard,
  cardInBase,
  rateCardFrom,
  type VehiclePricingQuote,
  type VehicleRateCard,
} from '@/models/transport/VehicleRateCard';
import type { CatalogueVehicle } from '@/models/vehicles/CatalogueVehicle';
import {
  fetchServiceTripPrice,
  useFleetVehicle,
  useVehicleAvailability,
  useVehicleRateCard,
} from '@/quotation/data/fleet/fleetQueries';

import { hasSupplierExtras, isEnteredByHand, withMinimum, withSeasonalRates, withTripPrice } from './lineEdits';

/** `startDate` is a day key, or empty. */
export type TransportTrip = { startDate: string; nights: number; pax: PartyCounts };

export type LineEditor = ReturnType<typeof useLineEditor>;

/** The currency that the line is priced in, and the one that the record buys in, if any. */
export type LineMoney = { currency: string; costFx?: CostFx };

/** How long a save waits for the trip's prices. */
const PRICE_WAIT_MS = 5000;

function useAtMost(isActive: boolean, milliseconds: number): boolean {
  const [isOver, setOver] = useState(false);
  useEffect(() => {
    if (!isActive) return;
    const timer = setTimeout(() => setOver(true), milliseconds);
    return () => {
      clearTimeout(timer);
      setOver(false);
    };
  }, [isActive, milliseconds]);
  return isActive && !isOver;
}

/** The working copy of a line, with what the fleet knows of its vehicle on the trip's days. */
export function useLineEditor(
  opened: TransportLine,
  { startDate, nights, pax }: TransportTrip,
  { currency, costFx }: LineMoney,
) {
  const [line, change] = useState(opened);
  const [picked, setPicked] = useState<CatalogueVehicle | null>(null);
  const [byHand, setByHand] = useState(isEnteredByHand(opened));
  const [extrasOpen, setExtrasOpen] = useState(hasSupplierExtras(opened));
  // Rates are filled in only after the user has chosen something: a saved line keeps those it was quoted with.
  const [seeding, setSeeding] = useState(false);
  const [applied, setApplied] = useState<{ vehicle?: CatalogueVehicle; quote?: VehiclePricingQuote }>({});
  /** The line as each choice was left: made again, it has its prices and its quantity back. */
  const [left, setLeft] = useState<Record<string, TransportDetails | undefined>>({});
  /** The service whose price for the trip was asked for last. */
  const [asked, setAsked] = useState<{ service: string; isRead: boolean } | null>(null);

  const { vehicleId } = line;
  const party = partyOf(pax);
  const hasDriver = isFleet(line) && !isSic(line);
  const days = { startDate, endDate: startDate && addDaysKey(startDate, nights) };
  const ownPick = picked?._id === vehicleId ? picked : null;
  const { data: read } = useFleetVehicle(ownPick ? null : vehicleId);
  const { data: quote, isError, isLoading } = useVehicleRateCard({ vehicleId, ...days });
  const { data: availability } = useVehicleAvailability({ vehicleId: hasDriver ? vehicleId : null, ...days });
  const vehicle = ownPick ?? read;
  const fxOf = (one: CatalogueVehicle | undefined) =>
    resolveRateFx({ rateCurrency: one?.pricing?.currency, docBaseCurrency: currency, costFx });
  const inBase = (rates: VehicleRateCard, one: CatalogueVehicle | undefined) =>
    cardInBase(rates, fxOf(one), one?.pricing?.currency ?? undefined);
  const base = inBase(baseRateCard(vehicle), vehicle);
  // Only the vehicle tells which currency its prices are in.
  const card = vehicleId && vehicle ? inBase(rateCardFrom(vehicle, quote), vehicle) : null;

  const isSeasonOpen = isLoading || !!card?.seasonal;
  const isServiceAsked =
    isSeasonOpen && line.strategyType === 'serviceType' && asked?.service === `${vehicleId} ${line.serviceId}`;
  const followsRates = line.strategyType === 'customRates' || line.strategyType === 'dayRate';
  const isReading = (isServiceAsked && !asked.isRead) || (followsRates && seeding && isLoading);
  const isPricing = useAtMost(isReading, PRICE_WAIT_MS);

  if (card && quote && (applied.vehicle !== vehicle || applied.quote !== quote)) {
    setApplied({ vehicle, quote });
    change(withMinimum(seeding ? withSeasonalRates(line, base, card) : line, card.minKmPerDay));
  }

  const pickVehicle = (chosen: CatalogueVehicle) => {
    setSeeding(true);
    setByHand(false);
    setPicked(chosen);
    setApplied({});
    const rates = inBase(baseRateCard(chosen), chosen);
    change((now) => withVehicle(now, chosen, rates, party));
    if (hasDriver && rates.driverPerDay > 0) setExtrasOpen(true);
  };

  const enterByHand = (name?: string) => {
    setByHand(true);
    change((now) => withManualCab(now, name));
  };

  const pickStrategy = (strategy: PricingStrategyKey) => {
    if (strategy === line.strategyType) return;
    setSeeding(true);
    const keyOf = (one: PricingStrategyKey) => `${vehicleId} ${line.transferType} ${one}`;
    const before = left[keyOf(strategy)];
    const next = withStrategy(line, strategy, card, before);
    change(card && !before ? withSeasonalRates(next, base, card) : next);
    // A price that is still being read would come back without the season's.
    setLeft({ ...left, [keyOf(line.strategyType)]: isReading ? undefined : line });
  };

  const pickBasis = (basis: PricingBasisKey) => {
    change((now) => withBasis(now, basis, party, left[basis]));
    setLeft({ ...left, [line.pricingBasis]: line });
  };

  const pickService = async (serviceId: string) => {
    const service = card?.services.find(({ _id }) => _id === serviceId);
    if (!service || !vehicleId) return;
    change((now) => withService(now, service));
    // While the card is on its way, the trip may yet prove to be in a season.
    if (!isSeasonOpen) return;
    const key = `${vehicleId} ${serviceId}`;
    setAsked({ service: key, isRead: false });
    const price = await fetchServiceTripPrice({ vehicleId, ...days, serviceId });
    if (price) change((now) => withTripPrice(now, { vehicleId, service }, price, makeToBase(fxOf(vehicle))));
    // Without an answer the price stays known as the base price.
    setAsked((now) => (now?.service === key ? (price ? null : { service: key, isRead: true }) : now));
  };

  return {
    line,
    change,
    /** For fields that no price follows from. */
    set: (fields: Partial<TransportDetails>) => change((now) => ({ ...now, ...fields })),
    party,
    startDate,
    tripDays: tripDayCount(nights),
    hasDriver,
    card,
    /** What the price is until the one for the trip's dates is there, or for good where that can't be read. */
    interim: isPricing ? ('reading' as const) : isReading || isServiceAsked ? ('base' as const) : null,
    cardFailed: isError && !quote && isFleet(line),
    availability,
    byHand,
    extrasOpen,
    openExtras: () => setExtrasOpen(true),
    pickVehicle,
    enterByHand,
    pickStrategy,
    pickBasis,
    pickService,
  };
}
