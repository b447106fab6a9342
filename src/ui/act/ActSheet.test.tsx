import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Modal } from 'react-native';

import { snackbar, useSnackbar } from '@/core/snackbar/snackbar';

import { ReasonSheet } from './ReasonSheet';
import { messageOr, useSubmit } from './useSubmit';

type Answer = { message?: string };

function Reverse({ write, onClose }: { write: (reason: string) => Promise<Answer>; onClose: () => void }) {
  const submitting = useSubmit(onClose);
  const send = (reason: string) =>
    submitting.submit(() => write(reason), { success: messageOr('Reversed'), failure: 'Not reversed.' });
  return (
    <ReasonSheet
      act={submitting}
      title="Reverse?"
      onClose={onClose}
      minLength={5}
      field={{ look: 'row', heading: 'Why' }}
      hints={{ missing: 'Give a reason.' }}
      primary={{ label: 'Reverse', onPress: send }}
    />
  );
}

function open() {
  const call = { resolve: (_: Answer) => {}, reject: (_: unknown) => {} };
  const write = jest.fn(
    (_reason: string) => new Promise<Answer>((resolve, reject) => Object.assign(call, { resolve, reject })),
  );
  const onClose = jest.fn();
  render(<Reverse write={write} onClose={onClose} />);
  type(' Changed plans ');
  return { call, write, onClose };
}

const type = (text: string) => fireEvent.changeText(screen.getByLabelText('Reason'), text);
const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));
const told = () => useSnackbar.getState().message;

afterEach(() => useSnackbar.getState().hide());

it('writes once for two presses, with a reason that is long enough, and stays until the answer', async () => {
  const { call, write, onClose } = open();
  type(' four ');
  press('Reverse');
  expect(screen.getByText('Give a reason.')).toBeTruthy();

  type(' Changed plans ');
  act(() => {
    press('Reverse');
    press('Reverse');
  });
  press('Keep it');
  act(() => screen.UNSAFE_getByType(Modal).props.onRequestClose());
  expect(write.mock.calls).toEqual([['Changed plans']]);
  expect(onClose).not.toHaveBeenCalled();

  await act(async () => call.resolve({ message: 'Reversal AMD-4 raised' }));
  expect([told(), onClose.mock.calls.length]).toEqual(['Reversal AMD-4 raised', 1]);
});

it('shows a failure inside, keeps what was typed, and clears it with the next attempt', async () => {
  const { call } = open();
  act(() => snackbar('Saved earlier'));
  press('Reverse');
  await act(async () => call.reject(new Error()));
  expect(screen.getByRole('alert')).toHaveTextContent('Not reversed.');
  expect([told(), screen.getByLabelText('Reason').props.value]).toEqual([null, ' Changed plans ']);

  press('Reverse');
  expect(screen.queryByRole('alert')).toBeNull();
});

it.each([
  ['resolve', 'Reversed'],
  ['reject', 'Not reversed.'],
] as const)('tells a late %s in the snackbar, and closes nothing that is open by then', async (end, text) => {
  const { call, onClose } = open();
  press('Reverse');
  screen.unmount();
  await act(async () => call[end]({}));
  expect([told(), onClose.mock.calls.length]).toEqual([text, 0]);
});
