import { cacheFiles } from '@/platform/cacheFiles';

/** The cache folders for files that are handed to other apps: PDFs and chat attachments. */
export const SHARED_FILE_DIRS = ['quotations', 'chat'] as const;

/** Deletes them all, or those that are older than the given milliseconds. */
export function deleteSharedFiles(olderThan?: number): void {
  for (const folder of SHARED_FILE_DIRS) {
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
