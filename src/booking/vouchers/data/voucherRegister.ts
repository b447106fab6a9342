/*
 * Turns the vouchers stored on a booking into the history of revisions and into the counts for a
 * travel pack, and names the PDF files. Both lists start from voucherLines, so they cover the same
 * lines, cancelled ones included. voucherHistory makes a row from each stored voucher but folds a
 * transport sheet held by several movements into one. Such a row can be passed to voucherFileName
 * as it is.
 */
import { sortTime } from '@/core/dates/dayKey';
import { joined } from '@/core/text/joined';
import { routeText } from '@/models/transport/TransportRoute';
import type { Booking } from '@/records/bookings/Booking';
import { audienceOf, type BookingVoucher, isLive, issuedAtOf, revisionOf } from '@/records/bookings/BookingVoucher';

import type { VoucherKind, VoucherRef } from './VoucherDeskEntry';
import { type VoucherLine, voucherLines } from './voucherLines';

/** One revision of one copy. It serves as its own reference. */
export type VoucherHistoryRow = BookingVoucher &
  VoucherRef & { id: string; revision: number; status: string; isStale: boolean; title: string; subtitle: string };

export type PackType = { id: VoucherKind; label: string; noun: string; count: number; issued: number };

/**
 * The stored voucher is spread first so that the worked-out values replace its raw ones. Only a
 * live copy can be stale: a superseded revision stays unmarked even when its line needs a reissue.
 */
function toRow(voucher: BookingVoucher, line: VoucherLine, title: string, subtitle: string): VoucherHistoryRow {
  const { serviceType, serviceId } = line;
  const [revision, audience] = [revisionOf(voucher), audienceOf(voucher)];
  return {
    ...voucher,
    id: voucher._id || `${serviceId}-${revision}-${audience}`,
    voucherNumber: voucher.voucherNumber || null,
    status: voucher.status || (isLive(voucher) ? 'issued' : 'superseded'),
    isStale: line.reissueRequired && isLive(voucher),
    issuedAt: issuedAtOf(voucher),
    ...{ revision, audience, title, subtitle, serviceType, serviceId },
  };
}

/** Every revision ever issued, newest first. */
export function voucherHistory(booking: Booking): VoucherHistoryRow[] {
  const { stays, movements, addOns, itinerary } = voucherLines(booking);
  const rowsOf = (line: VoucherLine, title: string, subtitle: string) =>
    line.vouchers.map((voucher) => toRow(voucher, line, title, subtitle));

  // A supplier's sheet is stored on every movement that it covers.
  const sheets = new Map<string, VoucherHistoryRow>();
  for (const line of movements) {
    for (const voucher of line.vouchers) {
      // Number, revision and audience identify a sheet. Two movements that both hold V1 for the
      // supplier give the same key, and the first of them supplies the row.
      const sheet = [voucher.voucherNumber, voucher.revision || voucher.version, audienceOf(voucher)].join('|');
      const { provider, route } = line.source;
      if (!sheets.has(sheet)) sheets.set(sheet, toRow(voucher, line, provider || 'Transport', routeText(route)));
    }
  }

  // The sort is stable, so rows with equal times keep the order of stays, transport, add-ons and
  // itinerary.
  return [
    ...stays.flatMap((line) => rowsOf(line, line.source.hotelName || 'Hotel', line.source.city ?? '')),
    ...sheets.values(),
    ...addOns.flatMap((line) => rowsOf(line, line.title, line.group)),
    ...rowsOf(itinerary, 'Trip itinerary', joined(booking.tripDetails?.destinations ?? [])),
  ].sort((a, b) => sortTime(b.issuedAt) - sortTime(a.issuedAt));
}

/** The kinds of service that a travel pack can hold. */
export function packTypes(booking: Booking): PackType[] {
  const { stays, movements, addOns } = voucherLines(booking);
  // Issued counts lines with at least one live voucher, not vouchers, so it can't exceed count.
  // Three movements of which two hold a sheet give 3 and 2.
  const typeOf = (id: VoucherKind, label: string, noun: string, lines: readonly VoucherLine[]) => ({
    ...{ id, label, noun },
    count: lines.length,
    issued: lines.filter(({ vouchers }) => vouchers.some(isLive)).length,
  });
  return [
    typeOf('accommodation', 'Hotels', 'hotel', stays),
    typeOf('transportation', 'Transport', 'movement', movements),
    typeOf('additional', 'Activities & extras', 'item', addOns),
  ].filter(({ count }) => count > 0);
}

/**
 * Without the u flag \w covers only ASCII letters, digits and the underscore, so an accented
 * letter is replaced too: "VC 12/A" becomes "VC_12_A".
 */
export const plainFileName = (name: string): string => name.replace(/[^\w.-]/g, '_');

/**
 * V1 at revision 2 gives "voucher-V1-R2.pdf" for the guest and "voucher-V1-R2-supplier.pdf" for
 * the supplier. Without a number the service type and id stand in.
 */
export function voucherFileName({ voucherNumber, serviceType, serviceId, revision, audience }: VoucherRef): string {
  const name = voucherNumber || `${serviceType}-${serviceId}`;
  return plainFileName(
    `voucher-${name}${revision ? `-R${revision}` : ''}${audience === 'supplier' ? '-supplier' : ''}.pdf`,
  );
}
