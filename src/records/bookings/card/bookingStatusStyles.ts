// The app does not use it yet: colours of the web application's booking card; the phone's is `src/booking/list/BookingCard.tsx`.
import type { MaterialIconName } from '@/ui/icons/MaterialIcon';

import { type BookingStatus, bookingStatusMeta } from '../bookingStatus';

/** The background and the text, as colour variables of the web application. */
type WebTone = readonly [background: string, text: string];
/**
 * One record per status, so the icon and the colours can't get out of step.
 */
type StatusStyle = { icon: MaterialIconName; tone: WebTone };

const NEUTRAL: WebTone = ['var(--bg-section-strong)', 'var(--default-text-color)'];
/**
 * `toneOf('warning')` gives `var(--warning-subtle)` behind `var(--warning-dark)`.
 */
const toneOf = (colour: string): WebTone => [`var(--${colour}-subtle)`, `var(--${colour}-dark)`];

/**
 * Being a full `Record`, it makes the compiler ask for an entry as soon as `BookingStatus` gains a
 * member.
 */
const STYLES: Readonly<Record<BookingStatus, StatusStyle>> = {
  draft: { icon: 'edit-note', tone: NEUTRAL },
  pending: { icon: 'schedule', tone: toneOf('warning') },
  confirmed: { icon: 'check-circle', tone: toneOf('info') },
  on_hold: { icon: 'pause-circle', tone: toneOf('warning') },
  ongoing: { icon: 'flight-takeoff', tone: toneOf('success') },
  completed: { icon: 'task-alt', tone: toneOf('primary') },
  no_show: { icon: 'person-off', tone: toneOf('error') },
  cancelled: { icon: 'cancel', tone: toneOf('error') },
  closed: { icon: 'lock', tone: NEUTRAL },
};

/**
 * The cast admits null and unknown names, so the return type says `undefined` and each caller
 * brings its own fallback.
 */
const styleOf = (status?: string | null): StatusStyle | undefined => STYLES[status as BookingStatus];

export function bookingStatusLabel(status?: string | null): string {
  // Only an empty or missing status is "Unknown"; an unlisted one such as "archived" keeps its
  // name.
  return status ? bookingStatusMeta(status).label : 'Unknown';
}

export function bookingStatusIcon(status?: string | null): MaterialIconName {
  return styleOf(status)?.icon ?? 'help';
}

/** @public */
export function bookingStatusTone(status?: string | null): WebTone {
  // An unlisted status looks like a draft or closed booking.
  return styleOf(status)?.tone ?? NEUTRAL;
}
