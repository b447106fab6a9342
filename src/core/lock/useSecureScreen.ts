import { useScreenGuard } from '@/platform/screenGuard';

/**
 * Keeps the app out of screenshots and recordings while a screen with personal data is open. A sheet shows only once
 * this gives true: it is a window of its own, which Android protects only if the app's was protected when it opened.
 */
export const useSecureScreen = (name: string): boolean => useScreenGuard(`secure:${name}`);
