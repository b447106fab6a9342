/*
 * Raises alerts through the public `dialog` functions and checks what the layer shows and which
 * actions run. The alerts live in a store outside the components, so each test ends by clearing
 * it. Fake time makes the 150 ms between an answer and the next alert exact, and several tests act
 * within that gap, while the answered alert is still there.
 */
import { act, fireEvent, render, screen, within } from '@testing-library/react-native';
import { DeviceEventEmitter, Keyboard, Text } from 'react-native';

import { DialogLayer } from './DialogLayer';
import { dialog, dismissDialog } from './dialog';

const pass = (ms: number) => act(() => jest.advanceTimersByTime(ms));
const alert = (...args: Parameters<typeof dialog.alert>) => act(() => dialog.alert(...args));
const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));
/**
 * The button texts in the order they are drawn, whatever order they were given in.
 */
const labels = () => screen.queryAllByRole('button').map((button) => within(button).getByText(/./).props.children);

const Screen = () => (
  <DialogLayer>
    <Text>Content</Text>
  </DialogLayer>
);

beforeEach(() => jest.useFakeTimers());
afterEach(() => {
  act(() => dialog.clear());
  jest.useRealTimers();
});

it('shows alerts one at a time, the next one 150 ms after an answer', () => {
  const hideKeyboard = jest.spyOn(Keyboard, 'dismiss');
  render(<Screen />);
  alert('First');
  alert('Second');
  // The waiting alert hides the keyboard too, when it is raised and not when it is shown.
  expect(hideKeyboard).toHaveBeenCalledTimes(2);
  press('OK');
  pass(149);
  expect(screen.queryByText('Second')).toBeNull();
  pass(1);
  expect(screen.getByText('Second')).toBeTruthy();
  expect(screen.queryByText('First')).toBeNull();
});

it('presses a button once, however often it is tapped', () => {
  const remove = jest.fn();
  render(<Screen />);
  alert('Delete?', undefined, [
    { text: 'Cancel', style: 'cancel' },
    { text: 'Delete', onPress: remove },
  ]);
  // The second tap finds the button still on screen, because the alert is fading. The answered key
  // turns it away, and the way out after it.
  press('Delete');
  press('Delete');
  act(() => void dismissDialog());
  expect(remove).toHaveBeenCalledTimes(1);
});

it('does not ask again on the screen below when the answer closes the sheet that asked', () => {
  // Unmounts the sheet from within the action, so the layer that showed the alert is gone before
  // the 150 ms are over.
  const discard = jest.fn(() => sheet.unmount());
  render(<Screen />);
  const sheet = render(<Screen />);
  alert('Discard?', undefined, [{ text: 'Discard', onPress: discard }]);
  press('Discard');
  // The answered alert is still current and takes the press, though nothing runs a second time.
  expect(dismissDialog()).toBe(true);
  expect(discard).toHaveBeenCalledTimes(1);
  pass(150);
  expect(dismissDialog()).toBe(false);
});

it('takes the back button: the way out is the cancel button or the only one, else none', () => {
  const cancel = jest.fn();
  const back = () => act(() => DeviceEventEmitter.emit('hardwareBackPress'));
  render(<Screen />);

  alert('Leave?', undefined, [{ text: 'Leave' }, { text: 'Stay', style: 'cancel', onPress: cancel }]);
  back();
  expect(cancel).toHaveBeenCalledTimes(1);
  pass(150);

  // Two buttons and no cancel among them: a back press must not choose for the user.
  alert('Which one?', undefined, [{ text: 'Mine' }, { text: 'Theirs' }]);
  back();
  pass(150);
  expect(screen.getByText('Which one?')).toBeTruthy();
});

it('keeps an alert that was raised after a clear, though an older one was still fading', () => {
  render(<Screen />);
  alert('Old');
  // Leaves a timer running for the key of "Old". It goes off after "New" is open and must not
  // remove it.
  press('OK');
  act(() => dialog.clear());
  alert('New');
  pass(150);
  expect(screen.getByText('New')).toBeTruthy();
});

// The last two cases sit on either side of the limit: 15 + 15 = 30 letters keep the given order in
// a row, 15 + 16 = 31 are stacked and so reversed. Three buttons are reversed at any length.
it.each([
  [
    ['Cancel', 'Delete'],
    ['Cancel', 'Delete'],
  ],
  [
    ['Keep editing', 'Load their version', 'Save mine'],
    ['Save mine', 'Load their version', 'Keep editing'],
  ],
  [
    ['fifteen letters', 'fifteen letterz'],
    ['fifteen letters', 'fifteen letterz'],
  ],
  [
    ['fifteen letters', 'sixteen letters!'],
    ['sixteen letters!', 'fifteen letters'],
  ],
])('orders the buttons %j', (given, drawn) => {
  render(<Screen />);
  alert(
    'Title',
    undefined,
    given.map((text) => ({ text })),
  );
  expect(labels()).toEqual(drawn);
});
