import { InfiniteQueryObserver, QueryClient } from '@tanstack/react-query';

import { keepFirstPages } from './pagedLists';

test('a list cut to its first page stays as old as it was, and a read of all its pages begins anew', async () => {
  const client = new QueryClient();
  const trips = new InfiniteQueryObserver(client, {
    queryKey: ['trips', 'list'],
    queryFn: async ({ pageParam }) => ({ data: [{ _id: `trip ${pageParam}` }] }),
    initialPageParam: 1,
    getNextPageParam: (_, pages) => pages.length + 1,
  });
  const stop = trips.subscribe(() => {});
  await trips.refetch({ cancelRefetch: false });
  await trips.fetchNextPage();
  await trips.fetchNextPage();
  const { dataUpdatedAt } = trips.getCurrentResult();

  const read = trips.refetch();
  keepFirstPages(client, ['trips']);
  expect(trips.getCurrentResult()).toMatchObject({ data: { pageParams: [1] }, dataUpdatedAt });
  await read;
  await trips.refetch({ cancelRefetch: false });
  expect(trips.getCurrentResult().data?.pageParams).toEqual([1]);
  stop();
});
