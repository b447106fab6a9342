import type { SHARED_FILE_DIRS } from '@/core/session/sharedFiles';
import { cacheFiles } from '@/platform/cacheFiles';
import { systemShare } from '@/platform/systemShare';

import { safeFileName } from './fileNames';

type SharedFileDir = (typeof SHARED_FILE_DIRS)[number];

export interface Download {
  folder: SharedFileDir | `${SharedFileDir}/${string}`;
  name: string | null | undefined;
  mimeType?: string;
  title?: string;
}

/** Downloads a file over any earlier one of its name and hands it to the system share sheet. The caller tells failures. */
export async function shareDownload(url: string, { folder, name, mimeType, title }: Download): Promise<void> {
  const file = await cacheFiles.download(url, folder, safeFileName(name));
  await systemShare.file({ uri: file.uri, name: file.name, mimeType: mimeType || undefined, title });
}
