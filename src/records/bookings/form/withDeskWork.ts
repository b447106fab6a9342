import type { Booking } from '../Booking';
import type { BookingForm } from './BookingForm';
import type { FormPackage } from './FormPackage';
import { formFromBooking } from './formFromBooking';

type Line = { _id?: string | null };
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

/**
 * The form with what the booking's other desks have done since it was made: payments and their schedule, suppliers'
 * answers, vouchers, drivers, travellers who dropped out, lines that an amendment has added. A save would undo them.
 */
export function withDeskWork(form: BookingForm, booking: Booking, opened = form): BookingForm {
  const { payments, tripDetails, selectedPackage: sold, _pricing } = formFromBooking(booking);
  // One that the editor began with and no longer has was removed by the user.
  const linesOf = <List extends LineList>(list: List): FormPackage[List][number][] => {
    const [edited, atFirst, today] = [form.selectedPackage[list], opened.selectedPackage[list], sold[list]];
    const isNew = ({ _id }: Line) =>
      !!_id && _pricing.amendmentLines.includes(_id) && !atFirst.some((line) => line._id === _id);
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
