/*
 * Checks that a button which is loading or disabled swallows presses, and that its accessible name
 * stays the label even while other text is shown.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';

import { Button } from './Button';

// The empty `loadingLabel` must fall back to the label, and a `loadingLabel` must not show while
// the button is merely disabled.
it.each([
  ['while loading, with its own text', { loading: true, loadingLabel: 'Saving…' }, 'Saving…', true],
  ['while loading, without one', { loading: true, loadingLabel: '' }, 'Save', true],
  ['while disabled', { disabled: true, loadingLabel: 'Saving…' }, 'Save', false],
])('ignores presses %s and stays "Save" for screen readers', (_, state, text, busy) => {
  const onPress = jest.fn();
  render(<Button label="Save" onPress={onPress} {...state} />);
  const button = screen.getByRole('button', { name: 'Save', disabled: true, busy });
  fireEvent.press(button);
  expect(onPress).not.toHaveBeenCalled();
  expect(screen.getByText(text)).toBeTruthy();
});
