import { sameChoice } from '@/core/values/looseEqual';
import type { AgencyContext } from '../../draft/AgencyContext';
import { policiesOf } from '../../draft/agencyContent';
import type { DraftPolicies } from '../../draft/draftPolicies';
import type { QuotationDraft, TemplateField } from '../../draft/QuotationDraft';

type Filled = Pick<QuotationDraft, TemplateField>;

const FIELDS = [
  ...(['supplyCountry', 'destinations', 'nights', 'itinerary'] as const),
  ...(['inclusions', 'exclusions', 'policies', 'pdf'] as const),
] satisfies TemplateField[];

export const templateFields = (draft: QuotationDraft): Filled =>
  Object.fromEntries(FIELDS.map((field) => [field, draft[field]])) as Filled;

/** What was there before, unless somebody has changed it since. */
const restored = <Fields extends object>(now: Fields, before: Fields, after: Fields): Fields => {
  const untouched = Object.entries(before).filter(([field]) =>
    sameChoice(now[field as keyof Fields], after[field as keyof Fields]),
  );
  return { ...now, ...Object.fromEntries(untouched) };
};

/** Each block by itself. Null again follows the agency. */
function restoredPolicies(now: Filled, before: Filled, after: Filled, agency: AgencyContext): DraftPolicies | null {
  const own = policiesOf(before, agency);
  const policies = restored(policiesOf(now, agency), own, policiesOf(after, agency));
  return before.policies === null && sameChoice(policies, own) ? null : policies;
}

/** The draft as if the saved package that it was started from had filled in nothing that all packages share. */
export function withoutTemplate(draft: QuotationDraft, agency: AgencyContext): QuotationDraft {
  if (!draft.templateFill) return draft;
  const { before, after } = draft.templateFill;
  const now = templateFields(draft);
  return { ...draft, ...restored(now, before, after), policies: restoredPolicies(now, before, after, agency) };
}
