import { fireEvent, screen } from '@testing-library/react-native';
import { expectSnackbar, openScreen, press } from '@tests/openScreen';

import { CustomerSheet } from './CustomerSheet';

test('a customer who is added after the sheet has closed is not picked, and the snackbar says so', async () => {
  const onPick = jest.fn();
  const enquirer = { name: 'Latha Varma', phone: '+919820011223', email: '' };
  await openScreen(<CustomerSheet enquirer={enquirer} onPick={onPick} onClose={jest.fn()} />);
  await press('New customer');

  fireEvent.press(screen.getByRole('button', { name: 'Add customer' }));
  screen.unmount();
  await expectSnackbar('Latha Varma was added to your customers, but not chosen.');
  expect(onPick).not.toHaveBeenCalled();
});
