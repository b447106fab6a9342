/** The tab on which each section of the builder stands. */
export const TAB_OF_SECTION = {
  details: 'Overview',
  trip: 'Overview',
  customer: 'Overview',
  currency: 'Overview',
  package: 'Overview',
  hotels: 'Accommodations',
  transport: 'Transportation',
  flights: 'Flights',
  extras: 'Additional',
  pricing: 'Pricing',
  policy: 'Terms and Conditions',
} as const;

export type BuilderSection = keyof typeof TAB_OF_SECTION;

export type BuilderIssue = {
  section: BuilderSection;
  code: string;
  message: string;
  /** The line of the open package, from 0. Transport lines count in the order of their days. */
  line?: number;
  /** Only of a package that is not open; such an issue has no `line`. */
  packageId?: number;
};

/** Errors have to be mended, warnings may be accepted. */
export type DraftCheck = { errors: BuilderIssue[]; warnings: BuilderIssue[] };

/** The codes that the overview shows beside a field instead of in a list. */
export const FIELD_CODES: Readonly<
  Record<
    'customer' | 'departure' | 'validUntil' | 'validUntilFit' | 'issueDate' | 'exchangeRate' | 'purchaseRate',
    readonly string[]
  >
> = {
  customer: ['CUSTOMER_REQUIRED'],
  departure: ['TRIP_START_REQUIRED'],
  validUntil: ['VALIDITY_END_DATE_REQUIRED', 'VALIDITY_EXPIRED', 'VALIDITY_END_BEFORE_START'],
  validUntilFit: ['VALIDITY_AFTER_DEPARTURE', 'VALIDITY_AFTER_FIRST_PAYMENT'],
  issueDate: ['ISSUE_AFTER_VALIDITY'],
  exchangeRate: ['EXCHANGE_RATE_REQUIRED'],
  purchaseRate: ['COST_EXCHANGE_RATE_REQUIRED'],
};

export function issuesFor(issues: readonly BuilderIssue[], section: BuilderSection): BuilderIssue[] {
  return issues.filter((issue) => issue.section === section);
}

/** By the tab's key; a tab without issues is left out. */
export function countByTab(issues: readonly BuilderIssue[]): Record<string, number> {
  const counts: Record<string, number> = {};
  for (const { section } of issues) {
    const tab = TAB_OF_SECTION[section];
    counts[tab] = (counts[tab] ?? 0) + 1;
  }
  return counts;
}
