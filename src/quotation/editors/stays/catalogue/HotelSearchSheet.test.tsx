/*
 * Tests how the hotel search reads the catalogue, by rendering the sheet against a seeded world
 * and recording the search term of each request for hotels. One test has many newer hotels
 * elsewhere and one failing place search; the other has a small catalogue that needs no further
 * search.
 */
import { seedHotels } from '@service/hotels/hotelSeeds';
import { idOf } from '@service/ids';
import { newWorld, recordsOf } from '@service/World';
import { fireEvent, screen } from '@testing-library/react-native';
import { openScreen, press } from '@tests/openScreen';

import { api } from '@/core/api/api';
import { HotelSearchSheet } from './HotelSearchSheet';

/**
 * Taken before the spy replaces it, so that the mock below can pass requests on to the real
 * method.
 */
const answer = api.get;
const get = jest.spyOn(api, 'get');
const searchOf = (asked?: { params?: unknown }) => (asked?.params as { q?: string } | undefined)?.q;
/**
 * Gives the search terms in the order of the calls; undefined stands for a read without a term.
 */
const searches = () => get.mock.calls.filter(([path]) => path === '/hotels').map(([, asked]) => searchOf(asked));

/** For an agency that has entered so many hotels in Paris since the others. */
async function openSheet(newer: number, destinations: string[]) {
  // The added hotels get ids from 1000 up and the present time as their creation date, so they are
  // the newest in the catalogue.
  const world = newWorld();
  const inParis = Array.from({ length: newer }, (_, i) => ({
    ...{ _id: idOf('hotel', 1000 + i), name: `Rivoli ${i}`, address: { city: 'Paris' } },
    ...{ isActive: true, createdAt: new Date().toISOString() },
  }));
  recordsOf(world, seedHotels).hotels.push(...inParis);
  const props = { currentId: null, baseCurrency: 'INR', onPick: jest.fn(), onClose: jest.fn() };
  await openScreen(<HotelSearchSheet {...props} destinations={destinations} />, { world });
}

// Clears the recorded calls but keeps the implementation that a test has set.
beforeEach(() => get.mockClear());

test('in a large catalogue the places of the trip are searched for, and one that fails is left out', async () => {
  // Only the search for Kochi fails; the other requests are answered as usual.
  get.mockImplementation((path, asked) =>
    searchOf(asked) === 'Kochi' ? Promise.reject(new Error('503')) : answer(path, asked),
  );
  await openSheet(50, ['Bali, Indonesia', 'Munnar', 'Kochi']);
  await screen.findByRole('button', { name: /^Ubud Terrace Villas/ });
  screen.getByRole('button', { name: /^Tea Ridge Bungalows/ });
  expect(screen.queryByRole('button', { name: /^Rivoli/ })).toBeNull();
  // One read without a term, then one search for each place. "Bali, Indonesia" is searched for by
  // its first part.
  expect(searches()).toEqual([undefined, 'Bali', 'Munnar', 'Kochi']);

  // Clearing the other two places leaves only Kochi, whose search failed, so the list is empty
  // while the catalogue still has more.
  await press('Bali, Indonesia', 'checkbox');
  await press('Munnar', 'checkbox');
  await screen.findByText('None found in Kochi. Search by the hotel’s name or city.');
  // The typed search finds the fifty hotels in Paris, but the Kochi chip still filters them out,
  // hence the count of 50 others.
  fireEvent.changeText(screen.getByLabelText('Search your hotel catalogue'), 'Paris');
  await screen.findByText('No hotel in Kochi matches. Clear a place above to see 50 others.');
});

test('a small catalogue is read once', async () => {
  await openSheet(0, ['Atlantis']);
  await screen.findByText(/^No hotel in Atlantis matches\. Clear a place above to see \d+ others\.$/);
  // Although no hotel is in Atlantis, the place is not searched for: the first read was enough.
  expect(searches()).toEqual([undefined]);
});
