/*
 * Renders the share controls and presses them, to fix which states let a press through. For rows
 * and targets `busy` alone doesn't block, while for an icon button it does.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';

import { IconButton } from './IconButton';
import { ListRow } from './ListRow';
import { ShareTarget } from './ShareTarget';
import { SwitchRow } from './SwitchRow';

const press = jest.fn();

it.each([
  ['a busy row', <ListRow key="" icon="bed" title="Send" busy onPress={press} />, 1],
  ['a disabled row', <ListRow key="" icon="bed" title="Send" disabled onPress={press} />, 0],
  ['a busy target', <ShareTarget key="" icon="bed" label="Send" busy onPress={press} />, 1],
  ['a target whose action runs', <ShareTarget key="" icon="bed" label="Send" busy disabled onPress={press} />, 0],
  ['a busy icon button', <IconButton key="" icon="bed" label="Send" busy onPress={press} />, 0],
])('%s takes its presses or not', (_case, widget, times) => {
  // All cases share one mock, so the count must start from zero in each.
  press.mockClear();
  render(widget);
  fireEvent.press(screen.getByRole('button', { name: 'Send' }));
  expect(press).toHaveBeenCalledTimes(times);
});

it('switches from the whole row, unless it is disabled', () => {
  const change = jest.fn();
  const row = (disabled: boolean) => (
    <SwitchRow icon="bed" title="Expires" detail="Soon" value onChange={change} disabled={disabled} />
  );
  render(row(false));
  fireEvent.press(screen.getByText('Soon'));
  // Same mock, now with the row disabled: a press that got through would add a second call.
  screen.rerender(row(true));
  fireEvent.press(screen.getByText('Soon'));
  // The row is on, so the one press that counts asks for false.
  expect(change.mock.calls).toEqual([[false]]);
});
