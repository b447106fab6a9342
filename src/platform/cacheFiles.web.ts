import type { CachedEntry } from './cacheFiles';

const folders = new Map<string, Map<string, CachedEntry>>();

function put(folder: string, name: string, blob: Blob): CachedEntry {
  const files = folders.get(folder) ?? new Map<string, CachedEntry>();
  folders.set(folder, files);
  const old = files.get(name);
  if (old) URL.revokeObjectURL(old.uri);
  const file = { name, uri: URL.createObjectURL(blob), modifiedAt: Date.now() };
  files.set(name, file);
  return file;
}

export const cacheFiles = {
  list: (folder: string): CachedEntry[] => [...(folders.get(folder)?.values() ?? [])],
  remove: (folder: string, name: string): void => {
    const file = folders.get(folder)?.get(name);
    if (file) URL.revokeObjectURL(file.uri);
    folders.get(folder)?.delete(name);
  },
  removeFolder: (folder: string): void => {
    for (const [path, files] of folders) {
      if (path !== folder && !path.startsWith(`${folder}/`)) continue;
      for (const file of files.values()) URL.revokeObjectURL(file.uri);
      folders.delete(path);
    }
  },
  write: async (folder: string, name: string, data: string | Uint8Array): Promise<CachedEntry> =>
    put(folder, name, new Blob([data as BlobPart])),
  copy: async (uri: string, folder: string, name: string): Promise<CachedEntry> =>
    put(folder, name, await (await fetch(uri)).blob()),
  download: async (
    url: string,
    folder: string,
    name: string,
    headers?: Record<string, string>,
  ): Promise<CachedEntry> => {
    const answer = await fetch(url, { headers });
    if (!answer.ok) throw new Error(`Download failed: ${answer.status}`);
    return put(folder, name, await answer.blob());
  },
};
