import { focusManager, QueryClient, QueryClientProvider } from '@tanstack/react-query';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { RefreshControl, Text, TextInput } from 'react-native';

import { type OpenedSheet, type OpenSheet, RecordList } from './RecordList';

type Trip = { _id: string; name: string };

const KERALA = { _id: 'k', name: 'Kerala' };
const GOA = { _id: 'g', name: 'Goa' };
/**
 * One object for all renders, so a rerender differs only in its records.
 */
const READ = {
  isPending: false,
  error: null,
  hasNextPage: false,
  isFetchingNextPage: false,
  isFetchNextPageError: false,
  isRefetching: false,
  fetchNextPage: jest.fn(),
  refetch: jest.fn(),
};
const onSearch = jest.fn();
/**
 * Kept outside `list`, so each rerender passes the same function; a new one each time could itself
 * cause the redraws that a test below counts.
 */
const drawCard = jest.fn((trip: Trip, openSheet: OpenSheet<Trip, string>) => (
  <Text onPress={() => openSheet(trip, 'Note')}>{trip.name}</Text>
));
const drawSheet = jest.fn(({ record, request }: OpenedSheet<Trip, string>) => (
  <TextInput aria-label={`${request} on ${record.name}`} />
));

const list = (...records: Trip[]) => (
  <RecordList
    read={READ}
    records={records}
    keyRoot={['trips']}
    search={{ placeholder: 'Search trips', accessibilityLabel: 'Search trips', onSearch }}
    empty={{ title: 'Nothing here' }}
    notFound={{ title: 'No trips found' }}
    renderCard={drawCard}
    renderSheet={drawSheet}
  />
);

const client = new QueryClient();
const wrapper = ({ children }: PropsWithChildren) => (
  <QueryClientProvider client={client}>{children}</QueryClientProvider>
);

beforeEach(() => {
  jest.useFakeTimers();
  // Forgets the calls but keeps the implementations, so the two draw functions go on drawing.
  jest.clearAllMocks();
});
afterEach(() => jest.useRealTimers());

test('a sheet follows its record, and stays with what was typed when its card leaves the list', () => {
  render(list(KERALA, GOA), { wrapper });
  expect(drawSheet).not.toHaveBeenCalled();
  fireEvent.press(screen.getByText('Kerala'));
  fireEvent.changeText(screen.getByLabelText('Note on Kerala'), 'Call at six');
  // The renamed record reaches the open sheet. In the next render the record is gone, and the
  // sheet keeps the last version it had.
  screen.rerender(list({ ...KERALA, name: 'Kerala, won' }, GOA));
  screen.rerender(list(GOA));
  expect(screen.getByLabelText('Note on Kerala, won')).toHaveDisplayValue('Call at six');

  // Pressing another card while a sheet is open doesn't replace it.
  fireEvent.press(screen.getByText('Goa'));
  expect(screen.getByLabelText('Note on Kerala, won')).toHaveDisplayValue('Call at six');

  const first = drawSheet.mock.lastCall?.[0];
  // The first sheet opens another and only then closes itself. That late `close` must not take
  // down the sheet for Goa, whose input starts empty because it is a new one.
  act(() => first?.open(GOA, 'Note'));
  act(() => first?.close());
  expect(screen.getByLabelText('Note on Goa')).toHaveDisplayValue('');
  act(() => drawSheet.mock.lastCall?.[0].close());
  expect(screen.queryByLabelText(/Note on/)).toBeNull();
});

test('typing, a sheet and a further page draw no card again', () => {
  render(list(KERALA), { wrapper });
  fireEvent.changeText(screen.getByPlaceholderText('Search trips'), ' ke ');
  fireEvent.press(screen.getByText('Kerala'));
  // Kerala is the same object as before, so only Goa is drawn: two calls in all, despite the
  // typing and the opened sheet.
  screen.rerender(list(KERALA, GOA));
  expect(drawCard.mock.calls.map(([{ name }]) => name)).toEqual(['Kerala', 'Goa']);

  // The typed term hasn't been reported yet, so the plain empty text shows. After 300 ms
  // `onSearch` gets "ke" without its spaces, and the text for a fruitless search takes over.
  screen.rerender(list());
  expect(screen.getByText('Nothing here')).toBeVisible();
  act(() => jest.advanceTimersByTime(300));
  expect(onSearch).toHaveBeenLastCalledWith('ke');
  expect(screen.getByText('No trips found')).toBeVisible();
});

test.each([
  ['is pulled down', () => screen.UNSAFE_getByType(RefreshControl).props.onRefresh()],
  ['is left with the app', () => focusManager.setFocused(false)],
  ['is taken down', () => screen.unmount()],
])('a list that %s at its top keeps its first page', (_, leave) => {
  READ.refetch.mockResolvedValue({});
  // Two pages go into the cache under the key root plus "list". Each way of leaving must cut them
  // to the first, in `pages` and `pageParams` alike.
  client.setQueryData(['trips', 'list'], { pages: [{ items: [KERALA] }, { items: [GOA] }], pageParams: [1, 2] });
  render(list(KERALA, GOA), { wrapper });
  act(leave);
  // Ends the forced focus state, which would otherwise last into later tests.
  focusManager.setFocused(undefined);
  expect(client.getQueryData(['trips', 'list'])).toEqual({ pages: [{ items: [KERALA] }], pageParams: [1] });
});
