import { router } from 'expo-router';
import { useState } from 'react';

import { KEY_ROOTS } from '@/core/api/refresh';
import { plural } from '@/core/text/plural';
import type { Invoice } from '@/records/invoices/Invoice';
import { INVOICE_FILTERS, type InvoiceFilter } from '@/records/invoices/invoiceOptions';
import { useInvoiceList } from '@/records/invoices/invoiceQueries';
import { useCanManageInvoices } from '@/records/invoices/useInvoicePermissions';
import { type OpenSheet, RecordList } from '@/ui/card/RecordList';

import { InvoiceSheetHost } from '../menu/InvoiceSheetHost';
import type { InvoiceSheetRequest } from '../menu/useInvoiceActions';
import { InvoiceCard } from './InvoiceCard';

const EMPTY: Record<InvoiceFilter, string> = {
  all: 'Invoices you raise, or that a booking payment raises, appear here.',
  unpaid: 'Nothing is waiting to be paid.',
  overdue: 'No invoice is past its due date.',
  paid: 'No invoice has been paid in full yet.',
  draft: 'No drafts. Every invoice has been issued.',
};

const renderCard = (invoice: Invoice, openSheet: OpenSheet<Invoice, InvoiceSheetRequest>) => (
  <InvoiceCard invoice={invoice} onSheet={openSheet} />
);

export function InvoicesScreen() {
  const [term, setTerm] = useState('');
  const [filter, setFilter] = useState<InvoiceFilter>('all');
  const read = useInvoiceList(term, filter);
  const { create } = useCanManageInvoices();
  const total = read.data?.pages[0]?.meta?.total;

  return (
    <RecordList
      parent="/more"
      read={read}
      records={read.data?.pages.flatMap(({ data }) => data) ?? []}
      keyRoot={KEY_ROOTS.invoices}
      search={{
        placeholder: 'Search invoices',
        accessibilityLabel: 'Search invoices by number, customer or booking',
        onSearch: setTerm,
      }}
      chips={{ options: INVOICE_FILTERS, value: filter, onChange: setFilter }}
      count={total === undefined ? undefined : plural(total, 'invoice')}
      fab={create ? { label: 'New invoice', onPress: () => router.push('/invoice/new') } : undefined}
      empty={{ title: 'No invoices here', description: EMPTY[filter] }}
      notFound={{ title: 'No invoices found', description: "Try a number, a customer's name or a booking reference." }}
      renderCard={renderCard}
      renderSheet={({ record, request, close }) => (
        <InvoiceSheetHost invoice={record} request={request} onClose={close} />
      )}
    />
  );
}
