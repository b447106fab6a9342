/*
 * Shows the value of the open quotations, those awaiting a reply, how the open ones split into
 * stages, and a warning about validity. The card reads the query and settles the currency, then
 * spreads the answer into Pipeline. Pipeline treats each group as optional, so a partial answer
 * still gives a card with zeros.
 */
import { Text, View } from 'react-native';

import { useOpenRoute } from '@/core/navigation/useOpenRoute';
import { useBaseCurrency } from '@/core/settings/useMySettings';
import { joined } from '@/core/text/joined';
import { plural } from '@/core/text/plural';
import { BarLegend } from '@/ui/meter/BarLegend';
import { SegmentedBar } from '@/ui/meter/SegmentedBar';

import { useQuotationPipeline } from '../dashboardQueries';
import type { QuotationPipeline } from '../dashboardRecords';
import { compactMoney } from '../figures';
import { CardNotice } from '../kit/CardNotice';
import { CardRead, CardSkeleton } from '../kit/CardRead';
import { DashCard } from '../kit/DashCard';
import { Metric, MetricRow } from '../kit/Metric';

/**
 * Ties a stage's status to its label and colour. The order here is that of the legend, while the
 * bar follows the order in which the stages arrive. A status not listed here still takes its share
 * of the bar, but without a colour class or a legend entry.
 */
const PIPELINE_LEGEND = [
  { key: 'draft', label: 'Draft', className: 'bg-outline' },
  { key: 'sent', label: 'With customer', className: 'bg-primary' },
  { key: 'accepted', label: 'Accepted', className: 'bg-success' },
];

export function PipelineCard({ index }: { index: number }) {
  const read = useQuotationPipeline();
  const baseCurrency = useBaseCurrency();
  return (
    <DashCard
      index={index}
      title="Sales pipeline"
      caption="Open quotations"
      action={{ label: 'Quotations', href: '/quotations' }}
    >
      <CardRead read={read} minHeight={190} skeleton={<CardSkeleton rows={2} />}>
        {(pipeline) => <Pipeline {...pipeline} currency={pipeline.currency || baseCurrency} />}
      </CardRead>
    </DashCard>
  );
}

/**
 * The bar and legend appear once a stage has a count above zero. The legend then lists its entries
 * in full, with 0 for a stage that the answer leaves out.
 */
function Pipeline({ open, awaiting, expiring, currency }: QuotationPipeline) {
  const openRoute = useOpenRoute();
  const stages = open?.stages ?? [];
  // Gives the two props that Metric takes, ready to be spread. `open` fits as well, because it has
  // the same value and count next to its stages.
  const figureOf = (group: QuotationPipeline['awaiting']) => ({
    value: compactMoney(group?.value ?? 0, currency),
    hint: plural(group?.count ?? 0, 'quotation'),
  });
  // A count that is zero or missing puts no words in the list. With 3 ending within 7 days and 2
  // lapsed it reads "3 quotations expiring within 7 days · 2 past validity". An empty result hides
  // the notice.
  const warning = joined(
    [
      expiring?.soon && `${plural(expiring.soon, 'quotation')} expiring within ${expiring.days} days`,
      expiring?.lapsed && `${expiring.lapsed} past validity`,
    ],
    ' · ',
  );
  return (
    <>
      <MetricRow>
        <Metric label="Open value" {...figureOf(open)} />
        <Metric label="Awaiting reply" {...figureOf(awaiting)} />
      </MetricRow>
      {stages.some(({ count }) => count > 0) && (
        <View className="gap-2">
          <SegmentedBar
            apart
            segments={stages.map(({ status, count }) => ({
              key: status,
              n: count,
              className: PIPELINE_LEGEND.find(({ key }) => key === status)?.className,
            }))}
          />
          <BarLegend
            items={PIPELINE_LEGEND.map((entry) => ({
              ...entry,
              label: (
                <Text>
                  {`${entry.label} `}
                  <Text className="font-semibold text-on-surface">
                    {stages.find(({ status }) => status === entry.key)?.count ?? 0}
                  </Text>
                </Text>
              ),
            }))}
          />
        </View>
      )}
      {!!warning && (
        <CardNotice icon="time-outline" tone="warning" text={warning} onPress={() => openRoute('/quotations')} />
      )}
    </>
  );
}
