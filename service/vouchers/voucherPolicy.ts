/*
 * Turns a booking into a flat list of voucher lines and judges, for each one, whether a voucher
 * may be issued and how its copies stand. `heldLines` builds the lines; `blockersOf` and
 * `copyState` each answer one question about a line, and `checkOf` joins their answers with the
 * supplier's order. These functions only read the line, but `stored` is the booking's own object,
 * so callers that write to it change the booking.
 */
import type { ServiceEligibility, VoucherBlocker, VoucherKind } from '@/booking/vouchers/data/VoucherDeskEntry';
import { liveCopy } from '@/booking/vouchers/data/voucherLines';
import type { BookingAddOn, BookingStay, BookingTransportLine } from '@/records/bookings/BookingPackage';
import type { VoucherAudience } from '@/records/bookings/BookingVoucher';

import { seedBookings } from '../bookings/bookingSeeds';
import type { SeededBooking } from '../bookings/bookingSideRecords';
import { type Call, recordsOf } from '../World';

/** A line as the booking holds it, so that a write to it lasts. */
export type HeldLine = {
  serviceType: VoucherKind;
  serviceId: string;
  label: string;
  stored: Pick<BookingStay, 'vouchers' | 'voucherGenerated' | 'voucherSentAt' | 'voucherReissueRequired'> &
    Pick<BookingTransportLine, 'provider' | 'supplierStatus' | 'supplierManagementId' | 'cancelledByAmendmentId'>;
};

/**
 * A missing package or list gives no lines, and an itinerary counts only once it has a day.
 */
export function heldLines({ selectedPackage: booked, itinerary }: SeededBooking): HeldLine[] {
  // A record without an `_id` goes by its service type, so such an itinerary is found under the id
  // 'itinerary'.
  const held = (
    serviceType: VoucherKind,
    stored: HeldLine['stored'] & { _id?: unknown },
    label: unknown,
  ): HeldLine => ({
    serviceType,
    serviceId: String(stored._id ?? serviceType),
    label: String(label),
    stored,
  });
  // The groups are dropped here: { sightseeing: [a, b], services: [c] } becomes [a, b, c], all of
  // the type 'additional'.
  const addOns = Object.values(booked?.additionalItems ?? {}).flat() as BookingAddOn[];
  return [
    ...(booked?.accommodations ?? []).map((stay) => held('accommodation', stay, stay.hotelName)),
    ...(booked?.transportation ?? []).map((line) => held('transportation', line, line.provider || line.vehicleName)),
    ...addOns.map((item) => held('additional', item, item.name)),
    ...(itinerary?.days?.length ? [held('itinerary', itinerary, 'Trip itinerary')] : []),
  ];
}

/**
 * Gives at most one blocker, because the first case that fits returns.
 */
export function blockersOf({ serviceType, stored }: HeldLine): VoucherBlocker[] {
  // The itinerary waits for no supplier, so its status is not looked at.
  if (serviceType === 'itinerary' || stored.supplierStatus === 'confirmed') return [];
  if (stored.cancelledByAmendmentId || stored.supplierStatus === 'cancelled') {
    return [{ code: 'SERVICE_CANCELLED', message: 'This service has been cancelled.', overridable: false }];
  }
  // A missing status also ends here as not confirmed, the one blocker that a reason can override.
  return stored.supplierStatus === 'rejected'
    ? [{ code: 'SUPPLIER_DECLINED', message: 'The supplier has declined this service.', overridable: false }]
    : [{ code: 'SUPPLIER_NOT_CONFIRMED', message: 'The supplier has not confirmed yet.', overridable: true }];
}

/**
 * The reissue flag covers the whole line, while `isStale` belongs to one copy. After a reissue for
 * the guest alone, the flag is cleared and a live supplier copy that was stale keeps its own mark,
 * so the guest reads 'current' and the supplier 'stale'.
 */
export function copyState({ stored }: HeldLine, audience: VoucherAudience): string {
  const copy = liveCopy(stored.vouchers ?? [], audience);
  if (!copy) return 'none';
  return copy.isStale || stored.voucherReissueRequired ? 'stale' : 'current';
}

export function checkOf(c: Call, line: HeldLine): ServiceEligibility {
  const { serviceType, serviceId, stored } = line;
  const order = recordsOf(c.get('world'), seedBookings).suppliers.find(
    ({ _id }) => _id === stored.supplierManagementId,
  );
  // A requested service has one overridable blocker, so `blockers` is filled while `hardBlocked`
  // stays false.
  const blockers = blockersOf(line);
  return {
    ...{ serviceType, serviceId, blockers },
    hardBlocked: blockers.some(({ overridable }) => !overridable),
    guestCopy: { state: copyState(line, 'guest') },
    supplierCopy: { state: copyState(line, 'supplier') },
    supplier: {
      found: !!order,
      name: order?.supplierName,
      status: order?.status,
      confirmationNumber: order?.confirmationNumber,
      contact: order?.primaryContact,
    } as ServiceEligibility['supplier'],
  };
}
