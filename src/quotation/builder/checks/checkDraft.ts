import { extraProblem } from '@/models/extras/extraLines';
import type { AgencyContext } from '../../draft/AgencyContext';
import { policiesOf } from '../../draft/agencyContent';
import { activeIndex, packagesOf } from '../../draft/draftPackages';
import { policyErrors } from '../../draft/draftPolicies';
import type { DraftPackage, QuotationDraft } from '../../draft/QuotationDraft';
import { toQuotationState } from '../../draft/toQuotationState';
import { packageLabel } from '../packages/draftPackageOps';
import type { BuilderIssue, DraftCheck } from './BuilderIssue';
import { isChildAge } from './checkHotel';
import { type PackageContext, placed, toIssue } from './toIssue';
import { validateQuotation } from './validateQuotation';
import { validityContextOf, validityProblem } from './validityWindow';

/** The builder fills in a subject and a package's name by itself. */
const DROPPED_WARNINGS = ['SUBJECT_RECOMMENDED', 'PACKAGE_NAME_RECOMMENDED'];

function childAgeErrors({ childAges }: QuotationDraft): BuilderIssue[] {
  const section = 'customer';
  if (childAges.includes(null)) {
    return [{ section, code: 'CHILD_AGE_MISSING', message: 'Enter each child’s age. Hotels price children by age.' }];
  }
  if (childAges.every(isChildAge)) return [];
  return [{ section, code: 'CHILD_AGE_RANGE', message: 'A child is 17 or younger. Count anyone older as an adult.' }];
}

function issueDateErrors({ issueDate, validUntil }: QuotationDraft): BuilderIssue[] {
  if (!validUntil || issueDate <= validUntil) return [];
  const message = 'The issue date is after the valid-until day. Move one of them.';
  return [{ section: 'details', code: 'ISSUE_AFTER_VALIDITY', message }];
}

function extraErrors({ extras }: DraftPackage): BuilderIssue[] {
  return extras.flatMap((extra, line): BuilderIssue[] => {
    const problem = extraProblem(extra, extras);
    if (!problem) return [];
    const message = `${extra.name.trim() || `Item ${line + 1}`}: ${problem.charAt(0).toLowerCase()}${problem.slice(1)}.`;
    return [{ section: 'extras', code: 'EXTRA_INCOMPLETE', message, line }];
  });
}

/** What stands between the draft and a quotation. The first error decides where the user is taken. */
export function checkDraft(draft: QuotationDraft, agency: AgencyContext, now: Date = new Date()): DraftCheck {
  const state = toQuotationState(draft, agency, now);
  const { errors, warnings } = validateQuotation(state, now);
  const packages = packagesOf(draft);
  const context: PackageContext = {
    packages: packages.map((one, index) => ({
      optionId: one.optionId,
      label: packageLabel(one, index),
      optionName: state.packageOptions[index]?.optionName ?? '',
    })),
    active: activeIndex(draft),
  };

  const validity = validityProblem({ ...validityContextOf(draft, agency), validUntil: draft.validUntil });
  const isUntold = validity && !warnings.some(({ code }) => code === validity.code);
  return {
    errors: [
      ...childAgeErrors(draft),
      ...issueDateErrors(draft),
      ...packages.flatMap((one, index) => extraErrors(one).map((issue) => placed(issue, index, context))),
      ...policyErrors(policiesOf(draft, agency)).map((issue) => ({ section: 'policy' as const, ...issue })),
      ...errors.map((issue) => toIssue(issue, context)),
    ],
    warnings: [
      ...(isUntold ? [{ section: 'details' as const, ...validity }] : []),
      ...warnings.filter(({ code }) => !DROPPED_WARNINGS.includes(code)).map((issue) => toIssue(issue, context)),
    ],
  };
}
