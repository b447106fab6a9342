import { fireEvent, screen } from '@testing-library/react-native';
import { heldDraft, openBuilder } from '@tests/openBuilder';
import { answerAlert, press, pressLast } from '@tests/openScreen';
import { type FlightLine, newFlight } from '@/models/flights/FlightLine';
import { emptySegment, type FlightSector } from '@/models/flights/FlightSector';
import { blankDraft } from '@/quotation/draft/QuotationDraft';

const pax = { adults: 2, children: 0, infants: 0 };
const trip = { pax, startDate: '2031-03-10', nights: 4 };
const flight = (fields: Partial<FlightLine>) => ({ ...newFlight(pax), ...fields });
const sector = (from: string, to: string): FlightSector => ({
  ...emptySegment(),
  origin: { code: from, city: '' },
  destination: { code: to, city: '' },
  departureDateTime: '2031-03-10T07:40:00.000Z',
});
const type = async (label: string, text: string) => fireEvent.changeText(await screen.findByLabelText(label), text);

test('a return flight is entered, bought in dollars, and counted in the totals', async () => {
  const currency = { ...blankDraft().currency, costCurrency: 'USD', costRate: '83' };
  await openBuilder('Flights', { ...trip, currency });
  await press('Add flight');
  await type('Airline code', '6e');
  await press('Round Trip', 'radio');

  await press(/^Sector 1, route not set/);
  await press(/^From, /);
  await type('Code, city or airport', 'del');
  expect(screen.queryByText(/as typed/)).toBeNull();
  await press(/^DEL, /, 'radio');
  await press(/^To, /);
  await type('Code, city or airport', 'xyz');
  await press('Use “XYZ” as typed');
  await type('To city', 'Shimla');
  await press('Departs, not set');
  await press('12 Mar 2031');
  await press('OK');
  await type('Departure time, 24-hour', '2330');
  await type('Arrival time, 24-hour', '0115');
  await press('Save sector');
  await press('Add the return, XYZ → DEL');
  await screen.findByText('Add sector 2');
  await pressLast('Add sector');

  await type('Cost per ticket (USD)', '100');
  screen.getByText('₹8,300 in your currency, at 83 INR per USD.');
  expect(screen.queryByText(/sells at cost/)).toBeNull();
  await type('Selling price per ticket (INR)', '9960');
  expect(heldDraft().flights).toEqual([]);
  await pressLast('Add flight');

  expect(heldDraft().flights).toMatchObject([
    {
      ...{ airlineName: 'IndiGo', dayNumber: 3, quantity: 2, costPrice: '8300' },
      segments: [{ arrivalDateTime: '2031-03-13T01:15:00.000Z' }, { origin: { code: 'XYZ', city: 'Shimla' } }],
    },
  ]);
  await screen.findByText('Margin ₹3,320 · 16.7% of the price · 20% markup');
  await press(/^IndiGo · DEL → XYZ → DEL/);
  expect(screen.getByLabelText('Cost per ticket (USD)')).toHaveDisplayValue('100');
});

test('a sector with half a time is not moved until its day is cleared', async () => {
  await openBuilder('Flights', {
    ...trip,
    flights: [flight({ segments: [sector('DEL', 'BOM'), sector('BOM', 'GOI')] })],
  });
  await press(/^DEL → GOI/);
  await press(/^Sector 1, /);
  await type('Departure time, 24-hour', '');
  await press('Move later');
  screen.getByText('Add the time, or clear the day.');
  await press('Clear the departure day');
  await press('Move later');
  await press('Save flight');
  expect(heldDraft().flights[0]?.segments).toMatchObject([
    { origin: { code: 'BOM' } },
    { origin: { code: 'DEL' }, departureDateTime: '' },
  ]);
});

test('copies and moves carry the edits, and removals ask first', async () => {
  const notes = '<p><b>No</b> refund</p>';
  await openBuilder('Flights', {
    flights: [flight({ airlineName: 'IndiGo', notes }), flight({ airlineName: 'Vistara' })],
  });
  const listed = () => heldDraft().flights.map(({ airlineName, pnr }) => `${airlineName} ${pnr}`.trim());

  await press(/^IndiGo/);
  await type('PNR', 'ab1');
  await press('Duplicate');
  await press(/^Vistara/);
  await type('PNR', 'cd2');
  await press('Move up');
  expect(listed()).toEqual(['IndiGo AB1', 'Vistara CD2', 'IndiGo AB1']);
  expect(heldDraft().flights[0]?.notes).toBe(notes);

  await press(/^Vistara/);
  await press('Delete this flight');
  await answerAlert('Delete Vistara?', 'Delete');
  expect(listed()).toHaveLength(2);
  await press('Clear all flights');
  await answerAlert('Clear all flights?', 'Clear');
  await screen.findByText('No flights in this package');
});
