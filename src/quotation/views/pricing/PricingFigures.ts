import type { TaxableComponentKey } from '@/quotation/pricing/tax/taxComponents';

export type ComponentKey = TaxableComponentKey | 'amendments';

export type PricingComponentItem = {
  name: string;
  detail: string;
  cost: number;
  selling: number;
  qty: number;
  /** Of add-ons only, like `markup`. */
  unitCost?: number;
  markup?: string;
};

/** It sells for its stored subtotal, which need not be the sum of its items. */
export type PricingComponent = {
  key: ComponentKey;
  cost: number;
  selling: number;
  markup: string;
  items: PricingComponentItem[];
};

/** `rate` is in per cent. */
export type Tax = { label: string; rate: number; amount: number };

export type TaxFigures = {
  shown: boolean;
  total: number;
  /** The tax on the amendments that count. */
  amendments: number;
  note: string;
  gst: Tax | null;
  gstBreakdown: (Tax & { key: TaxableComponentKey })[];
  tcs: (Tax & { reason: string }) | null;
  others: { name: string; rate: number; amount: number; description: string }[];
};

/** All that the pricing section of a package shows. */
export type PricingFigures = {
  pax: { adults: number; children: number; infants: number; total: number; parts: string[] };
  /** Of the package as it was sold, and of the amendments that count. */
  totalCost: number;
  subtotalBeforeDiscount: number;
  /** After the discount, with amendments, before tax. */
  netSelling: number;
  /** Before the discount. */
  grossProfit: number;
  /** What the trade partner keeps. */
  commission: number;
  /** What a margin scheme takes out of the price. */
  taxInPrice: number;
  netProfit: number;
  netMargin: number;
  isLoss: boolean;
  /** It has a selling price, or costs nothing. */
  isPriced: boolean;
  /** In per cent of `netSelling`, the commission included; above 100 at a loss. */
  costShare: number;
  profitShare: number;
  components: PricingComponent[];
  amendments: { count: number; revenue: number } | null;
  discount: { amount: number; reason: string; kind: string } | null;
  supplement: { amount: number; note: string } | null;
  tax: TaxFigures;
  /** `isBase`: the levy was taken on this amount. A quotation's is taken before the main tax. */
  beforeTcs: { label: string; amount: number; isBase: boolean } | null;
  rounding: number;
  totalAmount: number;
  isPerPerson: boolean;
  perPerson: {
    adult: number;
    child: number | null;
    infant: number | null;
    childPercentage: number;
    infantPercentage: number;
  } | null;
  trade: {
    commissionable: boolean;
    commission: number;
    commissionPct: number | null;
    preTax: boolean;
    base: number;
    remits: number;
  } | null;
  exchange: { rate: number; locked: boolean } | null;
};
