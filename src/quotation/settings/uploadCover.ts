import { api } from '@/core/api/api';
import { whileSignedIn } from '@/core/api/whileSignedIn';
import { randomBytes } from '@/platform/randomBytes';
import { fileSize, uploadFile } from '@/platform/uploadFile';
import type { CoverRef } from './pdf/coverOf';

/** A photo as the phone's picker gives it. */
export type PickedPhoto = {
  uri: string;
  mimeType?: string | null;
  fileName?: string | null;
  fileSize?: number | null;
};

type Answer = { success?: boolean; message?: string };

type UploadTicket = Answer & {
  uploadUrl: string;
  headers?: Record<string, string>;
  assetId: string;
  blobName: string;
};

const NOT_UPLOADED = 'The photo could not be uploaded. Try again.';

/** Long enough for a large photo on a slow line. */
const UPLOAD_LIMIT = 5 * 60_000;

/** The id of a record that the service doesn't know yet, to file its pictures under. */
export const newObjectId = (): string =>
  Array.from(randomBytes(12), (byte) => byte.toString(16).padStart(2, '0')).join('');

async function post<T extends Answer>(path: string, body: object, refusal: string): Promise<T> {
  const { data } = await api.post<T>(path, body);
  if (data?.success !== true) throw new Error(data?.message || refusal);
  return data;
}

/** Headers are one and the same in any letter case; the phone would send both. */
const lowerCased = (headers: Record<string, string> = {}) =>
  Object.fromEntries(Object.entries(headers).map(([name, value]) => [name.toLowerCase(), value]));

/** Puts a photo into the agency's picture library. It fails with a text to show. */
export async function uploadCover(photo: PickedPhoto, objectId: string, resourceType = 'quotation'): Promise<CoverRef> {
  const mime = photo.mimeType || 'image/jpeg';
  const usualExt = mime.split('/')[1]?.replace('jpeg', 'jpg') || 'jpg';
  const originalFilename = photo.fileName || `cover-${Date.now()}.${usualExt}`;
  const fileExt = /\.(\w+)$/.exec(originalFilename)?.[1]?.toLowerCase() ?? usualExt;
  const size = await fileSize(photo.uri);
  if (!size) throw new Error(NOT_UPLOADED);

  const ticket = await post<UploadTicket>(
    '/storage/upload-url',
    { resourceType, objectId, fileExt, mime, bytes: photo.fileSize || size, originalFilename },
    'The upload could not be started.',
  );
  const headers = { 'x-ms-blob-type': 'BlockBlob', 'content-type': mime, ...lowerCased(ticket.headers) };
  const status = await whileSignedIn(uploadFile(photo.uri, ticket.uploadUrl, headers, UPLOAD_LIMIT).catch(() => 0));
  if (status < 200 || status > 299) throw new Error(NOT_UPLOADED);

  const { assetId, blobName } = ticket;
  await post('/storage/finalize', { assetId, blobName, originalFilename }, 'The upload could not be finished.');
  return { assetId, blobName, url: '' };
}
