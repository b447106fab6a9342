/*
 * Runs the vehicle hooks against a service created from a fresh world for each test. The spies on
 * `api` show which requests went out, while the results show what came back. Expected values are
 * mostly read from the same world, so they follow the seeds.
 */
import { PASSWORD } from '@service/agency/staff';
import { createService } from '@service/createService';
import { seedSeasons } from '@service/hotels/seasons';
import { SEEDED_BOOKINGS } from '@service/seeded';
import { seedVehicles } from '@service/vehicles/vehicleSeeds';
import { newWorld, recordsOf, type World } from '@service/World';
import { QueryClient, QueryClientProvider } from '@tanstack/react-query';
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { callService } from '@tests/callService';
import type { PropsWithChildren } from 'react';
import { api } from '@/core/api/api';
import { addDaysKey, todayKey } from '@/core/dates/dayKey';
import { tokenStore } from '@/core/store/tokenStore';
import { vehicleListParams } from './vehicleListParams';
import {
  useArchiveVehicle,
  useSetVehicleFlag,
  useVehicle,
  useVehicleCommitments,
  useVehicleList,
  useVehicleSeasonalPricing,
  useVehicleSeasons,
} from './vehicleQueries';

/**
 * Without retries a failed read shows at once. Results render on every change, whichever fields
 * were read before. An endless gcTime starts no clean-up timer and 0 ends a mutation's directly,
 * so neither holds up the end of the run.
 */
const cache = new QueryClient({
  defaultOptions: {
    queries: { retry: false, notifyOnChangeProps: 'all', gcTime: Number.POSITIVE_INFINITY },
    mutations: { gcTime: 0 },
  },
});
/**
 * The cache outlives a single test, which is why it is emptied before each one.
 */
const wrapper = ({ children }: PropsWithChildren) => (
  <QueryClientProvider client={cache}>{children}</QueryClientProvider>
);
/**
 * Tests must read `current` anew after a wait, because each render replaces it.
 */
const open = <Result,>(hook: () => Result) => renderHook(hook, { wrapper }).result;

let world: World;
/**
 * Reads the world at the moment of the call, so the answer changes once a vehicle is archived.
 */
const fleet = () => recordsOf(world, seedVehicles).vehicles.filter(({ archived }) => !archived);
/**
 * The spies only record; the calls still go through.
 */
const get = jest.spyOn(api, 'get');
const put = jest.spyOn(api, 'put');

beforeEach(async () => {
  cache.clear();
  world = newWorld();
  // The service has to be connected before the login, which is itself a request through `api`.
  callService(createService({ world }), api);
  const { data } = await api.post('/auth/login', { email: 'priya@bluelagoon.example', password: PASSWORD });
  await tokenStore.set(data.data.tokens);
  // Forgets the reads of earlier tests, or the check that nothing was read would fail.
  get.mockClear();
});

test('the list asks for what its filter says', async () => {
  expect(vehicleListParams('innova', 'own')).toEqual({ q: 'innova', ownershipType: 'own' });
  const list = open(() => useVehicleList('', 'available'));
  await waitFor(() => expect(list.current.isSuccess).toBe(true));
  expect(get).toHaveBeenCalledWith('/vehicles', {
    params: { page: 1, limit: 20, sort: '-createdAt', active: 'true', available: 'true' },
  });
  const free = fleet().filter(({ active, available }) => active && available);
  const ownCount = free.filter(({ ownershipType }) => ownershipType === 'own').length;
  expect(list.current.data?.pages[0]?.meta).toMatchObject({
    total: free.length,
    ownCount,
    supplierCount: free.length - ownCount,
  });
  // A page holds 20, so another one exists only for more matches than that.
  expect(list.current.hasNextPage).toBe(free.length > 20);
});

test('a vehicle comes with its seasons, their prices and what uses it in the next 30 days', async () => {
  const id = recordsOf(world, seedVehicles).vehicles[0]?._id ?? '';
  const result = open(() => ({
    vehicle: useVehicle(id),
    seasons: useVehicleSeasons(),
    prices: useVehicleSeasonalPricing(id),
    commitments: useVehicleCommitments(id),
  }));
  // Waits for all four reads together, since the checks below take their data from one and the
  // same render.
  await waitFor(() => expect(Object.values(result.current).every(({ isSuccess }) => isSuccess)).toBe(true));
  const { vehicle, seasons, prices, commitments } = result.current;
  expect(vehicle.data?.name).toBe('Toyota Innova Crysta');
  expect(seasons.data).toHaveLength(recordsOf(world, seedSeasons).length);
  expect(prices.data).toEqual(recordsOf(world, seedVehicles).prices.filter(({ vehicleId }) => vehicleId === id));
  expect(commitments.data).toMatchObject({ hasConflict: true });
  expect(commitments.data?.bookings).toContainEqual(
    expect.objectContaining({ reference: SEEDED_BOOKINGS.partlyPaid.number }),
  );
  // The 30 is written out, so a changed COMMITMENT_DAYS makes this test fail.
  const today = todayKey();
  expect(get).toHaveBeenCalledWith(`/vehicles/${id}/availability`, {
    params: { startDate: today, endDate: addDaysKey(today, 30) },
  });
});

test('nothing is read without an id', () => {
  // An empty id switches off all three hooks.
  open(() => [useVehicle(''), useVehicleSeasonalPricing(''), useVehicleCommitments('')]);
  expect(get).not.toHaveBeenCalled();
});

test('a flag is written alone, and the fleet is read again', async () => {
  const id = recordsOf(world, seedVehicles).vehicles[0]?._id ?? '';
  const result = open(() => ({
    vehicle: useVehicle(id),
    list: useVehicleList('', 'all'),
    setFlag: useSetVehicleFlag(),
    archive: useArchiveVehicle(),
  }));
  const total = () => result.current.list.data?.pages[0]?.meta?.total;
  // Counted before the writes, because the world changes with them.
  const before = fleet().length;
  await waitFor(() => expect(total()).toBe(before));
  await act(() => result.current.setFlag.mutateAsync({ id, flag: 'available', value: false }));
  // The body holds one flag only; `active` staying true below shows that the other was left alone.
  expect(put).toHaveBeenCalledWith(`/vehicles/${id}`, { available: false });
  await waitFor(() => expect(result.current.vehicle.data).toMatchObject({ available: false, active: true }));

  await act(() => result.current.archive.mutateAsync(id));
  await waitFor(() => expect(total()).toBe(before - 1));
  // An archived vehicle leaves the list but can still be read by its id.
  await waitFor(() => expect(result.current.vehicle.data?.archived).toBe(true));
});
