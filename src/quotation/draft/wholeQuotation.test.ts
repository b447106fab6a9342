/*
 * Follows one quotation with two packages from the draft to the payload and back. The fixtures are
 * chosen so that each price can be worked out by hand; `createPayload` turns them into the
 * document, and `reopen` rebuilds packages from it with the models' own readers. Comparing the
 * payload of the reopened draft with the first one shows whether anything was lost on the way. The
 * last test does the same under changed agency taxes, where the prices must hold.
 */
import { dayKeyToIso } from '@/core/dates/dayKey';
import { CATEGORY_ORDER } from '@/models/extras/addOnCategories';
import { extraFromStored } from '@/models/extras/ExtraLine';
import { flightFromStored, newFlight } from '@/models/flights/FlightLine';
import { blankDay } from '@/models/itinerary/ItineraryDay';
import { lineKey } from '@/models/line/lineKey';
import { calculateRoomLineTotals } from '@/models/stays/rates/calculateRoomLineTotals';
import { buildCustomRoomLine } from '@/models/stays/rooms/buildCustomRoomLine';
import { hotelFromStored } from '@/models/stays/storedStay';
import { newTransport } from '@/models/transport/TransportLine';
import { fromStored } from '@/models/transport/toEditorLine';
import type { QuotationPayload } from '../document/buildQuotationPayload';
import type { PackageOption } from '../document/PackageOption';
import { pricingFingerprint } from '../pricing/pricingFingerprint';
import type { AgencyContext } from './AgencyContext';
import { policiesOf } from './agencyContent';
import { blankPricing } from './DraftPricing';
import { packagesOf, withPackage } from './draftPackages';
import { policiesFromContent } from './draftPolicies';
import { pricePackage } from './pricePackage';
import { pricingFromStored } from './pricingFromStored';
import { blankDraft, type DraftPackage, type QuotationDraft } from './QuotationDraft';
import { createPayload, toQuotationState } from './toQuotationState';
import { upgradeExtra } from './upgradeDraft';

/**
 * One fixed moment goes into the draft and into each payload, so that two payloads of the same
 * draft can be compared whole.
 */
const NOW = new Date('2026-09-01T10:30:00.000Z');
/**
 * Three travellers: a fare of 22,000 counts three times, and the price per person of the second
 * package is a third of its total.
 */
const PAX = { adults: 2, children: 1, infants: 0 };
const NIGHTS = [1, 2, 3, 4];

/**
 * Supplies what a package leaves open. The second package has no tax rate for flights and takes 5
 * % from here, and the terms and exclusions stand in for a draft that has none of its own.
 */
const agency: AgencyContext = {
  baseCurrency: 'INR',
  taxSettings: {
    primaryTax: { enabled: true, label: 'GST' },
    secondaryTax: { enabled: true, mode: 'flat', rate: 5, threshold: 700000 },
  },
  jurisdiction: null,
  master: {
    terms: { content: '<p>Passports &amp; visas are yours</p>' },
    exclusions: { content: '<ul><li>Airfare</li></ul>' },
    payment_schedule: { schedule: [{ description: 'All', percentage: 100, trigger: 'on_confirmation' }] },
  },
  pdfDefaults: null,
};

/**
 * A stay in one suite for all four nights, with cost and selling price per night. Sold at 3,600 it
 * comes to 4 × 3,600 = 14,400 before any markup.
 */
const stay = (rate: number, selling: number) => ({
  key: lineKey(),
  strategy: 'custom' as const,
  hotelId: null,
  hotelName: 'Lake Palace',
  city: 'Udaipur',
  starRating: 5,
  fromNight: 1,
  nights: 4,
  rooms: [
    calculateRoomLineTotals({
      ...buildCustomRoomLine({ roomType: 'Suite', rate, pax: { ...PAX, childAges: [8] }, nights: NIGHTS }),
      _sellingPerNight: String(selling),
    }),
  ],
});

/**
 * The package that is not open. Its pricing is blank but for a markup of 600, so taxes and
 * commission come from the defaults, and the spaces around its name have to be gone in the
 * document.
 */
const standard: DraftPackage = {
  optionId: 1,
  packageName: ' Standard ',
  hotels: [stay(3000, 3600)],
  transport: [
    {
      ...newTransport({ pax: PAX }, 1),
      vehicleType: 'Sedan',
      costPrice: '8000',
      sellingPrice: '10000',
      driverAllowance: '400',
    },
  ],
  transportNotes: { 1: 'Meet at the station' },
  flights: [],
  extras: [
    upgradeExtra({
      key: 'e1',
      name: 'City Palace',
      quantity: 3,
      cost: '500',
      sell: '650',
      stored: { supplyCountry: 'IN' },
    }),
  ],
  discount: { type: 'percentage', value: '5', reason: 'Returning guest' },
  pricing: { ...blankPricing(), markup: { accommodation: '600', transportation: '', flights: '' } },
  ownTerms: null,
};

/**
 * The package that is open. It sets its own commission, levy and most tax rates, and types some
 * figures with separators: '5,000' and '7,00,000' must be read as 5000 and 700000.
 */
const deluxe: DraftPackage = {
  optionId: 2,
  packageName: 'Deluxe',
  hotels: [stay(150000, 190000)],
  transport: [],
  transportNotes: {},
  flights: [{ ...newFlight(PAX), airlineName: 'IndiGo', costPrice: '20000', sellingPrice: '22000' }],
  extras: [],
  discount: { type: 'none', value: '', reason: '' },
  pricing: {
    ...blankPricing(),
    occupancy: {
      ...blankPricing().occupancy,
      childEnabled: false,
      singleApplicable: true,
      singleType: 'fixed',
      singleValue: '5,000',
    },
    commission: { pricingModel: 'commissionable', type: 'percentage', value: '10', basis: 'gross_total' },
    taxRates: {
      accommodation: '18',
      transportation: '5',
      flights: '',
      services: '18',
      sightseeing: '0',
      meals: '0',
      permits: '0',
      miscellaneous: '0',
    },
    levy: { enabled: true, mode: 'slab', rate: '5', upperRate: '20', threshold: '7,00,000' },
  },
  lists: { exclusions: '<p>Spa</p>' },
  ownTerms: null,
};

/**
 * The draft keeps the open package in its own top-level fields and its number in `packageId`, so
 * `optionId` is taken off before the rest is spread.
 */
const { optionId: _, ...open } = deluxe;
/**
 * The entry for package 2 in `packages` is stale on purpose, with another name and no hotels. The
 * document must take the open package from the top-level fields, or its 760,000 for the stay would
 * be missing.
 */
const draft: QuotationDraft = {
  ...blankDraft(NOW),
  ...open,
  packageId: 2,
  packages: [standard, { ...deluxe, packageName: 'As it was opened', hotels: [] }],
  recommendedId: 2,
  customer: { id: 'c1', name: 'Kerala Trails', type: 'b2b', commissionRate: '8' },
  destinations: ['Udaipur', 'Jaipur '],
  startDate: '2026-11-02',
  nights: 4,
  pax: PAX,
  childAges: [8],
  validUntil: '2026-09-15',
  itinerary: { prompt: '', days: [{ ...blankDay(), title: 'Arrival' }], origin: null },
  internalNote: 'Call on Monday\nTea & snacks',
};

/** As the service hands a quotation back. */
const stored = (payload: QuotationPayload): QuotationPayload => JSON.parse(JSON.stringify(payload));

/**
 * `settings` are the agency's taxes at the time of reopening, which may differ from those the
 * quotation was written with.
 */
function reopen(option: PackageOption, settings = agency.taxSettings): DraftPackage {
  // Notes are kept by day, so they are gathered from the start day of each transport line. Of two
  // lines with the same start day the later one's text would win.
  const notes = option.transportation.map(({ validity, description }) => [validity?.startDay, description]);
  // Turns a package's own policies back into its `lists`. The key is left out when there are none,
  // as in the first package, because the document then has no `policies` either.
  const lists = Object.entries(option.policies ?? {}).map(([side, text]) => [
    side,
    'formatted' in text && text.formatted,
  ]);
  return {
    optionId: Number(option.optionId),
    packageName: option.optionName,
    hotels: option.accommodations.map((entry) => hotelFromStored(entry, draft.startDate)),
    transport: option.transportation.map(fromStored),
    transportNotes: Object.fromEntries(notes),
    flights: option.flights.map(flightFromStored),
    extras: CATEGORY_ORDER.flatMap((category) =>
      option.additionalItems[category].map((item) => extraFromStored(item, category, lineKey())),
    ),
    discount: option.pricing.discount as DraftPackage['discount'],
    pricing: pricingFromStored(option, settings, true),
    ...(lists.length > 0 && { lists: Object.fromEntries(lists) }),
    ownTerms: null,
  };
}

test('two packages reach the document with the prices that the builder shows', () => {
  // The first package sums to 15,000 + 10,000 + 1,950 = 26,950, and 5 % off leaves 25,602.50. With
  // 2,185 tax that is 27,787.50, rounded up to 27,788, hence the adjustment of 0.5. The commission
  // is 8 % of 25,602.50 = 2,048.20.
  const payload = createPayload(draft, agency, NOW);
  const [first, second] = payload.packageOptions;

  expect(first).toMatchObject({ optionId: 1, optionName: 'Standard', isRecommended: false });
  expect(first).not.toHaveProperty('policies');
  expect(first?.transportation[0]?.description).toBe('Meet at the station');
  expect(first?.pricing).toMatchObject({
    // 4 × 3,600 and the markup; 10,000; 3 × 650
    accommodationSubtotal: '15000',
    subtotalBeforeDiscount: '26950',
    subtotalAfterDiscount: '25602.5',
    // 12 % of 14,250 and 5 % of 9,500; too cheap for the levy
    taxes: { gst: { amount: '2185' }, tcs: { applicable: false } },
    totalAmount: '27788',
    roundingAdjustment: '0.5',
    // The partner's usual 8 %, before tax
    commission: { basis: 'pre_tax', agentCommission: { amount: '2048.2' } },
  });

  expect(second).toMatchObject({
    optionName: 'Deluxe',
    isRecommended: true,
    policies: { exclusions: { formatted: '<p>Spa</p>', plainText: 'Spa' } },
  });
  // 826,000 + 140,100 + 60,200 = 1,026,300, and a third of it is 342,100. The child pays the same
  // as an adult because its own rate is switched off. The commission is 10 % of the full total,
  // taxes included, as its basis is the gross total.
  expect(second?.pricing).toMatchObject({
    // 760,000 and 3 × 22,000; 18 % and the agency's 5 %; 5 % of 700,000 and 20 % of 126,000
    subtotalAfterDiscount: '826000',
    taxes: { gst: { amount: '140100' }, tcs: { amount: '60200', mode: 'slab' } },
    totalAmount: '1026300',
    perPersonPricing: { pricePerAdult: '342100', pricePerChild: '342100' },
    pricingRules: { singleSupplement: { amount: '5000' } },
    commission: { agentCommission: { amount: '102630' } },
  });

  // Opens each package in turn, as the builder does, and prices it alone. The totals must agree
  // with the document in value and in order.
  const totals = packagesOf(draft).map((slice) => pricePackage(withPackage(draft, slice), agency).pricing.totalAmount);
  expect(totals).toEqual(payload.packageOptions.map(({ pricing }) => pricing.totalAmount));
});

test('the document is whole, and nothing of the editors is in it', () => {
  const payload = createPayload(draft, agency, NOW);
  // Much of this is derived: the subject from four nights and the trimmed destinations, the end of
  // the trip from 2 November plus four nights, and the note's paragraphs from its line break. The
  // exclusions here are the agency's; 'Spa' belongs to one package and stays there.
  expect(payload).toMatchObject({
    validityPeriod: { startDate: NOW.toISOString(), endDate: dayKeyToIso('2026-09-15') },
    metadata: { quotationType: 'b2b', partnerReference: '', subject: '4N Udaipur & Jaipur', customerId: 'c1' },
    tripDetails: { destinations: ['Udaipur', 'Jaipur'], endDate: dayKeyToIso('2026-11-06'), travellerCount: PAX },
    currency: { baseCurrency: 'INR' },
    itinerary: { days: [{ dayNumber: 1, title: 'Arrival', date: dayKeyToIso('2026-11-02') }] },
    internalNotes: {
      formatted: '<p>Call on Monday</p><p>Tea &amp; snacks</p>',
      plainText: 'Call on Monday\nTea & snacks',
    },
    termsAndConditions: { plainText: 'Passports & visas are yours' },
    inclusionsExclusions: { exclusions: { plainText: '• Airfare' } },
    paymentTerms: { structure: 'installments', installments: [{ percentage: 100, installmentNumber: 1 }] },
    pdfSettings: { pdfTemplate: 'classic' },
  });
  // Searches the text for property names at any depth, such as `_sellingPerNight` of a room line
  // or the `key` of a list entry.
  expect(JSON.stringify(payload)).not.toMatch(/"(_\w+|key|templateContext|numberPrefixDefault)":/);
});

test('a text changes together with its plain twin', () => {
  // The terms are changed through `policies` and the two lists through fields of the draft. The
  // emptied exclusions must stay empty and not fall back to the agency's 'Airfare'.
  const policies = { ...policiesOf(draft, agency), terms: '<p>Visas are ours</p>' };
  expect(toQuotationState({ ...draft, policies, inclusions: '<p>Spa</p>', exclusions: '' }, agency, NOW)).toMatchObject(
    {
      termsAndConditions: { plainText: 'Visas are ours' },
      inclusionsExclusions: { inclusions: { plainText: 'Spa' }, exclusions: { plainText: '' } },
    },
  );
});

/** The stored quotation as a draft that is open on its second package. */
function reopened(written: QuotationPayload, taxSettings = agency.taxSettings): QuotationDraft {
  // Only the packages are read back from the document; customer, trip and dates still come from
  // `draft`.
  const packages = written.packageOptions.map((option) => reopen(option, taxSettings));
  return withPackage({ ...draft, packages }, packages[1] ?? standard);
}

test('a stored quotation reopens as it was', () => {
  const written = stored(createPayload(draft, agency, NOW));
  const again = reopened(written);

  // Both sides go through JSON, so they are compared in the form in which the service would return
  // them.
  expect(stored(createPayload(again, agency, NOW))).toEqual(written);
  const withPolicies = createPayload({ ...again, policies: policiesFromContent(written) }, agency, NOW);
  expect(withPolicies.paymentTerms).toEqual(written.paymentTerms);
  // Children pay in full here. Switched on again, their rate starts at the usual share.
  expect(again.pricing.occupancy).toMatchObject({ childEnabled: false, childPercentage: '70' });
});

test('it costs the same after the agency has changed its taxes', () => {
  const written = stored(createPayload(draft, agency, NOW));
  // Were the new 28 % applied to the first package, the tax on its stay would be 3,990 on 14,250
  // instead of 1,710, and the fingerprints would differ.
  const taxSettings = {
    primaryTax: { components: { accommodation: 28 } },
    secondaryTax: { enabled: true, mode: 'flat', rate: 10, threshold: 900000 },
  };
  // The new settings go in twice, once for reading the stored prices and once for pricing them
  // again. Neither step may let them replace what the quotation was written with.
  const again = createPayload(reopened(written, taxSettings), { ...agency, taxSettings }, NOW);
  const prices = ({ packageOptions }: QuotationPayload) =>
    packageOptions.map(({ pricing }) => pricingFingerprint(pricing));
  expect(prices(again)).toEqual(prices(written));
});
