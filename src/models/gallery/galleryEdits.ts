// The app does not use it yet: for editing a hotel's photos, which the web application does so far.
import { type GalleryImage, normaliseGallery, photoKey, type RawPhoto } from './GalleryImage';

type Photos = readonly RawPhoto[] | null | undefined;

/** A photo just uploaded to the media store. @public */
export function photoFromAsset(asset: {
  _id?: unknown;
  assetId?: unknown;
  id?: unknown;
  blobName?: string | null;
}): GalleryImage {
  const assetId = String(asset._id || asset.assetId || asset.id || '');
  return { assetId, blobName: asset.blobName || '', url: '', caption: '', displayOrder: 0, isFeatured: false };
}

export type AddedPhotos = { images: GalleryImage[]; added: number; duplicates: number; overflow: number };

/** Appends new photos while there is room; the gallery keeps its cover. No limit, or 0, takes them all. */
export function addPhotos(photos: Photos, additions: Photos, limit?: unknown): AddedPhotos {
  const gallery = normaliseGallery(photos);
  const named = (additions ?? []).filter(photoKey);
  const known = new Set(gallery.map(photoKey));
  const fresh = named.filter((photo) => {
    const isNew = !known.has(photoKey(photo));
    known.add(photoKey(photo));
    return isNew;
  });
  const room = Number(limit) ? Math.max(0, Number(limit) - gallery.length) : fresh.length;
  const taken = fresh.slice(0, room);
  return {
    images: normaliseGallery([...gallery, ...taken]),
    added: taken.length,
    duplicates: named.length - fresh.length,
    overflow: fresh.length - taken.length,
  };
}

function inserted(gallery: GalleryImage[], place: number, photo: GalleryImage): GalleryImage[] {
  const at = Math.max(0, place);
  return normaliseGallery([...gallery.slice(0, at), photo, ...gallery.slice(at)]);
}

function withCover(gallery: GalleryImage[], index: number): GalleryImage[] {
  return gallery.map((photo, position) => ({ ...photo, isFeatured: position === index }));
}

export function setFeatured(photos: Photos, index: number): GalleryImage[] {
  const gallery = normaliseGallery(photos);
  return gallery[index] ? withCover(gallery, index) : gallery;
}

/** A removed cover hands on to the photo that takes its place, or to the last one. */
export function removePhoto(photos: Photos, index: number): GalleryImage[] {
  const gallery = normaliseGallery(photos);
  const removed = gallery[index];
  if (!removed) return gallery;
  const rest = gallery.filter((photo) => photo !== removed);
  return normaliseGallery(removed.isFeatured ? withCover(rest, Math.min(index, rest.length - 1)) : rest);
}

/** Takes a removal back: the photo at its old place, the cover again if it was. */
export function restorePhoto(photos: Photos, photo: RawPhoto, index: number): GalleryImage[] {
  const gallery = normaliseGallery(photos);
  const [restored] = normaliseGallery([photo]);
  if (!restored || gallery.some((other) => photoKey(other) === photoKey(restored))) return gallery;
  const wasCover = Boolean(photo.isFeatured);
  return inserted(wasCover ? withCover(gallery, -1) : gallery, index, { ...restored, isFeatured: wasCover });
}

export function movePhoto(photos: Photos, from: number, to: number): GalleryImage[] {
  const gallery = normaliseGallery(photos);
  const moved = gallery[from];
  if (!moved || from === to) return gallery;
  return inserted(
    gallery.filter((photo) => photo !== moved),
    to,
    moved,
  );
}

export function setCaption(photos: Photos, index: number, caption: string): GalleryImage[] {
  return normaliseGallery(photos).map((photo, position) => (position === index ? { ...photo, caption } : photo));
}

/** Whether two galleries show the same: photos in order, cover and captions. */
export function sameGallery(a: Photos, b: Photos): boolean {
  const other = normaliseGallery(b);
  const gallery = normaliseGallery(a);
  return (
    gallery.length === other.length &&
    gallery.every((photo, position) => {
      const twin = other[position];
      return (
        photoKey(photo) === photoKey(twin) &&
        photo.isFeatured === twin?.isFeatured &&
        photo.caption.trim() === twin.caption.trim()
      );
    })
  );
}
