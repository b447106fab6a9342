/*
 * Shows amenities as a wrapping row of badges, or nothing when there are none.
 */
import { View } from 'react-native';

import type { CatalogueHotel } from '@/models/hotels/CatalogueHotel';
import { entriesOf } from '@/models/line/entriesOf';
import { Badge } from '@/ui/badges/Badge';

/** The first `most` of them, then how many more there are. */
export function Amenities({ most = Infinity, ...room }: { amenities: CatalogueHotel['amenities']; most?: number }) {
  const amenities = entriesOf(room.amenities);
  if (amenities.length === 0) return null;
  // The remainder counts entries: 12 with `most` 5 gives `+7`. Repeats among those five merge,
  // which keeps the keys unique.
  return (
    <View className="flex-row flex-wrap gap-1.5">
      {[...new Set(amenities.slice(0, most))].map((amenity) => (
        <Badge key={amenity} label={amenity} />
      ))}
      {amenities.length > most && <Badge label={`+${amenities.length - most}`} />}
    </View>
  );
}
