/*
 * Drives the Accommodations tab through the opened builder screen, with a simulated service
 * answering its requests. The tests seed a draft, press and type as a user would, and then check
 * the draft held in the store or the requests the service recorded. They cover the order and undo
 * of the hotel list, rooms and their rates, and the planner. Where timing matters, an answer is
 * held back or a fault queued before the press that sends the request.
 */
import { seedPlannerEvents, seedPlannerRuns } from '@service/planner/stayPlanner';
import { recordsOf } from '@service/World';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { holdBack } from '@tests/holdBack';
import { heldDraft, openBuilder } from '@tests/openBuilder';
import { answerAlert, expectSnackbar, press } from '@tests/openScreen';
import { addDaysKey, todayKey } from '@/core/dates/dayKey';
import { useSnackbar } from '@/core/snackbar/snackbar';
import type { HotelStay } from '@/models/stays/HotelStay';
import { newHotel } from '@/models/stays/newHotel';
import { stayStats } from '@/models/stays/stayStats';
import { blankPricing } from '@/quotation/draft/DraftPricing';
import { packagesOf } from '@/quotation/draft/draftPackages';
import { blankDraft } from '@/quotation/draft/QuotationDraft';
import { useBuilder } from '@/quotation/draft/useBuilder';
import { addPackage } from '../packages/draftPackageOps';

/**
 * Counted from today rather than fixed, so the trip lies ahead whenever the tests run.
 */
const trip = { startDate: addDaysKey(todayKey(), 60), nights: 3 };
const type = (label: string, text: string) => fireEvent.changeText(screen.getByLabelText(label), text);
const undo = () => act(() => useSnackbar.getState().action?.onPress());
const names = () => heldDraft().hotels.map(({ hotelName }) => hotelName);
/**
 * A hotel entered by hand, for one night from the first unless told otherwise. The last spread has
 * to come second, or the values of the new hotel would win.
 */
const stay = (hotelName: string, fromNight = 1, nights = 1): HotelStay => ({
  ...newHotel(blankDraft(), 'custom'),
  ...{ hotelName, fromNight, nights },
});

/**
 * The end date is left open, since these tests are about whether the notice shows and not about
 * its day.
 */
const PAST_CONTRACT = /^This rate card’s contract ends .*; the stay runs past it\.$/;

/**
 * Picking the hotel is enough to bring up its rooms, because the trip has a start date. Without
 * one the room picker would not follow by itself.
 */
async function pickRoomOf(hotel: RegExp) {
  await press('Add from your catalogue');
  await press(hotel);
  await screen.findByText('Rooms and nights');
}

describe('the list', () => {
  test('nights beyond the trip do not count as covered', async () => {
    // The stay covers nights 2 to 4 of a trip of three. Nights 2 and 3 count, night 4 falls
    // outside, and night 1 is left open.
    await openBuilder('Accommodations', { ...trip, hotels: [stay('Late', 2, 3)] });
    await screen.findByText('2 of 3 nights with a hotel');
    await screen.findByRole('button', { name: 'Plan the 1 open night' });
  });

  test('a move and a copy take the edits along, and closing drops them', async () => {
    await openBuilder('Accommodations', { ...trip, hotels: [stay('First'), stay('Second', 2)] });
    await press(/^Second/);
    type('Hotel name', 'Moved');
    // Moving saves first, so the list becomes Moved, First. The duplicate then copies the newly
    // typed name too, which gives Twice, Twice, First, while the last edit is cancelled and leaves
    // no trace.
    await press('Move up');
    await press(/^Moved/);
    type('Hotel name', 'Twice');
    await press('Duplicate hotel');
    await press(/^First/);
    type('Hotel name', 'Dropped');
    await press('Cancel');
    expect(names()).toEqual(['Twice', 'Twice', 'First']);
  });

  test('a new hotel goes before the first that begins later', async () => {
    // The list is out of order on purpose. The new hotel goes in front of Third, the first entry
    // that begins later, and the two others are not sorted.
    await openBuilder('Accommodations', { ...trip, hotels: [stay('Third', 3), stay('Second', 2)] });
    await press('Enter a hotel by hand');
    type('Hotel name', 'First');
    await press('Add hotel');
    expect(names()).toEqual(['First', 'Third', 'Second']);
  });

  test('"Undo" puts a removed hotel back in its place, and keeps what was changed since', async () => {
    await openBuilder('Accommodations', { ...trip, hotels: [stay('First'), stay('Second', 2)] });
    await press(/^First/);
    await press('Remove this hotel');
    // The list is replaced between removal and undo. Putting the whole old list back would return
    // Second and lose Changed, so the undo has to insert the removed hotel into the list as it is
    // now.
    act(() => useBuilder.getState().patch({ hotels: [stay('Changed', 2)] }));
    undo();
    expect(names()).toEqual(['First', 'Changed']);
  });

  test('"Clear all" empties every package, and "Undo" writes into no other draft', async () => {
    // Copying gives both packages the same hotel, so clearing the open one alone would leave a
    // count of 1 behind.
    const { packages, packageId, hotels } = addPackage({ ...blankDraft(), hotels: [stay('Both')] }, { copy: true });
    await openBuilder('Accommodations', { ...trip, packages, packageId, hotels });
    const counts = () => packagesOf(heldDraft()).map((option) => option.hotels.length);
    await press('Clear all');
    await answerAlert('Clear hotels in all 2 packages?', 'Clear all');
    expect(counts()).toEqual([0, 0]);
    undo();
    expect(counts()).toEqual([1, 1]);

    await press(/^Both/);
    await press('Remove this hotel');
    // Another draft takes over the store while the undo is still on offer. The removed hotel
    // belongs to the earlier draft and must not turn up here.
    act(() => useBuilder.getState().start({ ...blankDraft(new Date(0)), hotels: [stay('Another quotation’s')] }));
    undo();
    expect(names()).toEqual(['Another quotation’s']);
  });
});

describe('rooms', () => {
  test('a hotel and a room by hand need their names', async () => {
    await openBuilder('Accommodations', trip);
    await press('Enter a hotel by hand');
    await press('Add a room');
    type('Cost per room per night (INR)', '4500.789');
    // Refused, for the room has no name yet. The price typed before must outlast the refusal, as
    // the next steps build on it.
    await press('Add room');
    await screen.findByText('Name the room, for example “Deluxe”.');
    await press('Deluxe');
    await press('Selling price at cost plus 20 percent, ₹5,401');
    await press('Add room');
    await press('Add hotel');
    await screen.findByText('Enter the hotel or property name.');
    type('Hotel name', 'Homestay');
    await press('Pick it from your catalogue instead');
    // Declining the switch keeps both the typed name and the room, so the hotel can be added right
    // after.
    await answerAlert('Pick it from your catalogue?', 'Keep it');
    await press('Add hotel');
    // The cost is cut to two decimals, 4500.78, and not rounded to 4500.79. Twenty percent on top
    // gives 5400.936, offered as 5401, and both amounts count for three nights.
    expect(stayStats(heldDraft())).toMatchObject({ cost: expect.closeTo(4500.78 * 3), sell: 5401 * 3 });
  });

  test('two rooms at a per-person rate charge each of four adults once', async () => {
    await openBuilder('Accommodations', { ...trip, pax: { adults: 4, children: 0, infants: 0 } });
    await pickRoomOf(/^Deodar Hill Lodge/);
    await press('Increase rooms');
    await press('Add room');
    await press('Add hotel');
    const rooms = heldDraft().hotels[0]?.rooms ?? [];
    // Two rooms for four adults become two lines of one room with two adults each. The cost is
    // then the rate times 4 adults times 3 nights; charging the whole party in each room would
    // give twice that.
    expect(rooms).toMatchObject(Array(2).fill({ roomCount: 1, paxDistribution: { adults: 2 } }));
    expect(stayStats(heldDraft()).cost).toBeCloseTo(Number(rooms[0]?.roomRatePerNight) * 4 * 3);
  });

  test('a foreign rate card waits for the purchase rate, which keeps six decimals and is written at once', async () => {
    await openBuilder('Accommodations', trip);
    await pickRoomOf(/^Ubud Terrace Villas/);
    expect(screen.getByRole('button', { name: 'Add room' })).toBeDisabled();
    // Seven decimals are typed and six are kept by cutting, so the rate ends in 321 and not in
    // 322.
    type('1 USD in INR', '83.0053219');
    await press('Buy in USD');
    await screen.findByText('Contracted in USD, converted at 83.005321 INR.');
    expect(screen.getByRole('button', { name: 'Add room' })).toBeEnabled();
    // No hotel has been saved yet, but the rate is already in the draft. It belongs to the
    // quotation and does not wait for the hotel sheet.
    expect(heldDraft()).toMatchObject({ hotels: [], currency: { costCurrency: 'USD', costRate: '83.005321' } });
  });

  test('moved dates ask for a refresh, which tells its failure and keeps what is edited meanwhile', async () => {
    const world = await openBuilder('Accommodations', trip);
    await pickRoomOf(/^Tea Ridge Bungalows/);
    await press('Add room');
    // Checking in a day later leaves nights 2 and 3, and the room is still priced for the old day
    // until it is refreshed.
    await press('Increase checks in on');
    await press(/rates to refresh$/);

    // The first refresh is lost on the way. The room sheet has to stay open with its message,
    // since the second try is made from there.
    world.faults.push({ path: '/hotels/rooms/pricing', drop: true });
    await press('Refresh rates');
    await screen.findByText('Cannot reach Kesmora. Check your connection.');
    // Holding the answer back leaves time to raise the room count and press Done while the refresh
    // is running.
    const answer = holdBack(world, { path: '/hotels/rooms/pricing' });
    await press('Refresh rates');
    await press('Increase rooms');
    await press('Done');
    // Done waits for the rates, so the sheet is still there. Once the answer comes it closes by
    // itself, and the room carries both the new rates' check-in day and the count of 2 chosen
    // meanwhile.
    screen.getByText('Room 1');
    answer();
    await waitFor(() => expect(screen.queryByText('Room 1')).not.toBeOnTheScreen());
    await press('Add hotel');
    expect(heldDraft().hotels[0]?.rooms).toMatchObject([
      { roomCount: 2, nights: [2, 3], pricedForCheckIn: addDaysKey(trip.startDate, 1) },
    ]);
  });

  test('refreshed rates of a contract that has ended are not taken unseen', async () => {
    const world = await openBuilder('Accommodations', trip);
    await pickRoomOf(/^Fort Lantern House/);
    await press('Add room');
    await press('Increase checks in on');
    await press(/rates to refresh$/);
    const answer = holdBack(world, { path: '/hotels/rooms/pricing' });
    await press('Refresh rates');
    // Pressed while the rates are still on their way, as in the test before. This time the answer
    // brings a contract notice, so the sheet stays open to show it, and a second press is needed
    // to close it.
    await press('Done');
    answer();
    await screen.findByText(PAST_CONTRACT);
    await waitFor(() => expect(screen.getByRole('button', { name: 'Done' })).toBeEnabled());
    await press('Done');
    await waitFor(() => expect(screen.queryByText('Room 1')).not.toBeOnTheScreen());
  });
});

test.each(['Tea Ridge Bungalows', 'Deodar Hill Lodge'])(
  'at %s nothing costs more for a second tap on what is chosen, nor for a removal that is undone',
  async (name) => {
    // A markup amount set by the user is part of the draft, so that removing the only hotel and
    // undoing it can be shown to bring the same pricing back.
    const markup = { accommodation: '900', transportation: '', flights: '' };
    const party = { pax: { adults: 2, children: 1, infants: 0 }, childAges: [9] };
    await openBuilder('Accommodations', { ...trip, ...party, pricing: { ...blankPricing(), markup } });
    await pickRoomOf(new RegExp(`^${name}`));
    await press('Add room');
    await press('Add hotel');
    const before = heldDraft();

    const openHotel = () => press(new RegExp(`^${name}, \\d star`));
    await openHotel();
    await press(/2 adults \+ 1 child/);
    const chosen = screen.getAllByRole('radio', { checked: true });
    // Guards the loop below, which would pass without pressing anything if no chip were found.
    expect(chosen).toHaveLength(2);
    for (const chip of chosen) fireEvent.press(chip);
    await press('Done');
    await press('Save hotel');
    // Pressing a chosen option again must neither add its supplement a second time nor price the
    // room anew, so the totals have to equal those from before.
    expect(stayStats(heldDraft())).toEqual(stayStats(before));

    await openHotel();
    await press('Remove this hotel');
    undo();
    expect(heldDraft()).toMatchObject({ hotels: [{ hotelName: name }], pricing: before.pricing });
    expect(stayStats(heldDraft())).toEqual(stayStats(before));
  },
);

describe('the planner', () => {
  test('a failed re-plan keeps answer, choice and pin; accepting adds the chosen hotels', async () => {
    const world = await openBuilder('Accommodations', { ...trip, destinations: ['Kochi', 'Hampi'] });
    await press('Plan the hotels');
    // The plan has a gap in Hampi, which is told but does not stop the rest from being accepted.
    await screen.findByText('Your catalogue has no priced hotel in Hampi.');
    screen.getByText('Heritage Room · CP');
    screen.getByText(PAST_CONTRACT);
    await press(/^Tea Ridge Bungalows/, 'radio');
    screen.getByText('Munnar · Valley Room · CP');
    expect(screen.queryByText(PAST_CONTRACT)).toBeNull();
    // The next planner request fails. The hotel swapped in must still be chosen afterwards, or
    // trying again would plan without it.
    world.faults.push({ path: '/stay-plan', status: 500, body: { message: 'The planner is busy.' } });
    await press('Keep this hotel and re-plan the rest');
    await screen.findByText('The planner is busy.');
    expect(screen.getByRole('radio', { name: /^Tea Ridge Bungalows/ })).toBeChecked();

    await press('Plan again');
    await screen.findByText('Hotels for the open nights');
    await press('Accept 1 hotel');
    await expectSnackbar('1 hotel added');
    const [added] = heldDraft().hotels;
    expect(added).toMatchObject({ hotelName: 'Tea Ridge Bungalows', nights: 2, plannerRef: { runId: 'run-2' } });
    // The failed request left no run. The second run names the first as the one it supersedes and
    // carries the pinned hotel, which shows that the pin outlasted the failure.
    expect(recordsOf(world, seedPlannerRuns)).toMatchObject([
      { overrides: {} },
      { supersedes: 'run-1', overrides: { pins: { 1: { 1: added?.hotelId } } } },
    ]);
    const events = () => recordsOf(world, seedPlannerEvents).map((event) => event.type);
    // Waited for, because the events may reach the service after the snackbar has shown. Their
    // order follows the user's steps: swap, pin, accept.
    await waitFor(() => expect(events()).toEqual(['swapped', 'pinned', 'accepted']));
  });

  test('answers reach the next request; only a spelling and a rate outlast a discarded plan', async () => {
    const world = await openBuilder('Accommodations', { ...trip, destinations: ['Munar', 'Ubud'] });
    await press('Plan the hotels');
    await press('Change “Munar” to Munnar');
    await screen.findByText('Nights 1–2 · Munnar');
    type('1 USD in INR', '86');
    await press('Buy in USD and re-plan');
    await screen.findByRole('button', { name: 'Accept 2 hotels' });
    type('Markup %', '8');
    await press('Price the stay at it');
    await screen.findByText(/^Priced at 8% markup, chosen for this plan/);
    // Taking Ubud's night away leaves 2 of the 3 nights placed, so the route cannot be planned.
    // Giving that night to Munnar makes 3 again and frees the button.
    await press('Decrease ubud');
    expect(screen.getByRole('button', { name: 'Plan with this route' })).toBeDisabled();
    await press('Increase munnar');
    await press('Plan with this route');
    await screen.findByText('Nights 1–3 · Munnar');
    await press('Discard the suggestion');

    const runs = recordsOf(world, seedPlannerRuns);
    expect(runs).toHaveLength(4);
    // The last request holds the new route and also the rate given two answers earlier, so answers
    // add up from one request to the next.
    expect(runs[3]).toMatchObject({ route: [{ city: 'Munnar', nights: 3 }], currency: { costRate: 86 } });
    // After the discard the draft has the corrected spelling and the rate, but no hotels. Ubud is
    // still among the destinations, although the last route left it out.
    expect(heldDraft()).toMatchObject({ hotels: [], destinations: ['Munnar', 'Ubud'], currency: { costRate: '86' } });
  });
});
