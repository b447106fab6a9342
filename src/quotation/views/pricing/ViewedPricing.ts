/*
 * Describes the stored pricing data that the pricing section reads, as types alone, so nothing
 * here checks the data at run time. Small building blocks are combined with template literal keys,
 * which keeps the field names in step with the component names.
 */
import type { MoneyAmount } from '@/core/money/toNumber';
import type { Stored } from '@/core/values/Stored';
import type { TaxableComponentKey } from '@/quotation/pricing/tax/taxComponents';

import type { Markup, StoredList } from '../lines/ViewedPackage';

/**
 * Gives each name in `Field` a money amount, so a group of amounts is written as a union of names.
 */
type Amounts<Field extends string> = Record<Field, MoneyAmount>;
type Charge = Amounts<'rate' | 'amount'>;
type Adjustment = { type: string } & Amounts<'value' | 'amount'>;
/**
 * Each name here yields three fields: `flights` gives `flightsMarkup`, `flightsMarkupType` and
 * `flightsMarkupValue`. Adding a name adds all three.
 */
type MarkedUp = 'accommodation' | 'transportation' | 'flights' | 'services' | 'additional';

/**
 * The shape that `gst` and `tcs` share; the first adds a split by component and the second a
 * reason.
 */
export type StoredTax = Stored<Charge & Amounts<'effectiveRate'> & { applicable: boolean; label: string }>;

/** The pricing block of a quotation's or a booking's package, of any age. */
export type ViewedPricing = Stored<
  Amounts<
    | `${TaxableComponentKey}Subtotal`
    | `${MarkedUp}MarkupValue`
    | `subtotal${'Before' | 'After'}Discount`
    | 'totalBeforeTCS'
    | 'roundingAdjustment'
    | 'totalAmount'
  > &
    Record<`${MarkedUp}Markup`, Markup> &
    Record<`${MarkedUp}MarkupType`, string> & {
      discount: Stored<Adjustment & { reason: string }>;
      taxes: Stored<{
        /**
         * `components` uses the same keys as the subtotals, each with its own rate and amount.
         */
        gst: StoredTax & Stored<{ components: Stored<Record<TaxableComponentKey, Stored<Charge>>> }>;
        tcs: StoredTax & Stored<{ reason: string }>;
        margin: Stored<{ vatDue: MoneyAmount }>;
        otherTaxes: StoredList<Stored<Charge & { name: string; description: string }>>;
        totalTaxAmount: MoneyAmount;
      }>;
      calculationMethod: string;
      perPersonPricing: Stored<Amounts<`pricePer${'Adult' | 'Child' | 'Infant'}`>>;
      pricingRules: Stored<{
        singleSupplement: Stored<Adjustment & { applicable: boolean }>;
        childPricing: Stored<Amounts<'childPercentage' | 'infantPercentage'>>;
      }>;
      commission: Stored<{
        applicable: boolean;
        pricingModel: string;
        basis: string;
        agentCommission: Stored<Adjustment>;
      }>;
    }
>;

/** What the prices need of the quotation or booking around the package. */
export type PricedRecord = Stored<{
  tripDetails: Stored<{ travellerCount: Stored<Record<'adults' | 'children' | 'infants', number>> }>;
  metadata: Stored<{ quotationType: string }>;
  currency: Stored<{ exchangeRate: MoneyAmount; exchangeRateLocked: boolean }>;
}>;
