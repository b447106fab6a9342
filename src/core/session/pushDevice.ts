import { api } from '@/core/api/api';
import { kv } from '@/core/store/kv';
import { notificationTray } from '@/platform/notificationTray';
import { push } from '@/platform/push';

import { FAREWELL_MS } from './authCalls';

/** The device token last registered with the service. */
export const PUSH_TOKEN_KEY = 'push.token';

export interface PushDeviceRegistration {
  token: string;
  platform: 'android';
  deviceName?: string;
  appVersion?: string;
  channels: string[];
}

export interface PushDeviceReply {
  /** The notification channels the service can deliver to. */
  knownChannels?: string[];
}

let registering: { token: string; call: AbortController } | undefined;
let signingOut = false;

/** From here on the phone may register again. */
export function welcomePushDevice(): void {
  signingOut = false;
}

export async function registerPushDevice(device: PushDeviceRegistration): Promise<PushDeviceReply | undefined> {
  if (signingOut) throw new Error('The phone is signing out.');
  const current = { token: device.token, call: new AbortController() };
  registering = current;
  try {
    const answer = await api.post('/notifications/devices', device, { signal: current.call.signal });
    return answer.data?.data;
  } finally {
    if (registering === current) registering = undefined;
  }
}

/** Takes the last user's notifications off the icon and out of the tray. */
export async function clearNotifications(): Promise<void> {
  await notificationTray.setBadge(0).catch(() => {});
  await notificationTray.clear().catch(() => {});
}

let dropping: Promise<void> = Promise.resolve();

/** Ends the phone's own token, for which no session is needed: the service may still hold the phone's record. */
export function dropPushToken(): void {
  dropping = push.dropToken().catch(() => {});
}

/** A token asked for earlier could still be the last user's. */
export const pushTokenDropped = (): Promise<void> => dropping;

/** A signed-out phone gets no more pushes. `headers` carry the session that ends. Never fails. */
export async function forgetPushDevice(headers: Record<string, string>): Promise<void> {
  // A registration under way would otherwise bring the phone back after it was forgotten.
  signingOut = true;
  const token = registering?.token ?? kv.getString(PUSH_TOKEN_KEY);
  registering?.call.abort();
  kv.remove(PUSH_TOKEN_KEY);
  await clearNotifications();
  if (!token) return;
  await api.delete('/notifications/devices', { data: { token }, headers, timeout: FAREWELL_MS }).catch(() => {});
}
