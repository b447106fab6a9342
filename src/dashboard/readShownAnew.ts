import type { QueryClient, QueryKey } from '@tanstack/react-query';

import { apiErrorMessage } from '@/core/api/apiErrors';
import { snackbar } from '@/core/snackbar/snackbar';

/** Reads again whatever is on screen, and tells a failure: cards keep their old figures, which would pass for the latest. */
export async function readShownAnew(client: QueryClient, queryKey: QueryKey): Promise<void> {
  const shown = { queryKey, type: 'active' } as const;
  await client.refetchQueries(shown);
  const failed = client
    .getQueryCache()
    .findAll(shown)
    .find(({ state }) => state.error && state.data);
  if (failed) snackbar(apiErrorMessage(failed.state.error));
}
