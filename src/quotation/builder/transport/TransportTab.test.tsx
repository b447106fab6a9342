/*
 * Drives the Transportation tab as a user would, through labels, buttons and snackbars, and then
 * checks the draft that the builder holds. `openBuilder` starts a test from a given trip,
 * `heldDraft` reads the result, and `faults` makes chosen requests fail or wait. The tests cover
 * seasonal prices, clashes, hand pricing, duplicates and undo.
 */
import { OVERBOOKED_VEHICLE } from '@service/vehicles/vehicleRows';
import type { Fault } from '@service/World';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { holdBack } from '@tests/holdBack';
import { heldDraft, openBuilder } from '@tests/openBuilder';
import { answerAlert, expectSnackbar, press } from '@tests/openScreen';

import { addDaysKey, todayKey } from '@/core/dates/dayKey';
import { newTransport, type TransportLine } from '@/models/transport/TransportLine';
import { blankPricing } from '@/quotation/draft/DraftPricing';
import { blankDraft } from '@/quotation/draft/QuotationDraft';
import { useBuilder } from '@/quotation/draft/useBuilder';

const pax = { adults: 3, children: 1, infants: 1 };
/**
 * Next year's date keeps the trip ahead of today whenever the tests run. 4 nights make 5 days, the
 * number that the seasonal notice is expected to name.
 */
const CHRISTMAS = { pax, nights: 4, startDate: `${new Date().getFullYear() + 1}-12-22` };
const type = (label: string | RegExp, text: string) => fireEvent.changeText(screen.getByLabelText(label), text);
/**
 * First and last day of each line, in the order of the draft.
 */
const days = () => heldDraft().transport.map((line) => [line.validityStartDay, line.validityEndDay]);
/**
 * A cab priced by hand with a margin of 200 on a sell price of 1200, which the row rounds to 17%.
 */
const hired = (from: number, to: number): TransportLine => ({
  ...newTransport({ pax }, from),
  ...{ vehicleName: `Cab ${from}`, validityEndDay: to, costPrice: '1000', sellingPrice: '1200' },
});

/**
 * Without a vehicle it stops with the picker open. `isFarDown` narrows the list by a search first,
 * for a vehicle that can't be pressed straight away.
 */
async function startCab(vehicle?: string, isFarDown = false) {
  await press('Add transport to day 1');
  await press('A cab from your fleet');
  await screen.findByText('Choose a vehicle');
  if (!vehicle) return;
  if (isFarDown) fireEvent.changeText(screen.getByPlaceholderText('Search your fleet'), vehicle);
  await press(new RegExp(`^${vehicle}, `));
}

test('a fleet cab takes the season’s price for a service and for a kilometre', async () => {
  await openBuilder('Transportation', CHRISTMAS);
  await startCab('Toyota Innova Crysta');
  await screen.findByText('Seasonal rates apply on 5 days of the trip (Christmas and New Year).');
  await press('Service, Choose a service');
  await press(/^Airport transfer, ₹1,010 · cost ₹840 · 40 km · 2 hrs/, 'radio');
  // The list offered the service at 1,010. Waiting for 1260 makes sure that the price for the
  // trip's dates has arrived before the pricing is switched to kilometres.
  await screen.findByDisplayValue('1260');

  await press('Per km', 'radio');
  type('Distance (km)', '100 km');
  await press('Increase to day');
  await press('Add transport');
  expect(heldDraft().transport).toMatchObject([
    { costPricePerKm: '16', costPrice: '8000', sellingPrice: '10000', driverAllowance: '800', nightHaltCharges: '350' },
  ]);
  await screen.findByText('Toyota Innova Crysta continues from day 1');
});

test('a save waits for the season’s price of a service, and a vehicle in another currency is not quoted one to one', async () => {
  const faults: Fault[] = [];
  // The same `faults` array goes to `holdBack` and to `openBuilder`; with separate arrays the
  // opened builder would not see the held request. The answer comes only when `answer()` is
  // called.
  const answer = holdBack({ faults }, { path: '/vehicle-pricing/calculate-trip' });
  await openBuilder('Transportation', CHRISTMAS, { faults });
  await startCab('Toyota Innova Crysta');
  await press('Service, Choose a service');
  await press(/^Airport transfer/, 'radio');
  screen.getByText('Reading the price for the trip’s dates…');
  // Pressed while the price is still being read. The line must reach the draft with the seasonal
  // 1050 and 1260, not with the 840 and 1,010 that the list shows.
  await press('Add transport');
  answer();
  await waitFor(() => expect(heldDraft().transport).toMatchObject([{ costPrice: '1050', sellingPrice: '1260' }]));

  await startCab('Colombo airport van', true);
  await screen.findByText('This vehicle is priced in USD');
  type('Cost per vehicle (INR)', '9000');
  await press('Add transport');
  // No conversion rate is set for the dollar yet, so the cost typed by hand is taken as a flat
  // price, and the rate per kilometre stays at 0.
  expect(heldDraft().transport[1]).toMatchObject({ strategyType: 'flat', costPrice: '9000', costPricePerKm: '0' });

  const { currency } = heldDraft();
  // With 83.5 for a dollar the card's prices can be converted: the cost of 10,020 is 120 dollars
  // and the sell price of 11,690 is 140.
  act(() => useBuilder.getState().patch({ currency: { ...currency, costCurrency: 'USD', costRate: '83.5' } }));
  await startCab('Colombo airport van', true);
  await press('Service, Choose a service');
  await screen.findByRole('radio', { name: /^Full-day sightseeing, ₹11,690 · cost ₹10,020/ });
});

test('clashes are named, and a rate card that can’t be read is told', async () => {
  // Counted from today, so the trip keeps the same distance from the present on any day the test
  // runs.
  const trip = { pax, nights: 2, startDate: addDaysKey(todayKey(), 22) };
  const faults = [{ path: '/vehicle-pricing/calculate', status: 422, times: 2 }];
  await openBuilder('Transportation', trip, { faults });
  await startCab(OVERBOOKED_VEHICLE);
  // Three bookings are named and the rest counted, so "1 more" stands for a fourth clash.
  await screen.findByText(/^BK-1001 — Karan Malhotra; BK-1002 .*; BK-1003 — Nikhil Joshi and 1 more\. Quote it anyway/);
  // The longer timeout is needed because the request is set to fail twice, and the library's
  // default wait is one second.
  await screen.findByText('Seasonal pricing could not be loaded', {}, { timeout: 5000 });
});

test('only an unnamed cab is refused; a hired one is named from the search and priced by hand', async () => {
  await openBuilder('Transportation', { pax });
  await startCab();
  await press('Add transport');
  await screen.findByText('Pick a vehicle, or enter this cab by hand.');
  await press(/^From your fleet, /);
  // The spaces around the name are deliberate: the message, the hint and the saved line must all
  // show it trimmed.
  fireEvent.changeText(screen.getByPlaceholderText('Search your fleet'), ' Ambassador ');
  await screen.findByText('No available vehicle matches “Ambassador”.');
  fireEvent.press(screen.getByHintText('As “Ambassador”, priced by the day or one price'));

  const rate = 'Cost per vehicle per day (INR)';
  expect(screen.getByLabelText(rate)).toHaveDisplayValue('');
  // These are the steps of typing 0.5. A field that turned its text into a number at each key
  // would make "0." into "0", and the decimal could not be entered.
  for (const text of ['0', '0.', '0.5']) {
    type(rate, text);
    expect(screen.getByLabelText(rate)).toHaveDisplayValue(text);
  }
  await press('Add transport');
  // The sell price was left alone and is saved as 0, which is below the cost of 0.5 and brings up
  // the warning.
  expect(heldDraft().transport).toMatchObject([{ vehicleName: 'Ambassador', costPrice: '0.5', sellingPrice: '0' }]);
  await screen.findByText('Selling below cost: this line loses money.');
});

test('a choice that is tried and taken back leaves a cab’s price and number as they were', async () => {
  // A quantity of 2 shows whether switching to a price per person and back resets the number of
  // cabs.
  const cabs = { ...hired(1, 2), quantity: 2 };
  await openBuilder('Transportation', { pax, nights: 4, transport: [cabs] });
  await press(/Cab 1\./);
  // Each pair goes to another choice and back; the second "Flat" presses one that is already
  // chosen, which must change nothing either.
  for (const choice of ['Per person', 'Per vehicle', 'Per day', 'Flat', 'Flat']) await press(choice, 'radio');
  await press('Save transport');
  // Compares the whole line, so a price or field left behind by one of the choices fails the test.
  expect(heldDraft().transport).toEqual([cabs]);
});

test('a duplicate has the sheet’s edits, and days after the trip don’t count as covered', async () => {
  await openBuilder('Transportation', { pax, nights: 4, transport: [hired(1, 1), hired(4, 8)] });
  // The second cab runs to day 8 of a 5-day trip. Day 1 and days 4 and 5 count, which gives 3.
  await screen.findByText('3 of 5 days with transport');
  await press(/^Cab 1\. Hired cab, priced by hand.*\+₹200 margin \(17%\)$/);
  type('Pick-up', 'Airport');
  await press('Duplicate this line');
  // The edit is saved on the original as well as on its copy, which is placed right after it; the
  // other cab keeps its empty pick-up.
  expect(heldDraft().transport.map(({ route }) => route.pickupLocation)).toEqual(['Airport', 'Airport', '']);

  await press('Add what moves on day 4');
  type('What moves this day', ' To the hills');
  await press('Save note');
  // Notes are stored under the number of their day, and the leading space is kept as typed.
  expect(heldDraft().transportNotes).toEqual({ 4: ' To the hills' });
});

test('clearing is undone in the draft that it was done in, and in no other', async () => {
  // The markup of 5000 is there to be lost: undo must bring back the pricing along with the lines
  // and notes.
  const pricing = { ...blankPricing(), markup: { accommodation: '', transportation: '5000', flights: '' } };
  await openBuilder('Transportation', { nights: 4, transport: [hired(2, 4)], transportNotes: { 2: 'Fort' }, pricing });
  // Waits for the snackbar, since the Undo button pressed next belongs to it.
  const clearAll = async () => {
    await press('Clear all');
    await answerAlert('Clear all transportation?', 'Clear all');
    await expectSnackbar('All transport cleared');
  };
  await clearAll();
  expect(heldDraft()).toMatchObject({ transport: [], transportNotes: {} });
  await press('Undo');
  expect([days(), heldDraft().transportNotes]).toEqual([[[2, 4]], { 2: 'Fort' }]);
  expect(heldDraft().pricing).toEqual(pricing);

  await clearAll();
  // Another draft takes the place of the cleared one while Undo is still on screen. Pressing it
  // must not put the old cab into the new draft.
  act(() => useBuilder.getState().start({ ...blankDraft(), startedAt: '2020-01-01T00:00:00.000Z' }));
  await press('Undo');
  expect(days()).toEqual([]);
});
