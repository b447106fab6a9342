/*
 * Loads the agency's trip-page defaults and its review library from the service and caches both
 * through React Query. Each hook pairs one entry of the shared keys with one read, so components
 * that use the same hook share the cached result.
 */
import { useQuery } from '@tanstack/react-query';

import { readData } from '@/core/api/readData';
import type { PhotoRef } from '@/core/photos/PhotoRef';

import type { AgencyPaymentMethod } from './agencyProfile';
import type { LinkPageSettings } from './effectiveLink';
import type { PageColour } from './pageColours';
import type { ReviewLibrary } from './reviewClusters';

/**
 * Both keys start with the same element, so invalidating `['quotation-builder']` reaches both
 * queries.
 */
export const webKeys = {
  linkPage: ['quotation-builder', 'link-page'],
  reviews: ['quotation-builder', 'review-library'],
};

export type FontPairing = {
  key: string;
  label: string;
  description: string;
  /** Keys of the font catalogue. */
  titleFont: string;
  textFont: string;
  title: { name: string };
  text: { name: string };
};

type SocialProfile = { network: string; label?: string | null };

/** What every trip page of the agency starts from, and what there is to choose. */
export type LinkPageDefaults = {
  settings?: LinkPageSettings | null;
  catalogue?: { colors?: readonly PageColour[] | null; fontPairings?: readonly FontPairing[] | null } | null;
  businessProfile?: {
    /** The preferred one first. */
    paymentMethods?: readonly AgencyPaymentMethod[] | null;
    socialProfiles?: readonly SocialProfile[] | null;
  } | null;
  defaultCover?: PhotoRef | null;
};

const MINUTE = 60_000;

export const useLinkPage = () =>
  useQuery({
    queryKey: webKeys.linkPage,
    // React Query does not accept undefined as a query's data, so an empty answer becomes null.
    queryFn: async () => (await readData<LinkPageDefaults | undefined>('/settings/quotation/link-page')) ?? null,
    staleTime: 10 * MINUTE,
  });

/**
 * Fills in whatever the answer lacks, so that readers such as `clusterSummary` can go through
 * `reviews` and index `platforms` without checking for null first.
 */
async function readReviews(): Promise<ReviewLibrary> {
  const sent = await readData<Partial<ReviewLibrary> | null>('/reviews');
  return {
    reviews: sent?.reviews ?? [],
    clusters: sent?.clusters ?? [],
    platforms: sent?.platforms ?? {},
    catalogue: sent?.catalogue ?? null,
  };
}

export const useReviewLibrary = () =>
  useQuery({ queryKey: webKeys.reviews, queryFn: readReviews, staleTime: 5 * MINUTE });
