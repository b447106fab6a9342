import { type PhotoRef, photoKey } from '@/core/photos/PhotoRef';
import type { PhotoSlide } from '@/ui/media/PhotoSlide';

type CaptionedRef = PhotoRef & { caption?: string };
type Text = string | null | undefined;

/** The picture that a line or a day stores of its own. */
export function ownPicture(owner: { imageAssetId?: Text; imageBlobName?: Text }, url: Text): PhotoRef {
  return {
    assetId: owner.imageAssetId ?? undefined,
    blobName: owner.imageBlobName ?? undefined,
    url: url ?? undefined,
  };
}

/** Each picture once, where it stands first. */
function dedupe(refs: readonly CaptionedRef[]): (CaptionedRef & { key: string })[] {
  const keyed = refs.map((ref) => ({ ...ref, key: photoKey(ref) }));
  return keyed.filter(({ key }, index) => key !== '' && keyed.findIndex((first) => first.key === key) === index);
}

/** Those of the pictures whose address has arrived. */
export function shownPhotos(refs: readonly CaptionedRef[], urls: Readonly<Record<string, string>>): PhotoSlide[] {
  return dedupe(refs).flatMap(({ key, caption }) => (urls[key] ? [{ key, uri: urls[key], caption }] : []));
}
