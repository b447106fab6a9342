/*
 * Gives quotations unusual prices and terms at two stages: withOddPrices works on the builder's
 * draft, and withOddDocument on an object of the shape createPayload returns. Both go by a
 * package's position, so the order of the packages decides which terms each one gets. Neither
 * changes its argument.
 */
import { termsContentOf } from '@/quotation/document/PackagePolicies';
import { blankPricing, type DraftPricing } from '@/quotation/draft/DraftPricing';
import type { DraftPackage, QuotationDraft } from '@/quotation/draft/QuotationDraft';
import type { createPayload } from '@/quotation/draft/toQuotationState';

type Written = ReturnType<typeof createPayload>;

const TRADE_TERMS: DraftPricing = {
  ...blankPricing(),
  markup: { accommodation: '6000', transportation: '', flights: '' },
  occupancy: { ...blankPricing().occupancy, infantPercentage: '10', singleApplicable: true, singleValue: '25' },
  commission: { pricingModel: 'commissionable', type: 'percentage', value: '10', basis: 'pre_tax' },
  levy: { enabled: true, mode: 'flat', rate: '5', upperRate: '', threshold: '' },
};

/**
 * The index is the package's place in the draft. A third package finds CHOICES[2] undefined, and
 * spreading undefined adds nothing, so it keeps its own price.
 */
const CHOICES: readonly Partial<DraftPackage>[] = [
  { pricing: TRADE_TERMS },
  { discount: { type: 'percentage', value: '25', reason: 'Monsoon offer' } },
];

/** The first package on a partner's terms, the second with more discount than it earns. */
export function withOddPrices(draft: QuotationDraft): QuotationDraft {
  // The draft carries the fields of a package at its top level too, so the first choice goes there
  // as well as on packages[0]. With an empty packages list only the top level changes.
  return { ...draft, ...CHOICES[0], packages: draft.packages.map((pkg, i) => ({ ...pkg, ...CHOICES[i] })) };
}

const VISITOR_TAX = {
  name: 'Bali visitor tax',
  rate: 0,
  amount: '4000',
  description: 'Paid on arrival, not in the total',
};

/** What the builder doesn't write: a further tax, and a package that was never priced. Two have their own terms. */
export function withOddDocument(written: Written): Written {
  const [trade, offer, unpriced] = written.packageOptions;
  // All three places must be filled: with one or two packages the same object goes back unchanged.
  if (!trade || !offer || !unpriced) return written;
  return {
    ...written,
    packageOptions: [
      {
        ...trade,
        pricing: { ...trade.pricing, taxes: { ...trade.pricing.taxes, otherTaxes: [VISITOR_TAX] } },
        policies: {
          exclusions: termsContentOf('<ul><li>Visa on arrival</li><li>Lunch and dinner</li></ul>'),
          cancellationPolicy: {
            policyType: 'flexible',
            policyText: '',
            rules: [
              { daysBeforeDeparture: 21, cancellationCharge: 0, description: 'The deposit is paid back in full' },
              { daysBeforeDeparture: 7, cancellationCharge: 50, description: '' },
            ],
          },
        },
      },
      {
        ...offer,
        policies: {
          termsAndConditions: termsContentOf('<p>The whole price is due on booking. Dates cannot be changed.</p>'),
          cancellationPolicy: { policyType: 'non_refundable', policyText: '', rules: [] },
        },
      },
      { ...unpriced, pricing: {} },
    ],
  };
}
