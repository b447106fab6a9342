import { api } from '@/core/api/api';
import { kv } from '@/core/store/kv';
import { notificationTray } from '@/platform/notificationTray';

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

async function unregisterPushDevice(token: string): Promise<void> {
  // Signing out waits for it.
  await api.delete('/notifications/devices', { data: { token }, timeout: 8_000 });
}

/** Takes the last user's notifications off the icon and out of the tray. */
export async function clearNotifications(): Promise<void> {
  await notificationTray.setBadge(0).catch(() => {});
  await notificationTray.clear().catch(() => {});
}

/** A signed-out phone gets no more pushes. Never fails, so that signing out can't get stuck on it. */
export async function forgetPushDevice(): Promise<void> {
  // A registration under way would otherwise bring the phone back after it was forgotten.
  signingOut = true;
  const token = registering?.token ?? kv.getString(PUSH_TOKEN_KEY);
  registering?.call.abort();
  kv.remove(PUSH_TOKEN_KEY);
  await clearNotifications();
  if (token) await unregisterPushDevice(token).catch(() => {});
}
