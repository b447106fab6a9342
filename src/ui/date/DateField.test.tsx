/*
 * Drives the date field through its dialog, finding buttons by their accessible names. `Field`
 * keeps the value in state, so a confirmed day comes back as the field's value and shows up in its
 * button's name. Reported days also land in `calls`, which lets a test tell a confirmed day from
 * one that was merely pressed.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';

import { DateField, type DateFieldProps } from './DateField';

const calls: string[] = [];

function Field({ initial = '', ...props }: Partial<DateFieldProps> & { initial?: string }) {
  const [value, setValue] = useState(initial);
  return (
    <DateField
      label="Departure"
      value={value}
      onChange={(day) => {
        calls.push(day);
        setValue(day);
      }}
      {...props}
    />
  );
}

/**
 * `getByRole` throws unless exactly one button matches, so a press also proves that the button is
 * there.
 */
const press = (name: string | RegExp) => fireEvent.press(screen.getByRole('button', { name }));

beforeEach(() => {
  calls.length = 0;
});

test('a day is picked in another month and confirmed', () => {
  render(<Field opensOn="2026-12-24" />);
  press('Departure, not set');
  expect(screen.getByRole('button', { name: 'OK' })).toBeDisabled();
  press('Next month');
  press('5 Jan 2027');
  // December's grid has no 5 January; the heading must still name it, because turning the month
  // leaves the pick alone.
  press('Previous month');
  expect(screen.getByText('5 Jan 2027')).toBeVisible();
  press('OK');
  expect(calls).toEqual(['2027-01-05']);
  expect(screen.queryByRole('button', { name: 'OK' })).toBeNull();
  press('Departure, 5 Jan 2027');
});

test('leaving the calendar keeps the value, and the next opening starts from it', () => {
  render(<Field initial="2026-03-05" />);
  press('Departure, 5 Mar 2026');
  press('9 Mar 2026');
  press('Cancel');
  press('Departure, 5 Mar 2026');
  expect(screen.getByLabelText('5 Mar 2026')).toBeSelected();
  expect(calls).toEqual([]);
});

test('a stored day outside the bounds can be kept, though not chosen', () => {
  render(<Field initial="2026-03-05" min="2026-03-10" max="2026-03-20" />);
  press('Departure, 5 Mar 2026');
  expect(screen.getByLabelText('5 Mar 2026')).toBeDisabled();
  // The 9th lies before `min`, so its press does nothing and OK confirms the 5th that was picked
  // at opening.
  press('9 Mar 2026');
  press('OK');
  expect(calls).toEqual(['2026-03-05']);
});

test('a year is chosen without touching the picked day', () => {
  render(<Field initial="1958-09-30" />);
  press('Departure, 30 Sept 1958');
  press(/September 1958. Choose a year/);
  press('1960');
  expect(screen.getByRole('button', { name: /September 1960/ })).toBeVisible();
  press('OK');
  expect(calls).toEqual(['1958-09-30']);
});
