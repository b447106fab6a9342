import type { QueryClient } from '@tanstack/react-query';

import { readData } from '@/core/api/readData';
import type { InvoiceTemplate } from '@/records/invoices/invoiceEditorQueries';

import { readBookingToBill, readCustomerToBill } from '../booking/billedRecords';
import { blankForm, DEFAULT_PREFIX } from '../form/blankForm';
import type { InvoiceForm } from '../form/InvoiceForm';
import { billFromOrganization, type OrganizationProfile } from '../parties/billFromOrganization';
import { billToOf } from '../parties/invoiceBillTo';

/** `notes` tell what could not be loaded. */
export type PreparedInvoice = { form: InvoiceForm; notes: readonly string[] };

const readIfPossible = <Data>(path: string, params?: object) => readData<Data | null>(path, params).catch(() => null);

async function prepareBlank(currency: string): Promise<PreparedInvoice> {
  const [agency, defaults, next] = await Promise.all([
    readIfPossible<{ organization?: OrganizationProfile | null }>('/organizations/me'),
    readIfPossible<Record<string, InvoiceTemplate | null>>('/invoice-master-data/defaults'),
    readIfPossible<{ invoiceNumber?: string }>('/invoices/next-number', { prefix: DEFAULT_PREFIX }),
  ]);
  const text = (category: string) => defaults?.[category]?.content || '';
  return {
    form: {
      ...blankForm(currency),
      invoiceNumber: next?.invoiceNumber || '',
      billFrom: billFromOrganization(agency?.organization),
      terms: text('terms'),
      cancellationPolicy: text('cancellation_policy'),
      refundPolicy: text('refund_policy'),
      customerNotes: text('customer_notes'),
      bankDetails: { ...defaults?.bank_details?.bankData },
    },
    notes: agency?.organization
      ? []
      : ['Your company details could not be loaded. Fill them in under Company Details.'],
  };
}

/** The form that a new invoice starts from. No failed request stops it. */
export async function prepareNewInvoice(
  client: QueryClient,
  { currency, bookingId }: { currency: string; bookingId?: string },
): Promise<PreparedInvoice> {
  const { form, notes } = await prepareBlank(currency);
  if (!bookingId) return { form, notes };

  const booking = await readBookingToBill(client, { id: bookingId });
  if (!booking) return { form, notes: [...notes, 'The booking could not be loaded. Link it under Invoice Details.'] };
  const linked = booking.link(form);
  const { customerId } = booking;
  if (!customerId) return { form: linked, notes };

  const customer = await readCustomerToBill(client, customerId);
  if (customer) return { form: { ...linked, customerId, billTo: billToOf(customer) }, notes };
  const lacking = 'The booking’s customer could not be loaded. Choose them under Customer Details.';
  return { form: linked, notes: [...notes, lacking] };
}
