import { api } from './api';

/** What the service answers under `data`. */
export async function readData<T>(path: string, params?: object): Promise<T> {
  return (await api.get(path, { params })).data.data;
}

/** The list that the service answers under `data`; an answer without one is an empty list. */
export async function readList<T>(path: string, params?: object): Promise<T[]> {
  const data = await readData<unknown>(path, params);
  return Array.isArray(data) ? data : [];
}
