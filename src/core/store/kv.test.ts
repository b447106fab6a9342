import { secureStore } from '@/platform/secureStore';

import { clearStoreExcept, kv, openKv } from './kv';

test('the first start makes a key; the next one opens the store with it and finds what was written', () => {
  localStorage.removeItem('secure.kesmora.kvKey');
  openKv().set('chat.seen.1', '5');
  const key = secureStore.getNow('kesmora.kvKey');
  expect(key).toMatch(/^[\w-]{32}$/);
  expect(openKv().getString('chat.seen.1')).toBe('5');
  expect(secureStore.getNow('kesmora.kvKey')).toBe(key);
});

test('a store written under another key is emptied', () => {
  kv.set('chat.seen.1', '5');
  kv.remove('__kv');
  expect(openKv().getString('chat.seen.1')).toBeUndefined();
});

test('without the secure store the app runs on memory and leaves the stored values alone', () => {
  kv.set('chat.seen.1', '5');
  const locked = jest.spyOn(secureStore, 'getNow').mockImplementation(() => {
    throw new Error('locked');
  });
  const thisRun = openKv();
  thisRun.set('chat.seen.2', '6');
  expect(thisRun.getString('chat.seen.1')).toBeUndefined();
  locked.mockRestore();
  expect(openKv().getString('chat.seen.1')).toBe('5');
});

test('clearing keeps the listed texts and nothing else', () => {
  kv.set('auth.lastEmail', 'a@b.in');
  kv.set('push.asked', true);
  kv.set('push.token', 't');
  clearStoreExcept(['auth.lastEmail', 'push.asked', 'kesmora.appLock']);
  expect(['auth.lastEmail', 'push.token', 'kesmora.appLock', '__kv'].map((key) => kv.getString(key))).toEqual([
    'a@b.in',
    undefined,
    undefined,
    'ok',
  ]);
  expect(kv.getBoolean('push.asked')).toBeUndefined();
});
