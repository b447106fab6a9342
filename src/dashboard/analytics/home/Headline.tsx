/*
 * Shows the period's revenue as one large figure, with a phrase for the range and the change on
 * the period before. The report passes through metricOf to the revenue metric, which feeds the
 * figure, the phrase and the pill alike. The visible amount counts up in a component of its own,
 * while screen readers get one finished sentence.
 */
import { Text, View } from 'react-native';
import Animated, { FadeIn } from 'react-native-reanimated';

import { joined } from '@/core/text/joined';
import { Skeleton } from '@/ui/list/Skeleton';

import { OLD_FIGURES } from '../../kit/CardRead';
import type { AnalyticsReport } from '../AnalyticsReport';
import { DeltaPill } from '../DeltaPill';
import { deltaOf, formatFigure, metricOf } from '../metrics';
import { headlineOf, type RangeKey } from '../ranges';
import { useCountUp } from './useCountUp';

interface HeadlineProps {
  report: AnalyticsReport | undefined;
  /**
   * The range that the report answers, which may lag behind the one just chosen.
   */
  range: RangeKey;
  /** Another range is on its way. */
  isOld: boolean;
  /** The card below tells the failure. */
  hasFailed: boolean;
}

export function Headline({ report, range, isOld, hasFailed }: HeadlineProps) {
  if (!report) {
    // Reached just when there is no report at all; after a failed update the figures at hand stay
    // on show.
    if (hasFailed) return null;
    return (
      <View className="gap-2 px-1 py-1">
        <Skeleton width={200} height={36} radius={10} />
        <Skeleton width={150} height={16} />
      </View>
    );
  }
  const revenue = metricOf(report, 'revenue');
  const delta = deltaOf(revenue);
  const phrase = headlineOf(revenue, range);
  // The final amount, for the spoken label, which therefore doesn't change while the visible
  // figure counts. A missing metric or value reads as zero.
  const amount = formatFigure('money', revenue?.value ?? 0, report.currency);
  return (
    <Animated.View
      accessible
      aria-label={joined([`${amount} ${phrase}`, delta.kind === 'change' && delta.spoken])}
      entering={FadeIn.duration(250)}
      className="px-1"
    >
      <View className={`gap-1 ${isOld ? OLD_FIGURES : ''}`}>
        <Amount value={revenue?.value} currency={report.currency} />
        <View className="flex-row flex-wrap items-center gap-x-2 gap-y-1">
          {!!phrase && <Text className="type-body-md text-on-surface-variant">{phrase}</Text>}
          <View className="shrink flex-row flex-wrap items-center gap-x-1">
            <DeltaPill delta={delta} />
            {delta.kind === 'change' && <Text className="type-body-sm text-caption">on the period before</Text>}
          </View>
        </View>
      </View>
    </Animated.View>
  );
}

/** On its own, because it is drawn with every frame while it counts. */
function Amount({ value, currency }: { value: number | null | undefined; currency: string | undefined }) {
  // The hook may give no number, for instance without a value to count to, and zero is then
  // written.
  return (
    <Text numberOfLines={1} adjustsFontSizeToFit className="type-display-sm text-on-surface tabular-nums">
      {formatFigure('money', useCountUp(value) ?? 0, currency)}
    </Text>
  );
}
