import Constants from 'expo-constants';
import * as Device from 'expo-device';
import { channel, isEmbeddedLaunch, updateId } from 'expo-updates';

/** What the build and the phone tell of themselves; empty where they tell nothing. */
export const appInfo = {
  version: Constants.expoConfig?.version || undefined,
  deviceModel: Device.modelName ?? undefined,
  /** Of Android. */
  apiLevel: Device.platformApiLevel ?? undefined,
  updateChannel: channel || undefined,
  /** The build's own scripts carry an id too, but are no update. */
  updateId: (!isEmbeddedLaunch && updateId) || undefined,
};
