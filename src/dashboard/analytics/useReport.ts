/*
 * Fetches one analytics report for a range and an optional dimension, and caches it under those
 * three values.
 */
import { keepPreviousData, useQuery } from '@tanstack/react-query';
import { readData } from '@/core/api/readData';
import { KEY_ROOTS } from '@/core/api/refresh';
import { useBaseCurrency } from '@/core/settings/useMySettings';

import type { AnalyticsReport } from './AnalyticsReport';
import { type RangeKey, rangeOf } from './ranges';

export const analyticsKeys = {
  all: KEY_ROOTS.analytics,
  // Leaving the dimension out and passing '' give the same key, and both are requested as
  // undefined, so they share one cache entry.
  report: (id: string, range: RangeKey, dimension = '') => ['analytics', 'report', id, range, dimension],
};

/** While another range or dimension loads, the report before it stays. One that names no currency is in the agency's. */
export function useReport(id: string, range: RangeKey, dimension?: string) {
  const currency = useBaseCurrency();
  return useQuery({
    queryKey: analyticsKeys.report(id, range, dimension),
    queryFn: () =>
      readData<AnalyticsReport>(`/analytics/reports/${encodeURIComponent(id)}`, {
        ...rangeOf(range),
        dimension: dimension || undefined,
      }),
    // Runs on the cached report, so the cache keeps the server's answer and a changed base
    // currency shows without another request.
    select: (report): AnalyticsReport => (report.currency ? report : { ...report, currency }),
    staleTime: 300_000,
    placeholderData: keepPreviousData,
    retry: 2,
  });
}
