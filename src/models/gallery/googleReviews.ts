import { DAY_MS, type DateValue, readDate } from '@/core/dates/dayKey';
import { BRITISH_MONTHS } from '@/core/dates/englishNames';
import { groupDigits } from '@/core/money/formatNumber';

/** A hotel's figures on Google, typed in by the agency on the day of `recordedAt`. */
export type GoogleReviews = {
  rating: number | null;
  reviewCount: number | null;
  /** Link to the reviews, or the empty text. */
  url: string;
  recordedAt: string | null;
  showOnQuotation: boolean;
};

/** Older figures may no longer be true. */
export const REVIEWS_STALE_AFTER_DAYS = 180;

const SCHEME = /^[a-z][a-z\d+.-]*:/i;
/** google.com, google.de, google.co.in and whatever lies below them. */
const GOOGLE_HOST = /(^|\.)google\.[a-z]{2,3}(\.[a-z]{2})?$/;
const GOOGLE_SHORT_HOST = /(^|\.)(goo\.gl|g\.co|g\.page|share\.google)$/;

function withScheme(link: string): string {
  const typed = link.trim();
  return !typed || SCHEME.test(typed) ? typed : `https://${typed}`;
}

export function isGoogleReviewsUrl(link: string | null | undefined): boolean {
  try {
    const { protocol, hostname } = new URL(withScheme(link ?? ''));
    const host = hostname.toLowerCase();
    return /^https?:$/i.test(protocol) && (GOOGLE_HOST.test(host) || GOOGLE_SHORT_HOST.test(host));
  } catch {
    return false;
  }
}

/** The link as it is stored: with a scheme, and never plain HTTP. Says nothing about where it leads. */
export function canonicalReviewsUrl(link: string | null | undefined): string {
  return withScheme(link ?? '').replace(/^http:/i, 'https:');
}

export function reviewsAgeDays(recordedAt: DateValue, now: Date = new Date()): number | null {
  const recorded = readDate(recordedAt);
  return recorded && Math.max(0, Math.floor((now.getTime() - recorded.getTime()) / DAY_MS));
}

export function recordedLabel(recordedAt: DateValue): string {
  const date = readDate(recordedAt);
  return date ? `Recorded ${date.getDate()} ${BRITISH_MONTHS[date.getMonth()]} ${date.getFullYear()}` : '';
}

export function reviewCountLabel(count: unknown): string {
  const reviews = Number(count ?? Number.NaN);
  if (!Number.isFinite(reviews)) return '';
  return `${groupDigits(reviews, 'en-US', 0, 3)} ${reviews === 1 ? 'review' : 'reviews'}`;
}
