import { usePreventScreenCapture } from '@/platform/screenGuard';

/** Keeps the app out of screenshots and recordings while a screen with personal data is open. */
export const useSecureScreen = (name: string): void => usePreventScreenCapture(`secure:${name}`);
