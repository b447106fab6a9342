/*
 * Shows what customers still owe and how much of the billed money has come in. The card reads the
 * KPI query, settles the currency and passes both to Collections, which formats the amounts and
 * draws the bar.
 */
import { Text, View } from 'react-native';

import { formatMoney } from '@/core/money/formatMoney';
import { useBaseCurrency } from '@/core/settings/useMySettings';
import { SegmentedBar } from '@/ui/meter/SegmentedBar';

import { useKpi } from '../dashboardQueries';
import type { DashboardKpi } from '../dashboardRecords';
import { compactMoney, ratio } from '../figures';
import { CardRead, CardSkeleton } from '../kit/CardRead';
import { DashCard } from '../kit/DashCard';
import { Metric, MetricRow } from '../kit/Metric';
import type { DashboardPeriod } from '../periods';

/**
 * The hero card reads the same KPI query, so with the same period both use one cache entry and
 * their figures agree.
 */
export function CollectionsCard({ index, period }: { index: number; period: DashboardPeriod }) {
  const read = useKpi(period);
  const baseCurrency = useBaseCurrency();
  return (
    <DashCard
      index={index}
      title="Money to collect"
      caption="On live bookings"
      action={{ label: 'Bookings', href: '/bookings' }}
    >
      <CardRead read={read} minHeight={96} skeleton={<CardSkeleton rows={2} />}>
        {(kpi) => <Collections kpi={kpi} currency={kpi.currency || baseCurrency} />}
      </CardRead>
    </DashCard>
  );
}

/**
 * With nothing billed there is no share to speak of, so the bar and its text are left out and the
 * two metrics stand alone.
 */
function Collections({ kpi, currency }: { kpi: DashboardKpi; currency: string }) {
  const billed = kpi.billedAmount ?? 0;
  const collected = kpi.collectedAmount ?? 0;
  // An empty result from formatMoney is replaced by a formatted zero, so a metric is not left
  // blank.
  const money = (amount: unknown) => formatMoney(amount, currency) || formatMoney(0, currency);
  // The bar takes this share unrounded against a total of 1, while the text rounds it: 0.754 reads
  // "75% collected".
  const share = ratio(collected, billed);
  const percent = `${Math.round(share * 100)}% collected`;
  return (
    <>
      <MetricRow>
        <Metric label="Outstanding" value={money(kpi.outstandingAmount)} />
        <Metric label="Overdue" value={money(kpi.overdueAmount)} alarming={(kpi.overdueAmount ?? 0) > 0} />
      </MetricRow>
      {billed > 0 && (
        <View accessible aria-label={`${percent}: ${money(collected)} of ${money(billed)} billed`} className="gap-2">
          <SegmentedBar apart total={1} segments={[{ key: 'collected', n: share, className: 'bg-success' }]} />
          <Text className="type-body-sm text-caption">
            <Text className="font-semibold text-on-surface">{percent}</Text>
            {`  ·  ${compactMoney(collected, currency)} of ${compactMoney(billed, currency)} billed`}
          </Text>
        </View>
      )}
    </>
  );
}
