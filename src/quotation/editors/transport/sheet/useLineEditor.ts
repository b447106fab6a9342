import { useState } from 'react';

import { addDaysKey } from '@/core/dates/dayKey';
import type { PartyCounts } from '@/models/line/PartyCounts';
import { tripDayCount } from '@/models/line/tripDays';
import { partyOf } from '@/models/transport/chargeable';
import { isFleet, isSic, type TransportDetails, type TransportLine } from '@/models/transport/TransportLine';
import { withManualCab, withService, withStrategy, withVehicle } from '@/models/transport/transportEdits';
import type { PricingStrategyKey } from '@/models/transport/transportVocabulary';
import { baseRateCard, rateCardFrom, type VehiclePricingQuote } from '@/models/transport/VehicleRateCard';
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

/** The working copy of a line, with what the fleet knows of its vehicle on the trip's days. */
export function useLineEditor(opened: TransportLine, { startDate, nights, pax }: TransportTrip) {
  const [line, change] = useState(opened);
  const [picked, setPicked] = useState<CatalogueVehicle | null>(null);
  const [byHand, setByHand] = useState(isEnteredByHand(opened));
  const [extrasOpen, setExtrasOpen] = useState(hasSupplierExtras(opened));
  // Rates are filled in only after the user has chosen something: a saved line keeps those it was quoted with.
  const [seeding, setSeeding] = useState(false);
  const [applied, setApplied] = useState<{ vehicle?: CatalogueVehicle; quote?: VehiclePricingQuote }>({});

  const { vehicleId } = line;
  const party = partyOf(pax);
  const hasDriver = isFleet(line) && !isSic(line);
  const days = { startDate, endDate: startDate && addDaysKey(startDate, nights) };
  const ownPick = picked?._id === vehicleId ? picked : null;
  const { data: read } = useFleetVehicle(ownPick ? null : vehicleId);
  const { data: quote, isError, isLoading } = useVehicleRateCard({ vehicleId, ...days });
  const { data: availability } = useVehicleAvailability({ vehicleId: hasDriver ? vehicleId : null, ...days });
  const vehicle = ownPick ?? read;
  const base = baseRateCard(vehicle);
  const card = vehicleId ? rateCardFrom(vehicle, quote) : null;

  if (card && quote && (applied.vehicle !== vehicle || applied.quote !== quote)) {
    setApplied({ vehicle, quote });
    change(withMinimum(seeding ? withSeasonalRates(line, base, card) : line, card.minKmPerDay));
  }

  const pickVehicle = (chosen: CatalogueVehicle) => {
    setSeeding(true);
    setByHand(false);
    setPicked(chosen);
    setApplied({});
    change((now) => withVehicle(now, chosen, party));
    if (hasDriver && baseRateCard(chosen).driverPerDay > 0) setExtrasOpen(true);
  };

  const enterByHand = (name?: string) => {
    setByHand(true);
    change((now) => withManualCab(now, name));
  };

  const pickStrategy = (strategy: PricingStrategyKey) => {
    if (strategy === line.strategyType) return;
    setSeeding(true);
    const next = withStrategy(line, strategy, card);
    change(card ? withSeasonalRates(next, base, card) : next);
  };

  const pickService = async (serviceId: string) => {
    const service = card?.services.find(({ _id }) => _id === serviceId);
    if (!service || !vehicleId) return;
    change((now) => withService(now, service));
    // While the card is on its way, the trip may yet prove to be in a season.
    if (!card?.seasonal && !isLoading) return;
    const price = await fetchServiceTripPrice({ vehicleId, ...days, serviceId });
    if (price) change((now) => withTripPrice(now, { vehicleId, service }, price));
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
    cardFailed: isError && !quote && isFleet(line),
    availability,
    byHand,
    extrasOpen,
    openExtras: () => setExtrasOpen(true),
    pickVehicle,
    enterByHand,
    pickStrategy,
    pickService,
  };
}
