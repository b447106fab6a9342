import { api } from '@/core/api/api';

/** One page of a list, as the service answers it. Pages count from 1; some lists say `More` about all of them. */
export type MetaPage<T, More = unknown> = { data: T[]; meta?: { page: number; pages: number; total: number } & More };

type Params = Record<string, unknown>;

const LIST_PAGE = 20;
const WHOLE_LIST_PAGE = 100;

const listOf = <T>(data: unknown): T[] => (Array.isArray(data) ? data : []);

/** What an infinite query needs to read a list page by page. */
export function metaPages<T, More = unknown>(path: string, params: Params) {
  return {
    queryFn: async ({ pageParam }: { pageParam: number }): Promise<MetaPage<T, More>> => {
      const { data: page } = await api.get(path, { params: { page: pageParam, limit: LIST_PAGE, ...params } });
      return { ...page, data: listOf<T>(page.data) };
    },
    initialPageParam: 1,
    getNextPageParam: ({ meta }: MetaPage<T, More>) => (meta && meta.page < meta.pages ? meta.page + 1 : undefined),
  };
}

/** The whole list, one request after another. `maxPages` ends a list that would never end. */
export async function readAllPages<T>(path: string, params: Params, maxPages: number): Promise<T[]> {
  const records: T[] = [];
  let pages = 1;
  for (let page = 1; page <= Math.min(pages, maxPages); page += 1) {
    const { data: answer } = await api.get(path, { params: { ...params, page, limit: WHOLE_LIST_PAGE } });
    records.push(...listOf<T>(answer.data));
    pages = Number(answer.meta?.pages) || 1;
  }
  return records;
}
