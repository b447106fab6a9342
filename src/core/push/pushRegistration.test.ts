/*
 * Runs push registration through the shared `api` client against a service built on a fresh
 * `World` for each test. A test queues replies in `world.faults`, calls `registerForPush`, then
 * compares the channel lists that went out, in order. The permission in `localStorage`, the `kv`
 * store and the session live outside that world, so `beforeEach` sets them up as well.
 */
import { PASSWORD } from '@service/agency/staff';
import { createService } from '@service/createService';
import { newWorld, type World } from '@service/World';
import { callService } from '@tests/callService';
import { push } from '@/platform/push';
import { PUSH_PERMISSION_KEY } from '@/platform/push.web';
import { api } from '../api/api';
import { useAuth } from '../session/useAuth';
import { kv } from '../store/kv';
import { hasAskedForPush, registerForPush, turnOnPush } from './pushRegistration';

/**
 * Same order as `idsOf` builds: default, quiet, customer. `toEqual` compares by position, so a
 * change of order there breaks these lists.
 */
const LEGACY = ['default', 'quiet', 'customer'];
const PRIVATE = ['updates-private', 'quiet-private', 'customer-private'];

let world: World;
const post = jest.spyOn(api, 'post');
const setChannel = jest.spyOn(push, 'setChannel');
const deleteChannel = jest.spyOn(push, 'deleteChannel');

const signIn = () => useAuth.getState().signIn('priya@bluelagoon.example', PASSWORD);
/**
 * The channel list of each registration request, oldest first; other posts, such as those of
 * sign-in, are filtered out by path.
 */
const declared = () =>
  post.mock.calls.filter(([path]) => path === '/notifications/devices').map(([, device]) => Object(device).channels);
/** The service's next answer to a registration. */
const serviceKnows = (knownChannels: string[], delay = 0) =>
  world.faults.push({ path: '/devices', status: 200, body: { data: { knownChannels } }, delay });

beforeEach(async () => {
  // Each reading is a millisecond later than the last, so no two readings give the same time.
  let clock = Date.now();
  world = newWorld(() => new Date(++clock));
  callService(createService({ world }), api);
  kv.clearAll();
  localStorage.setItem(PUSH_PERMISSION_KEY, 'granted');
  await signIn();
  // Comes last so that calls made while signing in aren't counted.
  jest.clearAllMocks();
});

test('moves to the private channels once the service knows all of them, and stays there', async () => {
  // `updates-private` is left out: two known ids of three must not start the move.
  serviceKnows([...LEGACY, ...PRIVATE.slice(1)]);
  await registerForPush();
  expect(declared()).toEqual([LEGACY]);

  serviceKnows([...PRIVATE, ...LEGACY]);
  await expect(registerForPush()).resolves.toBe('browser');
  // The second run adds two requests: the legacy list, then the private one that its reply allows.
  expect(declared()).toEqual([LEGACY, LEGACY, PRIVATE]);
  expect(setChannel).toHaveBeenLastCalledWith('quiet-private', expect.objectContaining({ private: true }));
  expect(deleteChannel.mock.calls.flat()).toEqual(LEGACY);

  // The stored choice outlives the session, so the next sign-in declares the private list straight
  // away.
  await useAuth.getState().signOut();
  await signIn();
  post.mockClear();
  await registerForPush();
  expect(declared()).toEqual([PRIVATE]);
});

test('a failed move is tried again', async () => {
  serviceKnows(PRIVATE);
  // Faults are used up in order: the legacy registration gets the good answer, the private one
  // this 500.
  world.faults.push({ path: '/devices', status: 500 });
  await expect(registerForPush()).resolves.toBeNull();
  expect(deleteChannel).not.toHaveBeenCalled();
  serviceKnows(PRIVATE);
  await registerForPush();
  // The failed move stored nothing, so the retry begins with the legacy list again.
  expect(declared()).toEqual([LEGACY, PRIVATE, LEGACY, PRIVATE]);
});

test('without the permission nothing is sent', async () => {
  localStorage.setItem(PUSH_PERMISSION_KEY, 'denied');
  await expect(registerForPush()).resolves.toBeNull();
  expect(declared()).toEqual([]);
});

test('a session that ends while the service answers leaves no token behind', async () => {
  serviceKnows(PRIVATE, 20);
  const registered = registerForPush();
  // 10 ms falls inside the 20 ms answer, so the session ends after the request left and before its
  // reply.
  await new Promise((resolve) => setTimeout(resolve, 10));
  useAuth.setState({ status: 'signedOut', user: null });
  await expect(registered).resolves.toBeNull();
  expect(kv.getString('push.token')).toBeUndefined();
  expect(declared()).toEqual([LEGACY]);

  await registerForPush();
  expect(declared()).toEqual([LEGACY]);
});

test('the next user is registered only after the phone has let go of the last token', async () => {
  let drop = () => {};
  // Sign-out starts the drop, and this promise keeps it unfinished until `drop()` is called.
  jest.spyOn(push, 'dropToken').mockReturnValueOnce(new Promise((resolve) => (drop = resolve)));
  await useAuth.getState().signOut();
  await signIn();
  const registered = registerForPush();
  await new Promise((resolve) => setTimeout(resolve, 10));
  expect(declared()).toEqual([]);
  drop();
  await expect(registered).resolves.toBe('browser');
});

test('"Turn on" asks while the phone lets it, then leads to the settings', async () => {
  const openSettings = jest.spyOn(push, 'openSettings');
  localStorage.removeItem(PUSH_PERMISSION_KEY);
  await expect(turnOnPush()).resolves.toMatchObject({ status: 'granted' });
  expect(hasAskedForPush()).toBe(true);
  expect(openSettings).not.toHaveBeenCalled();

  localStorage.setItem(PUSH_PERMISSION_KEY, 'denied');
  await expect(turnOnPush()).resolves.toMatchObject({ status: 'denied' });
  expect(openSettings).toHaveBeenCalledTimes(1);
});
