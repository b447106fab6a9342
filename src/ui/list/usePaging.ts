import type { UseInfiniteQueryResult } from '@tanstack/react-query';

import { apiErrorMessage } from '@/core/api/apiErrors';
import { snackbar } from '@/core/snackbar/snackbar';

type PagedRead = Pick<
  UseInfiniteQueryResult,
  'hasNextPage' | 'isFetchingNextPage' | 'isFetchNextPageError' | 'isRefetching' | 'fetchNextPage' | 'refetch'
>;

/** What a list needs to know of a paged read: spread the result into the list. */
export function usePaging(read: PagedRead) {
  'use memo'; // The compiler passes over a hook that calls none.
  // Taken apart, because the read is a new object at every draw and its parts are not.
  const { hasNextPage, isFetchingNextPage, isFetchNextPageError, isRefetching, fetchNextPage, refetch } = read;
  return {
    loadingMore: isFetchingNextPage,
    loadMoreFailed: isFetchNextPageError,
    onEndReached: () => {
      if (!hasNextPage) return;
      // The end is often reported twice: the second report joins the running request.
      const fetchNext = () => fetchNextPage({ cancelRefetch: false });
      // During a refresh the first call only waits for its end.
      return isRefetching ? fetchNext().then(fetchNext) : fetchNext();
    },
    refreshing: isRefetching,
    onRefresh: () =>
      void refetch().then(({ error, data }) => {
        // The records from before still stand there, and would pass for the latest.
        if (error && data) snackbar(apiErrorMessage(error));
      }),
  };
}
