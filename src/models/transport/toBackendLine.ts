/*
 * Turns edited transfers into the entries that are stored. `transportationDocument` sorts the
 * lines by first day and passes them on with the note of that day; `toBackendLine` then lays the
 * edited fields over the entry the line was read from. No price is worked out here, so prices that
 * follow from a rate must be settled beforehand.
 */
import { toNum } from '../line/toNum';
import { byDay } from './dayRows';
import { readSpan } from './daySpan';
import { getBasis, getMode } from './getMode';
import type { TransportationEntry } from './TransportationEntry';
import { isSic, type TransportDetails, type TransportLine } from './TransportLine';
import { writeRoute } from './TransportRoute';
import { priceText } from './toEditorLine';

type CustomConfig = TransportationEntry['customConfig'];

/**
 * Rates that don't belong to the line's strategy are written as '0', so one left over from an
 * earlier choice isn't stored as if it applied.
 */
function customConfigOf(line: TransportDetails, numberOfDays: number): CustomConfig {
  // Distance pricing needs an unshared fleet vehicle. A ferry or shared seat still marked
  // `customRates` is stored as flat, with its typed price.
  const perKm = line.strategyType === 'customRates' && getMode(line.mode).fromFleet && !isSic(line);
  const perDay = line.strategyType === 'dayRate';
  const unit = perDay ? 'per_day' : 'flat';
  return {
    rateType: perKm ? 'per_km' : unit,
    calculationBase: { expectedKm: perKm ? toNum(line.estimatedKm) : 0, expectedHours: 0, numberOfDays },
    appliedRates: {
      distanceRate: perKm ? priceText(line.costPricePerKm) : '0',
      sellingDistanceRate: perKm ? priceText(line.sellingPricePerKm) : '0',
      dailyRate: perDay ? priceText(line.costRatePerDay) : '0',
      sellingDailyRate: perDay ? priceText(line.sellingRatePerDay) : '0',
      hourlyRate: '0',
      sellingHourlyRate: '0',
    },
  };
}

/** The line as the service stores it, with the note of its day. */
export function toBackendLine(line: TransportDetails, note?: string): TransportationEntry {
  const mode = getMode(line.mode);
  const shared = isSic(line);
  const { start, end } = readSpan(line.validityStartDay, line.validityEndDay);
  // Without a vehicle, or when shared, a line marked `serviceType` falls back to custom rates and
  // gets a `customConfig` instead of a service.
  const byService = mode.fromFleet && line.strategyType === 'serviceType' && Boolean(line.vehicleId) && !shared;
  const vehicleName = line.vehicleName.trim();
  // Gates the three driver charges below. They are texts, so an agreed '0' is truthy and stays,
  // while null and the empty text are left out.
  const hasDriver = mode.fromFleet && !shared;

  // The stored entry is spread first so that fields unknown to the editor survive. An edited field
  // that is undefined still overwrites its stored value, which is how clearing it takes effect.
  const entry: TransportationEntry = {
    ...line.stored,
    plannerRef: line.plannerRef,
    strategy: byService ? 'service_based' : 'custom_rates',
    transportMode: mode.key,
    pricingBasis: shared ? 'per_person' : getBasis(line.pricingBasis).key,
    transferType: shared ? 'sic' : 'private',
    vehicleId: line.vehicleId || undefined,
    vehicleType: line.vehicleType.trim() || (mode.fromFleet ? vehicleName || 'Vehicle' : mode.backendType),
    vehicleName: vehicleName || undefined,
    capacity: line.capacity || undefined,
    validity: { startDay: start, endDay: end },
    description: note || undefined,
    quantity: Math.max(1, Number(line.quantity) || 1),
    costPrice: priceText(line.costPrice),
    sellingPrice: priceText(line.sellingPrice),
    priceOverridden: Boolean(line.priceOverridden),
    provider: line.provider.trim() || undefined,
    route: writeRoute(line.route) ?? undefined,
    selectedService:
      byService && line.serviceId
        ? {
            serviceId: line.serviceId,
            serviceName: line.serviceName ?? '',
            basePrice: priceText(line.serviceBasePrice || line.costPrice),
          }
        : undefined,
    customConfig: byService ? undefined : customConfigOf(line, end - start + 1),
    driverAllowance: (hasDriver && line.driverAllowance) || undefined,
    parkingTolls: (hasDriver && line.parkingTolls) || undefined,
    nightHaltCharges: (hasDriver && line.nightHaltCharges) || undefined,
    rateContext: line.rateContext ?? undefined,
  };
  // Only undefined is dropped; `priceOverridden: false` and a rate of '0' remain in the entry.
  return Object.fromEntries(Object.entries(entry).filter(([, value]) => value !== undefined));
}

function transportDocument(line: TransportLine, note?: string): TransportationEntry {
  // A note of mere spaces becomes empty and then undefined, which also removes a description
  // stored earlier.
  return toBackendLine(line, note?.trim());
}

/** The transfers of a package in the order of their days, each with the note of the day it starts on. */
export function transportationDocument(draft: {
  transport: readonly TransportLine[];
  transportNotes: Readonly<Record<string, string>>;
}): TransportationEntry[] {
  // Notes are kept under the day as text, and the numeric start day finds them because object keys
  // are strings. Lines that start on the same day all carry the same note.
  return byDay(draft.transport).map((line) => transportDocument(line, draft.transportNotes[line.validityStartDay]));
}
