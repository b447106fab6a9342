import { useInfiniteQuery, useQuery } from '@tanstack/react-query';

import { metaPages } from '@/core/api/metaPages';
import { readData, readList } from '@/core/api/readData';
import { todayKey } from '@/core/dates/dayKey';

import type { Stored } from '@/core/values/Stored';
import type { Invoice, InvoicePayment, InvoicePdf } from './Invoice';
import { invoiceKeys } from './invoiceKeys';
import { type InvoiceFilter, listParams } from './invoiceOptions';

export const invoicePath = (id: string, more = '') => `/invoices/${encodeURIComponent(id)}${more}`;

export const useInvoiceList = (search: string, filter: InvoiceFilter) =>
  useInfiniteQuery({
    queryKey: invoiceKeys.list(search, filter),
    ...metaPages<Invoice>('/invoices', {}),
    // "Today" is taken anew for each page: the list may stay open overnight.
    queryFn: (page) => metaPages<Invoice>('/invoices', listParams(search, filter, todayKey())).queryFn(page),
  });

export const fetchInvoice = (id: string): Promise<Invoice> => readData(invoicePath(id));

export const useInvoice = (id: string) =>
  useQuery({ queryKey: invoiceKeys.detail(id), queryFn: () => fetchInvoice(id) });

export const useInvoicePayments = (id: string) =>
  useQuery({
    queryKey: invoiceKeys.payments(id),
    queryFn: () => readData<Stored<{ payments: readonly InvoicePayment[] }>>(invoicePath(id, '/payments')),
  });

/** Newest first. */
export const listInvoicePdfs = (id: string) => readList<InvoicePdf>(invoicePath(id, '/pdfs'));

export const invoicePdfsQuery = (id: string) => ({
  queryKey: invoiceKeys.pdfs(id),
  queryFn: () => listInvoicePdfs(id),
});

export const useInvoicePdfs = (id: string, enabled = true) => useQuery({ ...invoicePdfsQuery(id), enabled });
