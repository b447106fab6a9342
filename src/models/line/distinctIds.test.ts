/*
 * Gaps and repeats become 2, 4 and 5, because '3' is reserved before numbering starts.
 */
import { distinctIds } from './distinctIds';

test('a missing or repeated id gets a number that no other has', () => {
  expect(distinctIds(['guide', 1, undefined, 1, '3', 0])).toEqual(['guide', 1, 2, 4, '3', 5]);
});
