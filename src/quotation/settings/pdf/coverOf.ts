import type { PhotoRef } from '@/core/photos/PhotoRef';

/** A picture by all three of its names, empty where it has none. */
export type CoverRef = Required<PhotoRef>;

type StoredCover = {
  coverImage?: string | null;
  coverImageAssetId?: string | null;
  coverImageBlobName?: string | null;
};

/** A cover counts by its ids; only one without any is a picture on the web. */
export function storedCover({ coverImage, coverImageAssetId, coverImageBlobName }: StoredCover): CoverRef | null {
  const assetId = coverImageAssetId ?? '';
  const blobName = coverImageBlobName ?? '';
  if (assetId || blobName) return { assetId, blobName, url: '' };
  return coverImage && /^https?:/i.test(coverImage) ? { assetId, blobName, url: coverImage } : null;
}

/** The cover in effect, and whether it is the agency's. */
export function coverOf(
  choices: { cover?: CoverRef | null },
  defaults?: StoredCover | null,
): { cover: CoverRef | null; inherited: boolean } {
  if (choices.cover !== undefined) return { cover: choices.cover, inherited: false };
  const cover = storedCover(defaults ?? {});
  return { cover, inherited: cover !== null };
}
