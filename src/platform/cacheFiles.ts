import { Directory, File, Paths } from 'expo-file-system';

export interface CachedEntry {
  name: string;
  uri: string;
  /** Milliseconds since 1970; missing where the phone doesn't tell. */
  modifiedAt?: number;
}

const folderAt = (folder: string) => new Directory(Paths.cache, folder);

function madeFolder(folder: string) {
  const directory = folderAt(folder);
  if (!directory.exists) directory.create({ intermediates: true });
  return directory;
}

/** The library leaves these characters in a file's address as they are, and Android then refuses the address. */
const fileIn = (folder: string, name: string) =>
  new File(Paths.join(madeFolder(folder), name).replace(/[[\]^|]/g, encodeURIComponent));

const entry = (item: File | Directory): CachedEntry => ({
  name: item.name,
  uri: item.uri,
  modifiedAt: (item instanceof File ? item.modificationTime : item.info().modificationTime) ?? undefined,
});

/** The folders under the app's cache folder in which it keeps files for a short while. */
export const cacheFiles = {
  list: (folder: string): CachedEntry[] => {
    const directory = folderAt(folder);
    return directory.exists ? directory.list().map(entry) : [];
  },
  remove: (folder: string, name: string): void => {
    const found = folderAt(folder)
      .list()
      .find((item) => item.name === name);
    found?.delete();
  },
  removeFolder: (folder: string): void => {
    const directory = folderAt(folder);
    if (directory.exists) directory.delete();
  },
  write: async (folder: string, name: string, data: string | Uint8Array): Promise<CachedEntry> => {
    const file = fileIn(folder, name);
    file.create({ overwrite: true });
    file.write(data);
    return entry(file);
  },
  /** In the background: a file in a cloud drive comes down first. */
  copy: async (uri: string, folder: string, name: string): Promise<CachedEntry> => {
    const source = new File(uri);
    const file = fileIn(folder, name);
    try {
      await source.copy(file, { overwrite: true });
      // One that comes as a stream has no size, and the library takes it for empty.
      if (!file.size) file.write(await source.bytes());
      return entry(file);
    } catch (error) {
      if (file.exists) file.delete();
      throw error;
    }
  },
  download: async (
    url: string,
    folder: string,
    name: string,
    headers?: Record<string, string>,
  ): Promise<CachedEntry> => {
    const file = fileIn(folder, name);
    // Written over, a file would leave its folder looking old, and be deleted with it while another app reads it.
    if (file.exists) file.delete();
    try {
      return entry(await File.downloadFileAsync(url, file, { headers, idempotent: true }));
    } catch (error) {
      // A download that breaks off leaves its beginning behind.
      if (file.exists) file.delete();
      throw error;
    }
  },
};
