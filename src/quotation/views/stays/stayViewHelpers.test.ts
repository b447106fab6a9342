/*
 * Pins down the wording of cancellation bands, how their deadlines move with the check-in, and the
 * room facts, rates and stars shown for a stay. The rules are handed over unsorted and partly
 * malformed, as stored data may be.
 */
import { describeCancellationRules } from './describeCancellationRules';
import { nightlyRates, roomFacts, stars } from './stayViewHelpers';

const rule = (daysBefore: unknown, chargeType: string, value?: unknown) => ({ daysBefore, chargeType, value });

// Sorted, the first schedule runs 30, 14, 3, 0, and each band ends a day short of the one before:
// 14 to 30 − 1 = 29. In the second, a null day count becomes 0 and stays, while −1, "soon" and the
// null rule drop out. The 10-day rule has no value and gives no line, yet still caps the next band
// at 9.
test.each([
  [
    [
      rule(3, 'nights', 1),
      rule('30', 'free'),
      rule(0, 'amount', { $numberDecimal: '900' }),
      rule(14, 'percentage', 25),
    ],
    [
      '30 days or more before check-in: No charge',
      '14–29 days before check-in: 25% of the stay',
      "3–13 days before check-in: 1 night's charge",
      'Less than 3 days before check-in: 900',
    ],
  ],
  [
    [rule(null, 'percentage', 0), rule(-1, 'free'), rule('soon', 'free'), null],
    ['Any time before check-in: 0% of the stay'],
  ],
  [[rule(10, 'percentage'), rule(5, 'free')], ['5–9 days before check-in: No charge']],
  [
    [rule(7, 'free'), rule(7, 'nights', 2)],
    ['7 days or more before check-in: No charge', "Less than 7 days before check-in: 2 nights' charge"],
  ],
  ['none', []],
])('cancellation bands %#', (rules, lines) => {
  expect(describeCancellationRules({ rules }).map(({ when, charge }) => `${when}: ${charge}`)).toEqual(lines);
});

// The 18:30 UTC check-in counts as 13 February, and 15 days back is 29 January. Without a check-in
// the stored deadline stands. The second rule stores none, so it gets none either way.
test.each([
  ['2027-02-12T18:30:00.000Z', ['2027-01-29', null]],
  [null, ['2027-03-12T12:00:00.000Z', null]],
])('a deadline is counted back from the check-in of today: %s', (checkIn, deadlines) => {
  const rules = [{ ...rule(15, 'free'), deadline: '2027-03-12T12:00:00.000Z' }, rule(0, 'percentage', 100)];
  expect(describeCancellationRules({ rules }, { checkIn }).map(({ deadline }) => deadline)).toEqual(deadlines);
});

// The rate is 27,000 over 3 nights and 2 adults, so 4,500. A room without nights of its own takes
// the stay's three.
test('a room names its nights only when they are not the whole stay, and its rate follows from its total', () => {
  const stay = { nights: [1, 2, 3] };
  const room = {
    mealPlan: 'EP',
    rateType: 'per_person_night',
    paxDistribution: { adults: 2 },
    totalRoomSelling: 27_000,
  };
  expect(roomFacts(room, stay)).toBe('Room only (EP) · 2 adults · 3 nights');
  expect(roomFacts({ nights: [1, 2] }, stay)).toBe('2 nights, Nights 1–2');
  expect(nightlyRates(room, stay)).toMatchObject({ basis: 'person', selling: 4500, cost: null });
});

test('stars are whole, and seven at most', () => {
  expect([4.6, 9, 0.4, -2, null].map((rating) => stars(rating).length)).toEqual([5, 7, 0, 0, 0]);
});
