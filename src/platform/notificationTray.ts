import { dismissAllNotificationsAsync, setBadgeCountAsync } from 'expo-notifications';

/** The app's own notifications in the phone's tray, and the count on its icon. */
export const notificationTray = {
  setBadge: async (count: number): Promise<void> => {
    await setBadgeCountAsync(count);
  },
  clear: (): Promise<void> => dismissAllNotificationsAsync(),
};
