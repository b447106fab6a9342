import { seedAssistant } from '@service/itineraries/assistant';
import { newWorld, recordsOf } from '@service/World';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { holdBack } from '@tests/holdBack';
import { heldDraft, openBuilder } from '@tests/openBuilder';
import { answerAlert, expectSnackbar, press } from '@tests/openScreen';
import { View } from 'react-native';
import { useSnackbar } from '@/core/snackbar/snackbar';
import { blankDay, hasPicture, type ItineraryDay } from '@/models/itinerary/ItineraryDay';
import type { EditSession } from '@/quotation/draft/EditSession';
import { blankDraft } from '@/quotation/draft/QuotationDraft';
import { useBuilder } from '@/quotation/draft/useBuilder';
import { assistantWork } from './useAssistantWork';

const trip = { destinations: ['Munnar'], nights: 2 };
const WRITING = '/generate-tour-package';
const DRAWING = '/itinerary/images';
const programme = (...titles: string[]) => ({
  prompt: '',
  origin: null,
  days: titles.map((title) => ({ ...blankDay(), title })),
});
const held = () => heldDraft().itinerary;
const titles = () => held().days.map(({ title }) => title);
const pictured = () => held().days.map(hasPicture);
const type = async (label: string, text: string) => fireEvent.changeText(await screen.findByLabelText(label), text);

afterEach(() => jest.restoreAllMocks());

test('a generation is paid once and lands with its pictures, though the tab was left', async () => {
  const world = await openBuilder('Itinerary', trip);
  await press('Generate a draft');
  expect(held().prompt).toMatch('Balanced pace');
  await press('Illustrate each day', 'switch');
  await screen.findByText('About 15 credits');
  const answer = holdBack(world, { path: WRITING });
  await press('Generate');

  await press(/^Pricing/, 'tab');
  await waitFor(() =>
    expect(screen.queryByText('Writing the days…', { includeHiddenElements: true })).not.toBeOnTheScreen(),
  );
  await press(/^Itinerary/, 'tab');
  expect(await screen.findByRole('button', { name: 'Generate' })).toBeDisabled();

  answer();
  await waitFor(() => expect(pictured()).toEqual([true, true, true]));
  await screen.findByText(/^3 days written by Kesmora Writer · 6 credits/);
  expect(recordsOf(world, seedAssistant).credits).toBe(105);
});

test('a failed generation changes nothing; Undo of a good one keeps the newer brief', async () => {
  await openBuilder(
    'Itinerary',
    { ...trip, itinerary: programme('Mine') },
    { faults: [{ path: WRITING, drop: true }] },
  );
  await press('Regenerate');
  await screen.findByText('Cannot reach Kesmora. Check your connection.');
  expect(titles()).toEqual(['Mine']);

  await press('Regenerate');
  await expectSnackbar('Replaced the 1 day that were here.');
  await type('Describe the trip', 'Slower');
  await press('Undo');
  expect(held()).toMatchObject({ prompt: 'Slower', origin: null, days: [{ title: 'Mine' }] });
});

test('a late answer leaves another draft alone', async () => {
  const world = await openBuilder('Itinerary', trip);
  const answer = holdBack(world, { path: WRITING });
  await press('Generate');
  const { startedAt } = heldDraft();
  act(() => useBuilder.getState().start({ ...blankDraft(new Date(0)), itinerary: programme('Other') }));
  answer();
  await waitFor(() => expect(assistantWork(startedAt).isWriting).toBe(false));
  expect(titles()).toEqual(['Other']);
});

test('a generation lands with its pictures in a draft that an edit has set aside', async () => {
  const world = await openBuilder('Itinerary', trip);
  await press('Illustrate each day', 'switch');
  const answer = holdBack(world, { path: WRITING });
  await press('Generate');
  screen.rerender(<View />);
  const stored = { ...blankDraft(new Date(0)), itinerary: programme('Stored') };
  act(() => useBuilder.getState().beginEdit({ quotationId: 'stored' } as EditSession, stored));
  answer();
  await expectSnackbar('The programme of your unfinished quotation is written.');
  await waitFor(() => expect(useBuilder.getState().parked?.itinerary.days.map(hasPicture)).toEqual([true, true, true]));
  expect(heldDraft()).toBe(stored);

  act(() => useBuilder.getState().endEdit());
  expect(held().origin).toMatchObject({ kind: 'generated', dayCount: 3 });
});

test('without credits the days come blank, and are not drawn', async () => {
  const world = newWorld();
  recordsOf(world, seedAssistant).credits = 1;
  await openBuilder('Itinerary', trip, { world });
  await press('Illustrate each day', 'switch');
  await screen.findByText('Only 1 left');
  await press('Generate');
  await screen.findByText(/could not be reached \(no credits left\)/);
  expect(useBuilder.getState().imageJob).toEqual({ pending: [], failures: {} });
});

test('a picture finds its day after a move, and failures show where they belong', async () => {
  const world = await openBuilder('Itinerary', { ...trip, itinerary: programme('Tea', '') });
  const answer = holdBack(world, { path: DRAWING });
  await press('Illustrate');
  await press(/^Day 1: Tea/);
  await press('Move down');
  await press('Cancel');
  answer();
  await screen.findByText('Day 1: no picture');
  await expectSnackbar('1 of 2 pictures created.');
  expect(pictured()).toEqual([false, true]);

  world.faults.push({ path: DRAWING, status: 503, body: { message: 'The studio is closed.' } });
  await press(/^Day 1, untitled/);
  await type('Day title', 'Spices');
  await press('Generate artwork');
  await expectSnackbar('The studio is closed.');
  act(() => useSnackbar.getState().hide());
  await screen.findByRole('alert', { name: 'The studio is closed.' });
  await press('Generate artwork');
  await waitFor(() => expect(pictured()).toEqual([true, true]));
  expect(titles()).toEqual(['', 'Tea']);
});

test('days are laid out, duplicated with what was typed, and cleared with an Undo', async () => {
  await openBuilder('Itinerary', trip);
  await press('Write it yourself');
  await press(/^Day 2, untitled/);
  await type('Day title', ' Lakes ');
  await press('Duplicate');
  expect(titles()).toEqual(['', 'Lakes', 'Lakes', '']);
  await press('Clear all');
  await answerAlert('Clear all 4 days?', 'Clear all days');
  expect(titles()).toEqual([]);
  await press('Undo');
  expect(titles()).toHaveLength(4);
});

test('a day that moves leaves its night and breakfast, and takes along what is left of its activities', async () => {
  const [arrival, temple] = programme('Arrival', 'Temple').days as [ItineraryDay, ItineraryDay];
  const [first, second] = [{ city: 'Ubud' }, { city: 'Sanur' }];
  const days = [
    { ...arrival, overnightStay: first },
    { ...temple, overnightStay: second, meals: { breakfast: true, lunch: true }, activities: [{ name: 'Dance' }] },
  ];
  await openBuilder('Itinerary', { ...trip, itinerary: { ...programme(), days } });
  await press(/^Day 2: Temple/);
  await press('Move up');
  await press('Remove Dance');
  await press('Save day');
  expect(held().days).toMatchObject([
    { title: 'Temple', overnightStay: first, meals: { breakfast: false, lunch: true }, activities: [] },
    { title: 'Arrival', overnightStay: second, meals: { breakfast: true } },
  ]);
});

test('a saved itinerary replaces the days; one without days says so in the sheet', async () => {
  await openBuilder('Itinerary', { ...trip, itinerary: programme('Mine') });
  await press('Use a saved itinerary');
  await screen.findByText('Fits this trip (1)');
  await press('All (4)', 'radio');
  await press(/^Sikkim outline/, 'radio');
  await press('Use “Sikkim outline”');
  await screen.findByText('That saved itinerary has no days.');

  await type('Search name, place or tag', 'herit');
  expect(screen.getByRole('button', { name: 'Choose an itinerary' })).toBeDisabled();
  await press(/^Grand tour of the north, 14N\/15D .* used 3 times · 4 photos$/, 'radio');
  screen.getByText('+3 more days');
  await press('Use “Grand tour of the north”');
  await expectSnackbar('“Grand tour of the north” applied, 15 days. It replaced the 1 day that were here.');
  await screen.findByText('Started from “Grand tour of the north”.');
});
