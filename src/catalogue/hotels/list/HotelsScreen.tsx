/*
 * Lists the catalogue's hotels with search, filter chips and a count. The search term and the
 * filter live here and go into the list query; its pages are flattened into one array for the
 * list. Cover photos are resolved for the whole array at once, and each card is handed its own
 * address along with the base currency.
 */
import { useState } from 'react';

import { KEY_ROOTS } from '@/core/api/refresh';
import { usePhotoUrls } from '@/core/photos/usePhotoUrls';
import { useBaseCurrency } from '@/core/settings/useMySettings';
import { plural } from '@/core/text/plural';
import { hotelCover } from '@/models/hotels/catalogueGallery';
import type { HotelFilter } from '@/models/hotels/hotelListParams';
import { useHotelList } from '@/models/hotels/hotelQueries';
import { HOTEL_FILTERS } from '@/models/hotels/hotelVocabulary';
import { RecordList } from '@/ui/card/RecordList';

import { HotelCard } from './HotelCard';

/**
 * Typed by filter, so a new filter fails to compile until it has its own text.
 */
const EMPTY: Record<HotelFilter, string> = {
  all: 'Hotels you add to the catalogue on the web appear here.',
  four: 'No hotels rated four stars or more.',
  five: 'No five-star hotels in the catalogue.',
  inactive: 'Every hotel is active.',
};

export function HotelsScreen() {
  const [term, setTerm] = useState('');
  const [filter, setFilter] = useState<HotelFilter>('all');
  const read = useHotelList(term, filter);
  const baseCurrency = useBaseCurrency();
  const hotels = read.data?.pages.flatMap(({ data }) => data) ?? [];
  // Read from the first page alone. It stays undefined until a total arrives, so no count is shown
  // in place of a false "0 hotels".
  const total = read.data?.pages[0]?.meta?.total;
  // The lookup in renderCard must use the same hotelCover result that is requested here, or a card
  // would ask for a photo that was not in the request.
  const { urlOf } = usePhotoUrls(hotels.map(hotelCover));

  return (
    <RecordList
      read={read}
      records={hotels}
      keyRoot={KEY_ROOTS.hotels}
      parent="/more"
      search={{
        placeholder: 'Search hotels',
        accessibilityLabel: 'Search hotels by name, city, room or amenity',
        onSearch: setTerm,
      }}
      chips={{ options: HOTEL_FILTERS, value: filter, onChange: setFilter }}
      count={total === undefined ? undefined : plural(total, 'hotel')}
      empty={{ title: 'No hotels here', description: EMPTY[filter] }}
      notFound={{ title: 'No hotels found', description: 'Try a hotel name, a city or an amenity.' }}
      renderCard={(hotel) => (
        <HotelCard hotel={hotel} photoUri={urlOf(hotelCover(hotel))} baseCurrency={baseCurrency} />
      )}
    />
  );
}
