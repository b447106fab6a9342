import type { CalendarDayKey } from '@/core/dates/dayKey';
import type { PartyCounts } from '@/models/line/PartyCounts';

export type ValidationIssue = {
  /** The path in the quotation, such as "packageOptions[1].flights[0].quantity". */
  field: string;
  message: string;
  code: string;
  /** The tab of the builder. */
  section: 'Overview' | 'Accommodations' | 'Transportation' | 'Flights' | 'Pricing' | 'Web Settings';
};

/** Errors keep a quotation from being created, warnings only advise. */
export type Findings = { errors: ValidationIssue[]; warnings: ValidationIssue[] };

export type Report = Record<'error' | 'warn', (code: string, field: string, message: string) => void>;

/** Adds issues to the findings, their fields after the path and their messages after the prefix. */
export function reportTo(findings: Findings, section: ValidationIssue['section'], path = '', prefix = ''): Report {
  const adderOf = (issues: ValidationIssue[]) => (code: string, field: string, message: string) => {
    issues.push({ field: path + field, message: prefix ? `${prefix}: ${message}` : message, code, section });
  };
  return { error: adderOf(findings.errors), warn: adderOf(findings.warnings) };
}

/** What the rules for a package's lines know of the package and the trip. */
export type PackageScope = {
  findings: Findings;
  /** "packageOptions[1]". */
  path: string;
  name: string;
  party: PartyCounts | null;
  /** Null while the trip's length is not known, like `window`. */
  tripDays: number | null;
  window: { first: CalendarDayKey; last: CalendarDayKey } | null;
};
