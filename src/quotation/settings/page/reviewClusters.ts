import { plural } from '@/core/text/plural';

/** The reviews of a trip page. Agencies still store them in several forms. */
export type PageReviews = {
  mode?: string | null;
  clusterId?: string | number | null;
  /** Reviews of the time before clusters. */
  legacy?: boolean | null;
  googleRating?: string | number | null;
  googleReviewCount?: number | null;
  testimonials?: readonly unknown[] | null;
};

/** The choice of no reviews. @public */
export const EMPTY_REVIEWS = Object.freeze({ clusterId: '' });

export function hasReviews(reviews: PageReviews | null | undefined): boolean {
  if (!reviews || typeof reviews !== 'object') return false;
  if (reviews.mode === 'library') return true;
  if ('clusterId' in reviews) return Boolean(reviews.clusterId || reviews.legacy);
  const { googleRating, googleReviewCount, testimonials } = reviews;
  const hasRating = googleRating !== undefined && googleRating !== null && googleRating !== '';
  return (hasRating && Number(googleReviewCount) > 0) || (testimonials?.length ?? 0) > 0;
}

export type LibraryReview = {
  id: string;
  /** A key of the library's sources; "direct" for reviews that the agency collected itself. */
  source: string;
  authorName?: string | null;
  rating?: number | null;
  title?: string | null;
  text?: string | null;
};

export type ReviewCluster = {
  id: string;
  name: string;
  note?: string | null;
  reviewIds: readonly string[];
  /** The sources whose overall rating is shown with the reviews. */
  showRatings?: readonly string[] | null;
};

export type ReviewLibrary = {
  reviews: readonly LibraryReview[];
  clusters: readonly ReviewCluster[];
  platforms: Readonly<Record<string, { rating?: string | number | null } | null | undefined>>;
  catalogue: { sources?: readonly { key: string; label: string }[] | null } | null;
};

/** "3 reviews · 2 Google, 1 Direct · with the Google 4.8 rating" */
export function clusterSummary({ reviewIds, showRatings }: ReviewCluster, library: ReviewLibrary): string {
  const nameOf = (source: string) =>
    library.catalogue?.sources?.find(({ key }) => key === source)?.label ?? (source === 'direct' ? 'Direct' : source);

  const sourceOf = new Map(library.reviews.map(({ id, source }) => [id, source]));
  const counts = new Map<string, number>();
  for (const id of reviewIds) {
    const source = sourceOf.get(id);
    if (source !== undefined) counts.set(source, (counts.get(source) ?? 0) + 1);
  }
  const total = [...counts.values()].reduce((sum, count) => sum + count, 0);
  const bySource = [...counts].map(([source, count]) => `${count} ${nameOf(source)}`).join(', ');

  const ratings = (showRatings ?? []).flatMap((source) => {
    const rating = Number(library.platforms[source]?.rating);
    return rating ? [`${nameOf(source)} ${rating.toFixed(1)}`] : [];
  });
  const parts = [
    total ? `${plural(total, 'review')} · ${bySource}` : 'No reviews',
    ratings.length > 0 && `with the ${ratings.join(' and ')} rating${ratings.length > 1 ? 's' : ''}`,
  ];
  return parts.filter(Boolean).join(' · ');
}
