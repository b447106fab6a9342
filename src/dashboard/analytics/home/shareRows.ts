/*
 * Cuts a report's table down to the few ready-written rows that a card's ranking shows. A Ranking
 * names the column, the length and the second line; shareRows applies it to a report.
 */
import { grouped, isNumber, toTenths } from '../../figures';
import type { AnalyticsReport, BreakdownRow } from '../AnalyticsReport';
import { formatFigure } from '../metrics';

export type ShareRow = { id: string; label: string; value: string; share: number; meta: string };

/** A card's short list: the column that ranks it, its length and each row's second line. */
export type Ranking = { column: string; length: number; meta: (row: BreakdownRow) => string };

/**
 * Null, undefined and text that is no number all become 0.
 */
const countOf = (value: unknown) => Number(value) || 0;

const counted = (value: unknown, noun: string) =>
  `${grouped(countOf(value))} ${noun}${countOf(value) === 1 ? '' : 's'}`;

export const RANKINGS = {
  method: { column: 'collected', length: 4, meta: ({ payments }) => counted(payments, 'payment') },
  source: { column: 'received', length: 4, meta: ({ converted }) => `${grouped(countOf(converted))} became trips` },
  destination: {
    column: 'revenue',
    length: 5,
    // A margin of 0 is still written; only one that isn't a number drops out, along with its
    // separator.
    meta: ({ bookings, netMargin }) =>
      counted(bookings, 'booking') + (isNumber(netMargin) ? ` · ${toTenths(netMargin)}% margin` : ''),
  },
  consultant: { column: 'revenue', length: 5, meta: ({ bookings }) => counted(bookings, 'booking') },
} satisfies Record<string, Ranking>;

export function shareRows({ table, currency }: AnalyticsReport, { column, length, meta }: Ranking): ShareRow[] {
  // Without a table or a matching column the figures are written as plain counts.
  const format = table?.columns.find(({ key }) => key === column)?.format ?? 'count';
  // Nothing is sorted here: the first rows are taken in the order the report gives them.
  return (table?.rows ?? []).slice(0, length).map((row) => ({
    id: row.id,
    label: row.label,
    value: formatFigure(format, row[column], currency, true),
    share: isNumber(row._share) ? row._share : countOf(row[column]),
    meta: meta(row),
  }));
}
