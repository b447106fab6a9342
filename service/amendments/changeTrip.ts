/*
 * Carries out a change on a booking and its work orders, and takes an earlier change back. For
 * each amendment changeTrip takes a single branch (add a line, remove a line, change travellers or
 * move dates) and then looks at the vouchers. The trip passed in is changed in place, while the
 * returned effects tell which parts were applied, declined or failed. Added and removed lines and
 * travellers carry the amendment's id, and a date move stores the old dates on the amendment as
 * tripBefore. revertTrip works from those marks, so it needs the amendment as changeTrip left it.
 */
import { addDaysKey, DAY_MS, dayKey, dayKeyToIso, daysBetweenKeys } from '@/core/dates/dayKey';
import { shortDay } from '@/core/dates/shortDay';
import { plural } from '@/core/text/plural';
import type { Booking, BookingPassenger } from '@/records/bookings/Booking';
import type { AmendmentEffect } from '@/records/bookings/BookingAmendment';
import { readAmount } from '@/records/bookings/readAmount';

import { bookedLines, type WorkOrder } from '../suppliers/workOrders';
import type { StoredAmendment } from './pricedAmendment';

/** A booking with its work orders. A preview works on a copy. */
export type Trip = { booking: Booking; orders: WorkOrder[] };

type Change = NonNullable<NonNullable<StoredAmendment['asked']>['change']>;
type Traveller = BookingPassenger & { addedBy?: string | null; withdrawnBy?: string | null };

const applied = (kind: string, summary: string): AmendmentEffect => ({ kind, status: 'applied', summary });
const declined = (kind: string): AmendmentEffect => ({
  kind,
  status: 'declined_by_agent',
  summary: 'Left as it is, at your wish',
});

/**
 * Names of the fields that move with the trip. The pattern is anchored at both ends, so
 * checkInDate, tripStartDate and dueDate match, while createdAt or paymentDate stay as they are.
 */
const TRIP_DATES =
  /^(checkIn|checkOut|start|end|service|tripStart)(Date)?$|^(departure|arrival)DateTime$|^(date|dueDate)$/;

/**
 * Copies the value through JSON and lets the reviver see the fields at every depth, so nested
 * dates move too. With 3 days, a dueDate of 2025-03-10T00:00:00.000Z becomes
 * 2025-03-13T00:00:00.000Z. Text that does not parse as a date is kept, and an undefined value
 * comes back as null.
 */
const shifted = <Value>(value: Value, days: number): Value =>
  JSON.parse(JSON.stringify(value ?? null), (field, date) =>
    TRIP_DATES.test(field) && Date.parse(date) ? new Date(Date.parse(date) + days * DAY_MS).toISOString() : date,
  );

function moveDates(
  { booking, orders }: Trip,
  wanted: { newStartDate?: string; newEndDate?: string },
  shiftsAll: boolean,
) {
  const { startDate, endDate } = booking.tripDetails ?? {};
  // A missing new start keeps the present one, and a missing new end moves by as many days as the
  // start, which keeps the length of the trip. For 10 to 15 March with a new start of 12 March,
  // days is 2, the end becomes 17 March and the nights stay 5. With only a new end, days is 0 and
  // the dependent dates keep their day.
  const start = wanted.newStartDate ?? dayKey(startDate);
  const days = daysBetweenKeys(startDate, start);
  const end = wanted.newEndDate ?? addDaysKey(dayKey(endDate), days);
  const numberOfNights = daysBetweenKeys(start, end);
  booking.tripDetails = {
    ...booking.tripDetails,
    startDate: dayKeyToIso(start),
    endDate: dayKeyToIso(end),
    numberOfNights,
  };
  if (shiftsAll) {
    booking.selectedPackage = shifted(booking.selectedPackage, days);
    booking.itinerary = shifted(booking.itinerary, days);
    // A paid instalment keeps its due date; the others follow the trip.
    const installments = booking.payments?.installments?.map((due) =>
      due.status === 'paid' ? due : shifted(due, days),
    );
    booking.payments = { ...booking.payments, installments };
    // The shifted copy is written back into the same order object, because assigning to the loop
    // variable would leave the list of orders unchanged.
    for (const order of orders) Object.assign(order, shifted(order, days));
  }
  return [
    applied('dates', `The trip runs ${shortDay(start)} – ${shortDay(end)}`),
    shiftsAll
      ? applied('serviceLines', `Hotels, flights and days move by ${plural(Math.abs(days), 'day')}`)
      : declined('serviceLines'),
  ];
}

/**
 * The counts are worked out anew from the whole list after each change, so they cannot drift from
 * it. Withdrawn travellers stay in passengers but are not counted: two adults and a child with one
 * adult withdrawn leave three entries, counts of 1, 1 and 0, and a summary of 2 travellers.
 */
function setTravellers(booking: Booking, change: (travellers: readonly Traveller[]) => Traveller[]): AmendmentEffect {
  const passengers = change(booking.tripDetails?.passengers ?? []);
  const coming = passengers.filter(({ withdrawn }) => !withdrawn);
  const count = (age: string) => coming.filter(({ ageCategory }) => ageCategory === age).length;
  const travellerCount = { adults: count('adult'), children: count('child'), infants: count('infant') };
  booking.tripDetails = { ...booking.tripDetails, passengers, travellerCount };
  return applied('passengers', `${plural(coming.length, 'traveller')} on the list`);
}

/**
 * Those who leave are marked with the amendment's id instead of being deleted, so that revertTrip
 * can bring back just these. A joiner's id is the amendment's id with its first character replaced
 * by the position in the list: 'a12' gives '012', then '112'.
 */
const changeTravellers = (
  { booking }: Trip,
  { add = [], removeIds = [] }: NonNullable<Change['passengers']>,
  id: string,
) =>
  setTravellers(booking, (travellers) => [
    ...travellers.map((one) =>
      removeIds.includes(one._id ?? '') ? { ...one, withdrawn: true, withdrawnBy: id } : one,
    ),
    ...add.map((joiner, i) => ({ ...joiner, _id: `${i}${id.slice(1)}`, addedBy: id })),
  ]);

/**
 * From the item type to the name of its list in additionalItems; the two differ for service, meal
 * and permit.
 */
const LISTS = {
  sightseeing: 'sightseeing',
  service: 'services',
  meal: 'meals',
  permit: 'permits',
  miscellaneous: 'miscellaneous',
};
/**
 * Item types without an entry here become 'activity' in addLine.
 */
const SUPPLIER_TYPES: Readonly<Record<string, string>> = {
  accommodation: 'hotel',
  transportation: 'transport',
  meal: 'restaurant',
};

function addLine(
  { booking, orders }: Trip,
  service: Extract<Change['service'], { action: 'add' }>,
  amendment: StoredAmendment,
) {
  const { itemType, draft } = service;
  const { id, bookingId, asked, costImpact } = amendment;
  // Without a place on the itinerary nothing is added, and no work order is made either, even if
  // one was asked for.
  if (!asked?.apply?.addToItinerary) return [declined('serviceLines')];
  // The ids of the order and the line come from the amendment's id with another first character:
  // 'a12' gives 'f12' for the order and 'e12' for the line. The line can thus point to its order
  // before the order exists.
  const orderId = asked.apply.createSupplierWorkOrder ? `f${id?.slice(1)}` : undefined;
  const { quantity, costPrice, sellingPrice } = costImpact ?? {};
  const line = {
    ...draft,
    _id: `e${id?.slice(1)}`,
    sourceAmendmentId: id,
    quantity,
    costPrice,
    sellingPrice,
    supplierManagementId: orderId,
    supplierStatus: 'draft',
  };
  const booked = booking.selectedPackage ?? {};
  if (itemType === 'accommodation')
    booked.accommodations = [...(booked.accommodations ?? []), { ...line, hotelName: draft.name }];
  else if (itemType === 'transportation')
    booked.transportation = [...(booked.transportation ?? []), { ...line, vehicleName: draft.name }];
  else {
    // The list may still be missing at runtime, which the cast hides, so it is read with optional
    // chaining. The other lists are carried over unchanged.
    const lists = booked.additionalItems as Record<string, object[]>;
    booked.additionalItems = { ...lists, [LISTS[itemType]]: [...(lists?.[LISTS[itemType]] ?? []), line] };
  }
  const added = applied('serviceLines', `${draft.name} is on the trip`);
  if (!orderId) return [added, declined('supplierSync')];
  const supplierName = draft.provider ?? draft.name;
  const pricing = { costPrice: readAmount(costPrice), isPricePerUnit: true };
  // The service in the order has the same _id as the line on the booking, which ties the two
  // together from this side as well.
  orders.push({
    _id: orderId,
    bookingId,
    supplierName,
    supplierType: SUPPLIER_TYPES[itemType] ?? 'activity',
    status: 'draft',
    services: [{ _id: line._id, serviceName: draft.name, status: 'draft', quantity, pricing }],
    tripStartDate: booking.tripDetails?.startDate,
  });
  return [added, applied('supplierSync', `A work order for ${supplierName}`)];
}

function removeLine({ booking }: Trip, itemId: string, id: string): AmendmentEffect {
  // A line that is already cancelled is not matched, so a second removal reports a failure and
  // does not overwrite the id of the amendment that removed it first.
  const line = bookedLines(booking).find(
    ({ _id, cancelledByAmendmentId }) => _id === itemId && !cancelledByAmendmentId,
  );
  if (!line) return { kind: 'serviceLines', status: 'failed', error: 'The line is no longer on the trip.' };
  // The line keeps its place and is only marked; revertTrip restores it by clearing the mark.
  line.cancelledByAmendmentId = id;
  return applied(
    'serviceLines',
    `${line.hotelName ?? line.vehicleName ?? line.name ?? line.description} is off the trip`,
  );
}

/**
 * Without issued vouchers there is nothing to report. Only 'none' leaves them alone: any other
 * choice, a missing one included, marks the lines, and 'reissue' changes just the wording of the
 * summary.
 */
function flagVouchers({ booking }: Trip, choice: string | undefined): AmendmentEffect[] {
  const issued = bookedLines(booking).filter(({ voucherGenerated }) => voucherGenerated);
  if (issued.length === 0) return [];
  if (choice === 'none') return [declined('voucherFlag')];
  for (const line of issued) line.voucherReissueRequired = true;
  return [
    applied(
      'voucherFlag',
      `${plural(issued.length, 'voucher')} marked ${choice === 'reissue' ? 'for reissue' : 'out of date'}`,
    ),
  ];
}

/** Does to the trip what the change asks, and says what came of each part. */
export function changeTrip(trip: Trip, amendment: StoredAmendment): AmendmentEffect[] {
  const { change, apply } = amendment.asked ?? {};
  const id = amendment.id ?? '';
  if (!change) return [];
  const effects: AmendmentEffect[] = [];
  if (change.service?.action === 'add') effects.push(...addLine(trip, change.service, amendment));
  else if (change.service) effects.push(removeLine(trip, change.service.itemId, id));
  else if (change.passengers)
    effects.push(apply?.updateManifest ? changeTravellers(trip, change.passengers, id) : declined('passengers'));
  else {
    const { startDate, endDate } = trip.booking.tripDetails ?? {};
    // Has to come before moveDates, which overwrites the dates on the booking. Only this branch
    // sets tripBefore, and revertTrip recognises a date change by it.
    amendment.tripBefore = { startDate: dayKey(startDate), endDate: dayKey(endDate) };
    effects.push(...moveDates(trip, change, !!apply?.shiftDependentDates));
  }
  return [...effects, ...flagVouchers(trip, apply?.reissueVouchers)];
}

/** Takes back what the earlier change did. */
export function revertTrip(
  trip: Trip,
  { id, tripBefore, asked }: StoredAmendment,
  reversalId: string,
): AmendmentEffect[] {
  // Going back is an ordinary move to the old dates: from 12 to 10 March days is -2. The dependent
  // dates move back only if the change was asked to move them.
  if (tripBefore) {
    return moveDates(
      trip,
      { newStartDate: tripBefore.startDate, newEndDate: tripBefore.endDate },
      !!asked?.apply?.shiftDependentDates,
    );
  }
  if (asked?.change?.passengers) {
    // Travellers added by this change are dropped first, then those it withdrew come back. Someone
    // withdrawn by another amendment stays withdrawn.
    const back = (one: Traveller) => (one.withdrawnBy === id ? { ...one, withdrawn: false } : one);
    return [setTravellers(trip.booking, (travellers) => travellers.filter(({ addedBy }) => addedBy !== id).map(back))];
  }
  const lines = bookedLines(trip.booking).filter((line) =>
    [line.sourceAmendmentId, line.cancelledByAmendmentId].includes(id),
  );
  // A line this change added is cancelled under the reversal's id, and a line it removed loses its
  // mark and is live again.
  for (const line of lines) line.cancelledByAmendmentId = line.sourceAmendmentId === id ? reversalId : null;
  return lines.length > 0 ? [applied('serviceLines', 'The trip is as it was before')] : [];
}
