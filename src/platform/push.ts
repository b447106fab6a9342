import { CryptoDigestAlgorithm, digestStringAsync } from 'expo-crypto';
import { isDevice } from 'expo-device';
import * as Notifications from 'expo-notifications';
import { Linking } from 'react-native';

export interface PushPermissionState {
  /** "granted", or the phone's own word. */
  status: string;
  /** Whether the phone will still show its prompt. */
  canAskAgain: boolean;
}

export interface PushChannel {
  name: string;
  description: string;
  importance: 'high' | 'low';
  /** Waits and vibrations in turn, in milliseconds; a channel without them is silent. */
  vibration?: number[];
  /** Hides the text on a locked screen. */
  private?: boolean;
}

/** A notification of the app: its id in the tray, and the data the service sent with it. */
export interface PushMessage {
  id: string;
  data: Record<string, unknown>;
}

/** A push that was not sent through the push project carries its record as text. */
function withRecord(data: PushMessage['data']): PushMessage['data'] {
  if (typeof data.relatedTo !== 'string') return data;
  try {
    return { ...data, relatedTo: JSON.parse(data.relatedTo) };
  } catch {
    return data;
  }
}

const messageOf = ({ request }: Notifications.Notification): PushMessage => ({
  id: request.identifier,
  data: withRecord(request.content.data ?? {}),
});

/** In the form of a device's id, and the same for the same text. */
async function idOf(text: string): Promise<string> {
  const hash = await digestStringAsync(CryptoDigestAlgorithm.SHA256, text);
  return hash.replace(/^(.{8})(.{4}).(.{3}).(.{3})(.{12}).*$/, '$1-$2-4$3-8$4-$5');
}

const stateOf = ({ granted, status, canAskAgain }: Notifications.NotificationPermissionsStatus) => ({
  status: granted ? 'granted' : status,
  canAskAgain,
});

/** What the phone does for push notifications. */
export const push = {
  /** An emulator gets no pushes. */
  isAvailable: (): boolean => isDevice,
  getPermission: async (): Promise<PushPermissionState> => stateOf(await Notifications.getPermissionsAsync()),
  askPermission: async (): Promise<PushPermissionState> => stateOf(await Notifications.requestPermissionsAsync()),
  openSettings: (): Promise<void> => Linking.openSettings(),

  setChannel: async (id: string, channel: PushChannel): Promise<void> => {
    await Notifications.setNotificationChannelAsync(id, {
      name: channel.name,
      description: channel.description,
      importance: Notifications.AndroidImportance[channel.importance === 'high' ? 'HIGH' : 'LOW'],
      showBadge: true,
      // Left out, the sound is the phone's own.
      ...(channel.vibration ? { vibrationPattern: channel.vibration } : { sound: null }),
      ...(channel.private && { lockscreenVisibility: Notifications.AndroidNotificationVisibility.PRIVATE }),
    });
  },
  deleteChannel: (id: string): Promise<void> => Notifications.deleteNotificationChannelAsync(id),

  /** Rejects in a build without its push project's id or file. */
  deviceToken: async (projectId: string | undefined): Promise<string> => {
    if (!projectId) throw new Error('This build has no push project.');
    const devicePushToken = await Notifications.getDevicePushTokenAsync();
    // After `dropToken` the phone counts as another device, so that what was registered before stays dead.
    const deviceId = await idOf(String(devicePushToken.data));
    const { data } = await Notifications.getExpoPushTokenAsync({ projectId, devicePushToken, deviceId });
    // The library would go on reporting new tokens by itself, signed out too, and for another id.
    await Notifications.setAutoServerRegistrationEnabledAsync(false);
    return data;
  },
  /** From here on nothing sent to the old token arrives. Rejects without a network. */
  dropToken: (): Promise<void> => Notifications.unregisterForNotificationsAsync(),

  /** Decides for each notification that arrives while the app is open whether it shows and sounds. */
  showInForeground: (shows: (data: PushMessage['data']) => boolean): void => {
    Notifications.setNotificationHandler({
      handleNotification: async (notification) => {
        const show = shows(messageOf(notification).data);
        return { shouldShowBanner: show, shouldShowList: show, shouldPlaySound: show, shouldSetBadge: true };
      },
    });
  },
  onReceived: (listener: (message: PushMessage) => void): (() => void) => {
    const subscription = Notifications.addNotificationReceivedListener((one) => listener(messageOf(one)));
    return () => subscription.remove();
  },
  /** Reports each tap on a notification once, the one that started the app among them. */
  onTap: (listener: (message: PushMessage) => void): (() => void) => {
    const handled = new Set<string>();
    const take = (response: Notifications.NotificationResponse | null) => {
      if (response?.actionIdentifier !== Notifications.DEFAULT_ACTION_IDENTIFIER) return;
      const message = messageOf(response.notification);
      if (handled.has(message.id)) return;
      handled.add(message.id);
      Notifications.clearLastNotificationResponse();
      listener(message);
    };
    const subscription = Notifications.addNotificationResponseReceivedListener(take);
    take(Notifications.getLastNotificationResponse());
    return () => subscription.remove();
  },
  dismiss: (id: string): Promise<void> => Notifications.dismissNotificationAsync(id),
};
