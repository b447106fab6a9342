/*
 * Shows what a customer has spent, owes and booked, taken from a summary that is queried by the
 * customer's id. The section chooses between a skeleton, a failure with a retry, and the figures.
 * The figures add a warning when the credit limit is exceeded and a row that opens the last
 * booking. Amounts pass through toNum before they are compared, subtracted or formatted, and the
 * caller supplies the currency.
 */
import { View } from 'react-native';
import { formatDate } from '@/core/dates/formatDate';
import { formatRange } from '@/core/dates/formatRange';
import { formatMoney } from '@/core/money/formatMoney';
import { useOpenRoute } from '@/core/navigation/useOpenRoute';
import { joined } from '@/core/text/joined';
import { toNum } from '@/models/line/toNum';
import { bookingStatusMeta } from '@/records/bookings/bookingStatus';
import type { Customer, CustomerSummary } from '@/records/customers/Customer';
import { useCustomerSummary } from '@/records/customers/customerQueries';
import { creditLimitOf, overCreditLimit } from '@/records/customers/customerTexts';
import { Callout } from '@/ui/act/Callout';
import { ToneBadge } from '@/ui/badges/ToneBadge';
import { FactRow } from '@/ui/detail/FactRow';
import { FigureGrid } from '@/ui/detail/FigureGrid';
import { OverviewCard } from '@/ui/detail/OverviewCard';
import { Skeleton } from '@/ui/list/Skeleton';
import { Failed } from '@/ui/states/Failed';

interface SummarySectionProps {
  customer: Customer;
  currency: string;
}

export function SummarySection({ customer, currency }: SummarySectionProps) {
  // isLoadingError is set only when the first load fails. A later refetch that fails leaves the
  // earlier data in place, so the figures stay on screen.
  const { data, error, isPending, isLoadingError, refetch } = useCustomerSummary(customer._id ?? '');
  return (
    <OverviewCard title="Summary" subtitle="Across every booking for this customer">
      {isPending ? (
        // As high as the figures, so that the cards below stay where they are.
        <View className="min-h-33 justify-center gap-3 rounded-xl bg-surface-container p-4">
          <Skeleton width="60%" height={16} />
          <Skeleton width="45%" height={16} />
        </View>
      ) : isLoadingError ? (
        <Failed error={error} what="the figures" onRetry={refetch} />
      ) : (
        <Figures customer={customer} summary={data ?? {}} currency={currency} />
      )}
    </OverviewCard>
  );
}

/**
 * Has to cope with a summary of {}, which the section passes when there is no data; the two counts
 * then fall back to 0.
 */
function Figures({ customer, summary, currency }: SummarySectionProps & { summary: CustomerSummary }) {
  const money = (amount: unknown) => formatMoney(toNum(amount), currency);
  // Kept as a number because it is compared with 0 and has the limit taken off it: 12000 due
  // against a limit of 10000 is reported as over by 2000.
  const due = toNum(summary.outstandingBalance);
  // The fallback serves the arithmetic only. Whether the warning appears is decided by
  // overCreditLimit, not by this number.
  const limit = creditLimitOf(customer) ?? 0;
  return (
    <>
      <FigureGrid
        figures={[
          { label: 'Total spent', value: money(summary.totalSpent) },
          { label: 'Outstanding', value: money(due), muted: due === 0 },
          { label: 'Trips completed', value: summary.tripsCompleted ?? 0 },
          { label: 'Bookings', value: summary.totalBookings ?? 0 },
        ]}
      />
      {overCreditLimit(customer, summary, currency) && (
        <Callout tone="error" icon={{ material: 'error-outline' }}>
          {`Over the ${money(limit)} credit limit by ${money(due - limit)}.`}
        </Callout>
      )}
      {summary.lastBooking && <LastBooking booking={summary.lastBooking} />}
    </>
  );
}

/**
 * The creation date is a last resort, shown when neither the destination nor the travel dates give
 * any text. The badge is left out when there is no status to look up.
 */
function LastBooking({ booking }: { booking: NonNullable<CustomerSummary['lastBooking']> }) {
  const { _id, bookingNumber, status, destination, startDate, endDate, createdAt } = booking;
  const openRoute = useOpenRoute();
  return (
    <FactRow
      icon="briefcase-outline"
      label={joined(['Last booking', bookingNumber], ' · ')}
      value={joined([destination, formatRange(startDate, endDate)], ' · ') || formatDate(createdAt)}
      trailing={!!status && <ToneBadge size="sm" {...bookingStatusMeta(status)} />}
      onPress={() => openRoute(`/bookings/${_id}`)}
    />
  );
}
