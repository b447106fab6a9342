/*
 * Gathers the errors and warnings of a draft from two sources into one list of each. The draft is
 * turned into the quotation's state and run through the general validator, whose issues toIssue
 * translates for the builder. Beside that, checks of the builder's own read the draft and its
 * packages directly, and `placed` fits their issues to the package they came from. Both routes
 * share one context that says which package is open and what the others are called.
 */
import { plural } from '@/core/text/plural';
import { extraProblem } from '@/models/extras/extraLines';
import { costFxOf } from '@/models/stays/rates/costFxOf';
import { type StaleRates, staleRoomOf } from '@/models/stays/rooms/staleRates';
import { partyOf } from '@/models/transport/chargeable';
import { priceComponents } from '@/quotation/editors/pricing/priceComponents';
import { priceTexts } from '@/quotation/editors/pricing/priceTexts';
import type { AgencyContext } from '../../draft/AgencyContext';
import { policiesOf } from '../../draft/agencyContent';
import { activeIndex, hasLines, packagesOf, withPackage } from '../../draft/draftPackages';
import { policyErrors } from '../../draft/draftPolicies';
import { pricePackage } from '../../draft/pricePackage';
import type { DraftPackage, QuotationDraft } from '../../draft/QuotationDraft';
import { toQuotationState } from '../../draft/toQuotationState';
import { packageLabel } from '../packages/draftPackageOps';
import type { BuilderIssue, DraftCheck } from './BuilderIssue';
import { isChildAge } from './checkHotel';
import { homeLevyWarnings, homeTaxWarnings } from './supplyWarnings';
import { type PackageContext, placed, toIssue } from './toIssue';
import { validateQuotation } from './validateQuotation';
import { validityContextOf, validityProblem } from './validityWindow';

/** The builder fills in a subject and a package's name by itself. */
const DROPPED_WARNINGS = ['SUBJECT_RECOMMENDED', 'PACKAGE_NAME_RECOMMENDED'];

export const ADJUSTMENT_BELOW_ZERO = 'ADJUSTMENT_BELOW_ZERO';

function childAgeErrors({ childAges }: QuotationDraft): BuilderIssue[] {
  const section = 'customer';
  // Has to come before the range check, so that an age not yet entered is asked for and not called
  // too old. With [null, 20] just the missing age is reported. At most one error comes back
  // however many ages are wrong, and none for an empty list.
  if (childAges.includes(null)) {
    return [{ section, code: 'CHILD_AGE_MISSING', message: 'Enter each child’s age. Hotels price children by age.' }];
  }
  if (childAges.every(isChildAge)) return [];
  return [{ section, code: 'CHILD_AGE_RANGE', message: 'A child is 17 or younger. Count anyone older as an adult.' }];
}

function issueDateErrors({ issueDate, validUntil }: QuotationDraft): BuilderIssue[] {
  // Days are year-month-day strings, so comparing them as text follows the calendar: "2026-03-16"
  // is after "2026-03-15". The same day passes. Without a valid-until day there is nothing to
  // compare, and the validator reports that it is missing.
  if (!validUntil || issueDate <= validUntil) return [];
  const message = 'The issue date is after the valid-until day. Move one of them.';
  return [{ section: 'details', code: 'ISSUE_AFTER_VALIDITY', message }];
}

function extraErrors({ extras }: DraftPackage): BuilderIssue[] {
  return extras.flatMap((extra, line): BuilderIssue[] => {
    // The whole list goes along with the item, so a problem may depend on the other extras. An
    // item brings one error at most.
    const problem = extraProblem(extra, extras);
    if (!problem) return [];
    // The problem is written as a sentence of its own, so its first letter is made small to follow
    // the name: "Item 1: give the item a name."
    const message = `${extra.name.trim() || `Item ${line + 1}`}: ${problem.charAt(0).toLowerCase()}${problem.slice(1)}.`;
    return [{ section: 'extras', code: 'EXTRA_INCOMPLETE', message, line }];
  });
}

/** Cut off at 0, the price would be another than the user set. */
function adjustmentErrors(option: DraftPackage, draft: QuotationDraft, agency: AgencyContext): BuilderIssue[] {
  const { hotels, transport, flights } = option;
  const counts = { accommodation: hotels.length, transportation: transport.length, flights: flights.length };
  // The package is put back into the draft before pricing, so that it is priced with the settings
  // of that draft and not as a bare list of lines.
  const { result } = pricePackage(withPackage(draft, option), agency);
  const { money, signed } = priceTexts(agency.baseCurrency);
  // A part is reported if it has an adjustment and its total is below 0. With lines that sell for
  // 1,000 and an adjustment of −20,000 the total is −19,000, and total less sell gives back the
  // −20,000 shown in the message. A total of exactly 0 passes.
  return priceComponents(result, counts, 'package')
    .filter(({ total, adjusted }) => adjusted && total < 0)
    .map(({ label, total, sell }) => ({
      section: 'pricing',
      code: ADJUSTMENT_BELOW_ZERO,
      message: `${label}: the adjustment of ${signed(total - sell)} takes the price below zero. Its lines sell for ${money(sell)}.`,
    }));
}

function extraWarnings({ extras }: DraftPackage, { pax }: QuotationDraft): BuilderIssue[] {
  const party = partyOf(pax);
  return extras.flatMap(({ name, perPerson, quantity }, line): BuilderIssue[] => {
    // Any difference counts, whether too few or too many: 2 people for a party of 4 is warned of,
    // and so are 5. Items not priced per person are passed over.
    if (!perPerson || quantity === party) return [];
    const message = `${name.trim() || `Item ${line + 1}`}: Priced per person for ${plural(quantity, 'person', 'people')}, but the party is ${party} (infants excluded). Confirm this is intentional.`;
    return [{ section: 'extras', code: 'EXTRA_PAX_MISMATCH', message, line }];
  });
}

/**
 * Each text completes the sentence "Its rooms are still priced …". The Record type makes a new
 * reason without a text fail to compile.
 */
const PRICED: Record<StaleRates, string> = {
  dates: 'for other dates',
  rate: 'at another purchase rate',
  package: 'as in the saved package',
};

function staleRateWarnings({ hotels }: DraftPackage, draft: QuotationDraft, baseCurrency: string): BuilderIssue[] {
  return hotels.flatMap((stay, line): BuilderIssue[] => {
    // Gives one reason for the whole hotel, so a hotel with several stale rooms still brings one
    // warning. Both the departure and the purchase rate come from the draft as it is now.
    const reason = staleRoomOf(stay, draft.startDate, costFxOf(draft, baseCurrency));
    if (!reason) return [];
    const message = `${stay.hotelName.trim() || `Hotel ${line + 1}`}: Its rooms are still priced ${PRICED[reason]}. Open them to refresh the rates.`;
    return [{ section: 'hotels', code: 'ACCOMMODATION_RATES_STALE', message, line }];
  });
}

/** Without a price anyway while it is the only one, a package beside others was probably forgotten. */
function emptyWarnings(option: DraftPackage): BuilderIssue[] {
  if (hasLines(option)) return [];
  const message = 'This package is empty and has no price. Fill it, or remove it.';
  return [{ section: 'package', code: 'PACKAGE_EMPTY', message }];
}

/** What stands between the draft and a quotation. The first error decides where the user is taken. */
export function checkDraft(draft: QuotationDraft, agency: AgencyContext, now: Date = new Date()): DraftCheck {
  // The same `now` goes to the state, the validator and the validity check, so that they agree on
  // what today is even around midnight.
  const state = toQuotationState(draft, agency, now);
  const { errors, warnings } = validateQuotation(state, now);
  const packages = packagesOf(draft);
  // The name is read from the state by index, which needs packageOptions to keep the order of
  // packagesOf. The label is what the user sees, while optionName is what the validator had to
  // work with.
  const context: PackageContext = {
    packages: packages.map((one, index) => ({
      optionId: one.optionId,
      label: packageLabel(one, index),
      optionName: state.packageOptions[index]?.optionName ?? '',
    })),
    active: activeIndex(draft),
  };

  const validity = validityProblem({ ...validityContextOf(draft, agency), validUntil: draft.validUntil, now });
  // The validator may have raised the same code already. The problem is added here when none of
  // its warnings has that code, so the user is not told twice.
  const isUntold = validity && !warnings.some(({ code }) => code === validity.code);
  // Runs one check over the packages in order and ties each result to its package by index. Issues
  // of the first package therefore precede those of the second within one check.
  const inEach = (check: (option: DraftPackage) => BuilderIssue[]) =>
    packages.flatMap((one, index) => check(one).map((issue) => placed(issue, index, context)));
  // The order of the spreads is the order shown to the user, so moving one changes which error
  // comes first. The tax warning is raised for the draft as a whole, the levy warning per package,
  // since its amount depends on the price. Empty packages are looked for when there are at least
  // two.
  return {
    errors: [
      ...childAgeErrors(draft),
      ...issueDateErrors(draft),
      ...inEach(extraErrors),
      ...inEach((one) => adjustmentErrors(one, draft, agency)),
      ...policyErrors(policiesOf(draft, agency)).map((issue) => ({ section: 'policy' as const, ...issue })),
      ...errors.map((issue) => toIssue(issue, context)),
    ],
    warnings: [
      ...(isUntold ? [{ section: 'details' as const, ...validity }] : []),
      ...warnings.filter(({ code }) => !DROPPED_WARNINGS.includes(code)).map((issue) => toIssue(issue, context)),
      ...homeTaxWarnings(draft, agency),
      ...inEach((one) => homeLevyWarnings(one, draft, agency)),
      ...(packages.length > 1 ? inEach(emptyWarnings) : []),
      ...inEach((one) => staleRateWarnings(one, draft, agency.baseCurrency)),
      ...inEach((one) => extraWarnings(one, draft)),
    ],
  };
}
