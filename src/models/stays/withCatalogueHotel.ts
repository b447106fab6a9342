/*
 * Puts a catalogue hotel into a stay, or empties the stay of its hotel. It first decides what
 * survives from the old stay, then lays the new hotel's fields over it. The given stay is not
 * changed.
 */
import { countryByName } from '@/core/countries/countries';
import { hotelCoverRefs } from '@/models/gallery/hotelPhotos';
import type { CatalogueHotel } from '@/models/hotels/CatalogueHotel';

import type { HotelStay } from './HotelStay';

/** The terms, times and codes of a hotel that stays only carry. */
const OF_HOTEL = ['hotelCancellationPolicy', 'checkInTime', 'checkOutTime', 'mealPlanCode', 'roomTypeId'];

const withoutHotelTerms = (stored: NonNullable<HotelStay['stored']>) =>
  Object.fromEntries(Object.entries(stored).filter(([field]) => !OF_HOTEL.includes(field)));

/** The stay in a hotel of the catalogue, or in none. Rooms and terms of another hotel go. */
export function withCatalogueHotel(stay: HotelStay, hotel: CatalogueHotel | null): HotelStay {
  // Taken out so that none carries over unnoticed: the country and default pricing come back only
  // from the new hotel, the schedule only when the hotel is unchanged.
  const { supplyCountry, defaultPricing, cancellationSchedule, ...others } = stay;
  // Null never counts as the same hotel, so clearing a stay that had none still empties its rooms.
  const isSameHotel = hotel !== null && stay.hotelId === hotel._id;
  const kept = isSameHotel
    ? { ...others, ...(cancellationSchedule && { cancellationSchedule }) }
    : { ...others, rooms: [], ...(others.stored && { stored: withoutHotelTerms(others.stored) }) };
  if (!hotel) {
    const cleared = { hotelId: null, hotelName: '', city: '', starRating: null, thumbnail: '' };
    return { ...kept, ...cleared, imageAssetId: null, imageBlobName: null };
  }

  const cover = hotelCoverRefs(hotel);
  const country = countryByName(hotel.address?.country);
  return {
    ...kept,
    strategy: 'catalog',
    hotelId: hotel._id,
    hotelName: hotel.name ?? '',
    city: hotel.address?.city ?? '',
    ...(country && { supplyCountry: country.code }),
    starRating: Number(hotel.starRating) || null,
    thumbnail: cover.imageUrl,
    imageAssetId: cover.imageAssetId,
    imageBlobName: cover.imageBlobName,
    defaultPricing: hotel.defaultPricing,
  };
}
