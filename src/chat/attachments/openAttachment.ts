import { safeFileName } from '@/core/files/fileNames';
import { shareDownload } from '@/core/files/shareDownload';
import { viewPdf } from '@/core/files/viewPdf';
import { snackbar } from '@/core/snackbar/snackbar';
import type { Palette } from '@/core/theme/palette';
import type { ChatAttachment } from '@/quotation/data/ConversationEntry';

export type ViewedPhotos = { list: readonly ChatAttachment[]; index: number };

const underWay = new Set<string>();

/** Downloads the file and offers it to other apps. It reports its own failures. */
export async function saveAttachment({ id, name, mime, downloadUrl, viewUrl }: ChatAttachment): Promise<void> {
  const url = downloadUrl || viewUrl;
  if (!url) return snackbar('This file is no longer available.');
  // A second tap would delete the file that the first is still writing.
  if (underWay.has(id)) return;
  underWay.add(id);
  try {
    await shareDownload(url, {
      // Customers send files of the same name.
      folder: `chat/${safeFileName(id)}`,
      name: name ?? '',
      mimeType: mime ?? undefined,
      title: name ?? undefined,
    });
  } catch {
    snackbar('The file could not be downloaded. Try again.');
  }
  underWay.delete(id);
}

export function openAttachment(
  file: ChatAttachment,
  list: readonly ChatAttachment[],
  colours: Palette,
  showPhotos: (photos: ViewedPhotos) => void,
): void {
  if (file.kind === 'image' && (file.viewUrl || file.downloadUrl)) {
    const index = list.findIndex(({ id }) => id === file.id);
    showPhotos({ list, index: Math.max(0, index) });
  } else if (file.kind === 'pdf' && file.viewUrl) {
    viewPdf(file.viewUrl, colours).catch(() => snackbar('The file could not be opened.'));
  } else {
    void saveAttachment(file);
  }
}
