/*
 * Draws the figures for four report subjects, one exported component each. A component takes a
 * loaded report, looks up its metrics by key and prints each with its label and its change; two of
 * them end in a short ranking that shareRows cuts from the report's table. Nothing is fetched or
 * kept in state here, so what appears follows from the report alone.
 */
import { Text, View } from 'react-native';

import { ShareBar } from '@/ui/meter/ShareBar';

import { grouped, ratio } from '../../figures';
import { Metric, MetricRow } from '../../kit/Metric';
import type { AnalyticsReport, FigureFormat } from '../AnalyticsReport';
import { DeltaPill } from '../DeltaPill';
import { deltaOf, formatFigure, metricOf, spokenFigure } from '../metrics';
import { ShareList } from './ShareList';
import { RANKINGS, shareRows } from './shareRows';

type Shown = { report: AnalyticsReport };
/**
 * One handler serves the whole ranking. It is typed without arguments, so it can't tell which row
 * was pressed.
 */
type Listed = Shown & { onRow: () => void };

interface MetricFigureProps extends Shown {
  name: string;
  /**
   * Chosen by the caller. The metric's own format isn't consulted, so this one has to suit the
   * metric named.
   */
  format: FigureFormat;
  big?: boolean;
}

function MetricFigure({ report, name, format, big }: MetricFigureProps) {
  const m = metricOf(report, name);
  // A missing metric still fills its cell with a dash, so the figure beside it keeps its place in
  // the row.
  if (!m) return <Metric label="" value="—" />;
  // Compact, so 12,500 in USD reads $12.5K. The same text goes into the spoken line.
  const value = formatFigure(format, m.value, report.currency, true);
  return (
    <Metric label={m.label} value={value} big={big} spoken={spokenFigure(m, value)}>
      <DeltaPill delta={deltaOf(m)} />
    </Metric>
  );
}

/** A row of its own, for a figure that the report may lack. */
const LoneFigure = (figure: MetricFigureProps) =>
  metricOf(figure.report, figure.name) && (
    <MetricRow>
      <MetricFigure {...figure} />
    </MetricRow>
  );

export const CollectionsFigures = ({ report, onRow }: Listed) => (
  <>
    <MetricRow>
      <MetricFigure report={report} name="collected" format="money" big />
    </MetricRow>
    <MetricRow>
      <MetricFigure report={report} name="outstanding" format="money" />
      <MetricFigure report={report} name="overdue" format="money" />
    </MetricRow>
    <ShareList title="How you were paid" rows={shareRows(report, RANKINGS.method)} hue="green" onPress={onRow} />
  </>
);

export function QuotationsFigures({ report }: Shown) {
  // A missing, null or non-numeric value counts as 0, so the funnel and its spoken label always
  // have a number to show.
  const raised = Number(metricOf(report, 'raised')?.value) || 0;
  const converted = Number(metricOf(report, 'converted')?.value) || 0;
  // Being accessible, the funnel's wrapper is read as one element with one sentence, instead of
  // two labels and two loose numbers.
  return (
    <>
      <MetricRow>
        <MetricFigure report={report} name="conversionRate" format="percent" big />
        <MetricFigure report={report} name="value" format="money" />
      </MetricRow>
      <View accessible aria-label={`${raised} quotations raised, ${converted} became a booking`} className="gap-3">
        <FunnelStep label="Raised" value={raised} of={raised} index={0} />
        <FunnelStep label="Became a booking" value={converted} of={raised} index={1} />
      </View>
      <LoneFigure report={report} name="openPipeline" format="money" />
    </>
  );
}

/**
 * Both steps are measured against the quotations raised: with 40 raised and 10 converted, the
 * first bar stands for 40 of 40 and the second for 10 of 40.
 */
const FunnelStep = ({ label, value, of, index }: { label: string; value: number; of: number; index: number }) => (
  <View className="gap-1.5">
    <View className="flex-row items-baseline justify-between gap-3">
      <Text className="type-body-md shrink text-on-surface-variant">{label}</Text>
      <Text className="type-title-sm font-semibold text-on-surface tabular-nums">{grouped(value)}</Text>
    </View>
    <ShareBar ratio={ratio(value, of)} hue="amber" height={10} index={index} />
  </View>
);

export const EnquiriesFigures = ({ report, onRow }: Listed) => (
  <>
    <MetricRow>
      <MetricFigure report={report} name="received" format="count" big />
      <MetricFigure report={report} name="conversionRate" format="percent" />
    </MetricRow>
    <LoneFigure report={report} name="medianResponse" format="minutes" />
    <ShareList title="Where they come from" rows={shareRows(report, RANKINGS.source)} hue="teal" onPress={onRow} />
  </>
);

export const EngagementFigures = ({ report }: Shown) => (
  <>
    <MetricRow>
      <MetricFigure report={report} name="delivered" format="count" />
      <MetricFigure report={report} name="openRate" format="percent" />
    </MetricRow>
    <LoneFigure report={report} name="conversations" format="count" />
  </>
);
