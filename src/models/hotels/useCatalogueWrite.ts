import { type QueryKey, useMutation, useQueryClient } from '@tanstack/react-query';

/** A change of the catalogue, after which all that is cached below the key is read again. */
export function useCatalogueWrite<Argument>(queryKey: QueryKey, send: (argument: Argument) => Promise<unknown>) {
  const client = useQueryClient();
  return useMutation({
    mutationFn: send,
    // Not waited for: the change is made, whatever becomes of the reads after it.
    onSuccess: () => void client.invalidateQueries({ queryKey }),
  });
}
