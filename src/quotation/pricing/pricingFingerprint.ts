/*
 * Reduces a pricing block to one line of text, so that two blocks can be compared by what they
 * charge, whether their amounts are stored as numbers or as decimal texts. The figures of a margin
 * scheme are not part of it: blocks that differ in nothing else give the same text.
 */
import { type StoredAmount, toNum } from '@/models/line/toNum';

type Maybe<T> = T | null | undefined;
/**
 * Each amount is optional, so a block written before an amount existed still fits the type.
 */
type Amounts<Key extends string> = { [key in Key]?: StoredAmount };

/** A stored pricing block, however old: any part may be missing. */
export type PricedBlock = Amounts<
  | 'accommodationSubtotal'
  | 'transportationSubtotal'
  | 'flightsSubtotal'
  | 'sightseeingSubtotal'
  | 'mealsSubtotal'
  | 'servicesSubtotal'
  | 'permitsSubtotal'
  | 'miscellaneousSubtotal'
  | 'subtotalBeforeDiscount'
  | 'subtotalAfterDiscount'
  | 'totalBeforeTCS'
  | 'roundingAdjustment'
  | 'totalAmount'
> & {
  discount?: Maybe<Amounts<'amount'>>;
  taxes?: Maybe<{ gst?: Maybe<Amounts<'amount'>>; tcs?: Maybe<Amounts<'amount'>> }>;
  perPersonPricing?: Maybe<Amounts<'pricePerAdult' | 'pricePerChild' | 'pricePerInfant'>>;
  pricingRules?: Maybe<{ singleSupplement?: Maybe<Amounts<'amount'>> }>;
  commission?: Maybe<{
    applicable?: Maybe<boolean>;
    pricingModel?: Maybe<string>;
    agentCommission?: Maybe<Amounts<'amount'>>;
  }>;
};

/** One text that is equal for two blocks exactly when they charge the same, to the cent. @public */
export function pricingFingerprint(pricing?: PricedBlock | null): string {
  // The order is part of the text, so moving an entry makes new fingerprints differ from any that
  // were kept.
  const amounts = [
    pricing?.accommodationSubtotal,
    pricing?.transportationSubtotal,
    pricing?.flightsSubtotal,
    pricing?.sightseeingSubtotal,
    pricing?.mealsSubtotal,
    pricing?.servicesSubtotal,
    pricing?.permitsSubtotal,
    pricing?.miscellaneousSubtotal,
    pricing?.subtotalBeforeDiscount,
    pricing?.discount?.amount,
    pricing?.subtotalAfterDiscount,
    pricing?.taxes?.gst?.amount,
    pricing?.taxes?.tcs?.amount,
    pricing?.totalBeforeTCS,
    pricing?.roundingAdjustment,
    pricing?.totalAmount,
    pricing?.perPersonPricing?.pricePerAdult,
    pricing?.perPersonPricing?.pricePerChild,
    pricing?.perPersonPricing?.pricePerInfant,
    pricing?.pricingRules?.singleSupplement?.amount,
    pricing?.commission?.agentCommission?.amount,
  ];
  // An absent amount reads as 0.00, a commission flag that is not true as false, and an absent
  // model as net_rate. An empty block therefore equals null, and "486220" and 486220 both give
  // 486220.00.
  return [
    ...amounts.map((amount) => toNum(amount).toFixed(2)),
    pricing?.commission?.applicable === true,
    pricing?.commission?.pricingModel || 'net_rate',
  ].join('|');
}
