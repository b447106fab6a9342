/*
 * Lists customers with a search, filter chips and, where permitted, a button to add one. The
 * search term and the filter live here and drive the list read. Its loaded pages then feed a
 * second read for the summaries, and each card is handed its own summary by customer id. The cards
 * can therefore appear before their figures do.
 */
import { router } from 'expo-router';
import { useState } from 'react';

import { KEY_ROOTS } from '@/core/api/refresh';
import { useBaseCurrency } from '@/core/settings/useMySettings';
import { plural } from '@/core/text/plural';
import { CUSTOMER_FILTERS, type CustomerFilter } from '@/records/customers/customerOptions';
import { useCustomerList, useCustomerSummaries } from '@/records/customers/customerQueries';
import { useCustomerPermissions } from '@/records/customers/useCustomerPermissions';
import { RecordList } from '@/ui/card/RecordList';

import { CustomerCard } from './CustomerCard';

/**
 * Keyed by the filter type, so a new filter without a text here does not compile.
 */
const EMPTY_TEXTS: Readonly<Record<CustomerFilter, string>> = {
  all: 'Customers you add, or who book with you, appear here.',
  b2c: 'No individual customers yet.',
  b2b: 'No business customers yet.',
  vip: 'No customers are marked VIP.',
  archived: 'Archived customers appear here, and can be restored from their page.',
};

export function CustomersScreen() {
  const [term, setTerm] = useState('');
  const [filter, setFilter] = useState<CustomerFilter>('all');
  const read = useCustomerList(term, filter);
  // Kept page by page for the summaries, and flattened only for the list. Empty until the first
  // answer.
  const pages = read.data?.pages.map(({ items }) => items) ?? [];
  const { byId, pending } = useCustomerSummaries(pages);
  const currency = useBaseCurrency();
  const { create } = useCustomerPermissions();
  // Taken from the first page and undefined until that arrives. The type check below, unlike a
  // truth test, still lets a total of 0 through.
  const total = read.data?.pages[0]?.pagination?.totalCount;

  return (
    <RecordList
      read={read}
      records={pages.flat()}
      keyRoot={KEY_ROOTS.customers}
      parent="/more"
      search={{
        placeholder: 'Search customers',
        accessibilityLabel: 'Search customers by name, phone, email or ID',
        onSearch: setTerm,
      }}
      chips={{ options: CUSTOMER_FILTERS, value: filter, onChange: setFilter }}
      count={typeof total === 'number' ? plural(total, 'customer') : undefined}
      fab={create ? { label: 'New customer', onPress: () => router.push('/customer/new') } : undefined}
      empty={{ title: 'No customers here', description: EMPTY_TEXTS[filter] }}
      notFound={{ title: 'No customers found', description: 'Try a different name, number or email.' }}
      renderCard={(customer) => (
        <CustomerCard
          customer={customer}
          summary={byId[customer._id ?? '']}
          summaryPending={pending.has(customer._id ?? '')}
          currency={currency}
        />
      )}
    />
  );
}
