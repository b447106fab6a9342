export const MAX_ATTACHMENT_BYTES = 10_485_760;
export const MAX_ATTACHMENTS_PER_MESSAGE = 5;

const TYPES = [
  { mime: 'image/jpeg', extensions: ['jpg', 'jpeg'], kind: 'image' },
  { mime: 'image/png', extensions: ['png'], kind: 'image' },
  { mime: 'image/webp', extensions: ['webp'], kind: 'image' },
  { mime: 'application/pdf', extensions: ['pdf'], kind: 'pdf' },
  {
    mime: 'application/vnd.openxmlformats-officedocument.wordprocessingml.document',
    extensions: ['docx'],
    kind: 'doc',
  },
  { mime: 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet', extensions: ['xlsx'], kind: 'sheet' },
];

export const ATTACHMENT_MIMES = TYPES.map(({ mime }) => mime);

export interface PickedFile {
  uri: string;
  name: string;
  size: number;
  mime: string;
  /** On its way from another app, or through that from a cloud drive. */
  isReading?: boolean;
}

/** A file in the composer that has not been sent yet. */
export type PendingAttachment = PickedFile & { key: string; kind: string };

type Named = { mime?: string | null; name?: string | null };

/** Pickers often call a file "application/octet-stream": then its name decides. */
function typeOf({ mime, name }: Named) {
  const extension = name?.split('.').at(-1)?.toLowerCase() ?? '';
  return TYPES.find((type) => type.mime === mime) ?? TYPES.find(({ extensions }) => extensions.includes(extension));
}

export const kindOf = (file: Named): string | null => typeOf(file)?.kind ?? null;

export const mimeOf = (file: Named): string => typeOf(file)?.mime ?? (file.mime || 'application/octet-stream');

function refusalOf(file: PickedFile): string | undefined {
  const name = `“${file.name}”`;
  if (!kindOf(file)) return `${name} can’t be sent. Send photos (JPG, PNG, WebP), PDFs, or Word and Excel files.`;
  if (file.size > MAX_ATTACHMENT_BYTES) return `${name} is larger than 10 MB.`;
  return file.size === 0 ? `${name} is empty.` : undefined;
}

export function screenFiles(files: readonly PickedFile[], attached = 0) {
  const accepted: PickedFile[] = [];
  const refusals: string[] = [];
  for (const file of files) {
    if (attached + accepted.length >= MAX_ATTACHMENTS_PER_MESSAGE) {
      refusals.push(`You can attach up to ${MAX_ATTACHMENTS_PER_MESSAGE} files at a time.`);
      break;
    }
    const refusal = refusalOf(file);
    if (refusal) refusals.push(refusal);
    else accepted.push(file);
  }
  return { accepted, refusals };
}

type PickedImage = { uri: string; mimeType?: string | null; fileName?: string | null; fileSize?: number | null };

export function fromImage({ uri, mimeType, fileName, fileSize }: PickedImage, now: number): PickedFile {
  const mime = mimeOf({ mime: mimeType || 'image/jpeg', name: fileName });
  const extension = { 'image/png': 'png', 'image/webp': 'webp' }[mime] ?? 'jpg';
  return { uri, name: fileName || `photo-${now}.${extension}`, size: fileSize ?? 1, mime };
}

const MEGABYTE = 1_048_576;

export function formatBytes(size: number | null | undefined): string {
  const bytes = size ?? 0;
  return bytes >= MEGABYTE ? `${(bytes / MEGABYTE).toFixed(1)} MB` : `${Math.max(1, Math.round(bytes / 1024))} KB`;
}
