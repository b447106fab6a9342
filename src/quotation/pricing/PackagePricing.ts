import type { AmountType, CommissionBasis, PricingModel } from './commission';
import type { MarkupMode } from './componentTotals';
import type { MarginSchemeResult } from './marginScheme';
import type { DiscountType } from './packageInputs';
import type { LevyMode } from './tax/secondaryLevy';
import type { TaxableComponentKey } from './tax/taxComponents';
import type { PerPersonPricing } from './travellerPricing';

/** An amount as plain decimal text: "12346", "0.5", "-0.49". */
export type DecimalText = string;

export type ComponentMarkup = { type: 'fixed'; value: DecimalText; mode: MarkupMode };

type MarginAmount = 'sellingAmount' | 'costAmount' | 'marginAmount' | 'taxableMargin' | 'vatDue';

export type PackageTaxes = {
  /** Only under a margin scheme. */
  margin?: Omit<MarginSchemeResult, MarginAmount> & Record<MarginAmount, DecimalText>;
  gst: {
    applicable: boolean;
    label: string;
    /** What the tax comes to, in per cent of the discounted value. */
    rate: number;
    amount: DecimalText;
    /** Only where the place of supply decides on the tax, like `placeOfSupply`. */
    outOfScopeAmount?: DecimalText;
    placeOfSupply?: { homeCountry: string; tripCountry: string };
    components: Record<TaxableComponentKey, { rate: number; amount: DecimalText }>;
  };
  tcs: {
    applicable: boolean;
    label: string;
    mode: LevyMode;
    rate: number;
    upperRate: number;
    effectiveRate: number;
    baseAmount: DecimalText;
    excessAmount: DecimalText;
    amount: DecimalText;
    reason: string;
    threshold: DecimalText;
  };
  otherTaxes: readonly unknown[];
  totalTaxAmount: DecimalText;
};

/** The pricing block that is stored on a package option. */
export type PackagePricing = {
  accommodationSubtotal: DecimalText;
  transportationSubtotal: DecimalText;
  flightsSubtotal: DecimalText;
  sightseeingSubtotal: DecimalText;
  mealsSubtotal: DecimalText;
  servicesSubtotal: DecimalText;
  permitsSubtotal: DecimalText;
  miscellaneousSubtotal: DecimalText;
  accommodationMarkup: ComponentMarkup;
  transportationMarkup: ComponentMarkup;
  flightsMarkup: ComponentMarkup;
  /** The markups of all add-ons together. */
  servicesMarkup: ComponentMarkup;
  subtotalBeforeDiscount: DecimalText;
  discount: { type: DiscountType; value: DecimalText; amount: DecimalText; reason: string };
  subtotalAfterDiscount: DecimalText;
  taxes: PackageTaxes;
  totalBeforeTCS: DecimalText;
  roundingAdjustment: DecimalText;
  totalAmount: DecimalText;
  calculationMethod: string;
  perPersonPricing: Record<keyof PerPersonPricing, DecimalText>;
  pricingRules: {
    childPricing: { enabled: boolean; childPercentage: number; infantPercentage: number };
    singleSupplement: { applicable: boolean; type: AmountType; value: DecimalText; amount: DecimalText };
  };
  commission: {
    applicable: boolean;
    pricingModel: PricingModel;
    basis: CommissionBasis;
    baseAmount: DecimalText;
    agentCommission: { type: AmountType; value: DecimalText; amount: DecimalText };
    netAmountToAgent: DecimalText;
    netAmountToOperator: DecimalText;
  };
  /** For readers on the phone; in a document an add-on carries its own markup. */
  additionalItemsMarkup: {
    itemId: number | string | null | undefined;
    category: string;
    markupType: 'fixed';
    markupValue: DecimalText;
    markupMode: MarkupMode;
  }[];
};
