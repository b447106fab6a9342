/*
 * Registers the phone's push token with the service and moves it from the legacy notification
 * channels to private ones. `registerForPush` checks the permission, creates the channels, waits
 * for the last token to be dropped, then declares the token with its channel ids; when the reply
 * names every private id, it registers once more with those. The stored `push.privateChannels`
 * flag tells later calls which set to use, so it is written only after the second registration
 * succeeded.
 */
import { PUSH_PROJECT_ID } from '@/core/config/config';
import type { PushPayload } from '@/core/notifications/NotificationItem';
import { isOnScreen } from '@/core/notifications/notificationRefresh';
import { PUSH_TOKEN_KEY, pushTokenDropped, registerPushDevice } from '@/core/session/pushDevice';
import { useAuth } from '@/core/session/useAuth';
import { kv, remember } from '@/core/store/kv';
import { appInfo } from '@/platform/appInfo';
import { notificationTray } from '@/platform/notificationTray';
import { type PushChannel, type PushPermissionState, push } from '@/platform/push';

/**
 * Channel id by role. Both sets share the roles, so names, importance and vibration in `CHANNELS`
 * apply to either.
 */
type ChannelSet = Record<'default' | 'quiet' | 'customer', string>;

/** Their notifications hide the text on a locked screen. In use once the service knows them. */
const PUSH_CHANNELS: ChannelSet = {
  default: 'updates-private',
  quiet: 'quiet-private',
  customer: 'customer-private',
};
const LEGACY_PUSH_CHANNELS: ChannelSet = { default: 'default', quiet: 'quiet', customer: 'customer' };

const PRIVATE_CHANNELS_KEY = 'push.privateChannels';
const ASKED_KEY = 'push.asked';

const VIBRATION = [0, 250, 250, 250];

const CHANNELS: Record<keyof ChannelSet, PushChannel> = {
  customer: {
    name: 'Customer activity',
    description: 'When a customer opens, accepts, asks for changes or pays on their quotation or trip link',
    importance: 'high',
    vibration: VIBRATION,
  },
  default: {
    name: 'Updates',
    description: 'Enquiries, quotations, bookings, payments and your team',
    importance: 'high',
    vibration: VIBRATION,
  },
  quiet: {
    name: 'During quiet hours',
    description: 'Delivered silently inside the quiet hours set on the web',
    importance: 'low',
  },
};

const idsOf = (set: ChannelSet) => [set.default, set.quiet, set.customer];
/**
 * Hands back one of the two constants itself, never a copy, because callers compare the result
 * with `===`. Without the flag the legacy set applies.
 */
const channelsInUse = () => (kv.getString(PRIVATE_CHANNELS_KEY) === 'on' ? PUSH_CHANNELS : LEGACY_PUSH_CHANNELS);

async function createChannels(set: ChannelSet): Promise<void> {
  for (const role of ['customer', 'default', 'quiet'] as const) {
    // `private` follows from the identity of the set: an equal copy of `PUSH_CHANNELS` would
    // create channels that aren't private.
    await push.setChannel(set[role], { ...CHANNELS[role], private: set === PUSH_CHANNELS });
  }
}

const ensureChannels = (): Promise<void> => createChannels(channelsInUse());

/**
 * All three ids must be named. A reply without the list, or with two of them, keeps the phone on
 * the legacy set.
 */
const serverKnowsPrivate = (knownChannels?: string[]): boolean =>
  !!knownChannels && idsOf(PUSH_CHANNELS).every((id) => knownChannels.includes(id));

export const getPushPermission = (): Promise<PushPermissionState> => push.getPermission();

export const hasAskedForPush = (): boolean => kv.getBoolean(ASKED_KEY) === true;

export async function askPushPermission(): Promise<PushPermissionState> {
  await ensureChannels();
  // Stored before the answer, so a prompt that fails still counts as asked and isn't repeated on
  // the next start.
  remember(ASKED_KEY, true);
  return push.askPermission();
}

/** The "Turn on" buttons: asks while the phone still lets the app ask, else opens the phone's settings. */
export async function turnOnPush(): Promise<PushPermissionState> {
  const permission = await getPushPermission();
  if (permission.status === 'granted') return permission;
  if (permission.canAskAgain) return askPushPermission();
  await push.openSettings();
  // This was read before the settings opened; a change made there shows only on the next read.
  return permission;
}

const isSignedIn = () => useAuth.getState().status === 'signedIn';

async function register(token: string, channels: ChannelSet) {
  // Throwing is how a lost session stops the caller: `registerForPush` turns it into null and
  // doesn't reach the lines that store the token or the flag.
  if (!isSignedIn()) throw new Error('Signed out.');
  const reply = await registerPushDevice({
    token,
    platform: 'android',
    deviceName: appInfo.deviceModel,
    appVersion: appInfo.version,
    channels: idsOf(channels),
  });
  // The session can end while the service answers.
  if (!isSignedIn()) throw new Error('Signed out.');
  return reply;
}

/** Lets the service send pushes to this phone. Null when it can't be; the next return to the app tries again. */
export async function registerForPush(): Promise<string | null> {
  if (!push.isAvailable()) return null;
  try {
    if ((await getPushPermission()).status !== 'granted') return null;
    await ensureChannels();
    // Asking for a token while the last one is still being dropped could register the next user
    // with a token about to die.
    await pushTokenDropped();
    const token = await push.deviceToken(PUSH_PROJECT_ID);
    const reply = await register(token, channelsInUse());
    remember(PUSH_TOKEN_KEY, token);

    if (channelsInUse() === LEGACY_PUSH_CHANNELS && serverKnowsPrivate(reply?.knownChannels)) {
      // The order matters: the private channels exist before the service may use them, the flag
      // follows its consent, and the legacy ones go last. A failure before the flag leaves the
      // legacy set in use, and the next call repeats the move.
      await createChannels(PUSH_CHANNELS);
      await register(token, PUSH_CHANNELS);
      kv.set(PRIVATE_CHANNELS_KEY, 'on');
      // A channel that can't be deleted doesn't undo the finished registration.
      await Promise.all(idsOf(LEGACY_PUSH_CHANNELS).map((id) => push.deleteChannel(id).catch(() => {})));
    }
    return token;
  } catch {
    return null;
  }
}

export function setAppBadge(count: number): void {
  notificationTray.setBadge(Math.max(count, 0)).catch(() => {});
}

/** While the app is open, a notification about the record on screen neither shows nor sounds. */
export function installForegroundHandler(): void {
  push.showInForeground((data: PushPayload) => !isOnScreen(data));
}
