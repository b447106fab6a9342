/*
 * Computes a complete analytics report from a list of facts and a description of what to measure.
 * The facts are split into the asked period and the earlier one, and the same measures are then
 * run over each period, each time bucket and each group of the chosen dimension. The query decides
 * the period and the dimension. All work is done per call, and an unknown dimension ends it with a
 * 422.
 */
import type { AnalyticsReport, FigureFormat, ReportMetric } from '@/dashboard/analytics/AnalyticsReport';

import { refuse } from '../answers';
import type { Call } from '../World';
import { groupBy, growth, inBuckets, lengthOf, percentOf, periodsAsked, tenths, within } from './buckets';
import type { Fact } from './history';

export type Measure<F> = Pick<ReportMetric, 'key' | 'label' | 'goodWhen' | 'help'> & {
  format: FigureFormat;
  /**
   * Receives any subset of the facts, from a whole period down to one table row, so it must cope
   * with few of them. Null means there is no figure; the metric then shows no change, and a row
   * ranks as 0.
   */
  of: (facts: readonly F[]) => number | null;
};

/**
 * idOf gives the key to group by, and nameOf turns it into a readable label; without nameOf the id
 * itself is shown.
 */
export type Dimension<F> = { key: string; label: string; idOf: (fact: F) => string; nameOf?: (id: string) => string };

export interface Reporting<F> {
  facts: readonly F[];
  /** The first is charted first, and ranks the table. */
  measures: [Measure<F>, ...Measure<F>[]];
  /** Amounts as of today. */
  positions?: { key: string; label: string; value: number }[];
  /** The first is the usual one; without any there is no table. */
  dimensions: Dimension<F>[];
  notes?: string[];
}

const MOST_ROWS = 25;

/** Every report is made the same way: measures over facts, by period, by bucket and by one dimension. */
export function reportOf<F extends Fact>(c: Call, reporting: Reporting<F>): AnalyticsReport {
  const { facts, measures, positions = [], dimensions, notes } = reporting;
  const [range, earlier] = periodsAsked(c);
  const current = within(facts, range);
  const before = within(facts, earlier);
  // Up to 31 days are charted daily, 32 to 190 weekly, longer ranges monthly. The asked range
  // decides for both series, so the earlier period is cut the same way and the two can be laid
  // over each other.
  const interval = lengthOf(range) <= 31 ? 'daily' : lengthOf(range) <= 190 ? 'weekly' : 'monthly';
  const figuresOf = (some: readonly F[]) => Object.fromEntries(measures.map(({ key, of }) => [key, of(some)]));
  const seriesOf = (some: readonly F[], days: typeof range) =>
    some.length ? inBuckets(some, days, interval).map(([period, own]) => ({ period, ...figuresOf(own) })) : [];

  // The function of is split off because a metric is sent as data; the remaining fields are passed
  // on as they are.
  const metrics = measures.map(({ of, ...measure }): ReportMetric => {
    const value = of(current);
    // No facts in the earlier period gives null rather than 0, so that no change is claimed
    // against a period without data.
    const previous = before.length ? of(before) : null;
    const inPoints = measure.format === 'percent';
    // Percentages are compared by difference: from 20 to 25 percent is a change of 5 points, not a
    // growth of a quarter. Counts, money and minutes use growth.
    const changeOf = (now: number, then: number) => (inPoints ? tenths(now - then) : growth(now, then));
    const change = value === null || previous === null ? null : changeOf(value, previous);
    return { ...measure, value, previous, change, changeKind: inPoints ? 'points' : 'percent', chartable: true };
  });

  const asked = c.req.query('dimension');
  const dimension = asked ? dimensions.find(({ key }) => key === asked) : dimensions[0];
  // refuse throws, so below this line the dimension is missing only when the report has none, and
  // then the table is left out.
  if (asked && !dimension) refuse(422, 'This report cannot be broken down that way.');
  const [lead] = measures;
  // Ranks by the first measure, largest first, before the table is cut to MOST_ROWS. The totals
  // and totalRows further down still cover all groups, so the visible rows may add up to less than
  // the totals.
  const rows = [...(dimension ? groupBy(current, dimension.idOf) : [])]
    .map(([id, own]) => ({ id, own, weight: lead.of(own) ?? 0 }))
    .sort((a, b) => b.weight - a.weight);

  return {
    currency: 'INR',
    metrics: [...metrics, ...positions.map((one): ReportMetric => ({ ...one, format: 'money', position: true }))],
    defaultMetric: lead.key,
    series: { current: seriesOf(current, range), previous: seriesOf(before, earlier) },
    dimensions: dimensions.map(({ key, label }) => ({ key, label })),
    dimension: dimension?.key,
    table: dimension && {
      columns: measures.map(({ key, label, format }) => ({ key, label, format, share: key === lead.key })),
      rows: rows.slice(0, MOST_ROWS).map(({ id, own, weight }) => ({
        id,
        label: dimension.nameOf?.(id) ?? id,
        _share: percentOf(weight, lead.of(current) ?? 0),
        ...figuresOf(own),
      })),
      totals: figuresOf(current),
      totalRows: rows.length,
      truncated: rows.length > MOST_ROWS,
    },
    notes,
  };
}
