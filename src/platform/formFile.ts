export type LocalFile = { uri: string; name: string; mime: string };

/** React Native's own: what it sends of the form. */
interface Sending {
  getParts: () => { name?: string; headers: Record<string, string> }[];
}

/** React Native would encode the names of the files, and the customer would read "M%C3%BCller.pdf". */
export function fileForm(): FormData {
  const form = new FormData() as FormData & Sending;
  const { getParts } = form;
  form.getParts = () =>
    getParts.call(form).map((part) => {
      if (!part.name) return part;
      const name = part.name.replace(/["\r\n]/g, encodeURIComponent);
      const disposition = `${part.headers['content-disposition']}`.replace(/filename=.*/, () => `filename="${name}"`);
      return { ...part, headers: { ...part.headers, 'content-disposition': disposition } };
    });
  return form;
}

/** A file on the phone as one part of a multipart form: the phone reads it while it sends. */
export const formFile = async ({ uri, name, mime }: LocalFile): Promise<Blob> =>
  ({ uri, name, type: mime }) as unknown as Blob;
