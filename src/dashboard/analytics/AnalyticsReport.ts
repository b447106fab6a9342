import type { Palette } from '@/core/theme/palette';

export type Hue = keyof Palette['chart'];

/** Any other format reads as a count. */
export type FigureFormat = 'money' | 'percent' | 'minutes' | 'count';

export type ReportMetric = {
  key: string;
  label: string;
  format: FigureFormat;
  value?: number | null;
  previous?: number | null;
  /** Null without an earlier period. */
  change?: number | null;
  /** "points" is the difference of two percentages. */
  changeKind?: 'percent' | 'points' | null;
  goodWhen?: 'up' | 'down';
  /** The series carries it. */
  chartable?: boolean;
  /** Stands as of today, and is no total of the period. */
  position?: boolean;
  help?: string;
};

/** A day, week or month, with a number under each chartable metric's key. */
export type SeriesPoint = { period: string; [metric: string]: unknown };

/** `share` marks the column whose total the rows' shares divide. */
export type BreakdownColumn = { key: string; label: string; format: FigureFormat; share?: boolean };

/** With a number under each column's key; `_share` in per cent. */
export type BreakdownRow = { id: string; label: string; _share?: number | null; [column: string]: unknown };

type ReportBreakdown = {
  columns: BreakdownColumn[];
  /** The largest first. */
  rows: BreakdownRow[];
  totals?: Record<string, unknown> | null;
  totalRows?: number;
  truncated?: boolean;
  note?: string;
};

export type AnalyticsReport = {
  currency?: string;
  metrics: ReportMetric[];
  defaultMetric?: string;
  series?: { current?: SeriesPoint[]; previous?: SeriesPoint[] };
  /** The ways in which the table can be cut, and the way it is. */
  dimensions: { key: string; label: string }[];
  dimension?: string;
  table?: ReportBreakdown | null;
  notes?: string[];
};
