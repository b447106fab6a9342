import type { SharedFile } from './systemShare';

/** A browser saves the file; one without a share sheet puts a text on the clipboard. */
export const systemShare = {
  file: async ({ uri, name }: SharedFile): Promise<void> => {
    Object.assign(document.createElement('a'), { href: uri, download: name }).click();
  },
  text: async (text: string, title?: string): Promise<void> => {
    if (!navigator.share) return navigator.clipboard.writeText(text);
    await navigator.share({ text, title }).catch((error: Error) => {
      if (error.name !== 'AbortError') throw error;
    });
  },
};
