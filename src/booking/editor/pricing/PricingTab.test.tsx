import { seedSettings } from '@service/agency/settings';
import { SEEDED_BOOKINGS } from '@service/seeded';
import { newWorld, recordsOf } from '@service/World';
import { fireEvent, screen } from '@testing-library/react-native';
import { openBookingEditor } from '@tests/openBookingEditor';
import { press } from '@tests/openScreen';

import { formatMoney } from '@/core/money/formatMoney';
import { readAmount } from '@/records/bookings/readAmount';

const type = (label: string, text: string) => fireEvent.changeText(screen.getByLabelText(label), text);

test('an amended booking shows its stored price, and applying the sheet unchanged changes nothing', async () => {
  const { save, before } = await openBookingEditor('pricing');
  await screen.findByLabelText(`Booking contract total, ${formatMoney(before.payments?.totalAmount)}`);
  expect(screen.queryByText(/^Adjusted/)).toBeNull();
  await press(/^Accommodation, 3 hotels/);
  await press('Apply');
  expect(screen.queryByText(/^Was /)).toBeNull();
  expect(await save()).toEqual({});
});

test('what an amendment credited comes off the contract total', async () => {
  await openBookingEditor('pricing', { booking: SEEDED_BOOKINGS.flightsRemoved });
  await screen.findByLabelText(/^Amendment credits, Approved, −₹/);
  screen.getByText('Booking contract total');
});

test('an adjustment moves its component, that tax and the totals, and nothing else', async () => {
  const { save, before } = await openBookingEditor('pricing');
  const { flightsSubtotal, totalAmount } = before.selectedPackage?.pricing ?? {};
  await press(/^Flights, 2 flights/);
  type('Amount (INR)', '2000');
  await press('Apply');
  screen.getByText(`Was ${formatMoney(totalAmount)}`);
  screen.getByLabelText(`Package total, ${formatMoney(readAmount(totalAmount) + 2100)}`);

  const changed = await save();
  expect(changed).toMatchObject({
    'selectedPackage.pricing.flightsSubtotal': readAmount(flightsSubtotal) + 2000,
    'selectedPackage.pricing.totalAmount': readAmount(totalAmount) + 2100,
    'payments.totalAmount': readAmount(before.payments?.totalAmount) + 2100,
  });
  const follows =
    /flights|subtotal(Before|After)|gst\.(rate|amount)|total(Tax|Before|Amount)|^payments?(\.ba|Progress)/;
  expect(Object.keys(changed).filter((path) => !follows.test(path))).toEqual([]);
});

test('a booking without rates of its own shows the agency’s, and the first edit stores all eight', async () => {
  const stored = { 'selectedPackage.pricing.taxes.gst.components': undefined };
  const { saveRepriced, booking } = await openBookingEditor('pricing', { stored });
  expect(await screen.findByLabelText('Services rate')).toHaveProp('value', '18');
  type('Meals rate', '5');
  type('Flights rate', '18');
  await press('Reset 2');
  type('Permits rate', '12');
  await press('Percent', 'radio');
  type('Percentage off (%)', '10');
  await press('Amount', 'radio');
  await press('Apply TCS to this booking', 'switch');
  type('TCS rate', '5');
  expect(await saveRepriced()).toEqual({});

  const { taxes, discount, subtotalBeforeDiscount, totalBeforeTCS } = booking.selectedPackage?.pricing ?? {};
  expect(taxes?.gst?.components).toMatchObject({
    accommodation: { rate: 12 },
    meals: { rate: 0 },
    permits: { rate: 12 },
  });
  expect([discount?.type, readAmount(discount?.amount)]).toEqual([
    'fixed',
    Math.round(readAmount(subtotalBeforeDiscount) / 10),
  ]);
  expect(readAmount(taxes?.tcs?.amount)).toBeCloseTo(readAmount(totalBeforeTCS) * 0.05, 1);
});

test('under a margin scheme there is neither a rate nor a levy to set', async () => {
  const world = newWorld();
  recordsOf(world, seedSettings).jurisdiction = {
    countryCode: 'GB',
    marginScheme: { applies: true, rate: 20, zone: ['GB'] },
  };
  await openBookingEditor('pricing', { world });
  await screen.findByLabelText('GST, In the price');
  await screen.findByLabelText(/^GST, margin scheme, .*Included$/);
  expect([screen.queryByLabelText(/ rate$/), screen.queryByRole('switch')]).toEqual([null, null]);
});

test('without the agency’s settings the tab offers to read them again', async () => {
  const faults = [{ path: '/me/settings', status: 403, body: { message: 'Not just now.' } }];
  await openBookingEditor('pricing', { booking: SEEDED_BOOKINGS.empty, faults });
  await screen.findByText('Not just now.');
  await press('Try again');
  await press('Open Transportation');
  expect(screen.getByRole('tab', { name: 'Transportation' })).toBeSelected();
});
