/*
 * Puts a vehicle's stored images in display order and shapes them for the viewer and the gallery;
 * the cover is the first of that same order.
 */
import { type GalleryPhoto, toGalleryPhoto, type ViewerPhoto } from '../hotels/catalogueGallery';
import { entriesOf } from '../line/entriesOf';
import { toNum } from '../line/toNum';
import type { CatalogueVehicle } from './CatalogueVehicle';

export function vehiclePhotos({ images }: CatalogueVehicle): ViewerPhoto[] {
  // The position is noted before sorting, so a key that falls back on it stays the same when only
  // the display orders change.
  return entriesOf(images)
    .map((image, position) => ({ image, position, order: toNum(image.displayOrder) }))
    .sort((a, b) => a.order - b.order)
    .map(({ image: { assetId, blobName, url, caption, label }, position }) => ({
      key: `photo-${assetId || blobName || position}`,
      caption: caption || label || '',
      imageAssetId: assetId ?? undefined,
      imageBlobName: blobName ?? undefined,
      fallback: url ?? undefined,
    }));
}

export function vehicleGallery(vehicle: CatalogueVehicle): GalleryPhoto[] {
  return vehiclePhotos(vehicle).map(toGalleryPhoto);
}

export function vehicleCover(vehicle: CatalogueVehicle): GalleryPhoto | null {
  return vehicleGallery(vehicle)[0] ?? null;
}
