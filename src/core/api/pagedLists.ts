import type { InfiniteData, QueryClient, QueryKey } from '@tanstack/react-query';

type Identified = { _id?: string | null };

/** Read with `paginationPages` or with `metaPages`. */
type PagedList = InfiniteData<{ items?: Identified[]; data?: Identified[] }>;

/** The lists below the key that are read page by page. */
const pagedLists = (client: QueryClient, key: QueryKey) =>
  client.getQueryCache().findAll({
    queryKey: key,
    predicate: ({ state }) => Array.isArray((state.data as PagedList | undefined)?.pageParams),
  });

/**
 * Shows at once, in every list below the key, what the service has confirmed of a record; without `change`, that it is
 * gone. To read the lists again takes a call for each of their pages, and is still needed: for order and counts.
 */
export function changeInLists<T extends Identified>(
  client: QueryClient,
  key: QueryKey,
  id: string,
  change?: (record: T) => T,
): void {
  const changed = (records: Identified[]) =>
    records.flatMap((record) => {
      if (record._id !== id) return record;
      return change ? change(record as T) : [];
    });
  for (const query of pagedLists(client, key)) {
    const list = query.state.data as PagedList;
    const pages = list.pages.map((page) => {
      const name = page.items ? 'items' : 'data';
      const records = page[name] ?? [];
      return records.some(({ _id }) => _id === id) ? { ...page, [name]: changed(records) } : page;
    });
    // Not `setQueryData`, after which a list counts as freshly read.
    query.setState({ data: { ...list, pages } });
  }
}

/** For lists that are to be seen from their top: every further page would be read again with the first. */
export function keepFirstPages(client: QueryClient, key: QueryKey): void {
  for (const query of pagedLists(client, key)) {
    const { pages, pageParams } = query.state.data as PagedList;
    if (pages.length < 2) continue;
    const isBeingRead = query.state.fetchStatus !== 'idle';
    query.setState({ data: { pages: pages.slice(0, 1), pageParams: pageParams.slice(0, 1) } });
    // That read would bring them all back.
    if (isBeingRead) void client.refetchQueries({ queryKey: query.queryKey, exact: true });
  }
}
