/*
 * Renders three kinds of row in one `ListGroup` and finds them by role, name and state, as a
 * screen reader would announce them.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';

import { ListGroup } from './ListGroup';

test('a row with a value is a switch, on or off, and a disabled one keeps its value', () => {
  const onPress = jest.fn();
  render(
    <ListGroup
      rows={[
        { icon: 'people-outline', label: 'Customers', onPress },
        { icon: 'lock-closed-outline', label: 'App lock', toggle: false, onPress },
        { icon: 'notifications-outline', label: 'Sounds', toggle: true, disabled: true, onPress },
      ]}
    />,
  );
  expect(screen.getByRole('button', { name: 'Customers' })).toBeOnTheScreen();
  fireEvent.press(screen.getByRole('switch', { name: 'App lock', checked: false }));
  fireEvent.press(screen.getByRole('switch', { name: 'Sounds', checked: true, disabled: true }));
  // The rows share one mock: pressing App lock counts, pressing the disabled Sounds doesn't.
  expect(onPress).toHaveBeenCalledTimes(1);
});
