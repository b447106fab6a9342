/*
 * Reads the library of add-ons and adds to it, singly or in bulk. The list query and both saves
 * share one key, which the saves hand to `useWrite` so that the list can be refreshed after them.
 * Usage is reported apart from this, with no effect on the list.
 */
import { useQuery } from '@tanstack/react-query';

import { api } from '@/core/api/api';
import { readList } from '@/core/api/readData';
import { useWrite } from '@/core/api/refresh';
import type { AddOnLibraryItem, AddOnPayload } from '@/models/extras/AddOnLibraryItem';

import { builderKey, FIVE_MINUTES } from '../builder/builderKeys';

const PATH = '/quotation-addons';

const addOnKeys = { list: builderKey('add-ons') };

export type ListedAddOn = AddOnLibraryItem & { id: string };

/**
 * While `enabled` is false the query does not fetch by itself, so a caller can hold it back until
 * the list is needed.
 */
export const useAddOnLibrary = (enabled: boolean) =>
  useQuery({
    queryKey: addOnKeys.list,
    // Gives each item a string `id`, whichever field it came in: an `id` of 7 becomes "7", and an
    // item with only `_id` takes that.
    queryFn: async (): Promise<ListedAddOn[]> =>
      (await readList<AddOnLibraryItem>(PATH)).map((item) => ({ ...item, id: String(item.id ?? item._id) })),
    staleTime: FIVE_MINUTES,
    enabled,
  });

export const useSaveAddOn = () =>
  useWrite(
    async (item: AddOnPayload): Promise<AddOnLibraryItem> => (await api.post(PATH, item)).data.data,
    [addOnKeys.list],
  );

/**
 * Boils the answer down to two counts; a list that is absent counts as 0.
 */
async function saveAll(items: readonly AddOnPayload[]) {
  const { data } = await api.post<{ data?: { created?: unknown[]; skipped?: unknown[] } }>(`${PATH}/bulk`, { items });
  return { created: data.data?.created?.length ?? 0, skipped: data.data?.skipped?.length ?? 0 };
}

/** The service skips what the library holds already. */
export const useSaveAddOnsBulk = () => useWrite(saveAll, [addOnKeys.list]);

/** Only the library's statistics hang on it: nobody waits for it, or hears of its failure. */
export function recordAddOnUsage(ids: readonly string[]): void {
  // An empty list sends no request.
  if (ids.length > 0) api.post(`${PATH}/record-usage`, { ids }).catch(() => {});
}
