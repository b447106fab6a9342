import type { DiscountType } from '@/quotation/pricing/packageInputs';
import type { PackageTaxComponent, TaxableComponentKey } from '@/quotation/pricing/tax/taxComponents';

/** The price of a booking as the pricing tab edits it. Typed numbers stay text. */
export type BookingPriceDraft = {
  /** What is added to the selling price of a component's lines; 0 adds nothing. */
  adjustments: Record<PackageTaxComponent, number>;
  discount: { type: DiscountType; value: string; reason: string };
  /** Null while the booking follows the agency's rates. */
  gstRates: Record<TaxableComponentKey, string> | null;
  primaryTaxEnabled: boolean;
  tcsApplicable: boolean;
  tcsRate: string;
};

export type BookingPricing = {
  draft: BookingPriceDraft;
  /** What priced the booking when the form was made. */
  baseline: string;
  /** The ids of the lines that amendments added. Those bill them, so the package's price leaves them out. */
  amendmentLines: readonly string[];
};
