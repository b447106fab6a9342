/*
 * Turns a fixed table of trips into the agency's saved packages. Each row is filled out into a
 * quotation row, drafted for nobody, made into a payload and then stripped of its dates, so a
 * package has the same shape as the quotation it starts. What the row words itself is laid over
 * the drafted parts. Ids come from a row's place in the table, both when seeding and when looking
 * one up by its purpose.
 */
import type { PackageDocument, TargetParty } from '@/quotation/builder/packages/SavedPackage';
import type { PackageOption } from '@/quotation/document/PackageOption';
import { termsContentOf } from '@/quotation/document/PackagePolicies';
import { defaultPaymentTerms } from '@/quotation/document/PaymentTerms';
import { SCHEDULE_PRESETS } from '@/quotation/document/schedule/schedulePresets';
import { scheduleInstallments } from '@/quotation/draft/draftPolicies';
import { createPayload } from '@/quotation/draft/toQuotationState';

import { withDecimals } from '../bookings/bookingMoney';
import { idOf } from '../ids';
import { AGENCY_CONTEXT, draftFor } from '../quotations/quotationDrafts';
import type { QuotationRow } from '../quotations/quotationRows';
import type { World } from '../World';

/**
 * Shares `trip` and `packages` with a quotation row, so that a row can be spread straight into the
 * drafting below.
 */
type PackageRow = Pick<QuotationRow, 'trip' | 'packages'> & {
  name: string;
  /** States and countries, by which it is found like by its cities. */
  regions: string[];
  usageCount: number;
  party?: TargetParty;
  /** When it is at its best, from 1. */
  months?: number[];
  /** Its stays hold their rooms under `defaultRooms`. */
  defaultRooms?: boolean;
  archived?: boolean;
  /** What it words itself, or goes without. */
  own?: PackageDocument;
};

const WINTER = [10, 11, 12, 1, 2, 3];

/**
 * The order of the keys is the order of the ids: `oneOption` is package 1 and `archived` package
 * 6, so a row put in between renumbers those after it. `satisfies` keeps the literal keys, which
 * `savedPackageId` takes as its argument type.
 */
const ROWS = {
  oneOption: {
    name: 'Kerala in five days',
    trip: 'kerala',
    regions: ['Kerala'],
    usageCount: 24,
    party: { minAdults: 2, maxAdults: 4 },
    months: WINTER,
  },
  ownPolicies: {
    name: 'Royal Rajasthan',
    trip: 'rajasthan',
    regions: ['Rajasthan'],
    packages: ['Heritage hotels', 'Palace hotels'],
    usageCount: 17,
    months: WINTER,
    own: {
      termsAndConditions: termsContentOf('<p>Palace rooms are allotted on arrival. Gala dinners are compulsory.</p>'),
      inclusionsExclusions: {
        inclusions: termsContentOf('<ul><li>Stay with breakfast</li><li>Guides at every fort</li></ul>'),
      },
      paymentTerms: {
        ...defaultPaymentTerms(),
        structure: 'installments',
        installments: scheduleInstallments(SCHEDULE_PRESETS.at(-1)?.rows ?? []),
      },
      pdfSettings: { pdfTemplate: 'classic', colorTheme: 'purple', fontFamily: 'playfair-display' },
    },
  },
  forCouples: {
    name: 'Maldives honeymoon',
    trip: 'maldives',
    regions: ['Maldives'],
    packages: ['Beach bungalow', 'Water villa', 'Water villa with a private pool'],
    usageCount: 11,
    party: { minAdults: 2, maxAdults: 2, childrenAllowed: false },
    own: { cancellationPolicy: { policyType: 'non_refundable', policyText: '', rules: [] } },
  },
  defaultRooms: { name: 'Golden Triangle classic', trip: 'triangle', regions: [], usageCount: 8, defaultRooms: true },
  noProgramme: {
    name: 'Goa beach week with flights from Mumbai, breakfast and a day at the spice farm',
    trip: 'goa',
    regions: ['Goa'],
    usageCount: 5,
    own: { itinerary: { days: [] } },
  },
  archived: { name: 'Manali last winter', trip: 'manali', regions: ['Himachal'], usageCount: 30, archived: true },
} satisfies Record<string, PackageRow>;

export type SeededPackage = PackageRow & { _id: string; document: PackageDocument };

/**
 * `forCouples` stands at index 2 and so gives package 3, the same id that `seedSavedPackages`
 * hands out.
 */
export const savedPackageId = (purpose: keyof typeof ROWS) => idOf('package', Object.keys(ROWS).indexOf(purpose) + 1);

/** A saved package knows nights and days of the trip, but no dates. */
const undated = ({ accommodations, flights, ...option }: PackageOption, { defaultRooms }: PackageRow) => ({
  ...option,
  accommodations: accommodations.map(({ checkInDate, checkOutDate, rooms, ...stay }) =>
    defaultRooms ? { ...stay, rooms: [], defaultRooms: rooms } : { ...stay, rooms },
  ),
  flights: flights.map((flight) => ({
    ...flight,
    segments: flight.segments?.map(({ departureDateTime, arrivalDateTime, ...sector }) => sector),
  })),
});

function documentOf(world: World, row: PackageRow, number: number): PackageDocument {
  // `party` must follow the spread: the row's own holds limits for suggestions, while drafting
  // takes a list of numbers.
  const trip: QuotationRow = { ...row, status: 'draft', starts: 60, party: [2, 0, 0], age: 0, stands: 0 };
  const nobody = { customer: null, lead: { name: '', email: '', phone: '' }, leadId: null };
  const { tripDetails, packageOptions, itinerary } = createPayload(
    draftFor(world, trip, number, nobody),
    AGENCY_CONTEXT,
  );
  // Picked by name, so that nothing else of the drafted trip's details reaches the package.
  const { destinations, supplyCountry, numberOfNights } = tripDetails;
  // Later spreads win and replace whole parts: `noProgramme` has its drafted itinerary swapped for
  // one without days. The name and the party limits come after `own`, so they are those of the
  // row.
  return withDecimals({
    tripDetails: { destinations, supplyCountry, numberOfNights },
    packageOptions: packageOptions.map((option) => undated(option, row)),
    itinerary: { days: itinerary.days.map(({ date, ...day }) => day) },
    ...row.own,
    _templateName: row.name,
    _targetTravellerConfig: row.party,
  });
}

export const seedSavedPackages = (world: World): SeededPackage[] =>
  Object.values<PackageRow>(ROWS).map((row, index) => ({
    ...row,
    _id: idOf('package', index + 1),
    document: documentOf(world, row, 100 + index),
  }));
