/*
 * Holds the built-in merge tags and arranges tags for lookup by id or for a picker. Rows are
 * written as short tuples, and `inGroup` turns them into tags that carry their group. The index
 * and the grouping work on the built-in tags unless they are given others, so they also have to
 * cope with groups that aren't known here.
 */
import type { MaterialIconName } from '@/ui/icons/MaterialIcon';

export type MergeTag = {
  /**
   * Written in capitals: readTags capitalizes what stands between the braces before it looks the
   * tag up, so an id in small letters would not be found.
   */
  id: string;
  label: string;
  /** A key of `TAG_GROUPS`. */
  group?: string;
  icon: MaterialIconName;
  /** What the tag stands for, told while its value isn't known. */
  hint: string;
  sample: string;
};

const TAG_GROUPS = {
  customer: 'Customer',
  trip: 'Trip',
  company: 'Your company',
  consultant: 'Consultant',
  document: 'Document',
} as const;

type TagGroupKey = keyof typeof TAG_GROUPS;

/**
 * The type admits only known groups but doesn't notice one left out. Such a group would still be
 * listed, after these, once a tag belongs to it.
 */
const GROUP_ORDER: readonly TagGroupKey[] = ['customer', 'trip', 'company', 'consultant', 'document'];

/**
 * Id, label, hint and sample are all strings, so two of them swapped in a row would pass the type
 * check.
 */
type TagRow = [id: string, label: string, icon: MaterialIconName, hint: string, sample: string];

const inGroup = (group: TagGroupKey, rows: readonly TagRow[]): MergeTag[] =>
  rows.map(([id, label, icon, hint, sample]) => ({ id, label, group, icon, hint, sample }));

/**
 * Placeholders such as "{{CUSTOMER_NAME}}" in a letter or on a trip page. The service fills them in each time it draws
 * the document, so that the text stays right when the trip changes.
 */
const MERGE_TAGS: readonly MergeTag[] = [
  ...inGroup('customer', [
    ['CUSTOMER_NAME', 'Full name', 'person', 'The lead traveller, or the company on a B2B quotation', 'Ananya Rao'],
    ['CUSTOMER_FIRST_NAME', 'First name', 'badge', 'The first word of the customer name, without Mr/Mrs/Dr', 'Ananya'],
    [
      'CUSTOMER_LAST_NAME',
      'Last name',
      'family-restroom',
      'The rest of the customer name, blank for a one-word name',
      'Rao',
    ],
  ]),
  ...inGroup('trip', [
    [
      'DESTINATION',
      'Destination',
      'location-on',
      'Every destination on the trip, comma separated',
      'Kochi, Munnar, Alleppey',
    ],
    ['TRIP_DURATION', 'Trip duration', 'schedule', 'Nights and days, e.g. 6 Nights / 7 Days', '6 Nights / 7 Days'],
    ['TRAVEL_DATE', 'Departure date', 'calendar-month', 'The day the trip starts', '5 November 2026'],
    ['RETURN_DATE', 'Return date', 'event-available', 'The day the trip ends', '11 November 2026'],
    ['PAX_COUNT', 'Traveller count', 'group', 'Total travellers — adults, children and infants', '4'],
    ['PAX_BREAKDOWN', 'Traveller mix', 'diversity-3', 'e.g. 2 Adults, 1 Child', '2 Adults, 1 Child'],
  ]),
  ...inGroup('company', [
    [
      'COMPANY_NAME',
      'Company name',
      'business',
      'Your agency, as set in Organization settings',
      'Blue Lagoon Journeys',
    ],
    ['COMPANY_PHONE', 'Company phone', 'call', 'Your business mobile', '+91 98200 55001'],
    ['COMPANY_EMAIL', 'Company email', 'mail', 'Your business email', 'hello@bluelagoon.example'],
    [
      'COMPANY_WEBSITE',
      'Company website',
      'language',
      'Your website, as set in Organization settings',
      'www.bluelagoon.example',
    ],
  ]),
  ...inGroup('consultant', [
    ['AGENT_NAME', 'Consultant name', 'support-agent', 'Who prepared this quotation', 'Priya Sharma'],
    ['AGENT_TITLE', 'Consultant title', 'badge', 'Their job title — never their access level', 'Travel Consultant'],
    ['AGENT_EMAIL', 'Consultant email', 'alternate-email', 'Their work email', 'priya@bluelagoon.example'],
    ['AGENT_PHONE', 'Consultant phone', 'phone-iphone', 'Their direct number', '+91 98200 55002'],
  ]),
  ...inGroup('document', [
    ['QUOTATION_NUMBER', 'Quotation number', 'tag', 'The reference the customer quotes back to you', 'QT-2026-0184'],
    [
      'QUOTATION_DATE',
      'Quotation date',
      'today',
      'The day the offer was issued — not the day it was exported',
      '20 September 2026',
    ],
    ['VALIDITY_DATE', 'Valid until', 'hourglass-bottom', 'The last day these prices hold', '4 October 2026'],
    [
      'PACKAGE_TOTAL',
      'Package total',
      'payments',
      'The selected package total, in the document currency',
      '₹ 1,84,500',
    ],
  ]),
];

export const MERGE_TAG_IDS: readonly string[] = MERGE_TAGS.map(({ id }) => id);

/**
 * Of two tags with one id the later wins. An id that isn't listed gives undefined, which is why
 * readTags asks for the label with `?.`.
 */
export const indexTags = (tags: readonly MergeTag[] = MERGE_TAGS): Record<string, MergeTag> =>
  Object.fromEntries(tags.map((tag) => [tag.id, tag]));

export type GroupedTags = { key: string; label: string; tags: MergeTag[] };

/** The tags as a picker lists them: the known groups first. */
export function groupTags(tags: readonly MergeTag[] = MERGE_TAGS): GroupedTags[] {
  // A Map keeps the order in which keys are first set, so seeding it fixes the place of the known
  // groups. Tags of the groups "extras" and "trip", in that order, come out as trip, then extras.
  const groups = new Map<string, MergeTag[]>(GROUP_ORDER.map((key) => [key, []]));
  for (const tag of tags) {
    // A tag without a group is listed under "Document".
    const key = tag.group ?? 'document';
    // An unknown group is opened here, behind the seeded ones. Within a group the tags keep the
    // order they came in.
    groups.set(key, [...(groups.get(key) ?? []), tag]);
  }
  // Keyed by plain strings, so that it can be asked for a group outside TAG_GROUPS.
  const labels = new Map<string, string>(Object.entries(TAG_GROUPS));
  // Seeded groups that got no tag are dropped. A group without a heading shows its key instead, so
  // "extras" is labelled "extras".
  return [...groups]
    .filter(([, members]) => members.length > 0)
    .map(([key, members]) => ({ key, label: labels.get(key) ?? key, tags: members }));
}
