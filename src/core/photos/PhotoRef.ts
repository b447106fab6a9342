/** Names one picture: an asset of the service, a stored file or a plain address, the first of them that is there. */
export interface PhotoRef {
  assetId?: string;
  blobName?: string;
  url?: string;
}

const ADDRESS = /^(?:https?|data):/i;

export const isPhotoAddress = (text: string | undefined): text is string => !!text && ADDRESS.test(text);

/** The text under which `usePhotoUrls` lists the picture's address. */
export function photoKey(ref: PhotoRef | null | undefined): string {
  if (ref?.assetId) return `a:${ref.assetId}`;
  if (ref?.blobName) return `b:${ref.blobName}`;
  return ref?.url ? `u:${ref.url}` : '';
}

/** Users' avatars are stored as a bare text that may be any of the three. */
export function avatarRef(avatar: string | null | undefined): PhotoRef | null {
  const text = avatar?.trim();
  if (!text) return null;
  if (isPhotoAddress(text)) return { url: text };
  return /^[\da-f]{24}$/i.test(text) ? { assetId: text } : { blobName: text };
}
