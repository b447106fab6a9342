/*
 * Pins how a day's typed text, the trip and the stays turn into what the itinerary screens show.
 * One draft of four nights with a single two-night stay serves the tests of stays, missing days
 * and the brief; cases that need other nights spread it into a new object, so the shared draft
 * stays as it is. The rest feed small literal days to the text, fact and summary functions.
 */
import { dayHtml, hasProse } from './dayHtml';
import {
  briefChips,
  type DraftTrip,
  fitsTrip,
  missingDays,
  stayPlan,
  staysByDay,
  summarise,
} from './draftItineraryDays';
import { blankDay, dayFacts, incomingDays } from './ItineraryDay';

test('days from elsewhere join the draft without their numbers, dates and ids', () => {
  const generated = [{ dayNumber: 3, date: '2025-03-10', _id: 'x', key: 'old', title: 7, meals: { lunch: true } }];
  const [day] = incomingDays(generated);
  expect(day).toEqual({ ...blankDay(), key: expect.any(String), title: '7', meals: { lunch: true } });
  // The key is made anew on each call: neither the key that came in nor that of an earlier run
  // survives, so the same itinerary can be added twice.
  expect(day?.key).not.toBe('old');
  expect(day?.key).not.toBe(incomingDays(generated)[0]?.key);
});

test('a day lists its meals, night, activities and transport', () => {
  const day = {
    ...blankDay(),
    meals: { dinner: true, breakfast: true },
    overnightStay: { city: ' Agra ' },
    activities: [{ name: 'Taj Mahal' }, { name: '' }],
    transportationNote: 'By train',
  };
  // Meals come in the order of the day, not of the object's fields. The city is trimmed, and the
  // activity without a name is not counted, which leaves one of two.
  expect(dayFacts(day).map(({ label }) => label)).toEqual([
    'Breakfast · Dinner',
    'Overnight: Agra',
    '1 activity',
    'By train',
  ]);
  expect(dayFacts(blankDay())).toEqual([]);
});

test('typed text becomes paragraphs and lists', () => {
  // A bullet needs a space after it, so "-no item" stays a paragraph and closes the list before
  // it.
  expect(dayHtml('Arrive & rest\r\n\n• Fort\n- Bazaar <old>\n* Lake\n-no item')).toBe(
    '<p>Arrive &amp; rest</p><ul><li><p>Fort</p></li><li><p>Bazaar &lt;old&gt;</p></li><li><p>Lake</p></li></ul><p>-no item</p>',
  );
  // The empty line between the two items ends the first list, so the result is two lists rather
  // than one.
  expect(dayHtml('- one\n\n- two')).toBe('<ul><li><p>one</p></li></ul><ul><li><p>two</p></li></ul>');
  expect([hasProse('<p>&nbsp;</p><p> </p>'), hasProse(undefined), hasProse('<p>Fort</p>')]).toEqual([
    false,
    false,
    true,
  ]);
});

const trip: DraftTrip = {
  nights: 4,
  startDate: '2025-03-08',
  pax: { adults: 2, children: 1, infants: 0 },
  destinations: [],
  hotels: [
    {
      key: 'h',
      strategy: 'custom',
      hotelId: null,
      hotelName: 'Lake View',
      city: 'Udaipur',
      starRating: null,
      fromNight: 2,
      nights: 2,
      rooms: [],
    },
  ],
  itinerary: { days: [blankDay(), blankDay(), blankDay()] },
};

test('hotels are found by the night', () => {
  // The stay starts on night 2 and lasts two nights, so it covers days 2 and 3. Day 4, the morning
  // of leaving, already has no hotel.
  expect(staysByDay(trip, 5).map((stay) => stay?.hotelName)).toEqual([
    undefined,
    'Lake View',
    'Lake View',
    undefined,
    undefined,
  ]);
  expect(stayPlan(trip)).toEqual([
    { night: 2, hotelName: 'Lake View', city: '' },
    { night: 3, hotelName: 'Lake View', city: '' },
  ]);
});

test('a trip without nights lacks no days', () => {
  // Four nights make five days, and the programme holds three. With no nights the count would be 0
  // - 3, which is held at 0.
  expect(missingDays(trip)).toBe(2);
  expect(missingDays({ ...trip, nights: 0 })).toBe(0);
});

test('a day row sums up the day and marks what it lacks', () => {
  const now = new Date(2025, 0, 1);
  // Day 5 of 5 without a stay is what makes it the departure day; the case below has a stay on
  // that same day and loses the chip.
  const empty = { day: blankDay(), dayNumber: 5, date: '2025-03-12', stay: null, totalDays: 5, pending: false };
  expect(summarise(empty, now)).toEqual([
    { text: '12 Mar' },
    { text: 'Departure day' },
    { text: 'Not written yet', attention: true },
    { text: 'No picture', attention: true },
  ]);
  // A plan code without a label, here XX, is shown as it is. The pending picture keeps "No
  // picture" away.
  const stay = { hotelName: 'Lake View', mealPlans: ['CP', 'XX'] };
  const written = { ...blankDay(), description: '<p>Fort</p>' };
  expect(summarise({ ...empty, day: written, stay, pending: true }, now).map(({ text }) => text)).toEqual([
    '12 Mar',
    'Lake View',
    'CP (Breakfast) / XX',
  ]);
  // No date, no stay, not the last day, text written and picture on its way: no chip is left, so
  // the day's number stands in.
  expect(summarise({ ...empty, day: written, dayNumber: 4, date: '', pending: true }, now)).toEqual([
    { text: 'Day 4' },
  ]);
});

test('the brief names what is missing', () => {
  expect(briefChips(trip, 2).map(({ label, missing }) => [label, missing])).toEqual([
    ['No destination set', true],
    ['4N / 5D', false],
    ['2 adults, 1 child', false],
    ['2 nights of hotels', false],
  ]);
  // The first three chips stay even when their value is missing; the hotel chip is left out at 0
  // nights.
  expect(briefChips({ ...trip, nights: 0 }, 0)).toHaveLength(3);
});

// A shared place is enough whatever its case or the length. Otherwise the lengths may differ by
// one day, and a trip of unknown length matches nothing, even though 1 and 0 are only one apart.
test.each([
  [{ destinations: ['GOA'] }, { destinations: ['Goa', 'Hampi'], dayCount: 9 }, true],
  [{ dayCount: 7 }, { dayCount: 6 }, true],
  [{ dayCount: 7 }, { dayCount: 5 }, false],
  [{ dayCount: 1 }, { dayCount: 0 }, false],
  [{}, {}, false],
])('a saved itinerary %j for a trip %j fits: %p', (saved, wanted, fits) => {
  expect(fitsTrip(saved, wanted)).toBe(fits);
});
