/*
 * Draws a hotel's Google rating as a number, stars, a review count and a caveat. A screen reader
 * gets one label built from the same figures, since the outer view is a single accessible element.
 */
import { Text, View } from 'react-native';

import { reviewCountLabel } from '@/models/gallery/googleReviews';

import { type ReviewFigures, reviewsCaveat } from './hotelReviews';
import { Stars } from './Stars';

export interface GoogleRatingRowProps {
  reviews: ReviewFigures | null | undefined;
  /** The count without the word "reviews". */
  compact?: boolean;
}

/** How Google's users rate a hotel; nothing where that isn't known. */
export function GoogleRatingRow({ reviews, compact = true }: GoogleRatingRowProps) {
  // A count without a rating shows nothing either, whereas a rating of 0 would still be drawn.
  if (!reviews || reviews.rating === null) return null;
  const { rating } = reviews;
  const count = reviews.reviewCount === null ? '' : reviewCountLabel(reviews.reviewCount);
  const caveat = reviewsCaveat(reviews);
  // An empty count or a missing caveat is filtered out, so no stray commas are read: "Google
  // rating 4.5 out of 5, Team only".
  const label = [`Google rating ${rating} out of 5`, count, caveat?.text].filter(Boolean).join(', ');
  return (
    <View accessible accessibilityLabel={label} className="flex-row flex-wrap items-center gap-x-1">
      <Text className="type-body-sm font-semibold text-on-surface">{rating.toFixed(1)}</Text>
      <Stars rating={rating} />
      {count !== '' && (
        <Text className="type-body-sm text-on-surface-variant">
          ({compact ? count.replace(/ reviews?$/, '') : count}){caveat && ' ·'}
        </Text>
      )}
      {caveat && (
        <Text className={`type-body-sm ${caveat.tone === 'warning' ? 'text-warning' : 'text-caption'}`}>
          {caveat.text}
        </Text>
      )}
    </View>
  );
}
