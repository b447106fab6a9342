/*
 * Turns the days of a trip into carousel slides. The days are sorted first, then gathered in a map
 * by picture key, so the sort decides which day's caption a repeated picture carries.
 */
import { photoKey } from '@/core/photos/PhotoRef';
import { joined } from '@/core/text/joined';
import { entriesOf } from '@/models/line/entriesOf';
import type { HeroSlide } from '@/ui/media/HeroCarousel';

type PicturedDay = { dayNumber?: number | null } & {
  [text in 'title' | 'imageAssetId' | 'imageBlobName' | 'featureImage']?: string | null;
};
type Trip = { itinerary?: { days?: readonly (PicturedDay | null)[] | null } | null };

/** The pictures of a quotation's or booking's days, in their order. A picture that recurs stays with its first day. */
export function itineraryPhotos({ itinerary }: Trip): HeroSlide[] {
  // Sorts a copy, as the stored list belongs to the caller. Days without a number count as 0 and
  // come first.
  const days = [...entriesOf(itinerary?.days)].sort((a, b) => (a.dayNumber ?? 0) - (b.dayNumber ?? 0));
  const slides = new Map<string, HeroSlide>();
  for (const { dayNumber, title, imageAssetId, imageBlobName, featureImage } of days) {
    const ref = {
      assetId: imageAssetId ?? undefined,
      blobName: imageBlobName ?? undefined,
      url: featureImage ?? undefined,
    };
    const key = photoKey(ref);
    const caption = joined([!!dayNumber && `Day ${dayNumber}`, title?.trim()], ' · ');
    // Days without a picture key are skipped. The map keeps the order of insertion, which is the
    // order of the slides.
    if (key && !slides.has(key)) slides.set(key, { key, ref, caption });
  }
  return [...slides.values()];
}
