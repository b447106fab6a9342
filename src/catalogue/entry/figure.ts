import type { Figure } from '@/ui/detail/FigureGrid';

/** A figure that reads as a muted dash while it is nothing, or not known. */
export const figure = (label: string, value: string | number | false | null | undefined, hint?: string): Figure => ({
  label,
  value: value || '—',
  muted: !value,
  hint,
});
