import type { CatalogueHotel } from '@/models/hotels/CatalogueHotel';

function isIn({ address }: CatalogueHotel, place: string): boolean {
  const wanted = place.toLowerCase();
  return [address?.city, address?.state, address?.country].some((part) => {
    const known = part?.trim().toLowerCase();
    return !!known && (known.includes(wanted) || wanted.includes(known));
  });
}

/** The hotels in any of the places, or all without one. "Goa" finds North Goa, and "Bali, Indonesia" finds Bali. */
export function hotelsIn<Hotel extends CatalogueHotel>(hotels: readonly Hotel[], places: readonly string[]): Hotel[] {
  return hotels.filter((hotel) => places.length === 0 || places.some((place) => isIn(hotel, place)));
}
