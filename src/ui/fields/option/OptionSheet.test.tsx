import { fireEvent, render, screen } from '@testing-library/react-native';

import { OptionField } from './OptionField';
import { OptionSheet } from './OptionSheet';

const OPTIONS = [
  { value: '', label: 'Not set' },
  { value: 'INR', label: 'INR', detail: 'Indian rupee' },
  { value: 'MVR', label: 'MVR', detail: 'Maldivian rufiyaa' },
];

const calls: unknown[][] = [];
const open = (value: string | null) =>
  render(
    <OptionSheet
      title="Currency"
      options={OPTIONS}
      value={value}
      searchPlaceholder="Search currencies"
      onPick={(picked) => calls.push(['pick', picked])}
      onClose={() => calls.push(['close'])}
    />,
  );
const search = (text: string) => fireEvent.changeText(screen.getByLabelText('Search currencies'), text);
const listed = () => screen.queryAllByRole('radio').map((row) => row.props.accessibilityLabel);

beforeEach(() => {
  calls.length = 0;
});

test('an option is found by its code or its name, and one tap picks it, then closes', () => {
  open('');
  expect(screen.getByRole('radio', { name: 'Not set' })).toBeChecked();
  search(' RU ');
  expect(listed()).toEqual(['INR, Indian rupee', 'MVR, Maldivian rufiyaa']);
  fireEvent.press(screen.getByRole('radio', { name: 'MVR, Maldivian rufiyaa' }));
  expect(calls).toEqual([['pick', 'MVR'], ['close']]);
});

test('a search without a match says so and is cleared in one tap', () => {
  open(null);
  expect(screen.queryByRole('radio', { checked: true })).toBeNull();
  search(' zloty ');
  expect(screen.getByText('Nothing matches “zloty”.')).toBeVisible();
  fireEvent.press(screen.getByRole('button', { name: 'Clear search' }));
  expect(listed()).toHaveLength(3);
  fireEvent.press(screen.getByRole('button', { name: 'Cancel' }));
  expect(calls).toEqual([['close']]);
});

test('a field shows the label of its value, or a stored value that the list lacks', () => {
  const state = { label: 'State', options: [{ value: 'KL', label: 'Kerala' }] };
  const onChange = (picked: string) => calls.push(['pick', picked]);
  render(<OptionField {...state} value="Travancore" onChange={onChange} />);
  fireEvent.press(screen.getByRole('button', { name: 'State, Travancore' }));
  fireEvent.press(screen.getByRole('radio', { name: 'Kerala' }));
  expect(calls).toEqual([['pick', 'KL']]);
  screen.rerender(<OptionField {...state} value="KL" onChange={onChange} />);
  expect(screen.getByRole('button', { name: 'State, Kerala' })).toBeVisible();
  expect(screen.queryByRole('radio')).toBeNull();
});
