import { filled } from '@/core/values/filled';
import type { TransportLine } from '@/models/transport/TransportLine';
import type { BookingTransportLine } from '@/records/bookings/BookingPackage';

type StoredOrNull<Field extends keyof BookingTransportLine> = {
  [field in Field]: NonNullable<BookingTransportLine[field]> | null;
};

/** What the back office has done with a transport line. The editor only carries it. */
export type BookingLineMeta = StoredOrNull<
  | '_id'
  | 'supplierManagementId'
  | 'supplierConfirmedAt'
  | 'supplierCutoffDate'
  | 'supplierPaymentDue'
  | 'dispatchConfirmedAt'
  | 'actualUsage'
  | 'cancelledByAmendmentId'
  | 'supplyCountry'
> & {
  supplierStatus: string;
  driverName: string;
  driverPhone: string;
  vehicleNumber: string;
  dispatchConfirmed: boolean;
  voucherGenerated: boolean;
  vouchers: NonNullable<BookingTransportLine['vouchers']>;
  /** The line as it was read, so that what nobody changes goes back the same. */
  asStored?: BookingTransportLine;
};

export type BookingLine = TransportLine & { _bookingMeta: BookingLineMeta };

const freshBookingMeta = (): BookingLineMeta => ({
  _id: null,
  supplierManagementId: null,
  supplierStatus: 'draft',
  supplierConfirmedAt: null,
  supplierCutoffDate: null,
  supplierPaymentDue: null,
  driverName: '',
  driverPhone: '',
  vehicleNumber: '',
  dispatchConfirmed: false,
  dispatchConfirmedAt: null,
  actualUsage: null,
  voucherGenerated: false,
  vouchers: [],
  cancelledByAmendmentId: null,
  supplyCountry: null,
});

export const readBookingMeta = (line: BookingTransportLine): BookingLineMeta => ({
  ...filled(freshBookingMeta(), line),
  asStored: line,
});

/** A line that no supplier knows of yet. A copy is still driven in the same country, which decides its tax. */
export const asNewBookingLine = (line: TransportLine & Partial<BookingLine>): BookingLine => ({
  ...line,
  _bookingMeta: { ...freshBookingMeta(), supplyCountry: line._bookingMeta?.supplyCountry ?? null },
});
