import { fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';

import { TextField, type TextFieldProps } from './TextField';

function Field({ initial = '', ...props }: Partial<TextFieldProps> & { initial?: string }) {
  const [value, setValue] = useState(initial);
  return <TextField label="Password" value={value} onChangeText={setValue} {...props} />;
}

test('an error takes the place of the helper text, also for a screen reader', () => {
  const { rerender } = render(<Field helper="At least 8 characters" error="" />);
  const input = screen.getByLabelText('Password');
  expect(input.props.accessibilityHint).toBe('At least 8 characters');
  rerender(<Field helper="At least 8 characters" error="Wrong password" />);
  expect(input.props.accessibilityHint).toBe('Wrong password');
  expect(screen.getByText('Wrong password')).toBeVisible();
  expect(screen.queryByText('At least 8 characters')).toBeNull();
});

test('a password shows only when asked to, and never in a locked field', () => {
  const { rerender } = render(<Field initial="sesame" password />);
  const hidden = () => screen.getByLabelText('Password').props.secureTextEntry;
  expect(hidden()).toBe(true);
  fireEvent.press(screen.getByRole('button', { name: 'Show password' }));
  expect(hidden()).toBe(false);
  rerender(<Field initial="sesame" password editable={false} />);
  expect(hidden()).toBe(true);
  expect(screen.queryByRole('button')).toBeNull();
});

test("the caller's own settings win, and a placeholder waits for the label to leave", () => {
  const onFocus = jest.fn();
  render(<Field accessibilityLabel="Departure time, 24-hour" placeholder="09:30" maxLength={5} onFocus={onFocus} />);
  const input = screen.getByLabelText('Departure time, 24-hour');
  expect(input.props.maxLength).toBe(5);
  expect(input.props.placeholder).toBeUndefined();
  fireEvent(input, 'focus', { nativeEvent: {} });
  expect(onFocus).toHaveBeenCalledWith({ nativeEvent: {} });
  expect(input.props.placeholder).toBe('09:30');
});

function Passport({ onWrite }: { onWrite: (text: string) => void }) {
  const [value, setValue] = useState('');
  const write = (text: string) => {
    onWrite(text.toUpperCase());
    setValue(text.toUpperCase());
  };
  return <TextField label="Passport" autoCapitalize="characters" value={value} onChangeText={write} />;
}

test('a field of capitals hands them on at each key, and shows the letters as typed until it is left', () => {
  const onWrite = jest.fn();
  render(<Passport onWrite={onWrite} />);
  const input = screen.getByLabelText('Passport');
  fireEvent(input, 'focus', { nativeEvent: {} });
  fireEvent.changeText(input, 'ai');
  expect(onWrite).toHaveBeenLastCalledWith('AI');
  expect(input.props.value).toBe('ai');
  fireEvent(input, 'blur', { nativeEvent: {} });
  expect(input.props.value).toBe('AI');
});

test('a phone field takes a number as it is pasted from a chat or a contact', () => {
  render(<Field label="Phone" keyboardType="phone-pad" />);
  const input = screen.getByLabelText('Phone');
  fireEvent.changeText(input, '\u202a+91\u00a098470\u201112345\u202c');
  expect(input.props.value).toBe('+91 98470-12345');
});
