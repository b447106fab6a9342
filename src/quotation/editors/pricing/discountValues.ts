/*
 * Converts, describes and labels a discount that is a percentage of a subtotal or a fixed amount
 * off it. Switching the type carries the typed figure over to the new one, while discountFields
 * takes the error and the hint for the form from the note that describeDiscountValue gives. The
 * amount taken off is not worked out here: it comes in with the price.
 */
import { roundTo } from '@/core/money/moneyRounding';
import { cleanMoney, cleanPercent, num } from '@/quotation/draft/num';
import type { DraftDiscount } from '@/quotation/draft/QuotationDraft';
import type { DiscountType } from '@/quotation/pricing/packageInputs';
import type { ChoiceOption } from '@/ui/fields/ChoiceOption';

import { formatPercent } from './taxRateTexts';

export const DISCOUNT_TYPES: readonly ChoiceOption<DiscountType>[] = [
  { value: 'none', label: 'None', hint: 'The package sells at its full price.' },
  { value: 'percentage', label: 'Percent' },
  { value: 'fixed', label: 'Amount' },
];

const OFFER_NAME_LIMIT = 60;

export type DiscountNote = { text: string; tone: 'neutral' | 'warning' };

/**
 * NaN, the infinities and negative numbers all become 0, which the code below treats as no figure.
 */
const atLeastZero = (number: number) => (Number.isFinite(number) ? Math.max(0, number) : 0);

type Conversion = { from: DiscountType; to: DiscountType; value: number; subtotal: number };

/** The figure that takes as much off under the other type. */
function convertDiscountValue({ from, to, ...figures }: Conversion): number {
  const value = atLeastZero(figures.value);
  const subtotal = atLeastZero(figures.subtotal);
  // Comes before the caps, so a percentage of 150 that stays a percentage is kept as 150.
  if (from === to) return value;
  // Also keeps a subtotal of 0 out of the division below.
  if (from === 'none' || to === 'none' || subtotal === 0) return 0;
  // The figure is capped at the whole first: 150% of 45,000 becomes 45,000. Amounts round to whole
  // units and percentages to two decimals, so 5,000 of 30,000 turns into 16.67, and switching back
  // gives 5,001.
  return to === 'fixed'
    ? Math.round((subtotal * Math.min(value, 100)) / 100)
    : roundTo((Math.min(value, subtotal) / subtotal) * 100, 2);
}

/**
 * Gives a new discount and leaves the held one as it is. A converted 0 empties the field.
 */
export function switchDiscount(discount: DraftDiscount, type: DiscountType, subtotal: number): DraftDiscount {
  const value = convertDiscountValue({ from: discount.type, to: type, value: num(discount.value), subtotal });
  return { ...discount, type, value: value === 0 ? '' : String(value) };
}

type Wording = {
  type: DiscountType;
  value: number;
  subtotal: number;
  amount: number;
  format: (amount: number) => string;
};

/**
 * The order of the checks matters: a missing subtotal is told before a missing value, and both
 * before a value over its limit. Past the first two, value and subtotal are finite and above 0, so
 * the last line can divide.
 */
export function describeDiscountValue({ type, value, subtotal, amount, format }: Wording): DiscountNote | null {
  if (type === 'none') return null;
  const neutral = (text: string): DiscountNote => ({ text, tone: 'neutral' });
  if (!atLeastZero(subtotal)) return neutral('Nothing to discount yet — add priced components to this package first.');
  const whole = format(subtotal);
  if (!atLeastZero(value)) return neutral(`Comes off the ${whole} subtotal, before tax.`);
  if (type === 'percentage') {
    if (value > 100) return { text: 'A discount cannot be more than 100%.', tone: 'warning' };
    return neutral(`${format(amount)} off the ${whole} subtotal, before tax.`);
  }
  if (value > subtotal) return { text: `This is more than the ${whole} subtotal it comes off.`, tone: 'warning' };
  return neutral(`${formatPercent(roundTo((value / subtotal) * 100, 2))} of the ${whole} subtotal, before tax.`);
}

/** Lays the fields over the discount as it is then, so that a handler need not change with every keystroke. */
export type ChangeDiscount = (fields: (held: DraftDiscount) => Partial<DraftDiscount>) => void;

export type DiscountedPrice = { subtotalBeforeDiscount: number; discountAmount: number };

/** What the two fields of a discount say and take, however they are drawn. */
export function discountFields(
  { type, value, reason }: DraftDiscount,
  price: DiscountedPrice,
  currency: string,
  format: Wording['format'],
) {
  const { subtotalBeforeDiscount: subtotal, discountAmount: amount } = price;
  // A warning goes into both `error` and `hint`, a neutral note into `hint` alone. For the type
  // "none" there is no note, so neither has a text.
  const note = describeDiscountValue({ type, value: num(value), subtotal, amount, format });
  const isPercentage = type === 'percentage';
  return {
    figure: {
      label: isPercentage ? 'Percentage off (%)' : `Amount off (${currency})`,
      error: note?.tone === 'warning' ? note.text : null,
      hint: note?.text,
      // Follows the type given to this call, so the fields must be built again after a switch.
      clean: (typed: string) => (isPercentage ? cleanPercent(typed) : cleanMoney(typed)),
    },
    offer: {
      label: 'Offer name (optional)',
      maxLength: OFFER_NAME_LIMIT,
      hint: `Shown to the customer beside the original price. ${reason.length}/${OFFER_NAME_LIMIT}`,
    },
  };
}
