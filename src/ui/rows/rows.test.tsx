import { fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';

import { FormGround } from '@/ui/fields/FormGround';
import { CountRow } from './CountRow';
import { InputRow } from './InputRow';
import { RowGroup } from './RowGroup';
import { RowIconButton } from './RowIconButton';
import { useRowSurface } from './useRowSurface';
import { ValueRow } from './ValueRow';

const Surface = () => <Text>{useRowSurface()}</Text>;

test('a group lists its errors before its warnings, and tells its rows and its form where they stand', () => {
  const onSectionLayout = jest.fn();
  const issue = (message: string) => ({ code: 'dates', message });
  render(
    <RowGroup
      title="Trip"
      errors={[issue('No departure'), issue('No return')]}
      warnings={[issue('A long stop')]}
      section="trip"
      onSectionLayout={onSectionLayout}
      menu={{ items: [] }}
    >
      <Surface />
    </RowGroup>,
    { wrapper: ({ children }) => <FormGround value="background">{children}</FormGround> },
  );
  const lines = screen.getAllByText(/^(No|A) /).map((line) => line.props.children);
  expect(lines).toEqual(['No departure', 'No return', 'A long stop']);
  expect(screen.getByText('bg-surface-container')).toBeVisible();
  expect(screen.queryByRole('button')).toBeNull();
  fireEvent(screen.root, 'layout', { nativeEvent: { layout: { x: 0, y: 340, width: 380, height: 200 } } });
  expect(onSectionLayout).toHaveBeenCalledWith('trip', 340);
});

test.each([
  [{ value: ' Malé ' }, 'Port, Malé', undefined],
  [{ value: '  ', placeholder: 'Choose a port' }, 'Port, Choose a port', undefined],
  [{ supporting: 'On arrival', error: 'Needed' }, 'Port, not set', 'Needed'],
  [{ supporting: 'On arrival', accessibilityLabel: 'Harbour' }, 'Harbour', 'On arrival'],
])('a value row with %p is read as %s', (props, label, hint) => {
  render(<ValueRow label="Port" onPress={() => {}} {...props} />);
  const { accessibilityLabel, accessibilityHint } = screen.getByRole('button').props;
  expect([accessibilityLabel, accessibilityHint]).toEqual([label, hint]);
});

test('a long text that is only read can be unfolded', () => {
  const terms = 'Free until a month before arrival. '.repeat(30);
  const { rerender } = render(<ValueRow label="Terms" value={terms} valueLines={6} />);
  fireEvent.press(screen.getByText('Show more'));
  expect(screen.getByText(terms.trim()).props.numberOfLines).toBeUndefined();
  rerender(<ValueRow label="Terms" value={terms} valueLines={6} onPress={() => {}} />);
  expect(screen.queryByText(/^Show/)).toBeNull();
});

test.each([
  // value, min, max, what a step down and a step up ask for; null where the button is off
  [2, 1, 4, 1, 3],
  [1, 1, 4, null, 2],
  [0, 1, 4, null, 1],
  [4, 1, 4, 3, null],
  [9, 0, 4, 4, null],
])('a count of %i between %i and %i', (value, min, max, down, up) => {
  const onChange = jest.fn();
  render(<CountRow label="Adults" value={value} min={min} max={max} onChange={onChange} />);
  const asked = (name: string) => {
    onChange.mockClear();
    fireEvent.press(screen.getByRole('button', { name }));
    return onChange.mock.calls[0]?.[0] ?? null;
  };
  expect([asked('Decrease adults'), asked('Increase adults')]).toEqual([down, up]);
});

test('a screen reader adjusts a count within its bounds', () => {
  const onChange = jest.fn();
  render(<CountRow label="Nights" value={4} max={4} onChange={onChange} format={(nights) => `${nights} nights`} />);
  const row = screen.getByRole('adjustable', { name: 'Nights' });
  expect(row).toHaveAccessibilityValue({ text: '4 nights' });
  for (const actionName of ['increment', 'decrement'])
    fireEvent(row, 'accessibilityAction', { nativeEvent: { actionName } });
  expect(onChange.mock.calls).toEqual([[4], [3]]);
});

test('an input row grows only between its own height and its share of the window', () => {
  const { rerender } = render(<InputRow label="Remark" minInputHeight={48} />);
  const input = screen.getByLabelText('Remark');
  expect(input).toHaveProp('multiline', true);
  expect(input).toHaveStyle({ minHeight: 48, maxHeight: 534 });
  rerender(<InputRow label="Remark" minInputHeight={800} />);
  expect(input).toHaveStyle({ minHeight: 800, maxHeight: 800 });
});

test('a row button that can be on is a switch, also while it is off', () => {
  render(<RowIconButton icon="lock-open" label="Lock the rate" selected={false} onPress={() => {}} />);
  expect(screen.getByRole('switch', { name: 'Lock the rate' })).not.toBeChecked();
});
