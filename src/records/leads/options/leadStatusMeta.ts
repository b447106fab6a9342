import type { BadgeTone } from '@/ui/badges/badgeTones';
import type { IconName } from '@/ui/icons/Icon';

import { LEAD_PRIORITIES } from './leadPriorities';
import { LEAD_STATUSES } from './leadStatuses';
import { toneOf } from './toneOf';

type Shown = { label: string; hint?: string; tone: BadgeTone; icon: IconName };

/** How a status looks on the phone. */
export type LeadStatusMeta = Shown & { open: boolean };

const OTHER_ICON = 'ellipse-outline';

const STATUS_ICONS: Readonly<Record<string, IconName>> = {
  new: 'sparkles-outline',
  contacted: 'call-outline',
  qualified: 'shield-checkmark-outline',
  proposal_sent: 'paper-plane-outline',
  negotiation: 'chatbubbles-outline',
  follow_up: 'time-outline',
  on_hold: 'pause-circle-outline',
  converted: 'checkmark-circle-outline',
  lost: 'close-circle-outline',
  duplicate: 'copy-outline',
  spam: 'ban-outline',
};

const PRIORITY_ICONS: Readonly<Record<string, IconName>> = {
  hot: 'flame-outline',
  warm: 'thermometer-outline',
  cold: 'snow-outline',
};

const LEAD_STATUS: Readonly<Record<string, LeadStatusMeta>> = Object.fromEntries(
  LEAD_STATUSES.map(({ value, label, hint, open, tone }) => [
    value,
    { label, hint, open, tone: toneOf(tone), icon: STATUS_ICONS[value] ?? OTHER_ICON },
  ]),
);

export const PRIORITY: Readonly<Record<string, Shown>> = Object.fromEntries(
  LEAD_PRIORITIES.map(({ value, label, hint, tone }) => [
    value,
    { label, hint, tone: toneOf(tone), icon: PRIORITY_ICONS[value] ?? OTHER_ICON },
  ]),
);

/** A status that only the service knows yet reads as it is written, and counts as open. */
export const leadStatusMeta = (status: string | null | undefined): LeadStatusMeta =>
  (Object.hasOwn(LEAD_STATUS, status ?? '') && LEAD_STATUS[status ?? '']) || {
    label: status ?? '',
    tone: 'neutral',
    open: true,
    icon: OTHER_ICON,
  };
