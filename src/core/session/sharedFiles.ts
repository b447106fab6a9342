import { cacheFiles } from '@/platform/cacheFiles';

/** The cache folders for files that are handed to other apps: PDFs and chat attachments. */
export const SHARED_FILE_DIRS = ['quotations', 'chat'] as const;

/** Of files picked for a reply: they last as long as it waits to be sent. */
export const REPLY_FILE_DIR = 'replies';

/** Where the picker and the camera leave their photos. One may still wait to be sent with a reply. */
const PHOTO_DIR = 'ImagePicker';

/** Deletes them all, or what was handed to other apps longer ago than the given milliseconds. */
export function deleteSharedFiles(olderThan?: number): void {
  for (const folder of olderThan === undefined ? [...SHARED_FILE_DIRS, REPLY_FILE_DIR, PHOTO_DIR] : SHARED_FILE_DIRS) {
    try {
      if (olderThan === undefined) {
        cacheFiles.removeFolder(folder);
        continue;
      }
      const cutOff = Date.now() - olderThan;
      for (const { name, modifiedAt } of cacheFiles.list(folder)) {
        if ((modifiedAt ?? 0) < cutOff) cacheFiles.remove(folder, name);
      }
    } catch {
      // The next folder still gets its turn; this one is tried again at the next return to the app.
    }
  }
}
