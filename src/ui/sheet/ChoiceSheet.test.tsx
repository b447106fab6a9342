import { fireEvent, render, screen } from '@testing-library/react-native';
import { Modal } from 'react-native';

import { ChoiceSheet } from './ChoiceSheet';

const options = [
  { value: 'kolkata', label: 'India', group: 'Primary market' },
  { value: 'bangkok', label: 'Bangkok', group: 'Asia' },
  { value: 'dubai', label: 'Dubai', group: 'Asia' },
  { value: 'agra', label: 'Agra', group: 'Primary market' },
  { value: 'utc', label: 'UTC' },
];
const calls: string[] = [];
const open = (value: string | null) =>
  render(
    <ChoiceSheet
      visible
      title="Time zone"
      options={options}
      value={value}
      onSelect={(picked) => calls.push(picked)}
      onClose={() => calls.push('close')}
    />,
  );
const tap = (name: string) => fireEvent.press(screen.getByRole('radio', { name }));

beforeEach(() => calls.splice(0));

it('reports another choice before it closes, and only closes for the present one', () => {
  open('dubai');
  expect(screen.getAllByRole('radio', { checked: true })).toEqual([screen.getByRole('radio', { name: 'Dubai' })]);
  tap('Dubai');
  expect(calls).toEqual(['close']);
  tap('Bangkok');
  expect(calls).toEqual(['close', 'bangkok', 'close']);
});

it('changes nothing when it is closed beside the panel or with the back button', () => {
  open(null);
  expect(screen.queryByRole('radio', { checked: true })).toBeNull();
  fireEvent.press(screen.getByLabelText('Close', { includeHiddenElements: true }));
  screen.UNSAFE_getByType(Modal).props.onRequestClose();
  expect(calls).toEqual(['close', 'close']);
});

it('heads each run of options that share a group', () => {
  open('utc');
  const headings = screen.getAllByRole('heading').map(({ props }) => props.children);
  expect(headings).toEqual(['Time zone', 'Primary market', 'Asia', 'Primary market']);
});
