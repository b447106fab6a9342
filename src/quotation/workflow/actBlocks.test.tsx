import { fireEvent, render, screen } from '@testing-library/react-native';
import { Callout } from '@/ui/act/Callout';
import { CheckRow } from '@/ui/act/CheckRow';
import { quotationMoney } from '../data/quotationMoney';
import { AcceptanceRecord } from './AcceptanceRecord';
import { PackagePicker } from './PackagePicker';

const onChange = jest.fn();
beforeEach(() => onChange.mockClear());

test('a disabled check row keeps its state', () => {
  const { rerender } = render(<CheckRow checked onChange={onChange} title="Confirmed" />);
  fireEvent.press(screen.getByRole('checkbox', { checked: true }));
  expect(onChange).toHaveBeenCalledWith(false);
  rerender(<CheckRow checked onChange={onChange} title="Confirmed" disabled />);
  fireEvent.press(screen.getByRole('checkbox'));
  expect(onChange).toHaveBeenCalledTimes(1);
});

test('only an error interrupts', () => {
  const text = 'Rates have changed';
  const { rerender } = render(<Callout tone="warning">{text}</Callout>);
  expect(screen.root.props.role).toBeUndefined();
  rerender(<Callout tone="error">{text}</Callout>);
  expect(screen.root.props.role).toBe('alert');
});

test('a package is picked by its own id', () => {
  const packageOptions = [
    { optionId: 7, isRecommended: true, pricing: { totalAmount: '12500.5' } },
    { optionId: 8, optionName: 'Deluxe', pricing: { totalAmount: 0 } },
  ];
  render(<PackagePicker quotation={{ _id: 'q', packageOptions }} value={7} onChange={onChange} />);
  expect(screen.getAllByRole('radio').map(({ props }) => props.accessibilityLabel)).toEqual([
    'Option 1, recommended, ₹12,500.50',
    'Deluxe, Not priced',
  ]);
  fireEvent.press(screen.getByRole('radio', { checked: false }));
  expect(onChange).toHaveBeenCalledWith(8);
});

test('the acceptance record passes on no more than the service keeps', () => {
  render(
    <AcceptanceRecord
      channel="phone"
      onChannelChange={onChange}
      acceptedByName=""
      onAcceptedByNameChange={onChange}
      note=""
      onNoteChange={onChange}
      nameRequired
      noteRequired={false}
      noteRequiredReason="Only when it is late"
    />,
  );
  fireEvent.changeText(screen.getByLabelText('Accepted by *'), 'a'.repeat(250));
  fireEvent.changeText(screen.getByLabelText('Note'), 'b'.repeat(1200));
  expect(onChange.mock.calls.map(([text]) => text.length)).toEqual([200, 1000]);
  expect(screen.queryByText('Only when it is late')).toBeNull();
});

test.each([
  [0, '₹0'],
  [{ $numberDecimal: '1234567' }, '₹12,34,567'],
  ['soon', '—'],
  [undefined, '—'],
])('the amount %p reads %s', (amount, text) => {
  expect(quotationMoney({}, amount)).toBe(text);
});
