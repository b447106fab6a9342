import axios from 'axios';

const read = async (uri: string): Promise<Blob> => (await fetch(uri)).blob();

export const fileSize = async (uri: string): Promise<number> =>
  read(uri).then(
    ({ size }) => size,
    () => 0,
  );

export async function uploadFile(
  uri: string,
  url: string,
  headers: Record<string, string>,
  limit: number,
): Promise<number> {
  const { status } = await axios.put(url, await read(uri), { headers, timeout: limit, validateStatus: () => true });
  return status;
}
