import type { AddOnCategory } from '@/models/extras/addOnCategories';
import type { StoredAmount } from '@/models/line/toNum';
import type { CommissionTerms } from './commission';
import type { StoredLevy } from './tax/secondaryLevy';
import type { TaxableComponentKey } from './tax/taxComponents';

type Maybe<T> = T | null | undefined;
type Lines<T> = Maybe<readonly T[]>;

type PricedLine = {
  costPrice?: StoredAmount;
  sellingPrice?: StoredAmount;
  /** A code or a name; without one the line is supplied where the trip goes. */
  supplyCountry?: Maybe<string>;
};

/** Its prices are for the whole stay. */
type PricedStay = PricedLine;

type PricedTransport = PricedLine & {
  quantity?: StoredAmount;
  driverAllowance?: StoredAmount;
  parkingTolls?: StoredAmount;
  nightHaltCharges?: StoredAmount;
};

type Airport = Maybe<{ code?: Maybe<string> }>;

export type PricedFlight = PricedLine & {
  quantity?: StoredAmount;
  segments?: Lines<{ origin?: Airport; destination?: Airport }>;
};

export type StoredMarkup = { type?: Maybe<string>; value?: StoredAmount; mode?: Maybe<string> };

/** Prices are for one unit. */
export type AddOn = PricedLine & {
  itemId?: Maybe<number | string>;
  name?: Maybe<string>;
  description?: Maybe<string>;
  category?: Maybe<string>;
  mealType?: Maybe<string>;
  serviceType?: Maybe<string>;
  permitType?: Maybe<string>;
  quantity?: StoredAmount;
  /** The one price of older items, read where cost or selling price are missing. */
  unitPrice?: StoredAmount;
  markup?: Maybe<StoredMarkup>;
};

type AddOnLists = { [category in AddOnCategory]?: Lines<AddOn> };

/** The choices that an option's pricing holds: those of a draft, or of a block written when it was last priced. */
export type StoredPricing = {
  calculationMethod?: Maybe<string>;
  accommodationMarkup?: Maybe<StoredMarkup>;
  transportationMarkup?: Maybe<StoredMarkup>;
  flightsMarkup?: Maybe<StoredMarkup>;
  /** Where older blocks keep the mode. */
  accommodationMarkupMode?: Maybe<string>;
  transportationMarkupMode?: Maybe<string>;
  flightsMarkupMode?: Maybe<string>;
  discount?: Maybe<{ type?: Maybe<string>; value?: StoredAmount; reason?: Maybe<string> }>;
  subtotalAfterDiscount?: StoredAmount;
  pricingRules?: Maybe<{
    childPricing?: Maybe<{ enabled?: Maybe<boolean>; childPercentage?: StoredAmount; infantPercentage?: StoredAmount }>;
    singleSupplement?: Maybe<{ applicable?: Maybe<boolean>; type?: Maybe<string>; value?: StoredAmount }>;
  }>;
  commission?: Maybe<CommissionTerms>;
  taxes?: Maybe<{
    margin?: Maybe<{ vatDue?: unknown }>;
    gst?: Maybe<{ components?: Maybe<{ [key in TaxableComponentKey]?: Maybe<{ rate?: StoredAmount }> }> }>;
    tcs?: Maybe<StoredLevy>;
    otherTaxes?: Lines<unknown>;
  }>;
};

/** What pricing reads of a package option, fresh from a draft or stored long ago: any part may be missing. */
export type PricingOption = {
  optionId?: Maybe<number | string>;
  optionName?: Maybe<string>;
  accommodations?: Lines<PricedStay>;
  transportation?: Lines<PricedTransport>;
  flights?: Lines<PricedFlight>;
  /** A list for each category; older options keep one list. */
  additionalItems?: Maybe<AddOnLists | readonly AddOn[]>;
  pricing?: Maybe<StoredPricing>;
};
