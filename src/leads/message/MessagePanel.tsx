import { useState } from 'react';

import { askToDiscard } from '@/ui/dialog/askToDiscard';
import { ShareSheet } from '@/ui/share/ShareSheet';
import { useShareSheet } from '@/ui/share/useShareSheet';

import type { LeadSheetProps } from '../LeadSheetRequest';
import { MessageComposer } from './MessageComposer';
import { MESSAGE_PANEL_TABS, type MessageTab } from './messageChannels';

export interface MessagePanelProps extends LeadSheetProps {
  initialTab?: MessageTab;
  panelTop?: number;
}

/** Answers an enquiry through one of the phone's apps, or records what was written elsewhere. */
export function MessagePanel({ lead, initialTab, panelTop, onClose }: MessagePanelProps) {
  const share = useShareSheet<MessageTab>({ tabs: MESSAGE_PANEL_TABS, initialTab, onClose, holdsOpen: true });
  const [isTyped, setTyped] = useState(false);
  const close = isTyped ? () => askToDiscard(share.close) : share.close;
  return (
    <ShareSheet
      share={{ ...share, close }}
      title="Message customer"
      panelTop={panelTop}
      asksFirst={isTyped}
      record={lead}
    >
      {(shown) => <MessageComposer share={share} lead={shown} onTyped={setTyped} />}
    </ShareSheet>
  );
}
