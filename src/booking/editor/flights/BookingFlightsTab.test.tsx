import { idOf } from '@service/ids';
import { fireEvent, screen } from '@testing-library/react-native';
import { openBookingEditor } from '@tests/openBookingEditor';
import { answerAlert, expectSnackbar, press } from '@tests/openScreen';

const FLIGHT = 'selectedPackage.flights.0';
const stored = {
  [`${FLIGHT}.notes`]: '<ul><li><b>No</b> refund</li></ul>',
  [`${FLIGHT}.ticketedAt`]: '2025-03-09T09:00:42.000Z',
  [`${FLIGHT}.ticketNumbers`]: ['098-111'],
  [`${FLIGHT}.provider`]: 'Skyline',
  [`${FLIGHT}.supplierManagementId`]: idOf('order', 1),
  [`${FLIGHT}.supplierStatus`]: 'confirmed',
};
const type = async (label: string, text: string) => fireEvent.changeText(await screen.findByLabelText(label), text);
const passes = () => screen.queryAllByHintText('Opens the flight');
const openFirst = () => fireEvent.press(passes()[0] as never);

test('a flight and its sector, saved untouched, change nothing', async () => {
  const { save } = await openBookingEditor('flights', { stored });
  openFirst();
  await screen.findByText('On this booking');
  await press(/^Sector 1, /);
  await press('Save sector');
  await press('Save flight');
  expect(await save()).toEqual({});
});

test('only what was edited differs, a number that was typed but not added included', async () => {
  const { save } = await openBookingEditor('flights', { stored });
  openFirst();
  await type('PNR', 'zz 12 cd');
  await type('Another e-ticket number', '098-111, 098-112');
  await press('Save flight');
  expect(await save()).toEqual({ [`${FLIGHT}.pnr`]: 'ZZ12CD', [`${FLIGHT}.ticketNumbers.1`]: '098-112' });
});

test('a new fare changes the totals and nothing else', async () => {
  const { saveRepriced, booking, before } = await openBookingEditor('flights');
  openFirst();
  await type('Selling price per ticket (INR)', '99000');
  await press('Save flight');
  expect(await saveRepriced()).toEqual({ [`${FLIGHT}.sellingPrice`]: 99_000 });
  expect(booking.payments?.totalAmount).not.toEqual(before.payments?.totalAmount);
});

test('a flight that a change brought goes only after a word on the bill', async () => {
  await openBookingEditor('flights', { stored: { [`${FLIGHT}.sourceAmendmentId`]: 'amendment' } });
  openFirst();
  await screen.findByText('This came with a change, which bills it.');
  await press('Remove this flight');
  await screen.findByText(/The customer goes on paying for it until its change is reversed under Changes\.$/);
  await answerAlert(/^Remove /, 'Remove');
  await expectSnackbar('Flight removed');
});

test('an unreadable time holds back a duplicate, which then starts without history', async () => {
  const { save, booking, before } = await openBookingEditor('flights', { stored });
  openFirst();
  await type('Ticketed at, 24-hour time', '2400');
  await press('Duplicate flight');
  screen.getByText('Enter a 24-hour time, like 14:30.');
  await type('Ticketed at, 24-hour time', '1430');
  await press('Duplicate flight');
  await save();

  const flights = booking.selectedPackage?.flights ?? [];
  expect(flights).toHaveLength(Number(before.selectedPackage?.flights?.length) + 1);
  expect(flights[1]).toMatchObject({ pnr: '', ticketNumbers: [], supplierStatus: 'draft', provider: 'Skyline' });
  expect(flights[1]?._id).not.toBe(flights[0]?._id);
});

test('a flight with a work order is removed after a question, and Undo brings it back whole', async () => {
  const { save } = await openBookingEditor('flights', { stored });
  const count = passes().length;
  openFirst();
  await press('Remove this flight');
  await answerAlert(/^Remove /, 'Remove');
  expect(passes()).toHaveLength(count - 1);
  await press('Undo');
  expect(passes()).toHaveLength(count);
  expect(await save()).toEqual({});
});
