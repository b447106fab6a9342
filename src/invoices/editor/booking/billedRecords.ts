import type { QueryClient } from '@tanstack/react-query';

import { bookingQuery } from '@/records/bookings/bookingQueries';
import type { Customer } from '@/records/customers/Customer';
import { customerKeys, fetchCustomer } from '@/records/customers/customerQueries';
import { refId } from '@/records/invoices/Invoice';
import { bookingContextQuery } from '@/records/invoices/invoiceEditorQueries';

import type { InvoiceForm } from '../form/InvoiceForm';
import { bookingRefOf, linkBooking } from './bookingLink';

/** Without `ref` the booking is read for it. */
export type BookingPick = { id: string; ref?: string };

export type BookingToBill = { link: (form: InvoiceForm) => InvoiceForm; customerId: string | null };

/** Null when the booking cannot be read. */
export const readBookingToBill = (client: QueryClient, { id, ref }: BookingPick): Promise<BookingToBill | null> =>
  Promise.all([
    client.fetchQuery(bookingContextQuery(id)),
    ref || client.fetchQuery(bookingQuery(id)).then(bookingRefOf),
  ]).then(
    ([context, name]) => ({
      link: (form) => linkBooking(form, { id, ref: name }, context),
      customerId: refId(context.summary?.customerId),
    }),
    () => null,
  );

/** Null when the customer cannot be read. */
export const readCustomerToBill = (client: QueryClient, id: string): Promise<Customer | null> =>
  client.fetchQuery({ queryKey: customerKeys.detail(id), queryFn: () => fetchCustomer(id) }).catch(() => null);
