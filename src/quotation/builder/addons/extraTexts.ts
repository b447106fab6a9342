import { formatMoney } from '@/core/money/formatMoney';
import { CATEGORIES, CATEGORY_ICON } from '@/models/extras/addOnCategories';
import type { ExtraLine } from '@/models/extras/ExtraLine';
import type { ItemTotals } from '@/models/extras/itemMoney';
import { knownCategory } from '@/quotation/editors/addons/itemForm';
import { marginText, type TonedText } from '@/quotation/editors/price/marginTexts';
import { markupPercent, pctText } from '@/quotation/pricing/margins';

/** The library may hold add-ons of a category that the app doesn't know. */
export function categoryLook(category: string) {
  const known = knownCategory(category);
  return { label: known ? CATEGORIES[known].label : '', icon: CATEGORY_ICON[known ?? 'miscellaneous'] };
}

const underCost = ({ sell, cost }: ItemTotals) => pctText(Math.abs(markupPercent(sell, cost) ?? 0));

/** Under the totals of all lines. */
export function totalsMargin({ sell, cost }: ItemTotals, currency: string): TonedText | null {
  if (sell <= 0) return null;
  if (sell >= cost) return { text: marginText(sell, cost, currency), tone: sell > cost ? 'success' : 'muted' };
  return {
    text: `Loss ${formatMoney(cost - sell, currency)} · ${underCost({ sell, cost })} under cost`,
    tone: 'error',
  };
}

/** Under the totals of the line that is being edited. */
export function lineMargin({ sell, cost }: ItemTotals, currency: string): TonedText | null {
  if (sell <= 0) return null;
  if (sell < cost) return { text: `Selling below cost — ${underCost({ sell, cost })} under`, tone: 'error' };
  if (sell === cost) return { text: 'Selling at cost — no margin on this item', tone: 'muted' };
  return { text: marginText(sell, cost, currency), tone: 'success' };
}

/** For an add-on that is sold by the person, but not for each of the party. */
export const partyNote = ({ perPerson, quantity }: ExtraLine, party: number): string | null =>
  perPerson && quantity !== party ? `The party is ${party} (infants not counted).` : null;

export function bulkSaveText({ created, skipped }: { created: number; skipped: number }): string {
  if (created === 0) return 'Everything here is already in your library';
  return `${created} saved to your library${skipped > 0 ? `, ${skipped} already there` : ''}`;
}
