/*
 * Renders the sheet against seeded customers and checks two edges: a customer created after the
 * sheet is gone, and a list cut short.
 */
import { SEEDED_CUSTOMERS } from '@service/seeded';
import { fireEvent, screen } from '@testing-library/react-native';
import { expectSnackbar, openScreen, press } from '@tests/openScreen';

import { CustomerSheet } from './CustomerSheet';

test('a customer who is added after the sheet has closed is not picked, and the snackbar says so', async () => {
  const onPick = jest.fn();
  const enquirer = { name: 'Latha Varma', phone: '+919820011223', email: '' };
  await openScreen(<CustomerSheet enquirer={enquirer} onPick={onPick} onClose={jest.fn()} />);
  await press('New customer');

  // The press is not awaited, so that the sheet can be unmounted while the customer is still being
  // added.
  fireEvent.press(screen.getByRole('button', { name: 'Add customer' }));
  screen.unmount();
  await expectSnackbar('Latha Varma was added to your customers, but not chosen.');
  expect(onPick).not.toHaveBeenCalled();
});

test('a list that ends before its last customer says so', async () => {
  await openScreen(<CustomerSheet onPick={jest.fn()} onClose={jest.fn()} />);
  await screen.findByText(/^Showing 20 of \d+\. Search by full name, phone or email\.$/);
  fireEvent.changeText(screen.getByLabelText('Search name, phone or email'), SEEDED_CUSTOMERS.ordinary.name);
  await screen.findByRole('button', { name: SEEDED_CUSTOMERS.ordinary.name });
  // Checked after the searched customer has appeared, since the note would still be there before
  // the new results.
  expect(screen.queryByText(/^Showing/)).toBeNull();
});
