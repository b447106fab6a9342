import { type BuilderIssue, type BuilderSection, FIELD_CODES } from '../checks/BuilderIssue';

const BESIDE_FIELDS = Object.values(FIELD_CODES).flat();
const PARTY_CODES = ['CHILD_AGE_MISSING', 'CHILD_AGE_RANGE', 'MIN_ADULT_REQUIRED'];

/** The message that a field shows itself. */
export function fieldIssue(issues: readonly BuilderIssue[], field: keyof typeof FIELD_CODES): string | undefined {
  return issues.find(({ code }) => FIELD_CODES[field].includes(code))?.message;
}

/** The block of the overview that shows an issue. */
export const groupOf = ({ section, code }: BuilderIssue) =>
  section === 'customer' && PARTY_CODES.includes(code) ? 'party' : section;

/** What a group lists under its rows. */
export function groupIssues(
  group: BuilderSection | 'party',
  errors: readonly BuilderIssue[],
  warnings: readonly BuilderIssue[],
) {
  const isListed = (issue: BuilderIssue) => groupOf(issue) === group && !BESIDE_FIELDS.includes(issue.code);
  return { errors: errors.filter(isListed), warnings: warnings.filter(isListed) };
}
