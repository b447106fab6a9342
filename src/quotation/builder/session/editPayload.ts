import { toNumber } from '@/core/money/toNumber';
import { looseEqual, sameChoice } from '@/core/values/looseEqual';
import { threeWay } from '@/core/values/threeWay';
import type { PackageOptionForm } from '../../document/PackageOption';
import type { QuotationFormState } from '../../document/QuotationFormState';
import type { AgencyContext } from '../../draft/AgencyContext';
import type { EditSession } from '../../draft/EditSession';
import type { QuotationDraft } from '../../draft/QuotationDraft';
import { toQuotationState } from '../../draft/toQuotationState';
import type { WebSettings } from '../../settings/page/WebSettings';
import { type ChangedPayload, changedPayload } from './changedPayload';
import { type SaveableSnapshot, saveableSnapshot } from './saveableView';
import { optionIdOf } from './sliceOf';

type DraftState = ReturnType<typeof toQuotationState>;
type Shared = Pick<DraftState, 'metadata'>;
type Options = readonly PackageOptionForm[];

const starts = new WeakMap<EditSession, { agency: AgencyContext; state: DraftState }>();
const baselines = new WeakMap<EditSession, SaveableSnapshot>();

/** Made again only for other settings of the agency, which would else look like changes of the user's. */
function startOf(session: EditSession, agency: AgencyContext): DraftState {
  const kept = starts.get(session);
  if (kept && looseEqual(kept.agency, agency)) return kept.state;
  const state = toQuotationState(session.initial, agency, new Date(session.now));
  starts.set(session, { agency, state });
  return state;
}

const linesOf = ({ pricing, optionId, ...lines }: PackageOptionForm) => lines;

/**
 * A price is one calculation, so it is the stored one or the phone's, never a mixture. A package that was never priced
 * takes the phone's, which the builder shows. What the phone doesn't price comes back as stored.
 */
function mergedPricing({ pricing: stored }: PackageOptionForm, start: PackageOptionForm, current: PackageOptionForm) {
  const { pricing } = current;
  const isPriced = Boolean(toNumber(stored?.totalAmount));
  if (!pricing || (isPriced && looseEqual(start.pricing, pricing))) return stored;
  const otherTaxes = stored?.taxes?.otherTaxes ?? [];
  return {
    ...pricing,
    taxes: { ...pricing.taxes, otherTaxes },
    calculationMethod: stored?.calculationMethod ?? pricing.calculationMethod,
  };
}

function mergedOption(stored: PackageOptionForm, start: PackageOptionForm, current: PackageOptionForm) {
  const merged = threeWay(stored, linesOf(start), linesOf(current)) as PackageOptionForm;
  return { ...merged, pricing: mergedPricing(stored, start, current) };
}

function mergedOptions(stored: Options, start: Options, current: Options): Options {
  // Also for a quotation stored without packages, whose draft has a blank one.
  if (looseEqual(start, current)) return stored;
  return current.map((option) => {
    const isSame = (other: PackageOptionForm) => optionIdOf(other) === option.optionId;
    const was = stored.find(isSame);
    const began = start.find(isSame);
    return was && began ? mergedOption(was, began, option) : option;
  });
}

/** Another customer and another name: the trip is for somebody else. With one of them alone it is still the same person. */
const isLedByAnother = ({ metadata: before }: Shared, { metadata: now }: Shared): boolean =>
  before.customerId !== now.customerId && before.leadTraveller.name !== now.leadTraveller.name;

/** The stored quotation with what the user has changed since the edit began, and nothing else. */
function editedState(draft: QuotationDraft, session: EditSession, agency: AgencyContext): QuotationFormState {
  const { base } = session;
  const { packageOptions: startOptions, ...start } = startOf(session, agency);
  const { packageOptions: options, ...current } = toQuotationState(draft, agency, new Date(session.now));
  const merged: QuotationFormState = {
    ...(threeWay(base, start, current) as QuotationFormState),
    packageOptions: mergedOptions(base.packageOptions ?? [], startOptions, options),
    webSettings: threeWay(base.webSettings, start.webSettings, current.webSettings, sameChoice) as WebSettings,
  };

  const stored = base.tripDetails?.travellers ?? [];
  // The draft has no lead travellers: they stand in its own fields.
  const leads = stored.filter(({ isLeadTraveller }) => isLeadTraveller);
  const keptLeads = isLedByAnother(start, current) ? [] : leads;
  const { travellers } = current.tripDetails;
  const isListChanged = !looseEqual(start.tripDetails.travellers, travellers);
  if (isListChanged || keptLeads.length < leads.length) {
    const others = isListChanged ? travellers : stored.filter((one) => !leads.includes(one));
    merged.tripDetails = { ...merged.tripDetails, travellers: [...keptLeads, ...others] };
  }
  // Under an older structure the instalments would not be read.
  if (merged.paymentTerms && !looseEqual(start.paymentTerms.installments, current.paymentTerms.installments)) {
    merged.paymentTerms = { ...merged.paymentTerms, structure: current.paymentTerms.structure };
  }
  return merged;
}

/** What an update has to send. Runs on every keystroke until there is a change. */
export function editPayload(draft: QuotationDraft, session: EditSession, agency: AgencyContext): ChangedPayload {
  const baseline = baselines.get(session) ?? saveableSnapshot(session.base);
  baselines.set(session, baseline);
  return changedPayload({ ...editedState(draft, session, agency), baseline }, { lockedFields: session.lockedFields });
}

/** A quotation is priced in the currency that it was written in, whatever the agency's is now. */
export function editAgency(agency: AgencyContext, { baseCurrency }: Pick<EditSession, 'baseCurrency'>): AgencyContext {
  return baseCurrency && baseCurrency !== agency.baseCurrency ? { ...agency, baseCurrency } : agency;
}
