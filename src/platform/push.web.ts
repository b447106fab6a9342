import type { PushChannel, PushMessage, PushPermissionState } from './push';

/** Holds the answer to the permission prompt: "granted", "denied", or nothing before the first ask. */
export const PUSH_PERMISSION_KEY = 'push.permission';

/**
 * A test sends a push by this event on `window`: `new CustomEvent('push', { detail: { id, data, tapped } })`. The
 * browser shows nothing by itself; `tapped` plays the tap on a notification in the phone's tray.
 */
export const PUSH_EVENT = 'push';

const permission = (): PushPermissionState => {
  const status = localStorage.getItem(PUSH_PERMISSION_KEY) ?? 'undetermined';
  return { status, canAskAgain: status === 'undetermined' };
};

const listen = (tapped: boolean, listener: (message: PushMessage) => void) => {
  const take = (event: Event) => {
    const { detail } = event as CustomEvent<PushMessage & { tapped?: boolean }>;
    if (Boolean(detail.tapped) === tapped) listener({ id: detail.id, data: detail.data ?? {} });
  };
  window.addEventListener(PUSH_EVENT, take);
  return () => window.removeEventListener(PUSH_EVENT, take);
};

export const push = {
  isAvailable: (): boolean => true,
  getPermission: async (): Promise<PushPermissionState> => permission(),
  askPermission: async (): Promise<PushPermissionState> => {
    if (permission().canAskAgain) localStorage.setItem(PUSH_PERMISSION_KEY, 'granted');
    return permission();
  },
  openSettings: async (): Promise<void> => {},
  setChannel: async (_id: string, _channel: PushChannel): Promise<void> => {},
  deleteChannel: async (_id: string): Promise<void> => {},
  deviceToken: async (_projectId: string | undefined): Promise<string> => 'browser',
  dropToken: async (): Promise<void> => {},
  showInForeground: (_shows: (data: PushMessage['data']) => boolean): void => {},
  onReceived: (listener: (message: PushMessage) => void): (() => void) => listen(false, listener),
  onTap: (listener: (message: PushMessage) => void): (() => void) => listen(true, listener),
  dismiss: async (_id: string): Promise<void> => {},
};
