/*
 * Runs the customer menu against a simulated service, from the press on its archive entry to the
 * snackbar. `archive` brings a test up to the alert, `press` answers it, and the tests then look
 * at the message, the callback and the stored record. Faults pushed into the world replace single
 * answers of the service.
 */
import { seedCustomers } from '@service/customers/customerSeeds';
import { recordsOf, type World } from '@service/World';
import { act, waitFor } from '@testing-library/react-native';
import { openHook, signIn } from '@tests/hookSession';
import { useSnackbar } from '@/core/snackbar/snackbar';
import { pressDialogButton } from '@/ui/dialog/dialog';
import { useDialogStore } from '@/ui/dialog/dialogStore';
import { useCustomerActions } from './useCustomerActions';

let world: World;
const onArchived = jest.fn();
/**
 * Reads the store on each call, so `waitFor` can poll it until the text has changed.
 */
const said = () => useSnackbar.getState().message;
const alert = () => useDialogStore.getState().current;

// The dialog store and the mock outlive a test. An alert left over from the one before would end
// the wait in `archive` too early.
beforeEach(async () => {
  world = await signIn('meera');
  useDialogStore.getState().clear();
  onArchived.mockClear();
});

/** Opens the customer's menu, presses its archive entry and waits for the alert. */
async function archive(name: string) {
  // This is the service's own record, not a copy, which is why the tests can later watch
  // `isDeleted` change on it.
  const customer = recordsOf(world, seedCustomers).find(({ customerDetails }) => customerDetails.firstName === name);
  const menu = openHook(() => useCustomerActions(customer ?? {}, { onArchived }));
  const labels = () => menu.current.items.map(({ label }) => label);
  act(() => menu.current.items.find(({ label }) => label === 'Archive customer')?.onPress());
  // The label changes with the press itself, before the service has answered.
  expect(labels()).toContain('Checking…');
  await waitFor(() => expect(alert()).not.toBeNull());
  // The check ends slightly after the alert appears, so this waits until the entry has its usual
  // label again.
  await waitFor(() => expect(labels()).toContain('Archive customer'));
  return { menu, customer };
}

/**
 * Does nothing if the alert has no such button; the expectation that follows then fails.
 */
function press(text: string) {
  const request = alert();
  const button = request?.buttons.find((one) => one.text === text);
  if (request && button) act(() => pressDialogButton(request, button));
}

test('a customer who owes money can’t be archived', async () => {
  await archive('Ananya');
  expect(alert()?.title).toBe('Can’t archive Ananya Rao yet');
  // With "Close" as the sole button there is no way on to archiving.
  expect(alert()?.buttons.map(({ text }) => text)).toEqual(['Close']);
});

test('a customer is archived and brought back', async () => {
  const { menu, customer } = await archive('Emily');
  expect(alert()?.message).toMatch(
    /^Note: BK-\d+ starts on .*\d+ bookings?, \d+ invoices and \d+ quotations stay linked/,
  );
  press('Archive');
  await waitFor(() => expect(said()).toBe('Customer archived. You can restore them at any time.'));
  expect(onArchived).toHaveBeenCalledTimes(1);
  expect(customer?.isDeleted).toBe(true);

  // Uses the function that the hook returns for buttons outside the menu, not a menu entry.
  act(() => menu.current.restore());
  await waitFor(() => expect(said()).toBe('Customer restored.'));
  expect(customer?.isDeleted).toBe(false);
});

test('an archive that the service answers but refuses is no success', async () => {
  const { customer } = await archive('Emily');
  const blocked = [{ id: customer?._id, blockers: [{ detail: '₹500 to pay' }, { detail: 'an open invoice' }] }];
  // The status is 200, so the mutation succeeds and only the `blocked` list tells of the refusal.
  world.faults.push({ path: '/customers/delete', status: 200, body: { data: { blocked } } });
  press('Archive');
  await waitFor(() => expect(said()).toBe('Emily Carter could not be archived: ₹500 to pay and an open invoice.'));
  expect(onArchived).not.toHaveBeenCalled();
});

test('without the check nothing is archived', async () => {
  // Set before the menu is opened, because the check is the first request that the archive entry
  // sends.
  world.faults.push({ path: '/deletion-check', status: 500 });
  await archive('Emily');
  expect(alert()?.title).toBe('Can’t archive this customer');
  expect(alert()?.buttons.map(({ text }) => text)).toEqual(['OK']);
});
