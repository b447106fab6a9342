export type LocalFile = { uri: string; name: string; mime: string };

/** A file on the phone as one part of a multipart form: the phone reads it while it sends. */
export const formFile = async ({ uri, name, mime }: LocalFile): Promise<Blob> =>
  ({ uri, name, type: mime }) as unknown as Blob;
