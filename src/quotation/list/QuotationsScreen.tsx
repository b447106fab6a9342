import { router } from 'expo-router';
import { useState } from 'react';
import { KEY_ROOTS } from '@/core/api/refresh';
import { useCanCreateQuotation } from '@/core/roles/useCanCreateQuotation';
import { plural } from '@/core/text/plural';
import { type OpenSheet, RecordList } from '@/ui/card/RecordList';
import type { QuotationRecord } from '../data/QuotationRecord';
import { useQuotationList } from '../data/quotationQueries';
import { QUOTATION_FILTERS } from '../data/quotationVocabulary';
import { hasWork, useBuilder } from '../draft/useBuilder';
import { QuotationSheetHost } from '../menu/QuotationSheetHost';
import type { QuotationSheetRequest } from '../menu/sheetFor';
import { QuotationCard } from './QuotationCard';

type Filter = (typeof QUOTATION_FILTERS)[number]['value'];

const EMPTY: Record<Filter, string> = {
  '': 'Quotations you create appear here.',
  draft: 'No drafts waiting to be sent.',
  sent: 'Nothing is with a customer right now.',
  accepted: 'No won quotations waiting to be booked.',
  converted: 'No quotations have become bookings yet.',
  declined: 'No lost quotations.',
  expired: 'No quotations have expired.',
};

const renderCard = (quotation: QuotationRecord, openSheet: OpenSheet<QuotationRecord, QuotationSheetRequest>) => (
  <QuotationCard quotation={quotation} onSheet={openSheet} />
);

export function QuotationsScreen() {
  const [term, setTerm] = useState('');
  const [filter, setFilter] = useState<Filter>('');
  const read = useQuotationList(term, filter);
  const canCreate = useCanCreateQuotation();
  const isUnfinished = useBuilder(({ draft }) => hasWork(draft));
  const total = read.data?.pages[0]?.pagination?.totalCount;
  const fab = {
    label: isUnfinished ? 'Continue your unfinished quotation' : 'New quotation',
    onPress: () => router.push('/quotation/new'),
  };

  return (
    <RecordList
      read={read}
      records={read.data?.pages.flatMap(({ items }) => items) ?? []}
      keyRoot={KEY_ROOTS.quotations}
      search={{
        placeholder: 'Search quotations',
        accessibilityLabel: 'Search quotations by customer, destination or number',
        onSearch: setTerm,
      }}
      chips={{ options: QUOTATION_FILTERS, value: filter, onChange: setFilter }}
      count={total === undefined ? undefined : plural(total, 'quotation')}
      fab={canCreate ? fab : undefined}
      empty={{ title: 'Nothing here', description: EMPTY[filter] }}
      notFound={{ title: 'No quotations found', description: 'Try a customer name, a destination or a number.' }}
      renderCard={renderCard}
      renderSheet={({ record, request, close }) => (
        <QuotationSheetHost quotation={record} request={request} onClose={close} />
      )}
    />
  );
}
