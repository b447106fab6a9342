import { joined } from '@/core/text/joined';
import type { CatalogueHotel } from './CatalogueHotel';
import { hotelAddress } from './hotelTexts';

const MAPS = 'https://www.google.com/maps';

export type HotelMap = { query: string; embedUrl: string; openUrl: string; directionsUrl: string };

/** Links to the hotel on the map; null where only a region or a country is known. */
export function hotelMap(hotel: CatalogueHotel): HotelMap | null {
  const { street, city, state, postcode, country } = hotelAddress(hotel);
  if (!joined([street, city])) return null;
  const query = joined([hotel.name, street, city, state, postcode, country]);
  const place = encodeURIComponent(query);
  return {
    query,
    embedUrl: `${MAPS}?q=${place}&z=15&output=embed`,
    openUrl: `${MAPS}/search/?api=1&query=${place}`,
    directionsUrl: `${MAPS}/dir/?api=1&destination=${place}`,
  };
}
