/*
 * Turns a hotel into plain text, one line each for name and class, address, times, rating,
 * amenities and map link, in that order. A part whose data is absent comes out empty or null and
 * is dropped at the end, so a hotel with only a name becomes a single line.
 */
import { joined } from '@/core/text/joined';
import { reviewCountLabel } from '@/models/gallery/googleReviews';

import type { CatalogueHotel } from './CatalogueHotel';
import { hotelMap } from './hotelMap';
import { hotelGoogleReviews } from './hotelReviews';
import { hotelClassLabel } from './hotelTexts';

/** What a colleague or a customer needs of the hotel, for any app that takes a text. */
export function hotelShareText(hotel: CatalogueHotel): string {
  const { address, timings } = hotel;
  const name = hotel.name ?? '';
  const classLabel = hotelClassLabel(hotel);
  const amenities = joined(hotel.amenities ?? []);
  const map = hotelMap(hotel);
  const lines = [
    name && classLabel ? `${name} (${classLabel})` : name,
    joined([address?.street, address?.city, address?.state, address?.postcode, address?.country]),
    joined([timings?.checkIn && `Check-in ${timings.checkIn}`, timings?.checkOut && `check-out ${timings.checkOut}`]),
    ratingLine(hotel),
    amenities && `Amenities: ${amenities}`,
    map && `Map: ${map.openUrl}`,
  ];
  return lines.filter(Boolean).join('\n');
}

/**
 * Empty unless the reviews may be shown to customers and hold a rating. A missing count drops only
 * its own words: 4.4 without one reads "Google rating 4.4/5: " and the link.
 */
function ratingLine(hotel: CatalogueHotel): string {
  const reviews = hotelGoogleReviews(hotel);
  if (!reviews?.visibleToCustomers || reviews.rating === null) return '';
  const count = reviews.reviewCount === null ? '' : ` from ${reviewCountLabel(reviews.reviewCount)}`;
  return `Google rating ${reviews.rating.toFixed(1)}/5${count}: ${reviews.url}`;
}
