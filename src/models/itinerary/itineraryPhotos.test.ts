/*
 * Checks order, captions and repeats of a trip's day pictures.
 */
import { itineraryPhotos } from './itineraryPhotos';

it('gives each picture once, in the order of the days', () => {
  // Day 4 repeats the picture of day 1 and day 2 has none, which leaves days 1 and 3.
  const days = [
    { dayNumber: 3, title: ' ', imageBlobName: 'lake' },
    { dayNumber: 4, title: 'Again', imageAssetId: 'fort' },
    { dayNumber: 2, title: 'Rest' },
    { dayNumber: 1, title: ' Arrival ', imageAssetId: 'fort' },
  ];
  expect(itineraryPhotos({ itinerary: { days } }).map(({ caption }) => caption)).toEqual(['Day 1 · Arrival', 'Day 3']);
  // The caller's list must keep its order.
  expect(days[0]?.dayNumber).toBe(3);
});
