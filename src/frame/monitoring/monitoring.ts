import { APP_VERSION } from '@/core/config/config';
import { type CurrentUser, userId } from '@/core/session/CurrentUser';
import { crashReports } from '@/platform/crashReports';

import { scrubBreadcrumb, scrubEvent } from './reportScrubbing';

const monitoringEnabled = crashReports.isEnabled;

export async function initMonitoring(): Promise<void> {
  if (!monitoringEnabled) return;
  const reporter = await crashReports.reporter();
  reporter.init({
    dsn: crashReports.endpoint,
    sendDefaultPii: false,
    environment: 'unknown',
    release: `kesmora-mobile@${APP_VERSION}`,
    dist: 'embedded',
    attachScreenshot: false,
    attachViewHierarchy: false,
    enableAutoSessionTracking: true,
    tracesSampleRate: 0,
    maxBreadcrumbs: 50,
    beforeSend: scrubEvent,
    // A tap's record names what was tapped, and that may be a customer.
    beforeBreadcrumb: (breadcrumb) => (breadcrumb.category === 'touch' ? null : scrubBreadcrumb(breadcrumb)),
  });
}

/** A throw that an error boundary caught never reaches the reporter by itself. */
export async function reportCrash(error: unknown): Promise<void> {
  if (monitoringEnabled) (await crashReports.reporter()).captureException(error);
}

/** Reports name the user by id only. */
export async function identifyForMonitoring(user?: CurrentUser | null): Promise<void> {
  if (!monitoringEnabled) return;
  const reporter = await crashReports.reporter();
  const id = userId(user);
  const tenant = typeof user?.tenantId === 'string' ? user.tenantId : user?.tenantId?._id;
  reporter.setUser(id ? { id } : null);
  reporter.setTag('tenant', tenant);
}
