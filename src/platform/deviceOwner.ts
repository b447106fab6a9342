import { authenticateAsync, getEnrolledLevelAsync, SecurityLevel } from 'expo-local-authentication';

/** The phone's check that its owner is holding it: fingerprint, face or screen lock. */
export const deviceOwner = {
  hasScreenLock: async (): Promise<boolean> => (await getEnrolledLevelAsync()) !== SecurityLevel.NONE,
  confirm: async (prompt: string): Promise<boolean> => {
    const { success } = await authenticateAsync({
      promptMessage: prompt,
      cancelLabel: 'Cancel',
      disableDeviceFallback: false,
    });
    return success;
  },
};
