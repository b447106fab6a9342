/** One photo of a catalogue hotel or room type. A text is empty where the photo has no such name. */
export type GalleryImage = {
  assetId: string;
  blobName: string;
  url: string;
  caption: string;
  displayOrder: number;
  /** The cover. */
  isFeatured: boolean;
};

/** A photo as the service or an upload gives it. */
export type RawPhoto = { [Field in keyof GalleryImage]?: unknown };

type PhotoNames = Pick<RawPhoto, 'assetId' | 'blobName' | 'url'>;

const text = (value: unknown): string => (value ? String(value) : '');

/** What tells a photo from the others of its gallery. */
export function photoKey(photo: PhotoNames | null | undefined): string {
  return text(photo?.assetId || photo?.blobName || photo?.url).trim();
}

/** Any list as a gallery: no photo twice, none without a picture, in order, exactly one of them the cover. */
export function normaliseGallery(photos: unknown): GalleryImage[] {
  const byKey = new Map<string, RawPhoto>();
  for (const photo of Array.isArray(photos) ? (photos as (RawPhoto | null)[]) : []) {
    const key = photoKey(photo);
    if (photo && key && !byKey.has(key)) byKey.set(key, photo);
  }

  const distinct = [...byKey.values()];
  const cover = featuredIndex(distinct);
  return distinct.map((photo, position) => ({
    assetId: text(photo.assetId),
    blobName: text(photo.blobName),
    url: text(photo.url),
    caption: typeof photo.caption === 'string' ? photo.caption : '',
    displayOrder: position,
    isFeatured: position === cover,
  }));
}

/** The cover's place: the first photo marked, else the first; -1 without photos. */
function featuredIndex(photos: unknown): number {
  if (!Array.isArray(photos) || photos.length === 0) return -1;
  return Math.max(
    0,
    (photos as (RawPhoto | null)[]).findIndex((photo) => photo?.isFeatured),
  );
}
