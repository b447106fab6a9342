import { useQuery } from '@tanstack/react-query';
import { useMemo } from 'react';

import { readData } from '@/core/api/readData';
import { useMySettings } from '@/core/settings/useMySettings';
import type { AgencyContext, MasterContent } from '../../draft/AgencyContext';
import { usePdfDefaults } from '../../settings/pdf/pdfQueries';
import { AN_HOUR, builderKeys } from './builderKeys';

export type AgencyRead = { agency: AgencyContext; ready: boolean; error: Error | null; retry: () => void };

const useMasterDefaults = () =>
  useQuery({
    queryKey: builderKeys.master,
    queryFn: async () => (await readData<MasterContent | null>('/quotation-master-data/defaults')) ?? {},
    staleTime: AN_HOUR,
  });

/** What the builder has to know of the agency before it draws. `agency` stays the same record while its values do. */
export function useAgencyContext(): AgencyRead {
  const settings = useMySettings();
  const master = useMasterDefaults();
  const pdfDefaults = usePdfDefaults();
  const baseCurrency = settings.data?.currency || 'INR';
  const taxSettings = settings.data?.taxSettings;
  const jurisdiction = settings.data?.jurisdiction ?? null;
  // The checks and an edit's changes are worked out anew for another record, so its identity is a promise.
  const agency = useMemo(
    () => ({
      baseCurrency,
      taxSettings,
      jurisdiction,
      master: master.data ?? null,
      pdfDefaults: pdfDefaults.data ?? null,
    }),
    [baseCurrency, taxSettings, jurisdiction, master.data, pdfDefaults.data],
  );
  const reads = [settings, master, pdfDefaults];
  const failed = reads.filter(({ isError }) => isError);
  return {
    agency,
    ready: reads.every(({ isSuccess }) => isSuccess),
    error: failed[0]?.error ?? null,
    retry: () => {
      for (const read of failed) void read.refetch();
    },
  };
}
