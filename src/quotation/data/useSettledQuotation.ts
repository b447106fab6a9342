import { useState } from 'react';
import { useQuotation } from './quotationQueries';

/**
 * The quotation for a sheet that acts on it: nothing while a copy from before is being read anew, or after that read
 * has failed, unless the copy will then do. Once there is a quotation it stays, and follows every later read.
 */
export function useSettledQuotation(id: string, { orCopy = false } = {}) {
  const { data, error, isFetching, refetch } = useQuotation(id);
  const [isSettled, setIsSettled] = useState(false);
  if (!isSettled && data && !isFetching && (orCopy || !error)) setIsSettled(true);
  const isReading = isFetching && !isSettled;
  return { detail: isSettled ? data : undefined, isReading, error: isReading ? null : error, refetch };
}
