/*
 * Lists a customer's bookings, quotations and invoices in three cards, each fed by a query of its
 * own. One generic group handles the loading, failed, empty and filled states, and a lineOf
 * function turns every entry into the common HistoryLine that a row draws. Since the queries are
 * separate, one list can fail and be retried while the others show their entries. Pressing a row
 * opens the route its line carries.
 */
import type { UseQueryResult } from '@tanstack/react-query';
import { Pressable, Text, View } from 'react-native';
import { useOpenRoute } from '@/core/navigation/useOpenRoute';
import { joined } from '@/core/text/joined';
import { typeset } from '@/core/text/typeset';
import { useTheme } from '@/core/theme/useTheme';
import type { Customer } from '@/records/customers/Customer';
import { HISTORY_LENGTH, useCustomerHistory } from '@/records/customers/customerQueries';
import { ToneBadge } from '@/ui/badges/ToneBadge';
import { EmptyLine } from '@/ui/detail/EmptyLine';
import { OverviewCard } from '@/ui/detail/OverviewCard';
import { DetailPage } from '@/ui/detail/screen/DetailPage';
import { Icon } from '@/ui/icons/Icon';
import { Skeleton } from '@/ui/list/Skeleton';
import { RowBody } from '@/ui/rows/RowBody';
import { useTextLines } from '@/ui/rows/useTextLines';
import { Failed } from '@/ui/states/Failed';

import { bookingLine, type HistoryLine, invoiceLine, quotationLine } from './historyLines';

export function TripsTab({ customer, currency }: { customer: Customer; currency: string }) {
  const { bookings, quotations, invoices } = useCustomerHistory(customer._id ?? '');
  return (
    <DetailPage>
      <HistoryGroup
        title="Bookings"
        empty="No bookings for this customer yet."
        query={bookings}
        lineOf={(booking) => bookingLine(booking, currency)}
      />
      <HistoryGroup
        title="Quotations"
        empty="No quotations for this customer yet."
        query={quotations}
        lineOf={(quotation) => quotationLine(quotation, currency)}
      />
      <HistoryGroup
        title="Invoices"
        empty="No invoices raised for this customer yet."
        query={invoices}
        lineOf={(invoice) => invoiceLine(invoice, currency)}
      />
    </DetailPage>
  );
}

/**
 * Entry ties the two halves together: the compiler refuses a query of invoices paired with a
 * lineOf that expects quotations.
 */
interface HistoryGroupProps<Entry> {
  title: string;
  /**
   * Shown only after the query has answered with no entries, not while it is loading or after its
   * first load has failed.
   */
  empty: string;
  query: UseQueryResult<Entry[]>;
  /**
   * Runs during render, once for each entry, so it must not have side effects.
   */
  lineOf: (entry: Entry) => HistoryLine;
}

/**
 * Asks of an entry only the _id that serves as the list key; whatever else the row shows comes
 * from lineOf.
 */
function HistoryGroup<Entry extends { _id?: string | null }>({
  title,
  empty,
  query,
  lineOf,
}: HistoryGroupProps<Entry>) {
  // A list that has loaded once stays visible when a later refetch fails, because isLoadingError
  // covers the first load alone.
  const { data, error, isPending, isLoadingError, refetch } = query;
  // A list as long as the limit may have been cut off, so its length is not given as a total: with
  // a limit of 10, ten entries read "Latest 10" and nine read "9". An empty list gives the string
  // "0", which is truthy and therefore still shown, whereas missing data shows no count.
  const count = data && (data.length >= HISTORY_LENGTH ? `Latest ${HISTORY_LENGTH}` : String(data.length));
  return (
    <OverviewCard title={title} trailing={!!count && <Text className="type-label-lg text-caption">{count}</Text>}>
      {isPending ? (
        <>
          <PendingRow />
          <PendingRow />
        </>
      ) : isLoadingError ? (
        <Failed error={error} what={title.toLowerCase()} onRetry={refetch} />
      ) : data?.length ? (
        <View className="-my-2">
          {data.map((entry) => (
            <RecordRow key={entry._id} {...lineOf(entry)} />
          ))}
        </View>
      ) : (
        <EmptyLine text={empty} />
      )}
    </OverviewCard>
  );
}

const PendingRow = () => (
  <View className="gap-2 py-1.5">
    <Skeleton width="40%" height={14} />
    <Skeleton width="70%" />
  </View>
);

/**
 * The aria-label stands in for the texts inside the row when a screen reader announces it, so a
 * new text in the row has to be added there too. The status is read as the hint.
 */
function RecordRow({ title, badge, meta, amount, href }: HistoryLine) {
  const { caption } = useTheme();
  const openRoute = useOpenRoute();
  // Sets the line limits of both texts: a value of 2 allows the title 2 lines and the details 6.
  const line = useTextLines(1);
  return (
    <Pressable
      role="button"
      aria-label={joined([title, meta, amount])}
      accessibilityHint={badge.label}
      className="-mx-2 min-h-14 flex-row items-center gap-1 rounded-xl p-2 active:bg-surface-container-high"
      onPress={() => openRoute(href)}
    >
      <RowBody trailing={!!amount && <Text className="type-title-sm text-on-surface">{amount}</Text>}>
        <View className="flex-row flex-wrap items-center gap-x-2">
          <Text numberOfLines={line} className="type-body-lg shrink font-medium text-on-surface">
            {title}
          </Text>
          {!!badge.label && <ToneBadge size="sm" label={badge.label} tone={badge.tone} />}
        </View>
        <Text numberOfLines={3 * line} className="type-body-sm pt-0.5 text-caption">
          {typeset(meta)}
        </Text>
      </RowBody>
      <Icon name="chevron-forward" size={18} color={caption} />
    </Pressable>
  );
}
