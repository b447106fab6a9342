/*
 * Runs the hotel hooks against an in-memory service, so that requests, paging, caching and
 * permissions are exercised together. Each test gets a new world and an empty cache, signed in as
 * meera. A spy on `api.get` records the reads, which shows both what was requested and that
 * nothing was.
 */
import { PASSWORD } from '@service/agency/staff';
import { createService } from '@service/createService';
import { seedHotels } from '@service/hotels/hotelSeeds';
import { seedSeasons } from '@service/hotels/seasons';
import { newWorld, recordsOf, type World } from '@service/World';
import { QueryClient, QueryClientProvider } from '@tanstack/react-query';
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { callService } from '@tests/callService';
import { pageSizes, readAllPages } from '@tests/pages';
import type { PropsWithChildren } from 'react';
import { api } from '@/core/api/api';
import { tokenStore } from '@/core/store/tokenStore';
import {
  useDeleteHotel,
  useHotel,
  useHotelList,
  useHotelPerformance,
  useHotelRateOverrides,
  useHotelRooms,
  useHotelSeasons,
  useRestoreHotel,
  useSetHotelStatus,
} from './hotelQueries';

/**
 * Without retries a refused read fails at once. `notifyOnChangeProps: 'all'` re-renders on each
 * change of a result, which is needed because the tests read fields after rendering, where React
 * Query's tracking wouldn't notice them.
 */
const cache = new QueryClient({
  defaultOptions: {
    queries: { retry: false, notifyOnChangeProps: 'all', gcTime: Number.POSITIVE_INFINITY },
    mutations: { gcTime: 0 },
  },
});
const wrapper = ({ children }: PropsWithChildren) => (
  <QueryClientProvider client={cache}>{children}</QueryClientProvider>
);
/**
 * Gives the live `result` object: read `.current` anew after each wait, as a copy taken earlier
 * keeps the old render.
 */
const open = <Result,>(hook: () => Result) => renderHook(hook, { wrapper }).result;

let world: World;
const get = jest.spyOn(api, 'get');
const reads = () => get.mock.calls.map(([path]) => path);

async function signIn(name: string) {
  const { data } = await api.post('/auth/login', { email: `${name}@bluelagoon.example`, password: PASSWORD });
  await tokenStore.set(data.data.tokens);
}

// The service has to be connected before the sign-in, which calls it. The spy is cleared last, so
// a test starts with no recorded reads.
beforeEach(async () => {
  cache.clear();
  world = newWorld();
  callService(createService({ world }), api);
  await signIn('meera');
  get.mockClear();
});

test('the list is read page by page, newest first', async () => {
  const { hotels } = recordsOf(world, seedHotels);
  // Copies with their own ids lengthen the list to a second page. Their old creation date sorts
  // them behind the originals, so the first hotel stays the same.
  const more = hotels.map((hotel) => ({ ...hotel, _id: `${hotel._id}-2`, createdAt: '2020-01-01' }));
  hotels.push(...more);

  const list = open(() => useHotelList('', 'all'));
  await readAllPages(list);
  // Deleted hotels are in the world's records but not in the list, so they are left out of the
  // expected page sizes.
  expect(list.current.data?.pages.map(({ data }) => data.length)).toEqual(
    pageSizes(hotels.filter(({ deleted }) => !deleted).length),
  );
  expect(list.current.data?.pages[0]?.data[0]).toMatchObject({ name: 'Heron Backwater Resort', roomCount: 3 });
  expect(get.mock.calls.slice(0, 2).map(([, config]) => config?.params)).toEqual([
    { page: 1, limit: 20, sort: '-createdAt' },
    { page: 2, limit: 20, sort: '-createdAt' },
  ]);
});

test('the list finds places, classes and hotels out of use', async () => {
  const names = async (search: string, filter: Parameters<typeof useHotelList>[1]) => {
    const list = open(() => useHotelList(search, filter));
    await waitFor(() => expect(list.current.data).toBeDefined());
    return list.current.data?.pages[0]?.data.map(({ name }) => name);
  };
  // The first search combines a place with a class, so a hotel has to match both; the second has
  // no text and relies on the filter alone.
  const [grand, closed] = [await names('kerala', 'five'), await names('', 'inactive')];
  expect(grand).toContain('Heron Backwater Resort');
  expect(grand).not.toContain('Fort Lantern House');
  expect(grand).not.toContain('Amber Gate Palace');
  expect(closed).toContain('Old Harbour Inn');
  expect(closed).not.toContain('Heron Backwater Resort');
  expect(await names('atlantis', 'all')).toEqual([]);
});

test('a hotel comes with its rooms, the seasons, their prices and what it earned', async () => {
  const [hotel] = recordsOf(world, seedHotels).hotels.slice(1);
  // An empty id would switch the queries off, and the wait below would then time out rather than
  // pass.
  const id = hotel?._id ?? '';
  const result = open(() => ({
    hotel: useHotel(id),
    rooms: useHotelRooms(id),
    seasons: useHotelSeasons(),
    overrides: useHotelRateOverrides(id),
    performance: useHotelPerformance(id, '12m'),
  }));
  await waitFor(() => expect(Object.values(result.current).every(({ isSuccess }) => isSuccess)).toBe(true));
  const { hotel: read, rooms, seasons, overrides, performance } = result.current;
  expect(read.data?.name).toBe('Fort Lantern House');
  expect(rooms.data?.map(({ roomType }) => roomType)).toEqual(['Heritage Room', 'Courtyard Suite']);
  const starts = seasons.data?.map(({ startDate }) => String(startDate)) ?? [];
  expect(starts).toHaveLength(recordsOf(world, seedSeasons).filter(({ active }) => active).length);
  // Sorting a copy leaves `starts` as it was received, so this proves that the service's order is
  // already by start date.
  expect([...starts].sort()).toEqual(starts);
  expect(overrides.data).toHaveLength(
    recordsOf(world, seedHotels).overrides.filter(({ hotelId }) => hotelId === id).length,
  );
  expect(performance.data?.totals?.stays).toBeGreaterThan(0);
});

// The seasons are absent here because their hook takes no id and would read straight away.
test('nothing is read without an id', () => {
  open(() => [useHotel(''), useHotelRooms(''), useHotelRateOverrides(''), useHotelPerformance('', 'all')]);
  expect(reads()).toEqual([]);
});

test('a change of the catalogue is read again everywhere, a refused one is not', async () => {
  const id = recordsOf(world, seedHotels).hotels[0]?._id ?? '';
  const result = open(() => ({
    hotel: useHotel(id),
    inactive: useHotelList('', 'inactive'),
    setStatus: useSetHotelStatus(),
    remove: useDeleteHotel(),
    restore: useRestoreHotel(),
  }));
  // Counted before anything changes, as the baseline: closing the hotel adds one, deleting it
  // takes that one away, and restoring it brings it back still inactive.
  const closed = recordsOf(world, seedHotels).hotels.filter(({ isActive, deleted }) => !isActive && !deleted).length;
  const inactive = () => result.current.inactive.data?.pages[0]?.data.length;
  await waitFor(() => expect(inactive()).toBe(closed));
  await act(() => result.current.setStatus.mutateAsync({ id, active: false }));
  await waitFor(() => expect(inactive()).toBe(closed + 1));
  expect(result.current.hotel.data?.isActive).toBe(false);

  await act(() => result.current.remove.mutateAsync(id));
  await waitFor(() => expect(inactive()).toBe(closed));
  await act(() => result.current.restore.mutateAsync(id));
  await waitFor(() => expect(inactive()).toBe(closed + 1));

  // The reads are cleared after changing user, so any that followed the refused deletion would
  // show up below.
  await signIn('rohan');
  get.mockClear();
  await act(() => expect(result.current.remove.mutateAsync(id)).rejects.toMatchObject({ response: { status: 403 } }));
  expect(reads()).toEqual([]);
});
