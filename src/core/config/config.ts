import { appInfo } from '@/platform/appInfo';

const origin = (text: string) => text.replace(/\/+$/, '');

// In the browser build the page and the service share one origin.
const pageOrigin = typeof location === 'undefined' ? undefined : location.origin;
// An emulator finds the machine that it runs on at this address; a release build may not call it.
const ownService = process.env.NODE_ENV === 'production' ? 'https://api.kesmora.com' : 'http://10.0.2.2:8787';
const site = origin(process.env.EXPO_PUBLIC_SITE_URL || 'https://kesmora.com');

export const API_URL = origin(process.env.EXPO_PUBLIC_API_URL || pageOrigin || ownService);
export const API_BASE_URL = `${API_URL}/api/v1`;
export const WEB_URL = origin(process.env.EXPO_PUBLIC_WEB_URL || 'https://app.kesmora.com');
export const TERMS_URL = `${site}/terms-and-conditions`;
export const PRIVACY_URL = `${site}/privacy-policy`;
/** Answers the style sheets of the fonts that documents can be set in. */
export const FONTS_URL = origin(process.env.EXPO_PUBLIC_FONTS_URL || 'https://fonts.googleapis.com');
/** Without it the phone gets no pushes. */
export const PUSH_PROJECT_ID = process.env.EXPO_PUBLIC_PUSH_PROJECT_ID;
export const APP_VERSION = appInfo.version ?? '0.0.0';
const APP_PLATFORM = 'android';

/** What tells the service which app is calling. */
export const CLIENT_HEADERS = { 'X-App-Platform': APP_PLATFORM, 'X-App-Version': APP_VERSION };
