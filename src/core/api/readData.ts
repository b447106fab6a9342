import { api } from './api';

/** What the service answers under `data`. */
export async function readData<T>(path: string, params?: object): Promise<T> {
  return (await api.get(path, { params })).data.data;
}
