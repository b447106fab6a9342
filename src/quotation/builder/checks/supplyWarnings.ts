import { countryByCode } from '@/core/countries/countries';
import { priceTexts } from '@/quotation/editors/pricing/priceTexts';
import type { AgencyContext } from '../../draft/AgencyContext';
import { packagesOf, withPackage } from '../../draft/draftPackages';
import { type PricedDraftPackage, pricePackage } from '../../draft/pricePackage';
import type { DraftPackage, QuotationDraft } from '../../draft/QuotationDraft';
import { countryCodeOf, type SupplyContext, supplyContextFrom } from '../../pricing/tax/supplyCountry';
import { hasOutOfScope, supplyShares } from '../../pricing/tax/supplyShares';
import { TAXABLE_COMPONENT_KEYS } from '../../pricing/tax/taxComponents';
import type { BuilderIssue } from './BuilderIssue';
import { destinationCountries, tripCountries } from './tripCountries';

/** Whether the package would be taxed less elsewhere. Told from its shares: to price it again would cost a keystroke. */
function isTaxedLessIn(elsewhere: SupplyContext, { opt, result }: PricedDraftPackage): boolean {
  const shares = supplyShares(opt, elsewhere);
  const taxes = {
    accommodation: result.accTaxAmount,
    transportation: result.transTaxAmount,
    flights: result.flightTaxAmount,
    ...result.addonTaxAmounts,
  };
  return TAXABLE_COMPONENT_KEYS.some(
    (key) => taxes[key] > 0 && (shares?.[key] ?? 1) < (result.supplyShares?.[key] ?? 1),
  );
}

/** A trip abroad is taxed as one at home until somebody says where it takes place. */
export function homeTaxWarnings(draft: QuotationDraft, agency: AgencyContext): BuilderIssue[] {
  const context = supplyContextFrom(agency.jurisdiction);
  const home = countryByCode(context?.homeCountry)?.name;
  if (!context || !home || draft.supplyCountry) return [];
  const countries = tripCountries(draft, home);
  // One that can be chosen.
  const country = countries.find(countryCodeOf);
  if (!country || countries.includes(home)) return [];
  const abroad = { ...context, tripCountry: countryCodeOf(country) };
  if (!packagesOf(draft).some((one) => isTaxedLessIn(abroad, pricePackage(withPackage(draft, one), agency)))) return [];
  const message = `This trip goes abroad (${country}), but part of it is taxed as supplied in ${home}. Check “Trip takes place in” on Overview.`;
  return [{ section: 'trip', code: 'TAXED_AT_HOME', message }];
}

/** India's TCS is for tours abroad. The levies of other countries may well be due at home. */
export function homeLevyWarnings(option: DraftPackage, draft: QuotationDraft, agency: AgencyContext): BuilderIssue[] {
  if (agency.jurisdiction?.countryCode !== 'IN') return [];
  const { result, taxContext } = pricePackage(withPackage(draft, option), agency);
  const isAtHome = result.supplyShares !== null && !hasOutOfScope(result.supplyShares);
  if (taxContext.secondaryLabel !== 'TCS' || result.tcsAmount <= 0 || !isAtHome) return [];
  // It is due on a tour that goes abroad at all, whatever country was chosen.
  const countries = tripCountries(draft, 'India');
  const isAbroad = countries.length > 0 && !countries.includes('India');
  if (isAbroad || destinationCountries(draft, 'India').some((country) => country !== 'India')) return [];
  const amount = priceTexts(agency.baseCurrency).money(result.tcsAmount);
  const message = `${amount} TCS is charged, but the trip takes place in India. Switch it off on Pricing or, if the trip goes abroad, choose the country on Overview.`;
  return [{ section: 'pricing', code: 'LEVIED_AT_HOME', message }];
}
