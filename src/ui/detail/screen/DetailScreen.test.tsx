/*
 * Drives a whole record screen, gate and all, through the states of one fake read and looks at
 * what stays on screen and what is drawn again. The tests rerender the same tree with another
 * read, so state kept between two reads is part of what they check. Timers are faked, and the
 * mocks of the page renderer and the status bar serve as counters of drawings. The last test needs
 * no screen: it checks the arithmetic of the hero's height alone.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { router } from '@tests/router';
import { RefreshControl, ScrollView, Text, TextInput } from 'react-native';

import { DetailGate, type DetailGateProps } from './DetailGate';
import { DetailScreen } from './DetailScreen';
import { heroHeight } from './detailHead';

/**
 * Draws nothing and records the props of each drawing, which is how the scroll test learns that
 * the hero was drawn again.
 */
const mockStatusBar = jest.fn((_: { style: string }) => null);
// The arrow function puts off the lookup of `mockStatusBar` until a status bar is drawn. Jest
// lifts this call above the imports, when the constant has no value yet.
jest.mock('expo-status-bar', () => ({ StatusBar: (props: { style: string }) => mockStatusBar(props) }));

const TABS = ['one', 'two'].map((key) => ({ key, label: key }));
const refetch = jest.fn();
const onRefresh = jest.fn();
const drawPage = jest.fn((key: string, name: string) => <Text>{`page ${key} of ${name}`}</Text>);

/**
 * The tab stays "one" because `onTabChange` does nothing, so "two" is the page beside throughout.
 * `renderPage` is a new function on every call; `version` holds just the name and is what tells
 * the pages apart.
 */
const detail = (read: Partial<DetailGateProps<string>['read']>, id = 'a') => (
  <DetailGate id={id} parent="/more" read={{ data: undefined, error: null, isRefetching: false, refetch, ...read }}>
    {(name) => (
      <DetailScreen
        head={{ emblem: 'person' }}
        heading={<Text>{name}</Text>}
        menu={{ items: [] }}
        tabs={TABS}
        tab="one"
        onTabChange={() => {}}
        version={[name]}
        renderPage={(key) => drawPage(key, name)}
        onRefresh={onRefresh}
      >
        <TextInput aria-label={`Note on ${name}`} />
      </DetailScreen>
    )}
  </DetailGate>
);

beforeEach(() => {
  jest.useFakeTimers();
  // Forgets the recorded calls but keeps the implementations, so `drawPage` still returns its
  // text.
  jest.clearAllMocks();
});
afterEach(() => jest.useRealTimers());

test('a read that fails later hides the record, but not its open sheet; another record starts anew', () => {
  render(detail({}));
  expect(screen.getByLabelText('Loading')).toBeVisible();
  screen.rerender(detail({ data: 'Meera' }));
  fireEvent.changeText(screen.getByLabelText('Note on Meera'), 'Call at six');

  // The data is gone along with the failure, yet the gate must go on showing the screen it had.
  // The input sits outside the part that `DetailScreen` puts out of reach, so its text survives.
  screen.rerender(detail({ error: new Error('gone') }));
  expect(screen.queryByText('page one of Meera')).toBeNull();
  expect(screen.getByLabelText('Note on Meera')).toHaveDisplayValue('Call at six');
  fireEvent.press(screen.getByRole('button', { name: 'Try again' }));
  expect(refetch).toHaveBeenCalledTimes(1);

  screen.rerender(detail({ data: 'Meera' }));
  expect(screen.getByText('page one of Meera')).toBeVisible();
  // A new id without data must not fall back on the previous record, as a failed read of the same
  // id does.
  screen.rerender(detail({}, 'b'));
  expect(screen.queryByLabelText('Note on Meera')).toBeNull();
});

test('the page beside is drawn again only when what it is drawn from changes', () => {
  const drawsBeside = () => drawPage.mock.calls.filter(([key]) => key === 'two').length;
  render(detail({ data: 'Meera' }));
  act(() => jest.advanceTimersByTime(400));
  // `version` is a new array with the same member, "Meera". `useSameList` hands on the old one, so
  // the count stays at 1.
  screen.rerender(detail({ data: 'Meera', isRefetching: true }));
  expect(drawsBeside()).toBe(1);
  screen.rerender(detail({ data: 'Meera Nair' }));
  expect(drawsBeside()).toBe(2);
});

test('scrolling draws no page, and the hero only when the tabs pin', () => {
  render(detail({ data: 'Meera' }));
  act(() => jest.advanceTimersByTime(400));
  // Drops the drawings made while mounting, so that what is counted below comes from scrolling.
  jest.clearAllMocks();
  const [scroller] = screen.UNSAFE_getAllByType(ScrollView);
  // The recorded styles add up from one call to the next, so the second result would also show a
  // drawing caused by the first three offsets.
  const stylesAfter = (...offsets: number[]) => {
    for (const y of offsets) {
      act(() => scroller?.props.onScroll({ nativeEvent: { contentOffset: { x: 0, y } } }));
      act(() => jest.advanceTimersByTime(50));
    }
    return mockStatusBar.mock.calls.map(([{ style }]) => style);
  };
  // An emblem hero is 224 high in windows from 400 wide, and `PIN_LEAD` takes off 24: the change
  // lies at 200. That offset itself still changes nothing, 201 does, and going on to 900 adds no
  // further drawing.
  expect(stylesAfter(40, 120, 200)).toEqual([]);
  expect(stylesAfter(201, 400, 900)).toEqual(['dark']);
  expect(drawPage).not.toHaveBeenCalled();
});

test('a pull reads the record and what goes with it; without history "Back" leads to the list', () => {
  render(detail({ data: 'Meera' }));
  fireEvent(screen.UNSAFE_getByType(RefreshControl), 'refresh');
  expect([refetch.mock.calls.length, onRefresh.mock.calls.length]).toEqual([1, 1]);
  expect(screen.queryByRole('button', { name: 'More actions' })).toBeNull();

  // With no history to go back to, the button needs the `parent` given to the gate.
  jest.spyOn(router, 'canGoBack').mockReturnValueOnce(false);
  fireEvent.press(screen.getByRole('button', { name: 'Back' }));
  expect(router.replace).toHaveBeenCalledWith('/more');
});

test.each([
  [{ slides: [], backdrop: 'trip' }, [223, 260]],
  [{ slides: [], backdrop: 'property' }, [245, 300]],
  [{ emblem: 'person' }, [202, 224]],
] as const)('the hero %j grows with the window, up to its limit', (hero, heights) => {
  // At 360 the share of the width counts: 0.62 × 360 = 223.2, so 223. At 480 it would be 297.6,
  // and the limit of 260 holds.
  expect([360, 480].map((width) => heroHeight(hero, width))).toEqual(heights);
});
