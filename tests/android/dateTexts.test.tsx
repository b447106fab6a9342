/*
 * Mounts a small editor whose texts depend on the date in different ways: through plain functions,
 * a hook, a comparison with the clock and a render function. `worked` logs which of three
 * components compute their text, and the tests compare that log with the screen after a keystroke,
 * a change of format or passing minutes. The typed note shows that the editor kept its state.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { Pressable, Text, TextInput } from 'react-native';

import { tick } from '@/core/clock/onTick';
import { formatDay, formatTime } from '@/core/dates/formatDate';
import { relativeDay, timeAgo } from '@/core/dates/timeAgo';
import { applyDisplayPrefs } from '@/core/settings/displayPrefs';

/**
 * Months count from 0, so this is 4 March, 23:50, ten minutes before the 5th.
 */
const START = new Date(2026, 2, 4, 23, 50);
const MINUTE = 60_000;

/**
 * Returns an empty string, so a call inside a template is logged without changing the text.
 */
const worked = jest.fn((_: string) => '');
const departure = (day: string) => `${worked('departure')}Leaves ${formatDay(day)}`;
const countdown = (day: string) => `${worked('countdown')}${relativeDay(day)}`;
/**
 * The default reads the clock at each call: with `due` at 23:53 the answer is false at 23:50 and
 * true at 23:55.
 */
const isOverdue = (due: number, now = new Date()) => now.getTime() > due;
const useSent = (at: Date) => ({ text: `Sent ${timeAgo(at)}` });

const Departure = ({ day }: { day: string }) => <Text>{departure(day)}</Text>;
const Countdown = ({ day }: { day: string }) => <Text>{countdown(day)}</Text>;
const Plain = ({ name }: { name: string }) => <Text>{`${worked('plain')}${name}`}</Text>;
const Due = ({ due }: { due: number }) => <Text>{isOverdue(due) ? 'Overdue' : 'In time'}</Text>;
const Call = ({ at }: { at: Date }) => <Pressable>{() => <Text>{formatTime(at)}</Text>}</Pressable>;

function Editor() {
  const [note, setNote] = useState('');
  const sent = useSent(START);
  return (
    <>
      <TextInput aria-label="Note" value={note} onChangeText={setNote} />
      <Text>{sent.text}</Text>
      <Departure day="2026-03-05" />
      <Countdown day="2026-03-05" />
      <Plain name="Goa" />
      <Due due={START.getTime() + 3 * MINUTE} />
      <Call at={START} />
    </>
  );
}

const pass = (minutes: number) => act(() => jest.advanceTimersByTime(minutes * MINUTE));
const workedOut = () => worked.mock.calls.map(([what]) => what);

beforeEach(() => {
  jest.useFakeTimers({ now: START });
  applyDisplayPrefs(null);
  render(<Editor />);
  // Forgets the first render, so the log holds only what the keystroke below and the test itself
  // cause.
  worked.mockClear();
  fireEvent.changeText(screen.getByLabelText('Note'), 'Window seat');
});

const typed = () => screen.getByLabelText('Note').props.value;

test('the compiler is at work: a keystroke works no date out again', () => {
  expect(workedOut()).toEqual([]);
});

test('another format reaches the texts behind any function, and nothing else', () => {
  applyDisplayPrefs({ dateFormat: 'MM/DD/YYYY', timeFormat: '12h' });
  act(tick);
  expect(screen.getByText('Leaves Mar 5')).toBeOnTheScreen();
  expect(screen.getByText('11:50 PM')).toBeOnTheScreen();
  // `countdown` stays out, as "Tomorrow" has no format to follow.
  expect(workedOut()).toEqual(['departure']);
  expect(typed()).toBe('Window seat');
});

test('minutes reach what tells the time; what tells the day waits for midnight', () => {
  pass(5);
  expect(screen.getByText('Sent 5 min ago')).toBeOnTheScreen();
  expect(screen.getByText('Overdue')).toBeOnTheScreen();
  expect(screen.getByText('Tomorrow')).toBeOnTheScreen();
  expect(workedOut()).toEqual([]);

  // 23:55 plus 5 minutes is 00:00 on the 5th, so both day texts are due, while `plain` still is
  // not.
  pass(5);
  expect(screen.getByText('Sent 10 min ago')).toBeOnTheScreen();
  expect(screen.getByText('Today')).toBeOnTheScreen();
  expect(workedOut()).toEqual(['departure', 'countdown']);
  expect(typed()).toBe('Window seat');
});
