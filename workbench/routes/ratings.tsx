/*
 * Shows the rating row for several sets of review figures, then the stars alone at whole and
 * fractional ratings, from 0 to 5.
 */
import { ScrollView, Text, View } from 'react-native';

import { GoogleRatingRow } from '@/models/hotels/GoogleRatingRow';
import type { ReviewFigures } from '@/models/hotels/hotelReviews';
import { Stars } from '@/models/hotels/Stars';

/**
 * The base for the rows below, which override only the fields they are about.
 */
const REVIEWS: ReviewFigures = {
  rating: 4.4,
  reviewCount: 12408,
  url: 'https://google.com/maps',
  recordedAt: null,
  stale: false,
  shown: true,
  visibleToCustomers: true,
};

/**
 * Title, figures, compact. Titles are also the React keys. "Without a link" keeps its `url` and
 * changes `visibleToCustomers`; its count of 1 also tries the singular, while null stands for no
 * count.
 */
const ROWS: [string, ReviewFigures, boolean][] = [
  ['On a card', REVIEWS, true],
  ['In full', REVIEWS, false],
  ['Out of date', { ...REVIEWS, stale: true }, false],
  ['Without a link', { ...REVIEWS, visibleToCustomers: false, reviewCount: 1 }, true],
  ['Without a count', { ...REVIEWS, rating: 3.7, reviewCount: null }, true],
];

export default function Ratings() {
  return (
    <ScrollView contentContainerClassName="gap-6 bg-canvas p-4 pt-8">
      {ROWS.map(([title, reviews, compact]) => (
        <View key={title} className="gap-1">
          <Text className="type-title-sm text-primary-strong">{title}</Text>
          <GoogleRatingRow reviews={reviews} compact={compact} />
        </View>
      ))}
      <View className="gap-1">
        <Text className="type-title-sm text-primary-strong">Stars</Text>
        {[0, 0.5, 3.2, 3.7, 5].map((rating) => (
          <Stars key={rating} rating={rating} size={20} />
        ))}
      </View>
    </ScrollView>
  );
}
