/*
 * Follows a stay plan from the request body through markup, pricing and selection to acceptance.
 * The helpers build small drafts, offers and answers with round prices, so the expected totals can
 * be worked out by hand. `priced` runs the real `buildStay`, which means that the acceptance test
 * also covers pricing and the choice of candidate.
 */
import { blankDay } from '@/models/itinerary/ItineraryDay';
import type { HotelStay } from '@/models/stays/HotelStay';
import { newHotel } from '@/models/stays/newHotel';
import type { QuotedRoom } from '@/models/stays/rates/RoomRateQuote';
import { hotelTotals } from '@/models/stays/stayStats';
import type { PlannedStay, StayPlanAnswer, StaySuggestion, SuggestedLine } from '@/quotation/data/stays/StayPlan';
import { blankDraft, type QuotationDraft } from '@/quotation/draft/QuotationDraft';
import { acceptStay } from './acceptStay';
import { buildStay, NO_HOTEL, type PricedStayPlan, stayTotals } from './buildStay';
import { carryStaySelection } from './carryStaySelection';
import { acceptedEvents } from './plannerEvents';
import { describeMarkupSource, markupFor } from './plannerMarkup';
import { planQuestions } from './planQuestions';
import { stayPlanBody } from './stayPlanBody';

const draft: QuotationDraft = { ...blankDraft(), startDate: '2026-03-10', nights: 7 };
/**
 * An empty `hotelName` makes a blank stay, which covers no night and may be replaced.
 */
const held = (fromNight: number, nights: number, hotelName = 'Own'): HotelStay => ({
  ...newHotel(draft, 'custom'),
  ...{ fromNight, nights, hotelName },
});

/**
 * The base case is one double room for two adults at 1,000 a night. `card` and `line` override
 * single fields of the rate card and the room line.
 */
function offer(id: string, card: Partial<QuotedRoom> = {}, line: Partial<SuggestedLine> = {}): StaySuggestion {
  const mealPlans = [{ plan: 'CP', basePrice: 1000, avgPrice: 1000 }];
  return {
    hotel: { _id: id, name: id },
    room: { _id: 'r', roomType: 'Deluxe', mealPlans },
    pricing: { rooms: [{ roomId: 'r', currency: 'INR', mealPlans, ...card }] },
    option: {
      mealPlan: 'CP',
      lines: [{ roomId: 'r', roomCount: 1, occupancy: 'double', pax: { adults: 2, children: 0, infants: 0 }, ...line }],
    },
  };
}
/**
 * The first suggestion becomes the pick and the rest the alternatives, so ranks follow the order
 * of the arguments.
 */
const planned = (startNight: number, nights: number, ...[pick, ...alternatives]: StaySuggestion[]): PlannedStay => ({
  ...{ city: 'Jaipur', startNight, nights, pick, alternatives },
});
/**
 * The key is a number on purpose, since `planOf` compares keys as strings.
 */
const answerOf = (...stays: PlannedStay[]): StayPlanAnswer => ({ runId: 'run', plans: [{ key: 1, stays }] });
/**
 * The package markup is 10%, and that is where the factor of 1.1 in the totals below comes from.
 */
const priced = (...stays: PlannedStay[]) => buildStay(answerOf(...stays), draft, 'INR', 10) as PricedStayPlan;

test('the request holds the trip in plain words, and never the chosen markup', () => {
  const day = (city: string, description = '') => ({ ...blankDay(), description, overnightStay: { city } });
  const days = [day('Delhi', '<p>Visit&nbsp;the <b>fort</b></p><p>Lunch &amp; rest</p>'), day(''), day(' Agra ')];
  const route = [
    { city: 'Jaipur ', nights: 2 },
    { city: 'Agra', nights: 0 },
  ];
  const body = stayPlanBody(
    {
      ...draft,
      nights: 4,
      packageName: ' ',
      childAges: [null, 7, 3.5, -1],
      hotels: [held(1, 2, ''), held(3, 1)],
      itinerary: { ...draft.itinerary, days },
      currency: { ...draft.currency, costCurrency: 'usd', costRate: '83.2' },
    },
    'INR',
    { markupPercent: 8, mealPlan: 'MAP', route },
  );
  // Three days for four nights are filled up with an empty city. Ages null and -1 are dropped and
  // 3.5 becomes 3, the leg of zero nights goes, and the blank stay on nights 1 and 2 leaves only
  // night 3 covered.
  expect(body).toMatchObject({
    overnightCities: ['Delhi', '', 'Agra', ''],
    party: { childAges: [7, 3] },
    route: [{ city: 'Jaipur', nights: 2 }],
    currency: { base: 'INR', costCurrency: 'USD', costRate: 83.2 },
    targets: [{ key: '1', name: 'Standard Package', coveredNights: [3] }],
  });
  expect(body.itineraryDays[0]?.description).toBe('Visit the fort Lunch & rest');
  expect(body.overrides).toEqual({ mealPlan: 'MAP' });
  expect(Object.keys(body)).not.toContain('supersedes');
});

// The edge cases are a default of 0, which is used as it is, a chosen -1, which is ignored so that
// the suggested 12 applies, and a chosen 0, which wins.
test.each([
  [{ suggested: 12, source: 'similar', neighbours: 3 }, 10, undefined, 12, 'from 3 similar won trips'],
  [{ suggested: 12, source: 'similar', apply: false }, 10, undefined, 10, 'this package’s markup'],
  [undefined, 0, undefined, 0, 'this package’s markup'],
  [12, 10, -1, 12, 'your usual'],
  [12, 10, 0, 0, 'chosen for this plan'],
])('the markup of %j, default %d, chosen %s', (offered, own, chosen, percent, phrase) => {
  const markup = markupFor(offered, own, chosen);
  expect([markup.percent, describeMarkupSource(markup)]).toEqual([percent, phrase]);
});

// Two nights cost 2,000, so 10% gives 2,200 and the room's 20% gives 2,400. The single supplement
// makes a night 1,200, hence 2,400 × 1.1 = 2,640. By the person it is 4 adults × 1,000 × 2 nights
// × 1.1 = 8,800, not doubled again for the two rooms.
test.each([
  ['the planner’s markup', offer('a'), 2200],
  [
    'the room’s commission',
    offer('a', { pricingOverride: { commissionType: 'percentage', commissionPercentage: 20 } }),
    2400,
  ],
  [
    'one single supplement',
    offer('a', { singleSupplement: { type: 'percentage', value: 20 } }, { occupancy: 'single' }),
    2640,
  ],
  [
    'two rooms by the person for four adults',
    offer('a', { rateType: 'per_person_night' }, { roomCount: 2, pax: { adults: 4, children: 0, infants: 0 } }),
    8800,
  ],
  ['a foreign card', offer('a', { currency: 'EUR' }), 'Contracted in EUR, and this quotation has no EUR rate.'],
  ['a plan without a price', offer('a', { mealPlans: [] }), 'The rate card for this room could not be read.'],
  [
    'a room that the card lacks',
    offer('a', {}, { roomId: 'x' }),
    'The rate card for one of these rooms could not be read.',
  ],
])('two nights at 1,000 with %s', (_, suggestion, outcome) => {
  // A candidate has either a stay or an error, so `outcome` is a number in the priced rows and a
  // message in the others.
  const { accommodation, error } = priced(planned(1, 2, suggestion)).stays[0]?.options[0] ?? {};
  expect(accommodation ? hotelTotals(accommodation).sell : error).toBe(outcome);
});

test('accepting fills open nights in order, drops a blank stay and never plans over a hotel', () => {
  // Nights 1, 2, 6 and 7 are taken, while 3 and 4 hold only a blank stay.
  const hotels = [held(1, 2), held(6, 2), held(3, 2, '')];
  const plan = priced(
    planned(3, 2, offer('unpriced', { currency: 'EUR' }), offer('a')),
    planned(5, 2, offer('b')),
    planned(8, 1, offer('c')),
  );
  // Selections go by the stay's index, so this leaves out the hotel for night 8. The first two
  // stays have no entry and take their first priced candidate.
  const selection = { 2: NO_HOTEL };
  // Four nights at 1,000 cost 4,000 and sell for 4,400. The planned stays have 2 + 2 + 1 = 5
  // nights, so one is left empty.
  expect(stayTotals(plan, selection)).toEqual({ hotels: 2, nights: 4, empty: 1, cost: 4000, sell: 4400 });

  // The stay on nights 5 and 6 meets the hotel that starts on night 6 and is skipped whole. Hotel
  // `a` has rank 1 because the candidate before it could not be priced.
  const accepted = acceptStay({ hotels }, plan, selection, 'run');
  expect(accepted).toMatchObject({ added: 1, skipped: 1 });
  expect(accepted.hotels).toEqual([
    hotels[0],
    expect.objectContaining({ hotelId: 'a', fromNight: 3, plannerRef: { runId: 'run', markup: plan.markup, rank: 1 } }),
    hotels[1],
  ]);
  // Night 5 is reported although its stay was skipped: the events follow the choice, not the
  // merge.
  expect(acceptedEvents(plan, selection, 'run').map(({ slot }) => slot)).toEqual([3, 5]);
  // Only the skipped stay is still chosen here, so nothing is added. `toBe` checks that the same
  // array comes back, blank stay included.
  expect(acceptStay({ hotels }, plan, { 0: NO_HOTEL, 2: NO_HOTEL }, 'run').hotels).toBe(hotels);
});

test('a choice follows its hotel while the stay is the same', () => {
  const [a, b] = [offer('a'), offer('b')];
  const before = answerOf(planned(1, 2, a, b), planned(3, 1, a, b), planned(4, 1, a), planned(5, 1, a, b));
  const after = answerOf(planned(4, 1, a), planned(1, 2, offer('c'), a, b), planned(3, 2, a, b), planned(5, 1, a, b));
  // The stay on nights 1 and 2 moves to index 1, where `b` now has rank 2. The one from night 3
  // has grown to two nights and loses its choice, the one on night 4 keeps having no hotel at its
  // new index 0, and night 5 is released.
  expect(carryStaySelection(before, { 0: 1, 1: 1, 2: NO_HOTEL, 3: 1 }, after, 5)).toEqual({ 0: NO_HOTEL, 1: 2 });
});

test('hotels at cost raise a question of their own, until a markup is chosen', () => {
  // This question belongs to another plan, so it is filtered out in both cases.
  const questions = [{ id: 'other plan', planKey: 2, title: '' }];
  const ids = (source: string) => planQuestions({ questions }, { percent: 0, source, n: null }).map(({ id }) => id);
  expect([ids('package'), ids('chosen')]).toEqual([['margin:zero'], []]);
});
