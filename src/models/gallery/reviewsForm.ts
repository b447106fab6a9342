// The app does not use it yet: for editing a hotel's reviews, which the web application does so far.
import { canonicalReviewsUrl, type GoogleReviews, isGoogleReviewsUrl } from './googleReviews';

/** The review figures as they are typed. */
export type ReviewsForm = {
  rating: string;
  reviewCount: string;
  url: string;
  recordedAt: string | null;
  showOnQuotation: boolean;
};

export const EMPTY_GOOGLE_REVIEWS: Readonly<ReviewsForm> = {
  rating: '',
  reviewCount: '',
  url: '',
  recordedAt: null,
  showOnQuotation: true,
};

const ratingText = (form: ReviewsForm) => form.rating.trim();
/** People paste the count as Google groups it. */
const countText = (form: ReviewsForm) => form.reviewCount.replace(/[,\s]/g, '');

const typedNumber = (text: string) => (text && Number.isFinite(Number(text)) ? Number(text) : null);

export function reviewsToForm(reviews: Partial<GoogleReviews> | null | undefined): ReviewsForm {
  return {
    rating: String(reviews?.rating ?? ''),
    reviewCount: String(reviews?.reviewCount ?? ''),
    url: reviews?.url ?? '',
    recordedAt: reviews?.recordedAt ?? null,
    showOnQuotation: reviews?.showOnQuotation !== false,
  };
}

/** The figures to store; null when the form holds none. */
export function reviewsFromForm(form: ReviewsForm): GoogleReviews | null {
  const url = canonicalReviewsUrl(form.url);
  if (!ratingText(form) && !countText(form) && !url) return null;
  return {
    rating: typedNumber(ratingText(form)),
    reviewCount: typedNumber(countText(form)),
    url,
    recordedAt: form.recordedAt ?? null,
    showOnQuotation: form.showOnQuotation !== false,
  };
}

function reviewFiguresChanged(a: ReviewsForm, b: ReviewsForm): boolean {
  const figures = (form: ReviewsForm) => `${form.rating.replace(/[,\s]/g, '')} ${countText(form)}`;
  return figures(a) !== figures(b);
}

/** New figures go without a date: the service stamps them with the day it takes them. */
export function reviewsPayload(form: ReviewsForm, loaded: ReviewsForm | null = null): GoogleReviews | null {
  const reviews = reviewsFromForm(form);
  const isNew = !loaded || reviewFiguresChanged(form, loaded);
  return reviews && isNew ? { ...reviews, recordedAt: null } : reviews;
}

export type ReviewsErrors = { rating?: string; reviewCount?: string; url?: string; urlHint?: string };

export function reviewsErrors(form: ReviewsForm): ReviewsErrors {
  const errors: ReviewsErrors = {};
  const rating = ratingText(form);
  const count = countText(form);
  const url = form.url.trim();

  if (rating && !(Number(rating) >= 1 && Number(rating) <= 5)) {
    errors.rating = 'Google ratings run from 1.0 to 5.0';
  } else if (rating && !Number.isInteger(Number(rating) * 10)) {
    errors.rating = 'Google shows one decimal place — e.g. 4.6';
  }
  if (count && !(Number.isInteger(Number(count)) && Number(count) >= 0)) {
    errors.reviewCount = 'Enter the number of reviews as a whole number';
  }
  if (url && !isGoogleReviewsUrl(url)) errors.url = 'Paste the link from Share on the property’s Google Maps listing';
  if ((rating || count) && !url && !errors.rating && !errors.reviewCount) {
    errors.urlHint = 'Add the reviews link to show this rating on quotations';
  }
  return errors;
}
