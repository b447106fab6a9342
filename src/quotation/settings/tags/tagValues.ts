/** What is known about a quotation or a booking, each written as it shall read. */
export type TagFacts = {
  customerName?: string | null;
  destinations?: readonly string[] | null;
  durationStr?: string | null;
  travelDate?: string | null;
  returnDate?: string | null;
  paxCount?: number | null;
  paxBreakdown?: string | null;
  companyName?: string | null;
  companyPhone?: string | null;
  companyEmail?: string | null;
  companyWebsite?: string | null;
  agentName?: string | null;
  agentTitle?: string | null;
  agentEmail?: string | null;
  agentPhone?: string | null;
  quotationNumber?: string | null;
  quotationDate?: string | null;
  validityDate?: string | null;
  packageTotal?: string | null;
};

/** The values of merge tags by id, of those alone that have one. */
export type TagValues = Readonly<Record<string, string>>;

const HONORIFIC_PATTERN = /^(?:mr|mrs|ms|miss|mx|dr|prof|shri|smt|sri|kum)\.?$/i;

/** "Dr. Ananya Rao Iyer" is Ananya, Rao Iyer. A title that is all there is stays a name. */
export function splitPersonName(name: string | null | undefined): { firstName: string; lastName: string } {
  const words = (name ?? '').split(/\s+/).filter(Boolean);
  while (words.length > 1 && HONORIFIC_PATTERN.test(words[0] ?? '')) words.shift();
  const [firstName = '', ...rest] = words;
  return { firstName, lastName: rest.join(' ') };
}

export function resolveTagPreviews(facts: TagFacts = {}): TagValues {
  const { firstName, lastName } = splitPersonName(facts.customerName);
  const values: Record<string, string | null | undefined> = {
    CUSTOMER_NAME: facts.customerName,
    CUSTOMER_FIRST_NAME: firstName,
    CUSTOMER_LAST_NAME: lastName,
    DESTINATION: facts.destinations?.filter(Boolean).join(', '),
    TRIP_DURATION: facts.durationStr,
    TRAVEL_DATE: facts.travelDate,
    RETURN_DATE: facts.returnDate,
    PAX_COUNT: facts.paxCount ? String(facts.paxCount) : '',
    PAX_BREAKDOWN: facts.paxBreakdown,
    COMPANY_NAME: facts.companyName,
    COMPANY_PHONE: facts.companyPhone,
    COMPANY_EMAIL: facts.companyEmail,
    COMPANY_WEBSITE: facts.companyWebsite,
    AGENT_NAME: facts.agentName,
    AGENT_TITLE: facts.agentTitle,
    AGENT_EMAIL: facts.agentEmail,
    AGENT_PHONE: facts.agentPhone,
    QUOTATION_NUMBER: facts.quotationNumber,
    QUOTATION_DATE: facts.quotationDate,
    VALIDITY_DATE: facts.validityDate,
    PACKAGE_TOTAL: facts.packageTotal,
  };
  return Object.fromEntries(
    Object.entries(values).flatMap(([id, value]) => (value?.trim() ? [[id, value.trim()]] : [])),
  );
}
