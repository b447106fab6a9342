import { formatDay } from '@/core/dates/formatDate';
import { joined } from '@/core/text/joined';
import { plural } from '@/core/text/plural';
import { listIn } from '@/records/bookings/form/storedFields';

import { isSupplierEngaged, supplierBadge } from '../frame/supplierBadge';
import type { BookingLineMeta } from './BookingLineMeta';

export function dispatchFacts({ driverName, vehicleNumber, dispatchConfirmed }: BookingLineMeta): string[] {
  const driver = driverName.trim();
  return [driver && `Driver ${driver}`, vehicleNumber.trim(), dispatchConfirmed ? 'Dispatched' : ''].filter(Boolean);
}

export const voucherCount = ({ vouchers }: BookingLineMeta): number => listIn(vouchers).length;

/** Whether a supplier, a driver or a voucher would go with the line. */
export function hasHistory(meta: BookingLineMeta): boolean {
  const isWithSupplier = !!meta.supplierManagementId || isSupplierEngaged(meta);
  return isWithSupplier || dispatchFacts(meta).length > 0 || voucherCount(meta) > 0;
}

export function historyLines(meta: BookingLineMeta): string[] {
  const badge = supplierBadge(meta);
  const { supplierStatus, supplierConfirmedAt, dispatchConfirmedAt } = meta;
  const confirmed =
    supplierStatus === 'confirmed' && supplierConfirmedAt ? ` on ${formatDay(supplierConfirmedAt)}` : '';
  const vouchers = voucherCount(meta);
  const lines = [
    badge && `Supplier: ${badge.label.toLowerCase()}${confirmed}`,
    !badge && meta.supplierManagementId && 'A supplier work order is open for it',
    meta.driverName.trim() && `Driver: ${joined([meta.driverName, meta.driverPhone], ' · ')}`,
    meta.vehicleNumber.trim() && `Vehicle number: ${meta.vehicleNumber.trim()}`,
    meta.dispatchConfirmed && joined(['Dispatched', dispatchConfirmedAt && formatDay(dispatchConfirmedAt)], ' '),
    vouchers > 0 && `${plural(vouchers, 'voucher')} issued`,
  ];
  return lines.flatMap((line) => line || []);
}

export function removeDetail(meta: BookingLineMeta): string | undefined {
  if (meta.supplierManagementId) return 'Its supplier work order is retired when you update the booking.';
  return hasHistory(meta) ? 'Its supplier status, driver and voucher details go with it.' : undefined;
}
