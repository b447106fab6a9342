import { render } from '@testing-library/react-native';
import { TextInput } from 'react-native';

import { RaiseKeyboard } from './RaiseKeyboard';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test.each([
  ['asks again for a field that took the focus as the sheet opened', false, 1],
  ['leaves a field under the sheet alone', true, 0],
])('%s', (_, wasFocusedBefore, asked) => {
  const field = { blur: jest.fn(), focus: jest.fn() };
  const focused = jest.spyOn(TextInput.State, 'currentlyFocusedInput');
  focused.mockReturnValue((wasFocusedBefore ? field : null) as never);
  render(<RaiseKeyboard />);
  focused.mockReturnValue(field as never);
  jest.runOnlyPendingTimers();
  expect(field.focus).toHaveBeenCalledTimes(asked);
});
