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
  /** Asked once the file is there: the user may have gone on to something else. */
  isWanted?: () => boolean;
}

/**
 * Downloads a file over any earlier one of its name and hands it to the system share sheet; gives whether it did. The
 * caller tells failures.
 */
export async function shareDownload(url: string, download: Download): Promise<boolean> {
  const { folder, name, mimeType, title, isWanted } = download;
  const file = await cacheFiles.download(url, folder, safeFileName(name));
  if (isWanted?.() === false) return false;
  await systemShare.file({ uri: file.uri, name: file.name, mimeType: mimeType || undefined, title });
  return true;
}
