import { seedLeads } from '@service/leads/leadSeeds';
import { recordsOf } from '@service/World';
import { act, waitFor } from '@testing-library/react-native';
import { openHook, signIn } from '@tests/hookSession';
import { router } from 'expo-router';
import { useSnackbar } from '@/core/snackbar/snackbar';
import { pressDialogButton } from '@/ui/dialog/dialog';
import { useDialogStore } from '@/ui/dialog/dialogStore';
import { useLeadActions } from './useLeadActions';

/** Presses the entry of the menu, then the button of the alert that it opens. */
function archive(menu: ReturnType<typeof useLeadActions>): string | undefined {
  menu.find(({ label }) => label === 'Archive lead')?.onPress();
  const { current } = useDialogStore.getState();
  const button = current?.buttons.find(({ text }) => text === 'Archive');
  if (current && button) pressDialogButton(current, button);
  return current?.message;
}

test('an archived lead closes its screen, a refused archive only says so', async () => {
  const world = await signIn('arjun');
  const [lead = { _id: '' }] = recordsOf(world, seedLeads);
  const menu = openHook(() => useLeadActions({ lead: { ...lead, name: '' }, from: 'view', onSheet: () => {} }));
  const said = () => useSnackbar.getState().message;

  world.faults.push({ path: `/leads/${lead._id}`, method: 'DELETE', status: 500, body: { message: 'Out of order' } });
  act(() => expect(archive(menu.current)).toMatch(/^this enquiry leaves the desk/));
  await waitFor(() => expect(said()).toBe('Out of order'));
  expect(router.back).not.toHaveBeenCalled();
  act(() => useDialogStore.getState().clear());

  act(() => void archive(menu.current));
  await waitFor(() => expect(said()).toBe('Lead archived'));
  expect(router.back).toHaveBeenCalledTimes(1);
});
