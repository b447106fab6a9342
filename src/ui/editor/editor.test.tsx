/*
 * Checks what the night chips, the stepper and the suggestions report to their callers. Controls
 * are pressed by their accessibility labels, and the calls land in one shared mock. The props stay
 * as rendered after a press, so the next press starts from the same values until a rerender.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';

import { NightChips } from './NightChips';
import { Stepper } from './Stepper';
import { Suggestions } from './Suggestions';

const onChange = jest.fn();
// The mock is shared, so calls left from one test would otherwise be counted in the next.
beforeEach(() => onChange.mockClear());
const press = (name: string) => fireEvent.press(screen.getByLabelText(name));

test('a room keeps at least one night, and a night outside the stay can only be taken away', () => {
  const dateOf = (night: number) => `${night} Mar`;
  render(<NightChips available={[2, 3, 4]} value={[3, 7]} onChange={onChange} dateOf={dateOf} />);
  press('Night 7, 7 Mar, outside this stay');
  press('Night 2, 2 Mar');
  press('Cover every night of the stay');
  // Each result starts from [3, 7]: without 7, then with 2 added in order, then the stay's own
  // nights, which drops 7.
  expect(onChange.mock.calls).toEqual([[[3]], [[2, 3, 7]], [[2, 3, 4]]]);

  onChange.mockClear();
  screen.rerender(<NightChips available={[3]} value={[3]} onChange={onChange} />);
  press('Night 3');
  expect(onChange).not.toHaveBeenCalled();
  expect(screen.queryByRole('button')).toBeNull();
});

test('a number outside its bounds is brought back by the next step', () => {
  render(<Stepper label="Rooms" value={5} min={8} max={30} onChange={onChange} />);
  press('Increase rooms');
  press('Decrease rooms');
  screen.rerender(<Stepper label="Rooms" value={40} min={8} max={30} onChange={onChange} />);
  press('Increase rooms');
  press('Decrease rooms');
  fireEvent(screen.getByRole('adjustable'), 'accessibilityAction', { nativeEvent: { actionName: 'increment' } });
  // Five events give three calls: minus at 5 and plus at 40 are disabled, while the accessibility
  // action at 40 wants 41 and gives 30.
  expect(onChange.mock.calls).toEqual([[8], [30], [30]]);
});

test('suggestions are offered once each, and the one in the field is marked', () => {
  render(<Suggestions values={[' Suite', 'Suite ', ' ', 'Villa']} current="suite " onPick={onChange} />);
  const chips = screen.getAllByRole('button');
  expect(chips.map(({ props }) => props.accessibilityLabel)).toEqual(['Suite', 'Villa']);
  expect(chips[0]).toBeSelected();
  press('Suite');
  expect(onChange).toHaveBeenCalledWith('Suite');
  screen.rerender(<Suggestions values={[' ', '']} onPick={onChange} />);
  expect(screen.toJSON()).toBeNull();
});
