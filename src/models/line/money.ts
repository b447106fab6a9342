/** An amount as typed, thousands commas allowed. Nothing typed, or no number, is null: never a price of 0. */
export function money(value: unknown): number | null {
  if (value === null || value === undefined) return null;
  const typed = String(value).replaceAll(',', '').trim();
  if (typed === '') return null;
  const amount = Number(typed);
  return Number.isFinite(amount) ? amount : null;
}
