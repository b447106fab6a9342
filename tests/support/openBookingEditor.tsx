import { seedBookings } from '@service/bookings/bookingSeeds';
import type { SeededBooking } from '@service/bookings/bookingSideRecords';
import { SEEDED_BOOKINGS } from '@service/seeded';
import { newWorld, recordsOf } from '@service/World';
import { screen, waitFor } from '@testing-library/react-native';

import { EditBookingRoute } from '@/booking/editor/frame/EditBookingRoute';
import { deepCopy } from '@/core/values/deepCopy';

import { differences } from './differences';
import { cache } from './hookSession';
import { expectSnackbar, openScreen, press } from './openScreen';
import { withValue } from './withValue';

type Opening = NonNullable<Parameters<typeof openScreen>[1]> & {
  /** Left out, the richest: the one that amendments and all the desks have worked on. */
  booking?: { id: string };
  /** Written into the stored booking first, by dotted paths, through lists too. */
  stored?: Record<string, unknown>;
};

/** What the service and the editor work out again from a new price. */
const FOLLOWS_PRICE =
  /^(selectedPackage\.pricing|payments\.(totalAmount|baseBookingAmount|balanceDue)|paymentProgress|isFullyPaid)/;

/** The service's own answer to a save: a stay that had no work order gets one. */
const NEW_WORK_ORDER = /^selectedPackage\.accommodations\.\d+\.supplierManagementId$/;

/** The booking editor on the tab with this slug, over a seeded booking. */
export async function openBookingEditor(tab: string, opening: Opening = {}) {
  const { booking: { id } = SEEDED_BOOKINGS.amended, stored = {}, world = newWorld(), ...rest } = opening;
  const booking = recordsOf(world, seedBookings).bookings.find(({ _id }) => _id === id) as SeededBooking;
  for (const [path, value] of Object.entries(stored)) Object.assign(booking, withValue(booking, path, value));
  const before = deepCopy(booking);
  await openScreen(<EditBookingRoute />, { ...rest, world, params: { id, tab } });
  await screen.findByRole('button', { name: 'Update booking' });
  // The agency's tax settings, without which nothing is priced.
  await waitFor(() => expect(cache.isFetching()).toBe(0));

  /** Presses "Update booking", and gives all that now differs in what the service holds: path and new value. */
  const save = async () => {
    await press('Update booking');
    await expectSnackbar(`Booking ${booking.bookingNumber} updated.`);
    const was = differences(booking, before);
    const isNewOrder = (path: string) => NEW_WORK_ORDER.test(path) && was[path] === undefined;
    return Object.fromEntries(Object.entries(differences(before, booking)).filter(([path]) => !isNewOrder(path)));
  };
  /** The same, without the totals that follow from a new price. */
  const saveRepriced = async () =>
    Object.fromEntries(Object.entries(await save()).filter(([path]) => !FOLLOWS_PRICE.test(path)));

  return { world, booking, before, save, saveRepriced };
}
