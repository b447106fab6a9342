import { joined } from '@/core/text/joined';
import { plural } from '@/core/text/plural';

import { periodLabel } from '../../periods';
import type { ReportMetric, SeriesPoint } from '../AnalyticsReport';
import { deltaOf, formatFigure, seriesValues } from '../metrics';

/** "5 Mar", "Week 9", "Mar 2025". */
export function bucketName(key = ''): string {
  const label = periodLabel(key);
  return /^\d{4}-\d{2}$/.test(key) ? `${label} ${key.slice(0, 4)}` : label.replace(/^Wk (?=\d)/, 'Week ');
}

/** "30 min", "1.5 h", "2 days": there is no room for two units. */
function timeLabel(minutes: number): string {
  if (minutes < 60) return `${minutes} min`;
  return minutes < 1440 ? `${minutes / 60} h` : plural(minutes / 1440, 'day');
}

/** All but percentages and times are written whole, and a line at 2.5 must not read 3. */
export function axisLabel(format: string, tick: number, currency?: string): string {
  if (format === 'minutes') return timeLabel(tick);
  return format === 'percent' || Number.isInteger(tick) ? formatFigure(format, tick, currency, true) : '';
}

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
