import type { Booking } from '../Booking';
import { flattenAdditionalItems } from '../bookingAddOns';
import type { BookingForm } from './BookingForm';
import type { FormPackage } from './FormPackage';
import { formFromBooking } from './formFromBooking';
import { recordsIn } from './storedFields';

type Line = { _id?: string | null; sourceAmendmentId?: unknown };
type LineList = 'accommodations' | 'transportation' | 'flights' | 'additionalItems';

/** The editor carries these fields of a line, and never changes them. */
const SUPPLIER_FIELDS = [
  'supplierManagementId',
  'supplierStatus',
  'supplierConfirmedAt',
  'supplierCutoffDate',
  'supplierPaymentDue',
  'vouchers',
  'voucherGenerated',
  'voucherSentAt',
  'voucherReissueRequired',
  'cancelledByAmendmentId',
] as const;
const DISPATCH_FIELDS = ['driverName', 'driverPhone', 'vehicleNumber', 'dispatchConfirmed', 'actualUsage'] as const;

/** The lines with these fields as they are today. A line that is new or gone stays as it is. */
function updated<Edited extends Line>(
  lines: readonly Edited[],
  today: readonly Edited[],
  fields: readonly (keyof Edited)[],
): Edited[] {
  return lines.map((line) => {
    const stored = line._id && today.find(({ _id }) => _id === line._id);
    return stored ? { ...line, ...Object.fromEntries(fields.map((field) => [field, stored[field]])) } : line;
  });
}

/** The ids of the lines that an amendment has put on the booking. */
function amendmentLineIds({ selectedPackage: sold }: Booking): unknown[] {
  const lists = [
    sold?.accommodations,
    sold?.transportation,
    sold?.flights,
    flattenAdditionalItems(sold?.additionalItems),
  ];
  return lists.flatMap((lines) => recordsIn<Line>(lines).flatMap((line) => (line.sourceAmendmentId && line._id) || []));
}

/**
 * The form with what the booking's other desks have done since it was made: payments and their schedule, suppliers'
 * answers, vouchers, drivers, travellers who dropped out, lines that an amendment has added. A save would undo them.
 */
export function withDeskWork(form: BookingForm, booking: Booking, opened = form): BookingForm {
  const { payments, tripDetails, selectedPackage: sold } = formFromBooking(booking);
  const byAmendment = amendmentLineIds(booking);
  // One that the editor began with and no longer has was removed by the user.
  const linesOf = <List extends LineList>(list: List): FormPackage[List][number][] => {
    const [edited, atFirst, today] = [form.selectedPackage[list], opened.selectedPackage[list], sold[list]];
    const isNew = ({ _id }: Line) => byAmendment.includes(_id) && !atFirst.some((line) => line._id === _id);
    return [...edited, ...[...today].filter(isNew)];
  };
  return {
    ...form,
    payments,
    tripDetails: {
      ...form.tripDetails,
      passengers: updated(form.tripDetails.passengers, tripDetails.passengers, ['withdrawn']),
    },
    selectedPackage: {
      ...form.selectedPackage,
      accommodations: updated(linesOf('accommodations'), sold.accommodations, SUPPLIER_FIELDS),
      transportation: updated(linesOf('transportation'), sold.transportation, [...SUPPLIER_FIELDS, ...DISPATCH_FIELDS]),
      flights: updated(linesOf('flights'), sold.flights, SUPPLIER_FIELDS),
      additionalItems: updated(linesOf('additionalItems'), sold.additionalItems, SUPPLIER_FIELDS),
    },
  };
}
