/*
 * Turns galleries into hero slides and into viewer photos. The hook asks for the addresses of all
 * galleries at once, then rebuilds the nested lists in the order they came in.
 */
import { usePhotoUrls } from '@/core/photos/usePhotoUrls';
import type { GalleryPhoto } from '@/models/hotels/catalogueGallery';
import type { HeroSlide } from '@/ui/media/HeroCarousel';
import type { PhotoSlide } from '@/ui/media/PhotoSlide';

export const slidesOf = (gallery: readonly GalleryPhoto[]): HeroSlide[] =>
  gallery.map((photo) => ({ key: photo.key, ref: photo, caption: photo.caption }));

/** The photos of a screen's galleries, signed in one batch. `signed` changes whenever an address arrives. */
export function useGalleries(galleries: readonly (readonly GalleryPhoto[])[]) {
  const { urls, urlOf } = usePhotoUrls(galleries.flat());
  // Until its address is known, a photo keeps its place with an empty `uri`.
  const photoOf = (photo: GalleryPhoto): PhotoSlide => ({
    key: photo.key,
    uri: urlOf(photo) ?? '',
    caption: photo.caption,
  });
  return { photos: galleries.map((gallery) => gallery.map(photoOf)), signed: Object.values(urls).join() };
}
