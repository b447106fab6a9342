import { formatMinutes } from '@/core/dates/formatMinutes';
import { formatMoney } from '@/core/money/formatMoney';

import { compactMoney, type Direction, grouped, isNumber, roundedChange, toTenths } from '../figures';
import type { AnalyticsReport, ReportMetric, SeriesPoint } from './AnalyticsReport';

/** With a true minus, as compact amounts and changes have it. */
const withMinus = (text: string) => text.replace('-', '−');

const percentText = (value: number) => withMinus(`${Math.abs(value) >= 100 ? Math.round(value) : toTenths(value)}%`);

/** The one way in which a figure of a report becomes text. */
export function formatFigure(format: string, value: unknown, currency = 'INR', compact = false): string {
  if (!isNumber(value)) return '—';
  if (format === 'money') {
    return compact ? compactMoney(value, currency) : withMinus(formatMoney(Math.round(value), currency));
  }
  if (format === 'percent') return percentText(value);
  return format === 'minutes' ? formatMinutes(value) : grouped(value, currency);
}

export type MetricDelta =
  | { kind: 'position' | 'none' }
  /** `good` is null when nothing has changed. */
  | { kind: 'change'; direction: Direction; good: boolean | null; label: string; spoken: string };

export function deltaOf(metric: ReportMetric | undefined): MetricDelta {
  if (metric?.position) return { kind: 'position' };
  if (!isNumber(metric?.change)) return { kind: 'none' };
  const { direction, size, signed } = roundedChange(metric.change);
  const isFlat = direction === 'flat';
  const good = isFlat ? null : (direction === 'up') === (metric.goodWhen !== 'down');
  const told = (label: string, spoken: string): MetricDelta => ({ kind: 'change', direction, good, label, spoken });

  // "Up 2.5%" of a rate would be read in two ways; the earlier rate can't.
  if (metric.changeKind === 'points' && isNumber(metric.previous)) {
    const before = percentText(metric.previous);
    if (isFlat) return told(`Same as ${before}`, `unchanged from ${before}`);
    return told(`from ${before}`, `${direction} from ${before}`);
  }
  if (isFlat) return told('No change', 'no change on the period before');
  return told(signed, `${direction} ${size} on the period before`);
}

/** "Received: 120, up 12% on the period before". */
export function spokenFigure(metric: ReportMetric, value: string, withoutEarlier = ''): string {
  const delta = deltaOf(metric);
  const change = delta.kind === 'change' ? delta.spoken : delta.kind === 'position' ? 'as of today' : withoutEarlier;
  return `${metric.label}: ${value}${change && `, ${change}`}`;
}

export const metricOf = (report: AnalyticsReport | undefined, key: string | undefined) =>
  report?.metrics.find((metric) => metric.key === key);

/** The metric to chart: the wanted one, else the report's own choice, else the first that can be charted. */
export function pickMetric(report: AnalyticsReport | undefined, wanted?: string): string | undefined {
  const keys = (report?.metrics ?? []).filter(({ chartable }) => chartable).map(({ key }) => key);
  return [wanted, report?.defaultMetric].find((key) => key && keys.includes(key)) ?? keys[0];
}

export const seriesValues = (points: readonly SeriesPoint[] | undefined, key: string): number[] =>
  (points ?? []).map(({ [key]: value }) => (isNumber(value) ? value : 0));
