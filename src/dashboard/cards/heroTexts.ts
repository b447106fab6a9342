/*
 * Works out the bar heights and the wording of the hero card, apart from its layout. The label and
 * the spoken summary share the same helpers, so they agree on growth and on profit or loss.
 */
import { formatMoney } from '@/core/money/formatMoney';
import { plural } from '@/core/text/plural';

import type { DashboardKpi, RevenueTrendPoint } from '../dashboardRecords';
import { growthOf } from '../figures';

export const BAR_HEIGHT = 56;
const STUB = 3;

/** A bucket without revenue still shows as a stub. */
export function barHeights(points: readonly Pick<RevenueTrendPoint, 'revenue'>[]): number[] {
  // The 0 keeps the peak at zero for an empty list, where Math.max alone would give -Infinity.
  // Revenues of 200, 100 and 0 give heights of 56, 28 and 3. With a peak of 0 the division is
  // skipped and each bar is a stub.
  const peak = Math.max(0, ...points.map(({ revenue }) => revenue || 0));
  return points.map(({ revenue }) => Math.max(STUB, peak && Math.round(((revenue || 0) / peak) * BAR_HEIGHT)));
}

/**
 * The label carries the sign, so the amount beside it is shown without a minus.
 */
export const profitLabel = (kpi: DashboardKpi | undefined) => ((kpi?.totalProfit ?? 0) < 0 ? 'Net loss' : 'Net profit');

/** The growth, with these words after it when it is a figure. */
export function growthSaid({ revenueGrowth, hasPreviousPeriod }: DashboardKpi, words: string) {
  const { direction, label } = growthOf(revenueGrowth, hasPreviousPeriod);
  return { direction, label: direction === 'up' || direction === 'down' ? `${label} ${words}` : label };
}

export const heroSummary = (kpi: DashboardKpi, periodName: string, currency: string): string =>
  [
    `Revenue ${periodName.toLowerCase()}: ${formatMoney(kpi.totalRevenue ?? 0, currency)}.`,
    `${growthSaid(kpi, 'on the period before').label}.`,
    `${profitLabel(kpi)} ${formatMoney(Math.abs(kpi.totalProfit ?? 0), currency)}.`,
    `${plural(kpi.totalBookings ?? 0, 'booking')}.`,
  ].join(' ');
