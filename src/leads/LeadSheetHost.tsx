import { lazySheet } from '@/ui/sheet/lazySheet';

import { FollowUpSheet } from './contact/FollowUpSheet';
import { LogContactSheet } from './contact/LogContactSheet';
import { NoteSheet } from './contact/NoteSheet';
import type { LeadSheetProps, LeadSheetRequest } from './LeadSheetRequest';
import { AssignSheet } from './pipeline/AssignSheet';
import { LostSheet } from './pipeline/LostSheet';
import { StageSheet } from './pipeline/StageSheet';

const MessagePanel = lazySheet(async () => (await import('./message/MessagePanel')).MessagePanel);

export interface LeadSheetHostProps extends LeadSheetProps {
  sheet: LeadSheetRequest;
  /** Makes the message composer a panel with its top edge there. */
  panelTop?: number;
}

export function LeadSheetHost({ sheet, panelTop, ...shared }: LeadSheetHostProps) {
  switch (sheet.kind) {
    case 'contact':
      return <LogContactSheet {...shared} initialMethod={sheet.method} />;
    case 'message':
      return <MessagePanel {...shared} initialTab={sheet.tab} panelTop={panelTop} />;
    case 'note':
      return <NoteSheet {...shared} />;
    case 'followup':
      return <FollowUpSheet {...shared} />;
    case 'stage':
      return <StageSheet {...shared} />;
    case 'assign':
      return <AssignSheet {...shared} />;
    case 'lost':
      return <LostSheet {...shared} />;
  }
}
