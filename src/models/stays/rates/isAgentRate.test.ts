/*
 * Checks when a room's cost rate counts as the agent's own, mostly against a card price of 4000.
 */
import type { RoomLine } from '../rooms/RoomLine';
import { isAgentRate } from './isAgentRate';

const room: RoomLine = { mealPlan: 'CP', catalogMealPlans: [{ plan: 'CP', basePrice: 4000 }] };

// The tolerance on 4000 is 40, so 4040 matches and 4041 does not; 8000 matches because 4000 × 2 is
// a candidate too.
test.each<[string, RoomLine, boolean]>([
  ['within 1 % it is the rate card’s', { ...room, roomRatePerNight: '4040' }, false],
  ['beyond it the agent’s', { ...room, roomRatePerNight: '4041' }, true],
  ['the line’s own word wins', { ...room, roomRatePerNight: '4041', rateSource: 'catalog' }, false],
  ['card rates may be in the card’s currency', { ...room, roomRatePerNight: '8000', rateCardFxRate: 2 }, false],
  ['a room by hand has no other rate', { roomRatePerNight: '4000' }, true],
])('%s', (_, line, expected) => {
  expect(isAgentRate(line)).toBe(expected);
});

test('a catalogue hotel without figures to compare proves nothing', () => {
  // The hotel id skips the early true for rooms entered by hand, and an empty candidate list gives
  // false.
  expect(isAgentRate({ roomRatePerNight: '4000' }, { hotelId: 'h1' })).toBe(false);
});
