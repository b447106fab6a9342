import { useState } from 'react';

/** The spinner of a pull to refresh turns until `reload` has ended, and for no other read. */
export function usePull(reload: () => Promise<unknown>) {
  const [refreshing, setRefreshing] = useState(false);
  const onRefresh = async () => {
    setRefreshing(true);
    await reload();
    setRefreshing(false);
  };
  return { refreshing, onRefresh };
}
