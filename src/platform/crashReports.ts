import type { Breadcrumb, Event } from '@sentry/react-native';

export type { Breadcrumb, Event };

const endpoint = process.env.EXPO_PUBLIC_CRASH_ENDPOINT;

export const crashReports = {
  isEnabled: Boolean(endpoint),
  /** Loaded only where reports go somewhere: the reporter is a large module. */
  reporter: () => import('@sentry/react-native'),
  endpoint,
};
