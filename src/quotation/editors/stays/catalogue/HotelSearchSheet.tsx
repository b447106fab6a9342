/*
 * Lets the user pick a hotel from the catalogue, narrowed in two steps. The typed term and the
 * trip's places go into the query, and the chips then filter what it returned. The filtered list
 * feeds the rows, the photo lookup and the text for an empty list, which has to tell a filter that
 * hides everything from a search that found nothing. Picking a row reports the hotel and closes
 * the sheet.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import { formatMoney } from '@/core/money/formatMoney';
import { usePhotoUrls } from '@/core/photos/usePhotoUrls';
import { joined } from '@/core/text/joined';
import { plural } from '@/core/text/plural';
import type { CatalogueHotel } from '@/models/hotels/CatalogueHotel';
import { hotelCover } from '@/models/hotels/catalogueGallery';
import { GoogleRatingRow } from '@/models/hotels/GoogleRatingRow';
import { hotelGoogleReviews } from '@/models/hotels/hotelReviews';
import { hotelClassLabel, hotelPlace } from '@/models/hotels/hotelTexts';
import { toNum } from '@/models/line/toNum';
import { useCatalogueHotels } from '@/quotation/data/stays/catalogueQueries';
import { Chip } from '@/ui/chips/Chip';
import { useSearchTerm } from '@/ui/list/useSearchTerm';
import { Photo } from '@/ui/media/Photo';
import { PickerList } from '@/ui/picker/PickerList';
import { PickerRow } from '@/ui/picker/PickerRow';
import { Sheet } from '@/ui/sheet/Sheet';
import { hotelsIn } from './hotelsIn';

export interface HotelSearchSheetProps {
  destinations: readonly string[];
  currentId: string | null;
  /** For a hotel that names no currency of its own. */
  baseCurrency: string;
  onPick: (hotel: CatalogueHotel) => void;
  onClose: () => void;
}

/**
 * Called for an empty list only, so `hidden` is the number of hotels that were read and then
 * filtered out by the chosen places.
 */
function emptyLine(hidden: number, hasMore: boolean, places: readonly string[], term: string): string {
  // Comes first because an incomplete read can't prove that a place has no hotel; the user is
  // asked to search instead.
  if (hasMore) return `None found in ${places.join(', ')}. Search by the hotel’s name or city.`;
  if (hidden > 0)
    return `No hotel in ${places.join(', ')} matches. Clear a place above to see ${plural(hidden, 'other')}.`;
  // Nothing was read at all: with a term the search found nothing, without one the catalogue
  // itself is empty.
  return term
    ? `No hotel matches “${term}”.`
    : 'Your hotel catalogue is empty. Add properties on the web, or enter this hotel by hand.';
}

/** Picks a hotel of the catalogue, at first among those in the trip's places. */
export function HotelSearchSheet({ destinations, currentId, baseCurrency, onPick, onClose }: HotelSearchSheetProps) {
  // Trimming before the set makes "Goa" and "Goa " one place, and blank ones are dropped. The
  // chips use the place as their key, so it must not repeat.
  const places = [...new Set(destinations.map((place) => place.trim()))].filter(Boolean);
  // All places start out chosen. This is only the first value: destinations that change while the
  // sheet is open do not alter the choice.
  const [chosen, setChosen] = useState(places);
  const { field, term } = useSearchTerm();
  // Gets all places and not the chosen ones, so tapping a chip filters the hotels already read
  // without changing what is asked for.
  const read = useCatalogueHotels(term, places);
  // Before the first answer the list is empty rather than undefined, so the photo lookup below
  // runs on each render, as a hook must.
  const hotels = hotelsIn(read.data ?? [], chosen);
  const { urlOf } = usePhotoUrls(hotels.map(hotelCover));
  // Builds a new array either way; a place that is chosen again goes to the end.
  const toggle = (place: string) =>
    setChosen(chosen.includes(place) ? chosen.filter((other) => other !== place) : [...chosen, place]);

  return (
    <Sheet visible bare title="Choose a hotel" onClose={onClose}>
      <PickerList
        search={{ ...field, placeholder: 'Search your hotel catalogue' }}
        read={read}
        failure={{ text: 'The catalogue could not be loaded. Tap to try again.', retry: 'tap' }}
        empty={hotels.length === 0 && emptyLine(read.data?.length ?? 0, read.hasMore, chosen, term)}
        above={
          places.length > 0 && (
            <View className="flex-row flex-wrap gap-2">
              {places.map((place) => (
                <Chip
                  key={place}
                  role="checkbox"
                  label={place}
                  selected={chosen.includes(place)}
                  onPress={() => toggle(place)}
                />
              ))}
            </View>
          )
        }
        data={hotels}
        keyExtractor={(hotel) => hotel._id}
        renderItem={({ item: hotel }) => {
          // Used for both the visible detail and the spoken label, so the two name the same facts.
          const facts = [hotelClassLabel(hotel), hotelPlace(hotel)];
          return (
            <PickerRow
              leading={<Photo uri={urlOf(hotelCover(hotel))} icon="bed-outline" className="size-14 rounded-xl" />}
              title={hotel.name ?? ''}
              titleLines={2}
              detail={joined(facts, ' · ')}
              detailLines={2}
              a11yLabel={joined([hotel.name, ...facts])}
              selected={hotel._id === currentId}
              trailing={<Offer hotel={hotel} baseCurrency={baseCurrency} />}
              onPress={() => {
                // The hotel is reported before the sheet closes.
                onPick(hotel);
                onClose();
              }}
            >
              <GoogleRatingRow reviews={hotelGoogleReviews(hotel)} />
            </PickerRow>
          );
        }}
      />
    </Sheet>
  );
}

function Offer({ hotel, baseCurrency }: { hotel: CatalogueHotel; baseCurrency: string }) {
  // A figure that is not above zero is left out, so a hotel without a price shows no price rather
  // than a price of zero.
  const [types, price] = [toNum(hotel.roomCount), toNum(hotel.minRoomPrice)];
  return (
    <View className="max-w-28 items-end">
      {types > 0 && <Text className="type-body-sm text-right text-caption">{plural(types, 'room type')}</Text>}
      {price > 0 && (
        <Text className="type-body-sm text-right text-on-surface-variant">
          {`net from\n${formatMoney(price, hotel.currency || baseCurrency)}`}
        </Text>
      )}
    </View>
  );
}
