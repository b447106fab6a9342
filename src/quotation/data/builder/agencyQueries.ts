import { useQuery } from '@tanstack/react-query';

import { readData, readList } from '@/core/api/readData';
import type { CancellationTerms } from '../../document/cancellation/cancellationBands';
import type { ScheduleRowInput } from '../../document/schedule/ScheduleRow';
import { A_MINUTE, AN_HOUR, builderKey, builderKeys } from './builderKeys';

export type QuotationRules = { defaultMarkupPercent?: number | null; defaultValidityDays?: number | null };

export const useQuotationRules = () =>
  useQuery({
    queryKey: builderKeys.rules,
    queryFn: async () =>
      (await readData<{ businessRule?: QuotationRules } | null>('/settings/quotation'))?.businessRule ?? {},
    staleTime: AN_HOUR,
  });

/** A text of the agency's content library. */
export type ContentTemplate = {
  _id: string;
  title?: string;
  isDefault?: boolean;
  /** HTML. */
  content?: string;
  /** Of a payment schedule. */
  schedule?: ScheduleRowInput[];
  /** Of a cancellation policy. */
  cancellation?: CancellationTerms;
};

/** Never fresh: the templates are written on the web while the phone is in use. */
export const useContentTemplates = (category: string) =>
  useQuery({
    queryKey: builderKey('content-templates', category),
    queryFn: () => readList<ContentTemplate>('/quotation-master-data', { category, isActive: true }),
    staleTime: 0,
  });

/** The number that the next quotation would get. */
export type QuotationNumberPreview = {
  quotationNumber: string;
  prefix: string;
  /** The agency's own. */
  defaultPrefix: string;
  /** Missing means "/". */
  separator?: string;
  sequence: string | number;
};

export const useQuotationNumberPreview = (prefix?: string, enabled = true) =>
  useQuery({
    queryKey: [...builderKeys.number, prefix],
    queryFn: () =>
      readData<QuotationNumberPreview>('/quotations/generate-quotation-id', prefix ? { prefix } : undefined),
    staleTime: A_MINUTE,
    enabled,
  });

export const useQuotedDestinations = () =>
  useQuery({
    queryKey: builderKeys.destinations,
    queryFn: async () => {
      const entries = await readList<{ destination?: string } | null>('/quotations/destinations', { limit: 40 });
      return entries.flatMap((entry) => entry?.destination || []);
    },
    staleTime: AN_HOUR,
  });
