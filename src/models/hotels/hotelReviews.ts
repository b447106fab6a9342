/*
 * Works out what may be said about a hotel's Google reviews and to whom. `hotelGoogleReviews`
 * cleans the stored figures once, and the label and caveat are derived from its result.
 */
import { toNumber } from '@/core/money/toNumber';
import {
  canonicalReviewsUrl,
  isGoogleReviewsUrl,
  REVIEWS_STALE_AFTER_DAYS,
  reviewsAgeDays,
} from '@/models/gallery/googleReviews';

import type { CatalogueHotel } from './CatalogueHotel';

export type ReviewFigures = {
  rating: number | null;
  reviewCount: number | null;
  /** Of Google's own, or empty. */
  url: string;
  recordedAt: string | null;
  stale: boolean;
  /** The agency lets quotations show them. */
  shown: boolean;
  /** Quotations do show them, which takes a link as well. */
  visibleToCustomers: boolean;
};

export function hotelGoogleReviews(hotel: CatalogueHotel, now: Date = new Date()): ReviewFigures | null {
  const reviews = hotel.googleReviews;
  if (!reviews) return null;
  const rating = toNumber(reviews.rating);
  const reviewCount = toNumber(reviews.reviewCount);
  // A link that isn't Google's becomes empty and from then on counts as no link, which also keeps
  // the figures from customers.
  const url = isGoogleReviewsUrl(reviews.url) ? canonicalReviewsUrl(reviews.url) : '';
  if (rating === null && reviewCount === null && !url) return null;

  // Only an explicit false hides them; a hotel without the setting shows them.
  const shown = reviews.showOnQuotation !== false;
  // Figures without a known age count as 0 days old, so they are never stale.
  return {
    rating,
    reviewCount,
    url,
    recordedAt: reviews.recordedAt ?? null,
    stale: (reviewsAgeDays(reviews.recordedAt, now) ?? 0) > REVIEWS_STALE_AFTER_DAYS,
    shown,
    visibleToCustomers: shown && url !== '',
  };
}

export function reviewsVisibilityLabel(figures: ReviewFigures | null | undefined): string {
  if (!figures) return '';
  if (figures.visibleToCustomers) return 'Shown on quotations';
  return figures.shown ? 'Not shown to customers — no Google link recorded' : 'Hidden from quotations';
}

export type ReviewsCaveat = { tone: 'warning' | 'neutral'; text: string };

/**
 * Age comes first: stale figures get the warning even when customers can't see them, and "Team
 * only" is then left out.
 */
export function reviewsCaveat(figures: ReviewFigures | null | undefined): ReviewsCaveat | null {
  if (figures?.stale) return { tone: 'warning', text: 'May be out of date' };
  return !figures || figures.visibleToCustomers ? null : { tone: 'neutral', text: 'Team only' };
}
