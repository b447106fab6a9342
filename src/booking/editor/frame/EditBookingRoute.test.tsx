import { idOf } from '@service/ids';
import { SEEDED_BOOKINGS } from '@service/seeded';
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { cache } from '@tests/hookSession';
import { offlineOnceStored } from '@tests/offlineOnceStored';
import { openBookingEditor } from '@tests/openBookingEditor';
import { AppRoot, answerAlert, expectSnackbar, openScreen, press } from '@tests/openScreen';
import { router } from '@tests/router';
import { withValue } from '@tests/withValue';

import { pickPhotos } from '@/core/photos/pickPhotos';
import { useSnackbar } from '@/core/snackbar/snackbar';
import type { CoverRef } from '@/quotation/settings/pdf/coverOf';
import { uploadCover } from '@/quotation/settings/uploadCover';
import { bookingKeys } from '@/records/bookings/bookingQueries';
import { readAmount } from '@/records/bookings/readAmount';

import { EditBookingRoute } from './EditBookingRoute';

jest.mock('@/core/photos/pickPhotos');
jest.mock('@/quotation/settings/uploadCover');

const type = (label: string, text: string) => fireEvent.changeText(screen.getByLabelText(label), text);
const NOTE = { 'internalNotes.formatted': '<p>Tea &amp; cake</p>', 'internalNotes.plainText': 'Tea & cake' };
const IN_DOUBT = /^No answer came\. It may have been saved: press again/;
const typeNote = () => type('Internal notes', '<p>Tea &amp; cake</p>');

describe('the frame', () => {
  test.each([
    ['viewer', idOf('booking', 999), 'Your role cannot edit bookings'],
    ['consultant', idOf('booking', 999), /not found/i],
    ['consultant', SEEDED_BOOKINGS.settled.id, 'This booking is closed'],
  ] as const)('stays shut for a %s on %s', async (as, id, text) => {
    await openScreen(<EditBookingRoute />, { as, params: { id } });
    await screen.findByText(text);
    expect(screen.queryByText('Update booking')).toBeNull();
  });

  test('opens on the overview unless given an exact slug, with nothing to save or to ask', async () => {
    await openBookingEditor('Internal Notes');
    expect(screen.getByRole('tab', { name: 'Overview' })).toBeSelected();
    expect(screen.getByRole('button', { name: 'Update booking' })).toBeDisabled();
    act(() => router.back());
    expect(router.left).toHaveBeenCalledTimes(1);
  });

  test('edits outlast a failed refresh, a refused update and a leave that was taken back', async () => {
    const { world, booking, save } = await openBookingEditor('notes');
    typeNote();
    world.faults.push({ path: `/bookings/${booking._id}`, drop: true });
    await act(() => cache.refetchQueries({ queryKey: bookingKeys.detail(booking._id), exact: true }));
    world.faults.push({
      path: '/bookings/',
      method: 'PUT',
      status: 422,
      body: { message: 'No', details: ['Too long'] },
    });
    await press('Update booking');
    await screen.findByText(/Too long/);
    act(() => router.back());
    await answerAlert('Discard your changes?', 'Keep editing');
    expect(router.left).not.toHaveBeenCalled();

    expect(await save()).toEqual(NOTE);
    expect(router.left).toHaveBeenCalledTimes(1);
  });

  test('an old copy of the booking is read again before the editor starts from it', async () => {
    const { booking } = await openBookingEditor('overview');
    screen.unmount();
    booking.title = 'Changed on the web';
    await cache.invalidateQueries({ queryKey: bookingKeys.detail(booking._id) });
    render(<EditBookingRoute />, { wrapper: AppRoot });
    expect(await screen.findByLabelText('Booking title')).toHaveDisplayValue('Changed on the web');
  });

  test('tax settings that could not be read are read again by the save that needs them', async () => {
    const faults = [{ path: '/me/settings', status: 422, times: 99 }];
    const { world, save } = await openBookingEditor('accommodations', { booking: SEEDED_BOOKINGS.partlyPaid, faults });
    await press(/^Fort Lantern House/);
    await press(/^Heritage Room/);
    type('Selling price per room per night (INR)', '21000');
    await press('Done');
    await press('Save hotel');
    await press('Update booking');
    await screen.findByText(/tax settings have not loaded/);
    world.faults = [];
    expect(await save()).toMatchObject({ 'selectedPackage.accommodations.0.rooms.0.sellingRatePerNight': 21000 });
  });

  test('a new note leaves what colleagues have changed meanwhile, and the total', async () => {
    const { booking, save } = await openBookingEditor('notes');
    const lines = booking.selectedPackage?.transportation ?? [];
    const added = { ...lines[0], _id: idOf('line', 999), sourceAmendmentId: idOf('amendment', 999) };
    const theirs = {
      title: 'Moved by a week',
      'tripDetails.passengers.1.passportNumber': 'Z7654321',
      'tripDetails.passengers.1.seat': { row: 12 },
      'selectedPackage.accommodations.0.sellingPrice': 99_000,
      'selectedPackage.pricing.accommodationSubtotal': 190_000,
      [`selectedPackage.transportation.${lines.length}`]: added,
    };
    for (const [path, value] of Object.entries(theirs)) Object.assign(booking, withValue(booking, path, value));
    typeNote();
    expect(await save()).toEqual({ ...NOTE, ...theirs });
  });

  test('a hotel that a colleague has exchanged meanwhile is not billed beside its successor unseen', async () => {
    const { booking, save } = await openBookingEditor('accommodations', { booking: SEEDED_BOOKINGS.partlyPaid });
    await press(/^Fort Lantern House/);
    await press(/^Heritage Room/);
    type('Selling price per room per night (INR)', '21000');
    await press('Done');
    await press('Save hotel');
    await press(/^Fort Lantern House/);
    await press('Duplicate hotel');
    const stays = () => booking.selectedPackage?.accommodations ?? [];
    const count = stays().length;
    Object.assign(stays()[0] ?? {}, { _id: idOf('line', 999), hotelName: 'Harbour View' });
    await press('Update booking');
    await expectSnackbar(/^Something under Accommodations has changed meanwhile\./);
    expect(stays()).toHaveLength(count);
    await screen.findByLabelText(/^Harbour View/);
    await save();
    expect(stays()).toHaveLength(count + 2);
  });

  test('an add-on is billed once, though the answer to its first save is lost', async () => {
    const { world, booking, save } = await openBookingEditor('additional');
    const permits = () => booking.selectedPackage?.additionalItems as { permits: object[] };
    await press('Add an item');
    await press(/^Permits, Visas & Insurance\./, 'radio');
    type('Name', 'Monument pass');
    fireEvent.press(screen.getByLabelText('Permit'));
    type('Cost per person (INR)', '500');
    type('Selling price per person (INR)', '600');
    await press('Add item');
    offlineOnceStored(world, { path: '/bookings/', method: 'PUT' }, () => permits().permits.length > 0);
    await press('Update booking');
    await screen.findByText(IN_DOUBT);
    const total = readAmount(booking.payments?.totalAmount);
    act(() => router.back());
    await screen.findByText('Discard your changes?');
    screen.getByText(IN_DOUBT);
    await answerAlert('Discard your changes?', 'Keep editing');

    world.faults = [];
    await save();
    expect(permits().permits).toHaveLength(1);
    expect(readAmount(booking.payments?.totalAmount)).toBe(total);
  });

  test('a booking that was closed meanwhile is not written over, and what was typed stays', async () => {
    const { booking } = await openBookingEditor('notes');
    booking.status = 'closed';
    typeNote();
    await press('Update booking');
    await screen.findByText(/^This booking is closed, so nothing has been saved\./);
    expect(screen.getByLabelText('Internal notes')).toHaveProp('value', '<p>Tea &amp; cake</p>');
  });
});

describe('the overview', () => {
  const booking = SEEDED_BOOKINGS.foreignRate;

  test('a traveller opened and saved changes nothing; one field changes only itself', async () => {
    const { save } = await openBookingEditor('overview', { booking });
    for (const row of [/^Lead traveller/, /^Traveller 3, .*Withdrawn/, /^Traveller 4, .*Passport expiry$/]) {
      await press(row);
      await press('Save');
    }
    screen.getByText('2 adults · 1 child');
    type('Booking title', 'Bali again');
    expect(await save()).toEqual({ title: 'Bali again' });
  });

  test('a new lead takes over from the former, and a removal is undone', async () => {
    const { save } = await openBookingEditor('overview', { booking });
    await press(/^Traveller 2/);
    await press('Remove traveller');
    await expectSnackbar(/ removed$/);
    act(() => useSnackbar.getState().action?.onPress());
    await press('Add a traveller');
    type('Full name, as per passport', 'Tia Rao');
    type('Age on travel date', '9y');
    type('Passport number', 'z12');
    await press('Lead traveller', 'switch');
    await press('Add traveller');
    expect(await save()).toEqual({
      'tripDetails.passengers.0.isLeadTraveller': false,
      'tripDetails.passengers.4': expect.objectContaining({
        ...{ fullName: 'Tia Rao', age: 9, ageCategory: 'child', passportNumber: 'Z12', isLeadTraveller: true },
      }),
    });
  });

  test('another customer does not inherit the WhatsApp number', async () => {
    const { save } = await openBookingEditor('overview', { booking });
    await press(/Change it\.$/);
    fireEvent.changeText(await screen.findByPlaceholderText(/^Search/), 'Karan');
    await press(/^Karan Malhotra/);
    await screen.findByRole('button', { name: 'Customer, Karan Malhotra. Change it.' });
    expect(await save()).toMatchObject({
      'metadata.customerId': idOf('customer', 1),
      'metadata.leadTraveller.name': 'Karan Malhotra',
      'metadata.leadTraveller.whatsapp': '',
    });
  });

  test.each([
    ['98110 23456', ''],
    ['+91 98200 99999', '+91 98200 99999'],
  ])('a corrected phone number replaces the WhatsApp number %s only where both were one', async (whatsapp, becomes) => {
    const leadTraveller = { name: 'Asha Rao', email: '', phone: '+91 98110 23456', whatsapp };
    const { booking: stored, save } = await openBookingEditor('overview', { stored: { metadata: { leadTraveller } } });
    type('Phone', '+91 98200 11223');
    await save();
    expect(stored.metadata?.leadTraveller).toMatchObject({ phone: '+91 98200 11223', whatsapp: becomes });
  });

  test.each([
    ['83.1.2', 83.12],
    ['.', undefined],
  ])('a rate typed as %s is stored as %s', async (typed, rate) => {
    const { save } = await openBookingEditor('overview', { booking });
    fireEvent.press(screen.getByLabelText('Rate locked. Unlock it.'));
    type('1 AED in INR', typed);
    expect(await save()).toStrictEqual({
      'currency.exchangeRate': rate,
      'currency.exchangeRateLocked': false,
      'currency.exchangeRateLockedAt': undefined,
    });
  });

  test('billing in the base currency drops the rate and all about it', async () => {
    const { booking: stored, save } = await openBookingEditor('overview', { booking });
    await press(/^Customer is billed in/);
    fireEvent.press(await screen.findByText('Your base currency'));
    await save();
    expect(stored.currency).toEqual({ baseCurrency: 'INR', customerCurrency: 'INR', exchangeRateLocked: false });
  });
});

describe('the trip page', () => {
  test('the first change makes the settings in effect the booking’s own', async () => {
    const { save } = await openBookingEditor('web-settings', { stored: { webSettings: null } });
    await screen.findByText(/^This message has formatting/);
    await press('Show Travellers', 'switch');
    await press('Coral', 'radio');
    type('Message', 'Fish & chips\n\n for {{CUSTOMER_NAME}} ');
    expect(screen.queryByText(/^This message has formatting/)).toBeNull();
    expect(screen.getByLabelText('Message')).toHaveDisplayValue('Fish & chips\n\n for {{CUSTOMER_NAME}} ', {
      normalizer: String,
    });
    expect(await save()).toEqual({
      webSettings: expect.objectContaining({
        showTravellers: false,
        allowOnlinePayment: false,
        appearance: { colorTheme: 'coral', titleFont: 'playfair-display', textFont: 'lato' },
        welcomeMessage: '<p>Fish &amp; chips</p><p>for {{CUSTOMER_NAME}}</p>',
      }),
    });
  });

  test('a save asks about a photo that is still uploading, and takes it along once it is there', async () => {
    const hero = { mode: 'image', imageAssetId: 'old' };
    const { world, save } = await openBookingEditor('web-settings', { stored: { 'webSettings.hero': hero } });
    jest.mocked(pickPhotos).mockResolvedValue([{ uri: 'file://photo.jpg' }] as never);
    let arrive = (_: CoverRef) => {};
    jest.mocked(uploadCover).mockReturnValue(new Promise((resolve) => (arrive = resolve)));
    await press('Upload');
    await press('Show Travellers', 'switch');
    world.faults.push({ path: '/bookings/', method: 'PUT', status: 500 });
    await press('Update booking');
    await screen.findByText('• A photo is still uploading. It is left out if you save now.');
    await answerAlert('1 thing to check', 'Review');
    expect(world.faults).toHaveLength(1);
    world.faults = [];
    await act(async () => arrive({ assetId: 'new', blobName: '', url: '' }));
    expect(await save()).toMatchObject({ 'webSettings.hero.imageAssetId': 'new' });
  });

  test('a failed read is tried again, changes nothing, and later takes nothing away', async () => {
    const { world, booking } = await openBookingEditor('web-settings', {
      faults: [{ path: '/web-settings', status: 500 }],
    });
    await press('Try again');
    await screen.findByText('Hero section');
    await waitFor(() => expect(cache.isFetching()).toBe(0));
    expect(screen.getByRole('button', { name: 'Update booking' })).toBeDisabled();

    world.faults.push({ path: '/web-settings', status: 403 });
    await act(() => cache.refetchQueries({ queryKey: bookingKeys.webSettings(booking._id) }));
    await press('Show Travellers', 'switch');
    screen.getByText('Hero section');
  });
});
