/*
 * Checks what the row says aloud against what it displays, and that it disappears without a
 * rating.
 */
import { render, screen } from '@testing-library/react-native';

import { GoogleRatingRow } from './GoogleRatingRow';
import { hotelGoogleReviews } from './hotelReviews';

/**
 * Without a link the figures aren't visible to customers, and without a date they aren't stale,
 * hence "Team only".
 */
const reviews = hotelGoogleReviews({ _id: 'h1', googleReviews: { rating: 3.72, reviewCount: 1234 } });

test('the rating is read out as one sentence', () => {
  render(<GoogleRatingRow reviews={reviews} />);
  expect(screen.getByLabelText('Google rating 3.72 out of 5, 1,234 reviews, Team only')).toBeOnTheScreen();
  expect(screen.getByText('3.7')).toBeOnTheScreen();
  expect(screen.getByText('(1,234) ·')).toBeOnTheScreen();

  screen.rerender(<GoogleRatingRow reviews={reviews && { ...reviews, rating: null }} />);
  expect(screen.toJSON()).toBeNull();
});
