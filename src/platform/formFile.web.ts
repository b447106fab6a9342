import type { LocalFile } from './formFile';

export const fileForm = (): FormData => new FormData();

export const formFile = async ({ uri, name, mime }: LocalFile): Promise<Blob> =>
  new File([await (await fetch(uri)).blob()], name, { type: mime });
