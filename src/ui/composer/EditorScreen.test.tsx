/*
 * Runs the editor parts together as a user meets them: tabs, pages, save button, discard question
 * and the gate before them. A small editor with one shared text stands in the app's root, and a
 * mocked router counts what leaves the screen. Tests of saving go through `saving`, which stops
 * while the write is open and lets the test choose success or failure. Two tables at the end cover
 * the picker's states and the parsing of typed amounts.
 */
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { AppRoot, answerAlert, expectSnackbar, press } from '@tests/openScreen';
import { router } from '@tests/router';
import { useState } from 'react';
import { Text, TextInput } from 'react-native';

import { useAuth } from '@/core/session/useAuth';
import { Button } from '@/ui/buttons/Button';

import { AmountField, type AmountFieldProps } from '@/ui/fields/AmountField';
import { PickerBody } from '@/ui/picker/PickerBody';

import { EditorFoot } from './EditorFoot';
import { EditorGate, type EditorGateProps } from './EditorGate';
import { EditorScreen } from './EditorScreen';
import { type Saved, useEditorSave } from './useEditorSave';
import { useEditorTabs } from './useEditorTabs';

const TABS = ['Guest', 'Route', 'Notes'].map((key) => ({ key, label: key }));
/**
 * Records the tab and name of each page render. It is shared by the whole module, so a test must
 * clear it before counting.
 */
const drawn = jest.fn();

/**
 * All pages edit the same name, so a change made on one shows whether and when the others are
 * drawn again.
 */
function Page({ tab, name, onName }: { tab: string; name: string; onName: (name: string) => void }) {
  drawn(tab, name);
  return (
    <>
      <TextInput aria-label={`Name on ${tab}`} value={name} onChangeText={onName} />
      <Button label={`Clear ${tab}`} onPress={() => onName('')} />
    </>
  );
}

function Editor({ write = jest.fn() }: { write?: () => Promise<Saved> }) {
  const [name, setName] = useState('');
  // The start key matches no tab; the tests count on Guest being in front then.
  const pager = useEditorTabs(TABS, 'no such tab');
  // An empty name gives false, which means nothing to lose and no question on leaving. Any text
  // arms the question.
  const { save, pending, errorLines } = useEditorSave(name !== '' && { title: 'Discard it?', message: 'Not saved.' });
  const onPress = () => save(write, 'Unable to save.');
  return (
    <EditorScreen
      title="New enquiry"
      pager={pager}
      saving={pending}
      inputs={{ name }}
      renderPage={(tab, inputs) => <Page tab={tab} {...inputs} onName={setName} />}
      foot={
        <EditorFoot errorLines={errorLines} save={{ label: 'Save', loadingLabel: 'Saving…', pending, onPress }}>
          {null}
        </EditorFoot>
      }
    />
  );
}

const show = (element: React.ReactElement) => render(element, { wrapper: AppRoot });
const type = (name: string) => fireEvent.changeText(screen.getByLabelText('Name on Guest'), name);

/** An editor with a change, whose save is under way until the test answers it. */
async function saving() {
  // Placeholders until `write` runs. A promise calls its executor at once, so the real pair is in
  // place as soon as the save has begun.
  let answer = { resolve: (_saved: Saved) => {}, reject: (_error: Error) => {} };
  const write = jest.fn(
    () =>
      new Promise<Saved>((resolve, reject) => {
        // A second write replaces the pair, so `succeed` and `fail` settle the latest one.
        answer = { resolve, reject };
      }),
  );
  show(<Editor write={write} />);
  type('Asha');
  const button = screen.getByRole('button', { name: 'Save' });
  // One outer `act` holds both presses, so React doesn't redraw between them and the second meets
  // the button as it was first drawn.
  await act(async () => {
    fireEvent.press(button);
    fireEvent.press(button);
  });
  return {
    write,
    // The result names a place to open, which lets tests tell closing the editor from going on to
    // the next screen.
    succeed: () => act(async () => answer.resolve({ message: 'Saved', open: '/leads' })),
    fail: () => act(async () => answer.reject(new Error('refused'))),
  };
}

test('a keystroke draws its own page; the neighbour follows in a pause, or when it comes to the front', () => {
  jest.useFakeTimers();
  show(<Editor />);
  // Lets the first, delayed drawing of the neighbour finish, so that it isn't counted below.
  act(() => jest.advanceTimersByTime(1000));
  drawn.mockClear();
  for (const name of ['A', 'As']) {
    type(name);
    // 250 ms after each keystroke must be too short to count as a pause; the full second further
    // down is long enough.
    act(() => jest.advanceTimersByTime(250));
  }
  expect(drawn.mock.calls).toEqual([
    ['Guest', 'A'],
    ['Guest', 'As'],
  ]);
  act(() => jest.advanceTimersByTime(1000));
  expect(drawn).toHaveBeenCalledWith('Route', 'As');
  // Notes is two tabs away from Guest, so it isn't drawn even in the pause.
  expect(drawn).not.toHaveBeenCalledWith('Notes', expect.anything());

  type('Asha');
  drawn.mockClear();
  fireEvent.press(screen.getByRole('tab', { name: 'Route' }));
  // Tab names are dropped here: the check is that switching draws twice, both times with the
  // latest text and never with the older "As".
  expect(drawn.mock.calls.map(([, name]) => name)).toEqual(['Asha', 'Asha']);
  jest.useRealTimers();
});

test('leaving asks only after a change, by the close button and by the back button alike', async () => {
  show(<Editor />);
  await press('Close');
  // The mocked router counts the departure but leaves the editor mounted, so the same one can go
  // on to be changed.
  expect(router.left).toHaveBeenCalledTimes(1);
  type('Asha');
  await press('Close');
  await answerAlert('Discard it?', 'Keep editing');
  // Still 1: keeping on editing must not add a departure.
  expect(router.left).toHaveBeenCalledTimes(1);
  act(() => router.back());
  await answerAlert('Discard it?', 'Discard');
  expect(router.left).toHaveBeenCalledTimes(2);
});

test('two presses write once; the guard holds meanwhile, and success closes without it', async () => {
  const { write, succeed } = await saving();
  expect(write).toHaveBeenCalledTimes(1);
  // The question is left open on purpose, so that the save succeeds underneath it and has to clear
  // it away.
  act(() => router.back());
  expect(screen.getByText('Discard it?')).toBeTruthy();
  await succeed();
  expect(router.left).toHaveBeenCalledTimes(1);
  expect(router.push).toHaveBeenCalledWith('/leads', { withAnchor: true });
  await waitFor(() => expect(screen.queryByText('Discard it?')).not.toBeOnTheScreen());
});

test('the pages take no input while a save runs, and do again after it has failed', async () => {
  const { fail } = await saving();
  const clear = () => fireEvent.press(screen.getByRole('button', { name: 'Clear Guest' }));
  // This press must do nothing, which is why the text is still there; the same press after the
  // failure empties it.
  clear();
  expect(screen.getByDisplayValue('Asha')).toBeTruthy();
  await fail();
  clear();
  expect(screen.queryByDisplayValue('Asha')).toBeNull();
});

test('a failed save shows its lines, keeps the guard and can be tried again', async () => {
  const { write, fail } = await saving();
  await fail();
  expect(screen.getByText('Unable to save.')).toBeTruthy();
  act(() => router.back());
  await answerAlert('Discard it?', 'Keep editing');
  await press('Save');
  await waitFor(() => expect(write).toHaveBeenCalledTimes(2));
  // The second write is still unanswered, so the old message has to go when a new try starts, not
  // when it ends.
  expect(screen.queryByText('Unable to save.')).toBeNull();
});

test.each([
  ['succeed', 'Saved'],
  ['fail', 'Unable to save.'],
] as const)('a save that comes to %s after the user has left says so and navigates nowhere', async (end, text) => {
  const save = await saving();
  // Unmounts the editor while its write is open. The wrapper stays, so the app's root can still
  // show the snackbar.
  screen.rerender(<Text>The list</Text>);
  await save[end]();
  await expectSnackbar(text);
  expect(router.back).not.toHaveBeenCalled();
  expect(router.push).not.toHaveBeenCalled();
});

test('the gate decides until the editor has shown, and then never takes it away', async () => {
  const refetch = jest.fn();
  const reads = [{ error: new Error('lost'), refetch }];
  const closed = { title: 'It is closed', description: '' };
  const gate = (state: Partial<EditorGateProps<string>>) => (
    <EditorGate title="Edit" record={undefined} {...state}>
      {() => <Editor />}
    </EditorGate>
  );
  // The gate believes a refusal only when a user is known. With a null user the next check would
  // meet the failed read's error instead.
  useAuth.setState({ user: {} as never });
  show(gate({ refusal: { title: 'Not for your role', description: '' }, reads }));
  expect(screen.getByText('Not for your role')).toBeTruthy();
  screen.rerender(gate({ reads }));
  await press('Try again');
  expect(refetch).toHaveBeenCalled();
  screen.rerender(gate({ record: 'booking', closed }));
  expect(screen.getByText('It is closed')).toBeTruthy();
  screen.rerender(gate({ record: 'booking' }));
  type('Asha');
  // The record is gone, a read has failed and the state is closed, yet the gate keeps drawing with
  // "booking", the last record it held. The typed text proves that the editor wasn't mounted anew.
  screen.rerender(gate({ reads, closed }));
  expect(screen.getByDisplayValue('Asha')).toBeTruthy();
});

// `empty` is set for undefined data as well as for an empty list, so the first three rows show
// that loading and failure come before "No hotels". Data once read outranks a later error.
test.each([
  ['is being read', undefined, null, 'Loading'],
  ['failed', undefined, 'lost', 'Something went wrong. Try again.'],
  ['was empty and then failed', [], 'lost', 'Something went wrong. Try again.'],
  ['is empty', [], null, 'No hotels'],
  ['was read and then failed', ['Taj'], 'lost', 'Taj'],
])('a picker whose list %s', (_state, data, error, shown) => {
  render(
    <PickerBody read={{ data, error, refetch: jest.fn() }} empty={!data?.length && 'No hotels'}>
      <Text>{data}</Text>
    </PickerBody>,
  );
  // The loading state may carry its word as a label rather than as text, so both are tried.
  expect(screen.queryByText(shown) ?? screen.queryByLabelText(shown)).toBeTruthy();
});

// Columns are the typed text, the props, the text left standing and the amount reported. A minus
// is dropped unless allowed, and text that makes no number, such as "-" or "1.2.3", reports 0. The
// comma groups thousands in 1,250.50 but marks the decimals in the percentage 12,5.
test.each<[string, Partial<AmountFieldProps>, string, number]>([
  ['₹ 1,250.50', {}, '1,250.50', 1250.5],
  ['-5', {}, '5', 5],
  ['-', { allowNegative: true }, '-', 0],
  ['-5', { allowNegative: true }, '-5', -5],
  ['1.2.3', {}, '1.2.3', 0],
  ['12,5', { isPercentage: true }, '12,5', 12.5],
])('an amount typed as %s stands as typed until the focus goes', (typed, props, shown, amount) => {
  // The mock never feeds the amount back, so `value` stays 100 and that is what the field returns
  // to on blur.
  const onChange = jest.fn();
  render(<AmountField label="Rate" value={100} onChange={onChange} {...props} />);
  fireEvent.changeText(screen.getByLabelText('Rate'), typed);
  expect(onChange).toHaveBeenCalledWith(amount);
  fireEvent(screen.getByDisplayValue(shown), 'blur');
  expect(screen.getByDisplayValue('100')).toBeTruthy();
});
