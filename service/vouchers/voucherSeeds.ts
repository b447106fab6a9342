/*
 * Lays voucher copies and supplier statuses over the stays, transport and add-ons of a booking.
 * `copy` makes one voucher, and `holding` derives a line's marks from the copies it is given, so
 * that the two agree from the start. The result is built by spreading, which leaves the booking
 * passed in as it was.
 */
import type { BookingVoucher } from '@/records/bookings/BookingVoucher';

import type { SeededBooking } from '../bookings/bookingSideRecords';
import type { TripDay } from '../bookings/workedServices';
import { idOf } from '../ids';

/** A booking whose voucher desk shows every state. It takes a trip with three stays. */
export function withVouchersInEveryState(booking: SeededBooking, day: TripDay): SeededBooking {
  // The first three characters are dropped and the rest must be numeric, since ids are calculated
  // from it.
  const number = Number(booking.bookingNumber.slice(3));
  const { accommodations, transportation, additionalItems } = booking.selectedPackage ?? {};
  const [first, second, ...others] = accommodations ?? [];
  const [tour] = transportation ?? [];
  const { sightseeing = [], services = [] } = additionalItems as Record<string, object[]>;

  // One counter runs through all copies of the booking. For number 1042 the transport sheet is
  // made first and gets 104201, and the first stay's copies follow from 104202.
  let count = 0;
  // Revisions and audiences of one line share a voucher number, and `fields` comes last so that it
  // can replace any default. The 11.2 hours put the issue 11 hours and 12 minutes after the moment
  // that `day` gives.
  const copy = (line: number, daysBefore: number, fields: BookingVoucher = {}): BookingVoucher => ({
    _id: idOf('copy', number * 100 + ++count),
    voucherNumber: `VC-${number}-${line}`,
    revision: 1,
    audience: 'guest',
    status: 'issued',
    issuedAt: new Date(Date.parse(day(-daysBefore).at) + 11.2 * 3_600_000).toISOString(),
    ...fields,
  });
  // Day -20 falls after the issue of the copies that use this, which are made for day -21.
  const sent = (channel: string, to: string | null | undefined) => {
    const sentAt = day(-20).at;
    return { sentAt, deliveries: [{ channel, to, sentAt }] };
  };
  // Only a copy with the status 'issued' sets `voucherGenerated`, so a void copy or an empty list
  // leaves it false.
  const holding = (vouchers: BookingVoucher[], supplierStatus = 'confirmed') => ({
    vouchers,
    supplierStatus,
    voucherGenerated: vouchers.some(({ status }) => status === 'issued'),
    voucherSentAt: vouchers.find(({ sentAt }) => sentAt)?.sentAt,
  });

  // Made once and held by all the transport lines, so that they share one voucher number.
  const sheet = copy(4, 22);
  // Starts from the first transport line and replaces what must differ. Without its own `_id` a
  // movement would be mistaken for the tour when a service is looked up by id, and the zero prices
  // keep it from adding to the cost.
  const movement = (n: number, vehicleName: string, startDay: number) => ({
    ...tour,
    ...{
      vehicleName,
      provider: 'Spice Route Cabs',
      validity: { startDay, endDay: startDay },
      costPrice: 0,
      sellingPrice: 0,
    },
    ...holding([sheet]),
    _id: idOf('transfer', number * 10 + n),
    supplierManagementId: undefined,
  });

  return {
    ...booking,
    selectedPackage: {
      ...booking.selectedPackage,
      accommodations: [
        {
          ...first,
          ...holding([
            copy(1, 26, { status: 'superseded' }),
            copy(1, 21, { revision: 2, ...sent('email', booking.metadata?.leadTraveller?.email) }),
            copy(1, 21, { revision: 2, audience: 'supplier', ...sent('whatsapp', 'Anil Menon') }),
          ]),
        },
        {
          ...second,
          ...holding([copy(2, 24, { issuedWithOverride: true, overrideReason: 'The hotel confirmed by phone' })]),
          voucherReissueRequired: true,
        },
        ...others.map((stay) => ({
          ...stay,
          ...holding([copy(3, 25, { status: 'void', voidReason: 'The hotel released the rooms' })], 'rejected'),
        })),
      ],
      transportation: [
        { ...tour, provider: 'Spice Route Cabs', ...holding([sheet]) },
        movement(1, 'Open jeep', 3),
        movement(2, 'Airport sedan', 6),
      ],
      additionalItems: {
        ...additionalItems,
        sightseeing: sightseeing.map((item) => ({ ...item, ...holding([], 'requested') })),
        // It has no supplier to address, so that of two copies only the guest's can be made.
        services: services.map((item) => ({ ...item, ...holding([]) })),
      },
    },
  };
}
