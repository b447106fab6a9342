import { idOf } from '@service/ids';
import { fireEvent, screen } from '@testing-library/react-native';
import { openBookingEditor } from '@tests/openBookingEditor';
import { answerAlert, expectSnackbar, press } from '@tests/openScreen';

const DAY = 'itinerary.days.0';
const type = async (label: string, text: string) => fireEvent.changeText(await screen.findByLabelText(label), text);

test('a day saved untouched, and one deleted and brought back, change nothing', async () => {
  const { save } = await openBookingEditor('itinerary');
  await press(/^Day 1: /);
  await press('Save day');
  await press(/^Day 2: /);
  await press('Delete');
  await expectSnackbar(/^Day 2 “.+” removed\.$/);
  await press('Undo');
  expect(await save()).toEqual({});
});

test('what was typed in a day is asked for before it is dropped, and comes back with a deleted day', async () => {
  const { save } = await openBookingEditor('itinerary');
  await press(/^Day 1: /);
  await type('Day title', 'Rain');
  await press('Cancel');
  await answerAlert('Discard what you wrote?', 'Discard');
  await press(/^Day 2: /);
  await type('Day title', 'Forts');
  await press('Delete');
  await expectSnackbar('Day 2 “Forts” removed.');
  await press('Undo');
  expect(await save()).toEqual({ 'itinerary.days.1.title': 'Forts' });
});

test('a day that comes back after a further edit finds every night where it was', async () => {
  const { save } = await openBookingEditor('itinerary');
  await press(/^Day 1: /);
  await press('Delete');
  await press(/^Day 1: /);
  await type('Day title', 'Forts');
  await press('Save day');
  await press('Undo');
  expect(await save()).toEqual({ 'itinerary.days.1.title': 'Forts' });
});

test('a new title and a picture from the files are all that differs', async () => {
  const stored = { [`${DAY}.featureImage`]: 'https://photos.example/a.jpg', [`${DAY}.imageAssetId`]: '' };
  const { save } = await openBookingEditor('itinerary', { stored });
  await press(/^Day 1: /);
  await type('Day title', ' A late start ');
  await press('Choose from files');
  await press(/Munnar tea hills 1/);
  await press('Save day');
  expect(await save()).toEqual({
    [`${DAY}.title`]: 'A late start',
    [`${DAY}.featureImage`]: '',
    [`${DAY}.imageAssetId`]: idOf('asset', 1),
    [`${DAY}.imageBlobName`]: `library/${idOf('asset', 1)}.jpg`,
  });
});

test('an activity that is taken off a day goes with it when it moves, and the others stay as they were stored', async () => {
  const [walk, boat] = [{ name: 'Fort walk', duration: '2 hours' }, { name: 'Boat ride' }];
  const stored = { [`${DAY}.activities`]: [], 'itinerary.days.1.activities': [walk, boat, { name: '' }] };
  const { save, booking } = await openBookingEditor('itinerary', { stored });
  await press(/^Day 2: /);
  await press('Remove Boat ride');
  await press('Move up');
  await save();
  expect(booking.itinerary?.days?.slice(0, 2)).toMatchObject([
    { activities: [walk, { name: '' }] },
    { activities: [] },
  ]);
});

test('days are laid out, copied and moved with their edits, and numbered by their places', async () => {
  const stored = { 'itinerary.days': [], 'tripDetails.numberOfNights': 1 };
  const { save, booking } = await openBookingEditor('itinerary', { stored });
  await press('Lay out all 2 trip days');
  await screen.findByText('2 not written · 2 days without a picture');
  await press('Open day 1');
  await type('Day title', 'Forts');
  await press('Duplicate');
  await press(/^Day 3, untitled/);
  await type('Day title', 'Lakes');
  await press('Move up');
  await press('Reorder');
  await press('Move day 2 up');
  await save();
  expect(booking.itinerary?.days).toMatchObject([
    { dayNumber: 1, title: 'Lakes' },
    { dayNumber: 2, title: 'Forts' },
    { dayNumber: 3, title: 'Forts' },
  ]);
});
