import type { Lead } from '@/records/leads/Lead';
import type { LeadSheet } from '@/records/leads/leadActions';

import type { MessageTab } from './message/messageChannels';

/** The one sheet that is open over a lead's card or screen. */
export interface LeadSheetRequest {
  kind: LeadSheet;
  /** With "contact": how they were reached. */
  method?: string | null;
  /** With "message": the page to open first. */
  tab?: MessageTab;
}

export interface LeadSheetProps {
  lead: Lead;
  onClose: () => void;
}
