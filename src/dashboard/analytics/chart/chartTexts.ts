import { joined } from '@/core/text/joined';

import { periodLabel } from '../../periods';
import type { ReportMetric, SeriesPoint } from '../AnalyticsReport';
import { deltaOf, formatFigure, seriesValues } from '../metrics';

/** "5 Mar", "Week 9", "Mar 2025". */
export function bucketName(key = ''): string {
  const label = periodLabel(key);
  return /^\d{4}-\d{2}$/.test(key) ? `${label} ${key.slice(0, 4)}` : label.replace(/^Wk (?=\d)/, 'Week ');
}

/** All but percentages are written whole, and a line at 2.5 must not read 3. */
export const axisLabel = (format: string, tick: number, currency?: string): string =>
  format === 'percent' || Number.isInteger(tick) ? formatFigure(format, tick, currency, true) : '';

/** What a screen reader says in place of the chart. */
export function chartSummary(metric: ReportMetric, points: readonly SeriesPoint[], currency?: string): string {
  const full = (value: unknown) => formatFigure(metric.format, value, currency);
  const values = seriesValues(points, metric.key);
  const highest = Math.max(...values);
  const delta = deltaOf(metric);
  return `${joined([
    `${metric.label} chart: ${full(metric.value)} for the period`,
    delta.kind === 'change' && delta.spoken,
    highest > 0 && `highest ${full(highest)} in ${bucketName(points[values.indexOf(highest)]?.period)}`,
  ])}.`;
}
