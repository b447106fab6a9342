import { StatStrip } from '@/ui/detail/StatStrip';

/** What a figure reads while nobody knows it. */
const MISSING = '—';

export interface TripFact {
  /** Unique within its strip. */
  label: string;
  value: string;
  wide?: boolean;
}

/** A strip in which nothing is known is better left out. */
export const stripHasFacts = (stats: readonly TripFact[]): boolean => stats.some(({ value }) => value !== MISSING);

/** A few facts of a record on its card. */
export function TripStrip({ stats }: { stats: readonly TripFact[] }) {
  return <StatStrip size="sm" stats={stats.map((fact) => ({ ...fact, muted: fact.value === MISSING }))} />;
}
