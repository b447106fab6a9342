/*
 * Checks when `SwipePages` mounts its pages and when it draws them again. Fake timers step through
 * the delay before neighbours are built, and the texts in the tree show which pages exist.
 */
import { act, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { makeMutable } from 'react-native-reanimated';

import { SwipePages, type SwipePagesProps } from './SwipePages';

const PAGES = ['a', 'b', 'c', 'd', 'e'];

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const pager = (props: Partial<SwipePagesProps>) => (
  <SwipePages
    pages={PAGES}
    value="a"
    onChange={() => {}}
    position={position}
    width={400}
    renderPage={(key) => <Text>{key}</Text>}
    {...props}
  />
);
const position = makeMutable(0);
/**
 * Pages beside the current one are hidden, so they count only with `includeHiddenElements`.
 */
const mounted = () => screen.getAllByText(/./, { includeHiddenElements: true }).map(({ props }) => props.children);
const wait = (time: number) => act(() => jest.advanceTimersByTime(time));

test.each([
  ['visited', ['a', 'b', 'c', 'd', 'e']],
  ['neighbours', ['c', 'd', 'e']],
] as const)('builds the neighbours of a page after the page itself, and keeps the %s', (keep, kept) => {
  render(pager({ keep }));
  // One millisecond short of `NEIGHBOUR_DELAY`.
  wait(349);
  expect(mounted()).toEqual(['a']);
  wait(1);
  expect(mounted()).toEqual(['a', 'b']);
  screen.rerender(pager({ keep, value: 'd' }));
  // The new page is mounted at once, while its own neighbours wait for the delay again.
  expect(mounted()).toEqual(['a', 'b', 'd']);
  wait(350);
  expect(mounted()).toEqual(kept);
  expect(screen.getByText('d')).toBeVisible();
  // The page is mounted by now, but out of reach, so a plain query does not find it.
  expect(screen.queryByText('c')).toBeNull();
});

test('draws the pages beside the current one again only for a new version', () => {
  const draft = (text: string, version: number) =>
    pager({ version, renderPage: (key) => <Text>{`${key} ${text}`}</Text> });
  render(draft('old', 1));
  wait(350);
  screen.rerender(draft('new', 1));
  // The focused page is drawn each time; its neighbour keeps the old text while the version stays
  // 1.
  expect(mounted()).toEqual(['a new', 'b old']);
  screen.rerender(draft('new', 2));
  expect(mounted()).toEqual(['a new', 'b new']);
});
