import { api } from '@/core/api/api';

/** One page of a list whose answer names the page after it. Some lists say `More` about all of them. */
export type PaginationPage<T, More = unknown> = {
  items: T[];
  pagination?: { nextPage?: number | null; totalCount?: number };
} & More;

const LIST_PAGE = 20;

/**
 * What an infinite query needs to read such a list page by page. The service keeps the records under a name of their
 * own, `list`, beside `pagination`: inside the answer's `data`, or at its top where they are the `data`.
 */
export function paginationPages<T, More = unknown>(path: string, list: string, params: Record<string, unknown>) {
  return {
    queryFn: async ({ pageParam }: { pageParam: number }): Promise<PaginationPage<T, More>> => {
      const { data: body } = await api.get(path, { params: { page: pageParam, limit: LIST_PAGE, ...params } });
      const { [list]: items, ...page } = (list === 'data' ? body : body?.data) ?? {};
      return { ...page, items: Array.isArray(items) ? items : [] };
    },
    initialPageParam: 1,
    getNextPageParam: ({ pagination }: PaginationPage<T, More>) => pagination?.nextPage ?? undefined,
  };
}
