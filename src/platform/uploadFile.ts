import { File } from 'expo-file-system';

/** In bytes; 0 when the file is gone. */
export const fileSize = async (uri: string): Promise<number> => new File(uri).size || 0;

/** Puts a file at an address and gives the status of the answer; fails without one, or after `limit` milliseconds. */
export async function uploadFile(
  uri: string,
  url: string,
  headers: Record<string, string>,
  limit: number,
): Promise<number> {
  const controller = new AbortController();
  const timer = setTimeout(() => controller.abort(), limit);
  try {
    const { status } = await new File(uri).upload(url, { httpMethod: 'PUT', headers, signal: controller.signal });
    return status;
  } finally {
    clearTimeout(timer);
  }
}
