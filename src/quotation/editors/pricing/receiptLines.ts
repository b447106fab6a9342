/*
 * Builds the lines of a bill from a pricing result, in reading order from the components to the
 * rounding. Figures come from the result, while the tax wording and the choice of tax lines come
 * from the caller. PriceTexts turns amounts into text, so the lines hold finished strings. Nothing
 * is added up here: the subtotal is taken as the result gives it.
 */
import { countryByCode } from '@/core/countries/countries';
import type { PackagePricingResult } from '@/quotation/pricing/PackagePricingResult';
import type { IconName } from '@/ui/icons/Icon';

import type { PriceTexts } from './priceTexts';

/**
 * Receipt keys its lines by icon and label, so no two lines of one bill may share both.
 */
export type ReceiptLine = {
  label: string;
  note?: string;
  amount: string;
  kind?: 'subtotal';
  tone?: 'success' | 'quiet';
  icon?: IconName;
};

/** What the engines of quotation and booking both tell of the way to the total. */
export type ReceiptFigures = Pick<
  PackagePricingResult,
  | `${'accommodation' | 'transportation' | 'flights' | 'additional'}Subtotal`
  | 'subtotalBeforeDiscount'
  | 'hasDiscount'
  | 'discountAmount'
  | 'discountReason'
  | 'margin'
  | 'outOfScopeAmount'
  | 'placeOfSupply'
  | 'roundingAdjustment'
>;

type Charge = { amount: number; note: string };

/** Each engine has its own rules for when these show, and its own words. */
export type ReceiptTaxes = {
  taxLabel: string;
  /** Whether a line tells of what is supplied abroad. */
  showsUntaxed: boolean;
  /**
   * Null leaves the line out. Under a margin scheme this charge is not shown even when given.
   */
  tax: Charge | null;
  levy: (Charge & { label: string }) | null;
  /** Ends the note on a margin scheme. */
  insidePrice: string;
};

/** The lines from the components down to the rounding. */
export function receiptLines(
  result: ReceiptFigures,
  taxes: ReceiptTaxes,
  { money, signed }: PriceTexts,
): ReceiptLine[] {
  const { margin, outOfScopeAmount, roundingAdjustment } = result;
  const { taxLabel, tax, levy } = taxes;
  // A part of 0 gives false in place of a line, which the filter at the end drops. A negative one
  // would still show.
  const part = (label: string, icon: IconName, amount: number) =>
    amount !== 0 && { label, icon, amount: money(amount) };
  const homeCode = result.placeOfSupply?.homeCountry;
  // Falls back from the country's name to its code, then to plain words, so the note on untaxed
  // supplies still reads as a sentence.
  const home = countryByCode(homeCode)?.name || homeCode || 'your country';

  // The subtotal stands in every bill, even at 0. A margin scheme replaces both the plain tax line
  // and the untaxed one: its tax is inside the price, so the amount reads "Included" and the note
  // tells what is owed, or that a sale below cost owes nothing. The levy does not depend on the
  // scheme. Rounding can go either way, so it alone is printed with `signed`.
  const lines: (ReceiptLine | false | null)[] = [
    part('Accommodation', 'bed-outline', result.accommodationSubtotal),
    part('Transportation', 'car-outline', result.transportationSubtotal),
    part('Flights', 'airplane-outline', result.flightsSubtotal),
    part('Add-ons', 'ticket-outline', result.additionalSubtotal),
    { label: 'Subtotal', kind: 'subtotal', amount: money(result.subtotalBeforeDiscount) },
    result.hasDiscount && {
      label: 'Discount',
      icon: 'pricetag-outline',
      note: result.discountReason,
      amount: `−${money(result.discountAmount)}`,
      tone: 'success',
    },
    !margin && tax && { label: taxLabel, icon: 'receipt-outline', note: tax.note, amount: money(tax.amount) },
    margin && {
      label: `${taxLabel}, margin scheme`,
      icon: 'receipt-outline',
      note: margin.isLoss
        ? `Sold below cost (${money(margin.costAmount)}): no margin, no ${taxLabel} due`
        : `${money(margin.vatDue)} owed on a ${money(margin.marginAmount)} margin at ${margin.rate}%. ${taxes.insidePrice}`,
      amount: 'Included',
    },
    !margin &&
      taxes.showsUntaxed &&
      outOfScopeAmount > 0 && {
        label: 'Not taxed',
        icon: 'globe-outline',
        note: `Supplied outside ${home}: no ${taxLabel} on ${money(outOfScopeAmount)}`,
        amount: money(0),
      },
    levy && { label: levy.label, icon: 'shield-outline', note: levy.note, amount: money(levy.amount) },
    roundingAdjustment !== 0 && { label: 'Round off', amount: signed(roundingAdjustment), tone: 'quiet' },
  ];
  // Drops the false and null that unmet conditions leave and keeps the order. TypeScript infers
  // from the check that only lines remain.
  return lines.filter((line) => !!line);
}
