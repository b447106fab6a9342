import { byValue } from './byValue';
import type { ToneName } from './toneOf';

/** Where an enquiry came from. A customer's own table of sources has other rows. */
export const LEAD_SOURCES: readonly { value: string; group: string; icon: string }[] = [
  { value: 'Google Ads', group: 'Paid', icon: 'ads_click' },
  { value: 'Facebook', group: 'Social', icon: 'thumb_up' },
  { value: 'Instagram', group: 'Social', icon: 'photo_camera' },
  { value: 'Twitter', group: 'Social', icon: 'chat' },
  { value: 'LinkedIn', group: 'Social', icon: 'work' },
  { value: 'YouTube', group: 'Social', icon: 'smart_display' },
  { value: 'Website', group: 'Owned', icon: 'language' },
  { value: 'Email Campaign', group: 'Owned', icon: 'mail' },
  { value: 'WhatsApp', group: 'Direct', icon: 'forum' },
  { value: 'Phone Call', group: 'Direct', icon: 'call' },
  { value: 'Walk-in', group: 'Direct', icon: 'storefront' },
  { value: 'Direct', group: 'Direct', icon: 'north_east' },
  { value: 'Referral', group: 'Network', icon: 'group' },
  { value: 'Partner', group: 'Network', icon: 'handshake' },
  { value: 'Affiliate', group: 'Network', icon: 'share' },
  { value: 'Trade Show', group: 'Network', icon: 'festival' },
  { value: 'Organic Search', group: 'Paid', icon: 'search' },
  { value: 'Other', group: 'Other', icon: 'more_horiz' },
];

/** @public */
export const SOURCE_BY_VALUE = byValue(LEAD_SOURCES);

export const LEAD_LABELS: readonly { value: string; icon: string; tone: ToneName }[] = [
  { value: 'VIP', icon: 'workspace_premium', tone: 'tone-accent' },
  { value: 'Corporate', icon: 'business', tone: 'tone-info' },
  { value: 'Repeat Customer', icon: 'loyalty', tone: 'tone-success' },
  { value: 'High Value', icon: 'diamond', tone: 'tone-accent' },
  { value: 'Quick Decision', icon: 'bolt', tone: 'tone-success' },
  { value: 'Needs Nurturing', icon: 'spa', tone: 'tone-neutral' },
  { value: 'Price Sensitive', icon: 'savings', tone: 'tone-warning' },
  { value: 'Quality Focused', icon: 'star', tone: 'tone-accent' },
  { value: 'Urgent', icon: 'priority_high', tone: 'tone-danger' },
  { value: 'Seasonal', icon: 'wb_sunny', tone: 'tone-neutral' },
  { value: 'Early Booker', icon: 'event_available', tone: 'tone-info' },
  { value: 'Last Minute', icon: 'timer', tone: 'tone-warning' },
];

/** @public */
export const LABEL_BY_VALUE = byValue(LEAD_LABELS);
