import { SEEDED_BOOKINGS } from '@service/seeded';
import { fireEvent, screen } from '@testing-library/react-native';
import { openBookingEditor } from '@tests/openBookingEditor';
import { press } from '@tests/openScreen';
import { dayKeyToIso } from '@/core/dates/dayKey';

const booking = SEEDED_BOOKINGS.partlyPaid;
const ROOM = 'selectedPackage.accommodations.1.rooms.0.allocatedTo';
const KABIR = 'tripDetails.passengers.1';
const inRoom = { [`${KABIR}.fullName`]: 'Kabir Rao', [ROOM]: ['Ananya Rao', 'Kabir Rao'] };

test('a traveller’s room follows a new name, a removal and its undo', async () => {
  const { save } = await openBookingEditor('overview', { booking, stored: inRoom });
  await press(/Kabir Rao/);
  await press('Remove traveller');
  await press('Undo');
  await press(/Kabir Rao/);
  fireEvent.changeText(screen.getByLabelText('Full name, as per passport'), 'Kabir Kumar Rao ');
  await press('Save');
  expect(await save()).toMatchObject({ [`${ROOM}.1`]: 'Kabir Kumar Rao' });
});

test('a traveller who was removed leaves the room', async () => {
  const { save, booking: stored } = await openBookingEditor('overview', { booking, stored: inRoom });
  await press(/Kabir Rao/);
  await press('Remove traveller');
  await save();
  expect(stored.selectedPackage?.accommodations?.[1]?.rooms?.[0]?.allocatedTo).toEqual(['Ananya Rao']);
});

test('a trip that is postponed beyond its end keeps its length', async () => {
  const stored = { 'tripDetails.startDate': '2028-03-01', 'tripDetails.endDate': '2028-03-05' };
  const { save } = await openBookingEditor('overview', { booking, stored });
  await press(/^Start date/);
  await press('20 Mar 2028');
  await press('OK');
  await screen.findByText('3 hotels are on other days');
  expect(await save()).toEqual({
    'tripDetails.startDate': dayKeyToIso('2028-03-20'),
    'tripDetails.endDate': dayKeyToIso('2028-03-24'),
  });
});
