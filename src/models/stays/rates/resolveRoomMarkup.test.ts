/*
 * Checks which commission sets the markup when room, property and package compete, with the
 * package at 15 %.
 */
import { resolveRoomMarkup } from './resolveRoomMarkup';

const percentage = (commissionPercentage: number | string | undefined) => ({
  commissionType: 'percentage',
  commissionPercentage,
});

// Zero differs by type: 0 % is accepted and stops the search, while a flat 0 falls through to the
// next level. With a flat 300 the percentage is 0, so the package's 15 is not added on top.
test.each([
  ['0 % for the room wins', percentage(0), percentage(12), { percentage: 0, source: 'room' }],
  [
    'a net rate leaves it to the property',
    { commissionType: 'net_rate' },
    percentage('12'),
    { percentage: 12, source: 'property' },
  ],
  ['a missing figure is no commission', percentage(undefined), null, { percentage: 15, source: 'package' }],
  [
    'nor is a flat markup of 0',
    { commissionType: 'flat_markup', flatMarkup: 0 },
    null,
    { percentage: 15, source: 'package' },
  ],
  [
    'a flat markup stands alone',
    { commissionType: 'flat_markup', flatMarkup: 300 },
    null,
    { percentage: 0, flatPerNight: 300 },
  ],
])('%s', (_, room, property, markup) => {
  expect(resolveRoomMarkup(room, property, 15)).toMatchObject(markup);
});
