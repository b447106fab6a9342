/*
 * Draws the large card at the top of the figures: revenue with its growth, a bar for each bucket
 * of the trend, and three smaller figures. The KPI and the trend are separate queries, so the bars
 * can arrive before or after the numbers. Until the KPI is there, placeholders hold the room, or
 * an error message takes the place of the revenue. Once it is there, the card becomes one
 * accessible element that speaks a single summary, and the bars are hidden from screen readers.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet, Text, View } from 'react-native';
import Animated, { FadeIn } from 'react-native-reanimated';

import { apiErrorMessage } from '@/core/api/apiErrors';
import { formatMoney } from '@/core/money/formatMoney';
import { useBaseCurrency } from '@/core/settings/useMySettings';
import { useTheme } from '@/core/theme/useTheme';
import { Icon } from '@/ui/icons/Icon';
import { Skeleton, type SkeletonProps } from '@/ui/list/Skeleton';
import { useLargeText } from '@/ui/rows/useLargeText';

import { useKpi, useRevenueTrend } from '../dashboardQueries';
import type { DashboardKpi } from '../dashboardRecords';
import { compactMoney, grouped } from '../figures';
import { type DashboardPeriod, periodLabel, periodName } from '../periods';
import { BAR_HEIGHT, barHeights, growthSaid, heroSummary, profitLabel } from './heroTexts';

/**
 * The keys are the directions that growthSaid returns, so a new direction needs an icon here.
 */
const GROWTH_ICONS = {
  up: 'trending-up',
  down: 'trending-down',
  flat: 'remove',
  none: 'information-circle-outline',
} as const;

/** The period's revenue, on the brand's colours. */
export function HeroCard({ period }: { period: DashboardPeriod }) {
  const { gradientFrom, gradientTo } = useTheme();
  // The data is tested before the error, so when a later refresh fails, the figures already loaded
  // stay on screen.
  const { data: kpi, error } = useKpi(period);
  const baseCurrency = useBaseCurrency();
  const currency = kpi?.currency || baseCurrency;
  const name = periodName(period);
  // With large text the three figures are stacked, and the dividers go, since they are upright
  // lines that make sense between columns.
  const isLarge = useLargeText();
  return (
    <View
      accessible={!!kpi}
      aria-label={kpi && heroSummary(kpi, name, currency)}
      className="mx-4 gap-4 overflow-hidden rounded-3xl p-5"
    >
      <LinearGradient
        colors={[gradientFrom, gradientTo]}
        start={{ x: 0, y: 0 }}
        end={{ x: 1, y: 1 }}
        style={StyleSheet.absoluteFill}
      />
      <View className="absolute -top-24 -right-16 size-56 rounded-full bg-on-primary/5" />
      <View className="absolute -top-12 -right-4 size-32 rounded-full bg-on-primary/5" />
      <View className="gap-1">
        <Text className="type-label-lg text-on-primary/82">Revenue · {name}</Text>
        <View className="min-h-20">
          {kpi ? <Revenue kpi={kpi} currency={currency} /> : <NoRevenue error={error} />}
        </View>
      </View>
      <Bars period={period} />
      <View className={isLarge ? 'gap-2' : 'flex-row gap-3'}>
        <HeroStat label={profitLabel(kpi)} value={kpi && compactMoney(Math.abs(kpi.totalProfit ?? 0), currency)} />
        {!isLarge && <Divider />}
        <HeroStat label="Bookings" value={kpi && grouped(kpi.totalBookings ?? 0)} />
        {!isLarge && <Divider />}
        <HeroStat label="Quote → booking" value={kpi && `${kpi.conversionRate ?? 0}%`} />
      </View>
    </View>
  );
}

/**
 * The period name is already in the heading above, so the growth is worded shortly here, while the
 * spoken summary uses a longer phrase.
 */
function Revenue({ kpi, currency }: { kpi: DashboardKpi; currency: string }) {
  const { onPrimary } = useTheme();
  const { direction, label } = growthSaid(kpi, 'vs period before');
  return (
    <Animated.View entering={FadeIn.duration(250)} className="gap-2">
      <Text numberOfLines={1} adjustsFontSizeToFit className="type-display-sm text-on-primary">
        {formatMoney(kpi.totalRevenue, currency) || formatMoney(0, currency)}
      </Text>
      <View className="min-h-7 flex-row items-center gap-1.5 self-start rounded-2xl bg-on-primary/16 px-3 py-0.5">
        <Icon name={GROWTH_ICONS[direction]} size={16} color={onPrimary} />
        <Text className="type-label-md shrink text-on-primary">{label}</Text>
      </View>
    </Animated.View>
  );
}

/**
 * Shown while there is no KPI. An error gives the message, and anything else counts as still
 * loading.
 */
function NoRevenue({ error }: { error: unknown }) {
  if (error) {
    return (
      <Text className="type-body-lg pt-2 text-on-primary">
        {apiErrorMessage(error, 'Could not load your figures. Pull down to try again.')}
      </Text>
    );
  }
  return (
    <View className="gap-3 pt-1">
      <Placeholder width={200} height={36} radius={10} />
      <Placeholder width={150} height={28} radius={14} />
    </View>
  );
}

/**
 * Dims the skeleton to half strength so that it sits quietly on the gradient.
 */
const Placeholder = (size: SkeletonProps) => (
  <View className="opacity-50">
    <Skeleton {...size} />
  </View>
);

/**
 * Reads the trend itself, so a slow or failed trend leaves the revenue and the other figures
 * untouched.
 */
function Bars({ period }: { period: DashboardPeriod }) {
  const { data: points } = useRevenueTrend(period);
  // Holds the room of the chart until the points come, so the figures below do not jump. A trend
  // that fails to load also leaves this blank space.
  if (!points) return <View className="h-[78px]" />;
  // An empty trend gives up its room. From here on there is a first and a last point for the two
  // date labels.
  if (points.length === 0) return null;
  // The heights are in the order of the points and are picked by index below. The last bar gets
  // the stronger colour.
  const heights = barHeights(points);
  const label = 'type-body-sm text-on-primary/70';
  return (
    <View aria-hidden className="gap-1.5">
      <View className="flex-row items-end gap-[3px]" style={{ height: BAR_HEIGHT }}>
        {points.map((point, i) => (
          <View
            key={point.period}
            className={`flex-1 rounded-t ${i === points.length - 1 ? 'bg-on-primary/95' : 'bg-on-primary/38'}`}
            style={{ height: heights[i] }}
          />
        ))}
      </View>
      <View className="flex-row justify-between gap-2">
        <Text className={label}>{periodLabel(points[0]?.period ?? '')}</Text>
        {!points.some(({ revenue }) => revenue > 0) && (
          <Text className={`shrink text-center ${label}`}>No bookings in this period yet</Text>
        )}
        <Text className={label}>{periodLabel(points.at(-1)?.period ?? '')}</Text>
      </View>
    </View>
  );
}

const Divider = () => <View className="w-px bg-on-primary/20" />;

/**
 * A missing value shows a placeholder. The callers pass text and not numbers, so a rate of zero
 * arrives as "0%", which is truthy and is shown. If the KPI fails to load, these placeholders
 * stay, and the message appears in the revenue's place.
 */
function HeroStat({ label, value }: { label: string; value: string | undefined }) {
  return (
    <View className="min-w-0 flex-auto">
      <Text numberOfLines={1} className="type-body-sm text-on-primary/75">
        {label}
      </Text>
      <View className="min-h-[30px] justify-center">
        {value ? (
          <Text numberOfLines={1} adjustsFontSizeToFit className="type-title-lg font-semibold text-on-primary">
            {value}
          </Text>
        ) : (
          <Placeholder width={52} height={18} />
        )}
      </View>
    </View>
  );
}
