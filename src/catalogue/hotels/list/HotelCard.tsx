/*
 * Draws one hotel as a pressable card for a list, with its cover, place, rating, amenities, key
 * facts and lowest rate. Values are worked out first, since several feed more than one place: the
 * inactive flag dims the cover, adds a badge and is spoken. Parts with nothing to tell are left
 * out or replaced by a dash or a short text.
 */
import { View } from 'react-native';

import { formatMoney } from '@/core/money/formatMoney';
import type { CatalogueHotel } from '@/models/hotels/CatalogueHotel';
import { hotelPhotos } from '@/models/hotels/catalogueGallery';
import { GoogleRatingRow } from '@/models/hotels/GoogleRatingRow';
import { hotelGoogleReviews } from '@/models/hotels/hotelReviews';
import { hotelSignal } from '@/models/hotels/hotelSignal';
import { hotelClassLabel, hotelPlace } from '@/models/hotels/hotelTexts';
import { SUPPLIER_TYPES } from '@/models/hotels/hotelVocabulary';
import { toNum } from '@/models/line/toNum';
import { CardFact, CardSignal } from '@/ui/card/CardFacts';
import { CardFoot } from '@/ui/card/CardFoot';
import { CardHead } from '@/ui/card/CardHead';
import { RecordCard } from '@/ui/card/RecordCard';
import { stripHasFacts, TripStrip } from '@/ui/list/TripStrip';

import { Amenities } from '../Amenities';
import { openHotel, useHotelActions } from '../useHotelActions';

export interface HotelCardProps {
  hotel: CatalogueHotel;
  photoUri: string | undefined;
  /** For a hotel without a currency of its own. */
  baseCurrency: string;
}

export function HotelCard({ hotel, photoUri, baseCurrency }: HotelCardProps) {
  const { items } = useHotelActions(hotel);
  const { timings } = hotel;
  const name = hotel.name ?? '';
  const classLabel = hotelClassLabel(hotel);
  const place = hotelPlace(hotel);
  // Strict comparison, so a hotel with no flag at all counts as active.
  const isInactive = hotel.isActive === false;
  const signal = hotelSignal(hotel);
  const rate = toNum(hotel.minRoomPrice);
  // An unlisted or missing supplier type finds no label, and the foot then gets a null badge.
  const supplierType = SUPPLIER_TYPES[hotel.supplierInfo?.supplierType ?? ''];
  // A missing count is treated as zero, which shows a dash and not "0": 1 gives "Room type" and
  // "1", 0 gives "Room types" and "—".
  const rooms = hotel.roomCount ?? 0;
  const stats = [
    { label: rooms === 1 ? 'Room type' : 'Room types', value: rooms > 0 ? String(rooms) : '—' },
    { label: 'Check-in', value: timings?.checkIn || '—' },
    { label: 'Check-out', value: timings?.checkOut || '—' },
  ];
  // Without a rate above zero this is false. Spreading false adds no props, so the foot receives
  // no amount and has its "No rates entered" text to fall back on.
  const price = rate > 0 && {
    label: 'Net rate from',
    amount: formatMoney(rate, hotel.currency || baseCurrency),
    unit: ' a night',
  };

  return (
    <RecordCard
      name={name}
      spoken={[name, classLabel, place, isInactive && 'inactive', signal?.text]}
      hint="Opens the hotel"
      onPress={() => openHotel(hotel)}
      menu={items}
      cover={{
        uri: photoUri,
        icon: 'business-outline',
        dimmed: isInactive,
        kind: classLabel,
        states: isInactive ? [{ label: 'Inactive', tone: 'warning' }] : [],
        photoCount: hotelPhotos(hotel).length,
      }}
    >
      <View className="gap-1">
        <CardHead title={name} />
        <CardFact icon="location-outline" text={place} />
        <GoogleRatingRow reviews={hotelGoogleReviews(hotel)} />
      </View>
      <Amenities amenities={hotel.amenities} most={3} />
      {stripHasFacts(stats) && <TripStrip stats={stats} />}
      {signal && <CardSignal {...signal} icon={signal.tone === 'neutral' ? 'bed-outline' : undefined} />}
      <CardFoot {...price} noAmount="No rates entered" badge={supplierType ? { label: supplierType } : null} />
    </RecordCard>
  );
}
