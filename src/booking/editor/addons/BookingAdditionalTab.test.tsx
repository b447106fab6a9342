import { fireEvent, screen } from '@testing-library/react-native';
import { openBookingEditor } from '@tests/openBookingEditor';
import { answerAlert, expectSnackbar, press } from '@tests/openScreen';

const ITEMS = 'selectedPackage.additionalItems';
const SIGHT = /, Sightseeing, .*Confirmed/;
const type = (label: string, text: string) => fireEvent.changeText(screen.getByLabelText(label), text);

test('items saved without a change, or removed and brought back, leave the booking as it was', async () => {
  const { save } = await openBookingEditor('additional');
  for (const name of [SIGHT, /^Dinner on a rooftop/, /^English-speaking guide/]) {
    await press(name);
    await press('Save item');
  }
  await press(SIGHT);
  expect(screen.queryByLabelText('Supplier / provider (optional)')).toBeNull();
  await press('Remove item');
  await answerAlert(/^Remove “/, 'Remove');
  await expectSnackbar('Item removed');
  await press('Undo');
  await press('Clear all');
  await screen.findByText(/^3 items and their cost .* 1 item is already with a supplier/);
  await answerAlert('Remove every additional item?', 'Remove all');
  await screen.findByText('Add the first item');
  await press('Undo');
  expect(await save()).toEqual({});
});

test('a changed price and a new item are all that differs', async () => {
  const { saveRepriced } = await openBookingEditor('additional');
  await press(/^Dinner on a rooftop/);
  type('Selling price per person (INR)', '1120');
  await screen.findByText('Cost ₹5,600 · loss − ₹1,120 · Selling below cost — 25% under');
  await press('Save item');

  await press('Add an item');
  await press('Add item');
  await screen.findByText('Choose a category first');
  await press(/^Permits, Visas & Insurance\./, 'radio');
  type('Name', 'Monument pass');
  fireEvent.press(screen.getByLabelText('Permit'));
  type('Cost per person (INR)', '500');
  type('Selling price per person (INR)', '600');
  await press('Add item');
  expect(await saveRepriced()).toEqual({
    [`${ITEMS}.meals.0.sellingPrice`]: 1120,
    [`${ITEMS}.permits.0`]: expect.objectContaining({ name: 'Monument pass', permitType: 'permit', quantity: 4 }),
  });
});
