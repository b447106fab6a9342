import { sortTime } from '@/core/dates/dayKey';
import { valuesDisplayName } from '@/models/extras/AdditionalItemValues';
import { entriesOf } from '@/models/line/entriesOf';
import type { Booking } from '@/records/bookings/Booking';
import type { BookingAddOn, BookingStay } from '@/records/bookings/BookingPackage';
import {
  audienceOf,
  type BookingVoucher,
  isLive,
  revisionOf,
  type VoucherAudience,
  type VoucherDelivery,
} from '@/records/bookings/BookingVoucher';
import { flattenAdditionalItems } from '@/records/bookings/bookingAddOns';

import type { ServiceLine, VoucherDeskEntry, VoucherKind } from './VoucherDeskEntry';

/** The add-ons that take a voucher, in the order of the desk. */
const VOUCHER_ADDON_GROUPS = [
  { category: 'sightseeing', label: 'Sightseeing' },
  { category: 'meal', label: 'Meal' },
  { category: 'service', label: 'Service' },
  { category: 'permit', label: 'Permit' },
  { category: 'miscellaneous', label: 'Miscellaneous' },
] as const;

/** A line of the booking with the vouchers that are stored on it. */
export type VoucherLine<Source extends object = object> = ServiceLine & {
  vouchers: readonly BookingVoucher[];
  reissueRequired: boolean;
  source: Source;
};

type Marks = Pick<BookingStay, '_id' | 'vouchers' | 'voucherReissueRequired'>;

const lineOf = <Source extends Marks>(serviceType: VoucherKind, source: Source): VoucherLine<Source> => ({
  serviceType,
  serviceId: String(source._id),
  vouchers: entriesOf(source.vouchers),
  reissueRequired: source.voucherReissueRequired === true,
  source,
});

/** Every line that takes vouchers. Those that an amendment cancelled are among them: their copies can still be voided. */
export function voucherLines({ selectedPackage: booked, itinerary }: Booking) {
  const addOns = flattenAdditionalItems<BookingAddOn>(booked?.additionalItems);
  return {
    stays: entriesOf(booked?.accommodations).map((stay) => lineOf('accommodation', stay)),
    movements: entriesOf(booked?.transportation).map((movement) => lineOf('transportation', movement)),
    addOns: VOUCHER_ADDON_GROUPS.flatMap(({ category, label }) =>
      addOns
        .filter((item) => item.category === category)
        .map((item) => ({
          ...lineOf('additional', item),
          group: label,
          title: valuesDisplayName({ category, name: item.name ?? '', description: item.description ?? '' }) || label,
        })),
    ),
    itinerary: lineOf('itinerary', { _id: 'itinerary', vouchers: itinerary?.vouchers }),
  };
}

/** The copy on file: the live one with the highest revision. */
export function liveCopy(vouchers: readonly BookingVoucher[], audience: VoucherAudience): BookingVoucher | null {
  return vouchers
    .filter((voucher) => isLive(voucher) && audienceOf(voucher) === audience)
    .reduce<BookingVoucher | null>((best, next) => (best && revisionOf(best) >= revisionOf(next) ? best : next), null);
}

export const latestDelivery = (deliveries: readonly VoucherDelivery[]): VoucherDelivery | null =>
  deliveries.reduce<VoucherDelivery | null>(
    (last, next) => (last && sortTime(last.sentAt) > sortTime(next.sentAt) ? last : next),
    null,
  );

export function lastDelivery({ deliveries, sentAt, sentVia, sentTo }: BookingVoucher): VoucherDelivery | null {
  const older = sentAt ? { channel: sentVia || 'manual', to: sentTo ?? '', sentAt, legacy: true } : null;
  return latestDelivery(entriesOf(deliveries)) ?? older;
}

const vouchersOn = (booking: Booking, line: ServiceLine): readonly BookingVoucher[] =>
  Object.values(voucherLines(booking))
    .flat()
    .find(({ serviceType, serviceId }) => serviceType === line.serviceType && serviceId === line.serviceId)?.vouchers ??
  [];

/** Whether the line still has that very copy, live. */
export const holdsCopy = (
  booking: Booking,
  line: ServiceLine,
  copy: { audience: VoucherAudience; revision?: number },
): boolean =>
  vouchersOn(booking, line).some(
    (voucher) => isLive(voucher) && audienceOf(voucher) === copy.audience && revisionOf(voucher) === copy.revision,
  );

/** How many e-mails have taken the entries' copies for this audience along, counted on each line. */
export const countMails = (booking: Booking, entries: readonly VoucherDeskEntry[], audience: VoucherAudience): number =>
  entries
    .flatMap(({ lines }) => lines.flatMap((line) => vouchersOn(booking, line)))
    .filter((voucher) => audienceOf(voucher) === audience)
    .flatMap(({ deliveries }) => entriesOf(deliveries))
    .filter(({ channel }) => channel === 'email').length;

/** The copy that all lines of an entry have got since the entry was made, if they have. */
export function copyIssuedSince(booking: Booking, { lines, copies }: VoucherDeskEntry, audience: VoucherAudience) {
  const before = copies[audience];
  const held = lines.map((line) => liveCopy(vouchersOn(booking, line), audience));
  const isNew = (copy: BookingVoucher | null) =>
    !!copy && ((copy.voucherNumber || null) !== before?.voucherNumber || revisionOf(copy) !== before?.revision);
  return held.every(isNew) ? held[0] : undefined;
}
