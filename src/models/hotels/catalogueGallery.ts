/*
 * Turns the stored pictures of a hotel or room type into lists for photo viewers and picks a
 * hotel's cover. `hotelPhotos` builds the viewer's form, and `toGalleryPhoto` renames its fields
 * for components that take a `PhotoRef`.
 */
import type { PhotoRef } from '@/core/photos/PhotoRef';
import { galleryFromHotel, hotelCoverRefs } from '@/models/gallery/hotelPhotos';

import type { CatalogueHotel, CatalogueRoomType } from './CatalogueHotel';

/** A photo of the catalogue as viewers take it; `fallback` is its plain address. */
export type ViewerPhoto = {
  key: string;
  isPrimary?: boolean;
  caption: string;
  imageAssetId?: string;
  imageBlobName?: string;
  fallback?: string;
};

export type GalleryPhoto = PhotoRef & { key: string; caption: string };

/** The photos of a hotel or a room type, the cover first. */
export function hotelPhotos(record: CatalogueHotel | CatalogueRoomType | null | undefined): ViewerPhoto[] {
  if (!record) return [];
  const gallery = galleryFromHotel(record);
  // Two passes keep the stored order within each group: with b featured, a, b, c becomes b, a, c.
  const coverFirst = [...gallery.filter((photo) => photo.isFeatured), ...gallery.filter((photo) => !photo.isFeatured)];
  // The key comes from the photo's own reference, not its position, so it stays the same when
  // another photo becomes the cover.
  return coverFirst.map(({ assetId, blobName, url, caption, isFeatured }) => ({
    key: `photo-${assetId || blobName || url}`,
    isPrimary: isFeatured,
    caption,
    imageAssetId: assetId,
    imageBlobName: blobName,
    fallback: url,
  }));
}

export function toGalleryPhoto({ key, caption, imageAssetId, imageBlobName, fallback }: ViewerPhoto): GalleryPhoto {
  return { key, caption, assetId: imageAssetId, blobName: imageBlobName, url: fallback };
}

export function hotelGallery(hotel: CatalogueHotel | null | undefined): GalleryPhoto[] {
  return hotelPhotos(hotel).map(toGalleryPhoto);
}

export function roomGallery(room: CatalogueRoomType | null | undefined): GalleryPhoto[] {
  return hotelPhotos(room).map(toGalleryPhoto);
}

/**
 * Null when the hotel has no reference at all, so callers can tell that there is no cover; single
 * missing ids become undefined.
 */
export function hotelCover(hotel: CatalogueHotel): PhotoRef | null {
  const { imageAssetId, imageBlobName, imageUrl } = hotelCoverRefs(hotel);
  if (!imageAssetId && !imageBlobName && !imageUrl) return null;
  return { assetId: imageAssetId ?? undefined, blobName: imageBlobName ?? undefined, url: imageUrl };
}
