import type { BuilderIssue, BuilderSection } from './BuilderIssue';
import type { ValidationIssue } from './ValidationIssue';

type CheckedPackage = {
  optionId: number;
  /** What the builder calls it. */
  label: string;
  /** What the written quotation, and so the validator, calls it: not the same for a package without a name. */
  optionName: string;
};

export type PackageContext = { packages: readonly CheckedPackage[]; active: number };

const PASSED = 'The valid-until day has passed. Pick a later day.';

const PHONE_MESSAGES: Readonly<Partial<Record<string, string>>> = {
  CUSTOMER_REQUIRED: 'Choose who this quotation is for.',
  TRIP_START_REQUIRED: 'Set the departure date. Hotel nights and payment dates are counted from it.',
  MIN_ADULT_REQUIRED: 'At least one adult has to be travelling.',
  VALIDITY_END_DATE_REQUIRED: 'Set how long this price is valid.',
  VALIDITY_EXPIRED: PASSED,
  VALIDITY_END_BEFORE_START: PASSED,
  DESTINATIONS_RECOMMENDED: 'Add a destination. It is printed on the quotation and the customer link.',
};

const SECTION_OF_FIELD: readonly [RegExp, BuilderSection][] = [
  [/^(metadata\.(customerId|leadTraveller|partner)|tripDetails\.(travellers|travellerCount))/, 'customer'],
  [/^tripDetails/, 'trip'],
  [/^currency\./, 'currency'],
  [/^packageOptions\[\d+\]\.optionName/, 'package'],
];

const SECTION_OF_TAB: Readonly<Record<ValidationIssue['section'], BuilderSection>> = {
  Overview: 'details',
  Accommodations: 'hotels',
  Transportation: 'transport',
  Flights: 'flights',
  Pricing: 'pricing',
  'Web Settings': 'details',
};

/** The builder shows an issue where it belongs, so the message needn't say where that is. */
function shortened(message: string, optionName: string): string {
  const lead = [`${optionName} >`, `${optionName}:`].find((start) => message.startsWith(start));
  return (lead ? message.slice(lead.length).trimStart() : message)
    .replace(/\s+(?:in|from|on) the [A-Z][\w ]*? tab\b/g, '')
    .replace(/\s+\./g, '.');
}

/** The issue of the open package with its line, or that of another with the package's name. */
export function placed(issue: BuilderIssue, position: number, { packages, active }: PackageContext): BuilderIssue {
  const other = position === active ? undefined : packages[position];
  if (!other) return issue;
  const { line, message, ...rest } = issue;
  return { ...rest, message: `In ${other.label}: ${message}`, packageId: other.optionId };
}

export function toIssue({ field, code, message, section }: ValidationIssue, context: PackageContext): BuilderIssue {
  const position = Number(/^packageOptions\[(\d+)\]/.exec(field)?.[1] ?? context.active);
  const line = /(?:accommodations|transportation|flights)\[(\d+)\]/.exec(field)?.[1];
  const issue = {
    section: SECTION_OF_FIELD.find(([pattern]) => pattern.test(field))?.[1] ?? SECTION_OF_TAB[section],
    code,
    message: PHONE_MESSAGES[code] ?? shortened(message, context.packages[position]?.optionName ?? ''),
    ...(line && { line: Number(line) }),
  };
  return placed(issue, position, context);
}
