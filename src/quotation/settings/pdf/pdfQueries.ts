/*
 * Defines the queries for the agency's PDF defaults, the font catalogue and the picture library,
 * with the keys they are cached under. Answers are shaped inside the query functions, so the cache
 * holds decoded fonts and filtered pages. The options stand apart from their hooks, so a
 * QueryClient can fetch with them outside a component.
 */
import { infiniteQueryOptions, queryOptions, useInfiniteQuery, useQuery } from '@tanstack/react-query';

import { api } from '@/core/api/api';
import { decodeFonts } from './fontCatalogue';
import type { PdfDefaults } from './PdfSettings';

export const pdfKeys = {
  defaults: ['quotation-builder', 'pdf-defaults'],
  fonts: ['quotation-builder', 'pdf-fonts'],
  face: (name: string) => ['quotation-builder', 'pdf-font-face', name],
  library: (search: string) => ['quotation-builder', 'media-library', search],
};

/** What doesn't change while the app runs. */
export const KEPT = { staleTime: Number.POSITIVE_INFINITY, gcTime: Number.POSITIVE_INFINITY };

const AN_HOUR = 3_600_000;

export const pdfDefaultsQuery = queryOptions({
  queryKey: pdfKeys.defaults,
  // A query function must not resolve to undefined, so an answer without data becomes an empty
  // object.
  queryFn: async (): Promise<PdfDefaults> => (await api.get('/quotation-pdf-settings')).data.data ?? {},
  staleTime: AN_HOUR,
});

export const usePdfDefaults = () => useQuery(pdfDefaultsQuery);

export const fontCatalogueQuery = queryOptions({
  queryKey: pdfKeys.fonts,
  queryFn: async () => decodeFonts((await api.get('/quotation-pdf-settings/fonts')).data.data ?? {}),
  ...KEPT,
});

export const useFontCatalogue = () => useQuery(fontCatalogueQuery);

/** A picture that the agency has uploaded before. */
type MediaAsset = {
  _id: string;
  blobName?: string;
  originalFilename?: string;
  signedUrl?: string;
  mimeType?: string;
};

export type LibraryPage = { assets: MediaAsset[]; page: number; pages: number };

type LibraryAnswer = { assets?: MediaAsset[]; pagination?: { currentPage?: number; totalPages?: number } };

const PAGE_SIZE = 24;

async function readLibrary(search: string, asked: number): Promise<LibraryPage> {
  // An empty search spreads to nothing, which leaves the parameter out.
  const params = { page: asked, limit: PAGE_SIZE, ...(search && { search }) };
  const { assets = [], pagination } = (await api.get<LibraryAnswer>('/storage/assets', { params })).data;
  // Documents are dropped after the page arrives, so a page can be shorter than PAGE_SIZE without
  // being the last.
  return {
    assets: assets.filter(({ mimeType }) => !mimeType || mimeType.startsWith('image/')),
    page: pagination?.currentPage ?? asked,
    pages: pagination?.totalPages ?? asked,
  };
}

export const mediaLibraryQuery = (search: string) =>
  infiniteQueryOptions({
    queryKey: pdfKeys.library(search),
    queryFn: ({ pageParam }) => readLibrary(search, pageParam),
    initialPageParam: 1,
    // With 3 pages, 2 leads to 3 and 3 to undefined, which ends the list. Without pagination both
    // numbers are the page asked for, so it ends there too.
    getNextPageParam: ({ page, pages }) => (page < pages ? page + 1 : undefined),
  });

export const useMediaLibrary = (search: string) => useInfiniteQuery(mediaLibraryQuery(search));
