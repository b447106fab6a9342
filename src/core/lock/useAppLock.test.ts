/*
 * Checks the app lock's store: locking covers the app first and asks the phone afterwards, and the
 * answer decides whether it stays covered. It also covers the stored on/off choice and a prompt
 * that fails. The store and the key-value storage outlive a test, so both are put back before each
 * one.
 */
import { kv } from '@/core/store/kv';
import { deviceOwner } from '@/platform/deviceOwner';

import { APP_LOCK_PREF, authenticate, useAppLock } from './useAppLock';

const hasScreenLock = jest.spyOn(deviceOwner, 'hasScreenLock');
/**
 * Reads the state anew at each call; a state object kept from earlier would not show later
 * changes.
 */
const lock = () => useAppLock.getState();
const fresh = lock();

beforeEach(() => {
  kv.clearAll();
  // With `true` the state is replaced whole, not merged, so nothing set by an earlier test
  // remains.
  useAppLock.setState(fresh, true);
});

test.each([
  ['stays locked on a phone that can ask its owner', async () => true, 'ready', true],
  ['opens again on a phone without a screen lock', async () => false, 'noScreenLock', false],
  ['opens again on a phone that cannot say', () => Promise.reject(new Error()), 'unsupported', false],
])('covers the app at once and %s', async (_, answer, support, locked) => {
  hasScreenLock.mockImplementation(answer);
  // Not awaited yet, so that the next check sees the app covered before the phone has answered.
  const checked = lock().lock();
  expect(lock().locked).toBe(true);
  await checked;
  expect(lock()).toMatchObject({ support, locked });
});

test('turned off, it opens the app, is remembered and locks no more', async () => {
  hasScreenLock.mockResolvedValue(true);
  await lock().lock();
  lock().setEnabled(false);
  expect(lock()).toMatchObject({ enabled: false, locked: false });
  expect(kv.getString(APP_LOCK_PREF)).toBe('off');

  // The phone still has a screen lock here, so only the setting keeps the app open.
  await lock().lock();
  expect(lock().locked).toBe(false);

  lock().setEnabled(true);
  // On is the default and is stored as no entry at all.
  expect(kv.getString(APP_LOCK_PREF)).toBeUndefined();
});

test('a failing prompt counts as a no', async () => {
  jest.spyOn(deviceOwner, 'confirm').mockRejectedValue(new Error('no activity'));
  await expect(authenticate()).resolves.toBe(false);
});
