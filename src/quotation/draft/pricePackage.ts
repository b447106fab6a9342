import { hotelAccommodation } from '@/models/stays/storedStay';
import { transportationDocument } from '@/models/transport/toBackendLine';
import { DEFAULT_PACKAGE_NAME } from '../document/PackageOption';
import type { PackagePolicies } from '../document/PackagePolicies';
import { type CommissionBlock, commissionBlockFromSetting } from '../pricing/commission';
import { marginContextFrom } from '../pricing/marginScheme';
import { type PricedPackage, pricePackageFromDocument } from '../pricing/pricePackageFromDocument';
import { supplyContextFrom } from '../pricing/tax/supplyCountry';
import { resolveTaxContext, type TaxContext } from '../pricing/tax/taxContext';
import type { AgencyContext } from './AgencyContext';
import { markupInUse } from './componentMarkup';
import { upgradePricing } from './DraftPricing';
import { PACKAGE_FIELDS } from './draftPackages';
import { extrasDocument } from './extrasDocument';
import { num } from './num';
import { pricingDecisions } from './pricingDecisions';
import type { DraftDiscount, QuotationDraft } from './QuotationDraft';
import { tradeTermsOf } from './tradeTermsOf';

type PricingAgency = Pick<AgencyContext, 'taxSettings' | 'jurisdiction'>;

const PRICED_FIELDS = [
  ...PACKAGE_FIELDS,
  ...(['packageId', 'recommendedId', 'customer', 'startDate', 'pax', 'supplyCountry'] as const),
];

/** All that a price may follow from: reading another field would need it among those that a kept price is checked by. */
type PricedDraft = Pick<QuotationDraft, (typeof PRICED_FIELDS)[number]>;

const NO_COMMISSION: Omit<CommissionBlock, 'basis'> = {
  applicable: false,
  pricingModel: 'net_rate',
  agentCommission: { type: 'percentage', value: '0', amount: '0' },
};

function discountOf({ type, value, reason }: DraftDiscount): DraftDiscount {
  const amount = num(value);
  if (type === 'none' || amount <= 0) return { type: 'none', value: '0', reason: '' };
  return { type, value: String(amount), reason: reason.trim() };
}

/** What the package words for itself; the document writer adds the plain twins of its lists. */
function ownPolicies({ lists, ownTerms }: Pick<QuotationDraft, 'lists' | 'ownTerms'>): { policies?: PackagePolicies } {
  const own = Object.entries(lists ?? {}).filter(([, formatted]) => typeof formatted === 'string');
  if (own.length === 0 && !ownTerms) return {};
  const ownLists = Object.fromEntries(own.map(([side, formatted]) => [side, { formatted, plainText: '' }]));
  return { policies: { ...ownTerms, ...ownLists } };
}

/** The package being edited as the service stores an option, with the choices that its price follows from. */
function optionDocument(draft: PricedDraft, { taxSettings }: PricingAgency) {
  const { customer } = draft;
  const chosen = upgradePricing(draft.pricing);
  const choices = { ...chosen, markup: markupInUse(chosen, draft) };
  const { value, ...terms } = tradeTermsOf(choices, customer?.commissionRate);
  // A customer who was a partner may have left terms behind.
  const commission =
    customer?.type === 'b2b' ? commissionBlockFromSetting({ ...terms, value: num(value) }) : NO_COMMISSION;
  const { taxes, pricingRules, ...markups } = pricingDecisions(choices, taxSettings);
  return {
    optionId: draft.packageId,
    optionName: draft.packageName.trim() || DEFAULT_PACKAGE_NAME,
    isRecommended: draft.recommendedId === draft.packageId,
    accommodations: draft.hotels.map((stay) => hotelAccommodation(stay, draft.startDate)),
    transportation: transportationDocument(draft),
    flights: draft.flights.map(({ key, ...flight }) => flight),
    additionalItems: extrasDocument(draft.extras),
    pricing: {
      calculationMethod: 'per_person',
      discount: discountOf(draft.discount),
      ...markups,
      pricingRules,
      commission,
      taxes,
    },
    ...ownPolicies(draft),
  };
}

export type PricedDraftPackage = PricedPackage & { opt: ReturnType<typeof optionDocument>; taxContext: TaxContext };

function priceAnew(draft: PricedDraft, agency: PricingAgency): PricedDraftPackage {
  const { taxSettings, jurisdiction } = agency;
  const opt = optionDocument(draft, agency);
  const taxContext = resolveTaxContext([opt], taxSettings);
  const priced = pricePackageFromDocument({
    opt,
    taxContext,
    travellerCount: draft.pax,
    isB2B: draft.customer?.type === 'b2b',
    supplyContext: supplyContextFrom(jurisdiction, draft.supplyCountry),
    marginContext: marginContextFrom(jurisdiction, draft.supplyCountry),
  });
  return { opt, taxContext, ...priced };
}

/** The last price of each package, found by its list of stays. Nothing in a draft is changed in place. */
const lastPrices = new WeakMap<object, { inputs: unknown[]; priced: PricedDraftPackage }>();

/**
 * Prices the package being edited. The builder's figures and those of the written quotation both come from here; price
 * another package through `withPackage`. A keystroke elsewhere in the draft gives the very same result again.
 */
export function pricePackage(draft: QuotationDraft, agency: PricingAgency): PricedDraftPackage {
  const inputs = [...PRICED_FIELDS.map((field) => draft[field]), agency.taxSettings, agency.jurisdiction];
  const last = lastPrices.get(draft.hotels);
  if (last?.inputs.every((input, index) => input === inputs[index])) return last.priced;
  const priced = priceAnew(draft, agency);
  lastPrices.set(draft.hotels, { inputs, priced });
  return priced;
}
