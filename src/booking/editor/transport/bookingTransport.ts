import { toNum } from '@/models/line/toNum';
import { dayCards } from '@/models/transport/dayRows';
import type { TransportationEntry } from '@/models/transport/TransportationEntry';
import { isSic, transportKey } from '@/models/transport/TransportLine';
import { toBackendLine } from '@/models/transport/toBackendLine';
import { toEditorLine } from '@/models/transport/toEditorLine';
import type { BookingTransportLine } from '@/records/bookings/BookingPackage';
import { plainDecimals } from '@/records/bookings/readAmount';

import { type BookingLine, readBookingMeta } from './BookingLineMeta';

/** The lines that start on one day of the trip, under that day's note. */
export type BookingTransportDay = { day: number; description: string; vehicles: readonly BookingLine[] };

type Field = keyof BookingTransportLine;

/** Older lines hold their service and rates on themselves. */
type LooseRates = Partial<
  Record<'serviceId' | 'serviceName' | 'estimatedKm' | `${'cost' | 'selling'}${'PricePerKm' | 'RatePerDay'}`, string>
>;

function withNestedRates(entry: TransportationEntry & LooseRates): TransportationEntry {
  const { selectedService: service, customConfig: config } = entry;
  const rates = config?.appliedRates;
  return {
    ...entry,
    selectedService: {
      ...service,
      serviceId: service?.serviceId || entry.serviceId,
      serviceName: service?.serviceName || entry.serviceName,
    },
    customConfig: {
      rateType: config?.rateType,
      calculationBase: { expectedKm: config?.calculationBase?.expectedKm || entry.estimatedKm },
      appliedRates: {
        distanceRate: rates?.distanceRate || entry.costPricePerKm,
        sellingDistanceRate: rates?.sellingDistanceRate || entry.sellingPricePerKm,
        dailyRate: rates?.dailyRate || entry.costRatePerDay,
        sellingDailyRate: rates?.sellingDailyRate || entry.sellingRatePerDay,
      },
    },
  };
}

function readLine(stored: BookingTransportLine): BookingLine {
  const entry = withNestedRates(plainDecimals(stored) as TransportationEntry);
  // What the editor has no field for stays with the booking data, where a copy of the line does not inherit it.
  const { id, stored: _, rateContext: _context, plannerRef: _planner, ...line } = toEditorLine(entry, '');
  return { ...line, key: id || transportKey(), _bookingMeta: readBookingMeta(stored) };
}

const firstNote = (descriptions: readonly (string | null | undefined)[]) =>
  descriptions.find((description) => description?.trim()) ?? '';

export function buildTransportDays(stored: readonly BookingTransportLine[] = []): BookingTransportDay[] {
  return dayCards(stored.map(readLine)).map(({ day, vehicles }) => ({
    day,
    description: firstNote(vehicles.map(({ _bookingMeta }) => _bookingMeta.asStored?.description)),
    vehicles,
  }));
}

function writeLine(line: BookingLine): BookingTransportLine {
  const { asStored: _, _id, actualUsage, supplyCountry, cancelledByAmendmentId, ...marks } = line._bookingMeta;
  const entry = toBackendLine(line);
  const extra = (amount: string | null) => String(isSic(line) ? 0 : toNum(amount));
  return {
    ...entry,
    route: entry.route ?? {},
    driverAllowance: extra(line.driverAllowance),
    parkingTolls: extra(line.parkingTolls),
    nightHaltCharges: extra(line.nightHaltCharges),
    ...(line.provider && { provider: line.provider }),
    ...marks,
    ...(_id && { _id }),
    ...(actualUsage && { actualUsage }),
    ...(supplyCountry && { supplyCountry }),
    ...(cancelledByAmendmentId && { cancelledByAmendmentId }),
  };
}

/** Fields that are read in the light of one another: where one changes, all are written. */
const READ_TOGETHER: readonly (readonly Field[])[] = [
  ['strategy', 'selectedService', 'customConfig', 'vehicleId'],
  ['transportMode', 'vehicleId', 'vehicleType', 'vehicleName'],
  ['transferType', 'pricingBasis'],
];

/** The stored line with what the editor has changed in it. Writing it whole would lose hourly rates and the like. */
function storedLineOf(line: BookingLine): BookingTransportLine {
  const written = writeLine(line);
  const { asStored } = line._bookingMeta;
  if (!asStored) return written;
  const untouched = writeLine(readLine(asStored));
  const changed = (Object.keys({ ...untouched, ...written }) as Field[]).filter(
    (field) => JSON.stringify(written[field]) !== JSON.stringify(untouched[field]),
  );
  const tied = READ_TOGETHER.filter((fields) => fields.some((field) => changed.includes(field))).flat();
  return { ...asStored, ...Object.fromEntries([...changed, ...tied].map((field) => [field, written[field]])) };
}

function storedLinesOf({ day, description, vehicles }: BookingTransportDay): BookingTransportLine[] {
  const ownNotes = vehicles.map(({ _bookingMeta: { asStored } }) =>
    asStored && readLine(asStored).validityStartDay === day ? (asStored.description ?? '') : description,
  );
  // Lines keep their own descriptions for as long as the day's note reads the same from them.
  const noteStands = firstNote(ownNotes) === description;
  return vehicles.map((line, place) => ({
    ...storedLineOf(line),
    description: noteStands ? ownNotes[place] : description,
  }));
}

export const toBookingTransportation = (days: readonly BookingTransportDay[] = []): BookingTransportLine[] =>
  days.flatMap(storedLinesOf);
