import { BARE_HOTEL, UNEVEN_HOTEL } from '@service/hotels/furtherHotels';
import { seedHotels } from '@service/hotels/hotelSeeds';
import { FOREIGN_VEHICLE } from '@service/vehicles/vehicleRows';
import { seedVehicles } from '@service/vehicles/vehicleSeeds';
import { type Fault, newWorld, recordsOf, type World } from '@service/World';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { holdBack } from '@tests/holdBack';
import { answerAlert, expectSnackbar, openScreen, press, type STAFF } from '@tests/openScreen';
import { router } from '@tests/router';
import { RefreshControl } from 'react-native';

import { useSnackbar } from '@/core/snackbar/snackbar';

import { HotelDetailScreen } from './hotels/detail/HotelDetailScreen';
import { HotelsScreen } from './hotels/list/HotelsScreen';
import { VehicleDetailScreen } from './vehicles/detail/VehicleDetailScreen';

type Opening = { as?: keyof typeof STAFF; faults?: Fault[] };

const INNOVA = 'Toyota Innova Crysta';
const hotelOf = (world: World, name: string) => recordsOf(world, seedHotels).hotels.find((one) => one.name === name);
const vehicleOf = (world: World, name: string) =>
  recordsOf(world, seedVehicles).vehicles.find((one) => one.name === name);

async function openHotel(name: string, opening: Opening = {}) {
  const world = newWorld();
  await openScreen(<HotelDetailScreen />, { ...opening, world, params: { id: hotelOf(world, name)?._id ?? '' } });
  await screen.findByRole('heading', { name });
  return world;
}

async function openVehicle(name: string, opening: Opening = {}) {
  const world = newWorld();
  await openScreen(<VehicleDetailScreen />, { ...opening, world, params: { id: vehicleOf(world, name)?._id ?? '' } });
  await screen.findByRole('heading', { name });
  return world;
}

async function choose(entry: string) {
  await press('More actions');
  await press(entry);
}

const undo = () => act(async () => useSnackbar.getState().action?.onPress());

describe('hotels', () => {
  test('the list finds a hotel by one of its rooms, and says which filter is empty', async () => {
    const world = await openScreen(<HotelsScreen />);
    fireEvent.changeText(screen.getByPlaceholderText('Search hotels'), ' treehouse ');
    await screen.findByText('1 hotel');
    await press(`${UNEVEN_HOTEL}, 4-star hotel, Nagarhole, Karnataka`);
    expect(router.push).toHaveBeenCalledWith(`/more/hotels/${hotelOf(world, UNEVEN_HOTEL)?._id}`);
    await press('5 star');
    await screen.findByText('No hotels found');
  });

  test.each([
    ['consultant', true, false],
    ['accountant', false, true],
    ['viewer', false, false],
  ] as const)('a %s manages: %p, sees performance: %p', async (as, manages, seesPerformance) => {
    await openHotel(BARE_HOTEL, { as });
    expect(await screen.findByText('No contract details recorded.')).toBeVisible();
    expect(screen.getByRole('button', { name: 'Directions' })).toBeDisabled();
    expect(screen.queryByRole('tab', { name: 'Performance' }) !== null).toBe(seesPerformance);
    await press('More actions');
    expect(screen.queryByRole('button', { name: 'Deactivate' }) !== null).toBe(manages);
    expect(screen.queryByRole('button', { name: 'Delete hotel' }) !== null).toBe(manages);
  });

  test('seasonal rates that could not be read are not shown as none', async () => {
    await openHotel(UNEVEN_HOTEL, { faults: [{ path: '/price-overrides', status: 500, body: {} }] });
    await press('Seasons', 'tab');
    await screen.findByText('Couldn’t load the seasonal rates.');
    expect(screen.queryByText(/base rates apply/)).toBeNull();
    await press('Retry');
    expect(await screen.findAllByText('Seasonal rates for 1 of 3 room types')).toHaveLength(3);
  });

  test('the rate plan tells of seasons that failed, and marks the base rates that show through', async () => {
    await openHotel(UNEVEN_HOTEL, { faults: [{ path: '/hotels/seasons', status: 500, body: {} }] });
    await press('Rate Plan', 'tab');
    await screen.findByText('₹7,800');
    await screen.findByText('Couldn’t load the seasons.');
    expect(screen.queryByText(/No seasons are defined/)).toBeNull();
    await press('Retry');
    await press('Christmas and New Year');
    expect(screen.queryByText('₹7,800')).toBeNull();
    expect(screen.getAllByText('Base')).toHaveLength(6);
    expect(screen.getByText('No rates entered for this room.')).toBeVisible();
  });

  test('the performance shows what is past due, and a stay opens its booking', async () => {
    await openHotel(UNEVEN_HOTEL, { as: 'owner' });
    expect(await screen.findByRole('button', { name: '3 more photos. Opens full screen' })).toBeVisible();
    await press('Performance', 'tab');
    await screen.findByText('Some payments are past due');
    await press(/^BK-1004/);
    expect(router.push).toHaveBeenCalledWith(expect.stringMatching(/^\/bookings\/\w+$/), { withAnchor: true });
  });

  test('an undo that fails says so', async () => {
    const world = await openHotel(UNEVEN_HOTEL);
    await choose('Deactivate');
    await expectSnackbar(`${UNEVEN_HOTEL} is inactive. New quotations won’t offer it.`);
    await screen.findByText('Inactive');
    world.faults.push({ path: '/status', status: 500, body: {} });
    await undo();
    await expectSnackbar('The hotel’s status could not be changed. Try again.');
  });

  test('a deleted hotel leaves its screen, and can be brought back afterwards', async () => {
    const world = await openHotel(UNEVEN_HOTEL);
    await choose('Delete hotel');
    await answerAlert(`Delete ${UNEVEN_HOTEL}?`, 'Delete');
    await expectSnackbar('Hotel deleted.');
    expect(router.back).toHaveBeenCalledTimes(1);
    screen.unmount();
    await undo();
    await expectSnackbar(`${UNEVEN_HOTEL} is back in the catalogue.`);
    expect(hotelOf(world, UNEVEN_HOTEL)?.deleted).toBe(false);
  });
});

describe('vehicles', () => {
  test('undo sends the opposite of what was sent, and that flag alone', async () => {
    const world = await openVehicle(INNOVA);
    await screen.findByText('Booked');
    await choose('Mark unavailable');
    await screen.findByText(/^Marked unavailable/);
    await undo();
    await screen.findByText('Available');
    expect(vehicleOf(world, INNOVA)).toMatchObject({ available: true, active: true });
  });

  test.each([
    [{}, `${INNOVA} archived.`],
    [{ status: 500, body: {} }, 'The vehicle could not be archived. Try again.'],
  ])('an archive that ends after the user has left is told, and sends nobody back', async (fault, text) => {
    const world = await openVehicle(INNOVA);
    const answer = holdBack(world, { path: '/vehicles', method: 'DELETE', ...fault });
    await choose('Archive vehicle');
    await answerAlert(`Archive ${INNOVA}?`, 'Archive');
    screen.unmount();
    answer();
    await expectSnackbar(text);
    expect(router.back).not.toHaveBeenCalled();
  });

  test('a supplier’s vehicle shows its contacts and its prices in their own currency', async () => {
    await openVehicle(FOREIGN_VEHICLE, {
      faults: [{ path: '/seasonal-pricing', status: 500, body: {} }],
    });
    expect(screen.getByRole('button', { name: 'Supplier' })).toBeEnabled();
    expect(screen.queryByRole('button', { name: 'Share' })).toBeNull();
    await screen.findByText('Free: nothing booked or quoted on it in the next 30 days.');
    await press('Pricing & Rates', 'tab');
    await screen.findByText('Couldn’t load the seasonal rates.');
    await press('Retry');
    await waitFor(() => expect(screen.getAllByText('Cost $900 · 22% markup').length).toBe(2));
  });

  test('a pull asks again whether the vehicle is free', async () => {
    const world = await openVehicle(FOREIGN_VEHICLE);
    await screen.findByText(/^Free: nothing booked/);
    const data = { hasConflict: true, bookings: [{ id: 'b', reference: 'BK-77' }] };
    world.faults.push({ path: '/availability', status: 200, body: { success: true, data } });
    fireEvent(screen.UNSAFE_getByType(RefreshControl), 'refresh');
    await screen.findByRole('button', { name: /BK-77/ });
  });
});
