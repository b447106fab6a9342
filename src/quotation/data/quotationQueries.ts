import { useInfiniteQuery, useQuery } from '@tanstack/react-query';

import { api } from '@/core/api/api';
import { paginationPages } from '@/core/api/paginationPages';
import type { ConversationEntry } from './ConversationEntry';
import type { ConversionPreflight } from './ConversionPayload';
import type { QuotationRecord, ShareLink } from './QuotationRecord';
import type { QuotationCapabilities } from './quotationCapabilities';

export const quotationKeys = {
  all: ['quotations'],
  lists: () => ['quotations', 'list'],
  list: (search: string, status: string) => ['quotations', 'list', { search, status }],
  detail: (id: string) => ['quotations', 'detail', id],
  messages: (id: string) => ['quotations', 'messages', id],
  preflight: (id: string, packageId: number | string | null, assumeAcceptance: boolean) => [
    'quotations',
    'preflight',
    id,
    packageId,
    assumeAcceptance,
  ],
  shareLink: (id: string) => ['quotations', 'share-link', id],
  pdfs: (id: string) => ['quotations', 'pdfs', id],
};

export const quotationPath = (id: string, more = '') => `/quotations/${encodeURIComponent(id)}${more}`;

/** The status is a value of `QUOTATION_FILTERS`. */
export const useQuotationList = (search: string, status: string) =>
  useInfiniteQuery({
    queryKey: quotationKeys.list(search, status),
    ...paginationPages<QuotationRecord>('/quotations', 'quotations', {
      ...(search && { search }),
      ...(status && { status }),
    }),
  });

export type QuotationDetail = { quotation: QuotationRecord; capabilities: QuotationCapabilities };

export async function fetchQuotation(id: string): Promise<QuotationDetail> {
  const { data, capabilities } = (await api.get(quotationPath(id))).data;
  return { quotation: data, capabilities };
}

export const useQuotation = (id: string) =>
  useQuery({ queryKey: quotationKeys.detail(id), queryFn: () => fetchQuotation(id) });

/** The newest first. */
export const fetchMessages = async (id: string): Promise<ConversationEntry[]> =>
  (await api.get(quotationPath(id, '/messages'))).data.data?.entries ?? [];

/** @public */
export const useQuotationMessages = (id: string) =>
  useQuery({ queryKey: quotationKeys.messages(id), queryFn: () => fetchMessages(id) });

/**
 * What stands between the quotation and a booking. `assumeAcceptance` judges a quotation that is to be accepted in the
 * same step.
 */
export const usePreflight = (
  id: string,
  selectedPackageId: number | string | null | undefined,
  enabled: boolean,
  assumeAcceptance = false,
) =>
  useQuery({
    queryKey: quotationKeys.preflight(id, selectedPackageId ?? null, assumeAcceptance),
    queryFn: async (): Promise<ConversionPreflight> => {
      const params = {
        selectedPackageId: selectedPackageId ?? undefined,
        assumeAcceptance: assumeAcceptance ? 'true' : undefined,
      };
      return (await api.get(quotationPath(id, '/conversion-preflight'), { params })).data.data;
    },
    enabled,
  });

/** The quotation's live link, made when there is none. */
export async function ensureShareLink(id: string): Promise<ShareLink> {
  return (await api.post(quotationPath(id, '/share-link'))).data.data;
}

export async function revokeShareLink(id: string): Promise<void> {
  await api.delete(quotationPath(id, '/share-link'));
}

/** Reading makes the link: only for a quotation that has a live one. */
export const useShareLink = (id: string, enabled: boolean) =>
  useQuery({ queryKey: quotationKeys.shareLink(id), queryFn: () => ensureShareLink(id), enabled });

/** A PDF that was made of the quotation. */
export type GeneratedPdf = {
  cacheKey: string;
  url: string;
  /** Shows the file in place; without one `url` does. */
  viewUrl?: string | null;
  generatedAt?: string | null;
  /** In bytes. */
  size?: number | null;
  displayCurrency?: string | null;
};

/** The latest first. */
export async function fetchQuotationPdfs(id: string): Promise<GeneratedPdf[]> {
  const { data } = (await api.get(quotationPath(id, '/pdfs'))).data;
  return Array.isArray(data) ? data : [];
}

export const useQuotationPdfs = (id: string) =>
  useQuery({ queryKey: quotationKeys.pdfs(id), queryFn: () => fetchQuotationPdfs(id) });
