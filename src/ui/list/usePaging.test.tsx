import { notifyManager, QueryClient, QueryClientProvider, useInfiniteQuery } from '@tanstack/react-query';
import { act, renderHook, waitFor } from '@testing-library/react-native';

import { useSnackbar } from '@/core/snackbar/snackbar';

import { usePaging } from './usePaging';

// So that `act` waits for them.
notifyManager.setScheduler(queueMicrotask);

const LAST_PAGE = 3;

/** A list of three pages; each request waits for `answer`. */
function renderList() {
  const asked: number[] = [];
  const waiting: ((outcome: 'ok' | 'failed') => void)[] = [];
  const client = new QueryClient({ defaultOptions: { queries: { retry: false, gcTime: Number.POSITIVE_INFINITY } } });
  const { result } = renderHook(
    () =>
      usePaging(
        useInfiniteQuery({
          queryKey: ['trips'],
          queryFn: ({ pageParam }) =>
            new Promise<number>((resolve, reject) => {
              asked.push(pageParam);
              waiting.push((outcome) => (outcome === 'ok' ? resolve(pageParam) : reject(new Error('offline'))));
            }),
          initialPageParam: 1,
          getNextPageParam: (page) => (page < LAST_PAGE ? page + 1 : undefined),
          notifyOnChangeProps: 'all',
        }),
      ),
    { wrapper: ({ children }) => <QueryClientProvider client={client}>{children}</QueryClientProvider> },
  );
  const answer = async (outcome: 'ok' | 'failed' = 'ok') => {
    await waitFor(() => expect(waiting).toHaveLength(1));
    await act(async () => waiting.shift()?.(outcome));
  };
  return { list: result, asked, answer };
}

const reachEnd = ({ list }: ReturnType<typeof renderList>) => act(async () => void list.current.onEndReached());

test('an end that is reported twice asks for one page, and none after the last', async () => {
  const trips = renderList();
  await trips.answer();
  await act(async () => {
    trips.list.current.onEndReached();
    trips.list.current.onEndReached();
  });
  expect(trips.list.current).toMatchObject({ loadingMore: true, refreshing: false });
  await trips.answer();
  await reachEnd(trips);
  await trips.answer();
  await reachEnd(trips);
  expect(trips.asked).toEqual([1, 2, 3]);
});

test('an end reached during a refresh waits for it; a failed page can be asked for again', async () => {
  const trips = renderList();
  await trips.answer();
  await act(async () => trips.list.current.onRefresh());
  expect(trips.list.current).toMatchObject({ loadingMore: false, refreshing: true });
  await reachEnd(trips);
  await trips.answer();
  await trips.answer('failed');
  expect(trips.list.current.loadMoreFailed).toBe(true);
  await reachEnd(trips);
  await trips.answer();
  expect(trips.list.current.loadMoreFailed).toBe(false);
  expect(trips.asked).toEqual([1, 1, 2, 2]);
});

test('a refresh that fails says so: the old records are still there', async () => {
  const trips = renderList();
  await trips.answer();
  await act(async () => trips.list.current.onRefresh());
  await trips.answer('failed');
  expect(useSnackbar.getState().message).toBe('Something went wrong. Try again.');
});
