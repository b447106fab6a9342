import { joined } from '@/core/text/joined';
import { plural } from '@/core/text/plural';
import { entriesOf } from '@/models/line/entriesOf';
import type { SavedItinerary } from '@/quotation/data/itinerary/savedItineraries';

export const savedItineraryId = ({ id, _id }: SavedItinerary): string => String(id ?? _id ?? '');

/** "4N/5D · Munnar · Alleppey · used 3 times · 5 photos". */
export function describeItinerary({ dayCount, destinations, usageCount, days }: SavedItinerary): string {
  const photos = entriesOf(days).filter(({ imageAssetId }) => imageAssetId).length;
  const length = !!dayCount && (dayCount > 1 ? `${dayCount - 1}N/${dayCount}D` : '1 day');
  const used = !!usageCount && `used ${plural(usageCount, 'time')}`;
  return joined([length, ...entriesOf(destinations), used, photos > 0 && plural(photos, 'photo')], ' · ');
}

export function matchesSearch({ name, description, destinations, tags }: SavedItinerary, search: string): boolean {
  const query = search.trim().toLowerCase();
  const texts = [name, description, ...entriesOf(destinations), ...entriesOf(tags)];
  return (
    !query ||
    texts.some((text) =>
      String(text ?? '')
        .toLowerCase()
        .includes(query),
    )
  );
}
