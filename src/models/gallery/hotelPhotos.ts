import { isPhotoAddress } from '@/core/photos/PhotoRef';

import { type GalleryImage, normaliseGallery, photoKey, type RawPhoto } from './GalleryImage';

/** A catalogue hotel or room type, as far as its pictures go. */
export type PicturedRecord = {
  images?: unknown;
  /** An address or a blob name. */
  primaryImage?: string | null;
  primaryImageAssetId?: unknown;
  primaryImageBlobName?: string | null;
};

/** The cover picture of a hotel or room. */
export type CoverRefs = { imageUrl: string; imageAssetId: string | null; imageBlobName: string | null };

/** A photo whose asset or blob still has to be turned into an address; `fallback` can be shown as it is. */
export type SignedPhotoRecord = {
  key?: string;
  imageAssetId: string | null;
  imageBlobName: string | null;
  fallback: string;
};

/** The record's own picture, apart from its photos. */
function primaryPicture(record: PicturedRecord) {
  const picture = (record.primaryImage ?? '').trim();
  const url = isPhotoAddress(picture) ? picture : '';
  return {
    assetId: record.primaryImageAssetId ? String(record.primaryImageAssetId) : '',
    blobName: record.primaryImageBlobName || (url ? '' : picture),
    url,
  };
}

/** The photos with the hotel's primary picture as the cover, put first when they lack it. */
export function galleryFromHotel(hotel: PicturedRecord): GalleryImage[] {
  const photos: (RawPhoto | null)[] = Array.isArray(hotel.images) ? hotel.images : [];
  const primary = primaryPicture(hotel);
  if (!photoKey(primary)) return normaliseGallery(photos);

  const cover = photos.findIndex(
    (photo) =>
      (primary.assetId && String(photo?.assetId) === primary.assetId) ||
      (primary.blobName && photo?.blobName === primary.blobName) ||
      (primary.url && photo?.url === primary.url),
  );
  const marked = photos.map((photo, index) => ({ ...photo, isFeatured: index === cover }));
  return normaliseGallery(cover < 0 ? [{ ...primary, isFeatured: true }, ...marked] : marked);
}

function coverPhoto(gallery: readonly GalleryImage[]): GalleryImage | null {
  return gallery.find((photo) => photo.isFeatured) ?? null;
}

function refsOf(photo: Pick<GalleryImage, 'assetId' | 'blobName' | 'url'> | null): CoverRefs {
  return {
    imageUrl: photo?.url || '',
    imageAssetId: photo?.assetId || null,
    imageBlobName: photo?.blobName || null,
  };
}

export function hotelCoverRefs(hotel: PicturedRecord): CoverRefs {
  return refsOf(coverPhoto(galleryFromHotel(hotel)));
}

/** A room type's own picture counts only while it has no photos. */
export function roomCoverRefs(room: PicturedRecord): CoverRefs {
  return refsOf(coverPhoto(normaliseGallery(room.images)) ?? { ...primaryPicture(room), assetId: '' });
}

/** @public */
export function toSignedRecord(photo: RawPhoto): SignedPhotoRecord {
  const [image] = normaliseGallery([photo]);
  return {
    key: photoKey(photo),
    imageAssetId: image?.assetId ?? '',
    imageBlobName: image?.blobName ?? '',
    fallback: image?.url ?? '',
  };
}

/** @public */
export function coverRecord(cover: CoverRefs): SignedPhotoRecord | null {
  if (!cover.imageAssetId && !cover.imageBlobName && !cover.imageUrl) return null;
  return {
    imageAssetId: cover.imageAssetId || null,
    imageBlobName: cover.imageBlobName || null,
    fallback: cover.imageUrl,
  };
}

type PhotoRecord = Partial<SignedPhotoRecord> | null | undefined;

/** Whether two records name one photo, by any name that both have. @public */
export function samePhoto(a: PhotoRecord, b: PhotoRecord): boolean {
  const share = (name: 'imageAssetId' | 'imageBlobName' | 'fallback') => Boolean(a?.[name]) && a?.[name] === b?.[name];
  return share('imageAssetId') || share('imageBlobName') || share('fallback');
}
