import { act, waitFor } from '@testing-library/react-native';

type Paged = { hasNextPage: boolean; data?: { pages: unknown[] }; fetchNextPage: () => Promise<unknown> };

/** Reads a list of several pages to its end. */
export async function readAllPages(list: { current: Paged }): Promise<void> {
  await waitFor(() => expect(list.current.hasNextPage).toBe(true));
  for (let read = 2; list.current.hasNextPage; read++) {
    await act(() => list.current.fetchNextPage());
    await waitFor(() => expect(list.current.data?.pages).toHaveLength(read));
  }
}

/** How many of so many records each page holds. */
export const pageSizes = (total: number, limit = 20): number[] =>
  Array.from({ length: Math.ceil(total / limit) }, (_, page) => Math.min(limit, total - page * limit));
