import { createMMKV, deleteMMKV, existsMMKV } from 'react-native-mmkv';

export interface KeyValueStore {
  readonly isEncrypted: boolean;
  getString(key: string): string | undefined;
  getBoolean(key: string): boolean | undefined;
  set(key: string, value: string | boolean): void;
  remove(key: string): void;
  clearAll(): void;
  encrypt(key: string, type: 'AES-256'): void;
}

export const openKeyValueStore = (id: string, encryptionKey?: string): KeyValueStore =>
  createMMKV(encryptionKey ? { id, encryptionKey, encryptionType: 'AES-256' } : { id });

export function deleteKeyValueStore(id: string): void {
  if (existsMMKV(id)) deleteMMKV(id);
}
