/** "12.3%", "13%". */
export const pctText = (percentage: number): string => `${Math.round(percentage * 10) / 10}%`;

/** What the price leaves, in per cent of the price. */
export const marginPercent = (price: number, cost: number): number | null =>
  price > 0 ? ((price - cost) / price) * 100 : null;

/** What the price adds, in per cent of the cost. */
export const markupPercent = (price: number, cost: number): number | null =>
  cost > 0 ? ((price - cost) / cost) * 100 : null;

/** "13% of the price · 15% markup". */
export function marginBases(price: number, cost: number): string {
  const margin = marginPercent(price, cost);
  const markup = markupPercent(price, cost);
  return [margin !== null && `${pctText(margin)} of the price`, markup !== null && `${pctText(markup)} markup`]
    .filter(Boolean)
    .join(' · ');
}
