/*
 * Lets a reader pick one of a report's metrics from a sideways strip of cards and draws that
 * metric's buckets as a line chart below. The parent holds the chosen key: a press goes out
 * through onMetric and comes back as the metric prop, from which the charted metric is looked up.
 * The strip's scrolling is handled here, from the offsets the cards report when they are laid out.
 */
import { useRef } from 'react';
import { Platform, Pressable, ScrollView, Text, View } from 'react-native';
import Animated, { FadeIn, useReducedMotion } from 'react-native-reanimated';

import { useTheme } from '@/core/theme/useTheme';

import type { AnalyticsReport, Hue, ReportMetric } from '../AnalyticsReport';
import { DeltaPill } from '../DeltaPill';
import { deltaOf, formatFigure, metricOf, seriesValues, spokenFigure } from '../metrics';
import { axisLabel, chartSummary } from './chartTexts';
import { LineChart } from './LineChart';

interface InstrumentProps {
  report: AnalyticsReport;
  hue: Hue;
  /** The key of the metric on the chart. */
  metric: string | undefined;
  onMetric: (key: string) => void;
  /** Another one draws the chart anew. */
  revealKey: string;
}

/**
 * Equal to the strip's own px-4 padding, so a card scrolled to the start keeps the margin that the
 * first one has.
 */
const EDGE = 16;

/** A report's figures side by side, over the chart of the chosen one. */
export function Instrument({ report, hue, metric, onMetric, revealKey }: InstrumentProps) {
  const reduced = useReducedMotion();
  const strip = useRef<ScrollView>(null);
  // Each card's x within the strip, by metric key. A ref rather than state, as a new offset has
  // nothing to redraw.
  const offsets = useRef(new Map<string, number>());
  const charted = metricOf(report, metric);

  // Stands below the hooks, which have to run in the same order on every render, with or without
  // metrics.
  if (report.metrics.length === 0) return <NothingRecorded />;

  // A card at x 160 scrolls the strip to 144. The first card, at 16, gives 0, and so does a key
  // whose card has not been laid out yet.
  const bringIntoView = (key: string, animated: boolean) =>
    strip.current?.scrollTo({ x: Math.max(0, (offsets.current.get(key) ?? 0) - EDGE), animated });

  const choose = (key: string) => {
    onMetric(key);
    bringIntoView(key, !reduced);
  };

  const place = (key: string, x: number) => {
    // Read before the offset is stored, or no card would count as new. Later layouts just update
    // the offset and don't pull the strip away from where the reader left it.
    const isNew = !offsets.current.has(key);
    offsets.current.set(key, x);
    // The figure that the chart opens with may stand at the far end.
    if (isNew && key === charted?.key) bringIntoView(key, false);
  };

  return (
    <View className="gap-1">
      <ScrollView ref={strip} horizontal showsHorizontalScrollIndicator={false} className="-mx-4">
        <View role="tablist" className="flex-row gap-2 px-4">
          {report.metrics.map((m) => (
            <View key={m.key} onLayout={({ nativeEvent }) => place(m.key, nativeEvent.layout.x)}>
              <Scorecard
                m={m}
                currency={report.currency}
                hue={hue}
                selected={m === charted}
                onPress={() => choose(m.key)}
              />
            </View>
          ))}
        </View>
      </ScrollView>
      {charted && <MetricChart report={report} m={charted} hue={hue} revealKey={`${revealKey}:${charted.key}`} />}
    </View>
  );
}

const NothingRecorded = () => (
  <Text className="type-body-md py-12 text-center text-caption">Nothing recorded in this period yet.</Text>
);

interface ScorecardProps {
  m: ReportMetric;
  currency: string | undefined;
  hue: Hue;
  selected: boolean;
  onPress: () => void;
}

function Scorecard({ m, currency, hue, selected, onPress }: ScorecardProps) {
  const { chart, onSurface, onSurfaceVariant } = useTheme();
  // Left undefined on an unselected card, so that its texts fall back to the theme's surface
  // colours.
  const onSoft = selected ? chart[hue].onSoft : undefined;
  // The selected card can still be pressed, but drops the hint and the pressed tint, since the
  // chart already shows it.
  const canChoose = m.chartable && !selected;
  return (
    <Pressable
      // A browser's tab list may hold tabs only, so there a mere figure is a disabled one.
      role={m.chartable || Platform.OS === 'web' ? 'tab' : undefined}
      aria-selected={m.chartable ? selected : undefined}
      aria-label={spokenFigure(m, formatFigure(m.format, m.value, currency), 'no earlier period')}
      accessibilityHint={canChoose ? 'Shows it on the chart' : undefined}
      disabled={!m.chartable}
      className={`min-w-32 grow gap-0.5 rounded-2xl border border-outline-variant p-3 ${canChoose ? 'active:bg-on-surface/5' : ''}`}
      style={selected && { backgroundColor: chart[hue].soft, borderColor: chart[hue].soft }}
      onPress={onPress}
    >
      <Text numberOfLines={1} className="type-label-md" style={{ color: onSoft ?? onSurfaceVariant }}>
        {m.label}
      </Text>
      <Text
        numberOfLines={1}
        className="type-title-lg font-semibold tabular-nums"
        style={{ color: onSoft ?? onSurface }}
      >
        {formatFigure(m.format, m.value, currency, true)}
      </Text>
      <DeltaPill delta={deltaOf(m)} onSoft={onSoft} />
    </Pressable>
  );
}

type MetricChartProps = Pick<InstrumentProps, 'report' | 'hue' | 'revealKey'> & { m: ReportMetric };

/**
 * Splits the series into values and bucket keys that share an index, for this period and the one
 * before. Without a current bucket the text stands in for the chart, even when the period before
 * has some.
 */
function MetricChart({ report: { series, currency }, m, hue, revealKey }: MetricChartProps) {
  const current = series?.current ?? [];
  const previous = series?.previous ?? [];
  if (current.length === 0) return <NothingRecorded />;
  return (
    <Animated.View entering={FadeIn.duration(200)} className="gap-1">
      <LineChart
        values={seriesValues(current, m.key)}
        labels={current.map(({ period }) => period)}
        previous={seriesValues(previous, m.key)}
        previousLabels={previous.map(({ period }) => period)}
        hue={hue}
        format={(value) => formatFigure(m.format, value, currency)}
        axisFormat={(tick) => axisLabel(m.format, tick, currency)}
        isTime={m.format === 'minutes'}
        revealKey={revealKey}
        summary={chartSummary(m, current, currency)}
      />
      {!!m.help && <Text className="type-body-sm text-caption">{m.help}</Text>}
    </Animated.View>
  );
}
