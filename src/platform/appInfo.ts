import Constants from 'expo-constants';
import * as Device from 'expo-device';

/** What the build and the phone tell of themselves; empty where they tell nothing. */
export const appInfo = {
  version: Constants.expoConfig?.version || undefined,
  deviceModel: Device.modelName ?? undefined,
  /** Of Android. */
  apiLevel: Device.platformApiLevel ?? undefined,
};
