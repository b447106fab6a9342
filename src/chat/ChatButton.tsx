import { plural } from '@/core/text/plural';
import { ActionButton } from '@/ui/chips/ActionButton';

import { badgeLabel } from './chatLines';

/** Opens the customer chat from a record's contact bar. */
export const ChatButton = ({ unseen, onPress }: { unseen: number; onPress: () => void }) => (
  <ActionButton
    material="chat"
    label="Chat"
    badge={unseen > 0 ? badgeLabel(unseen) : undefined}
    a11yHint={unseen > 0 ? plural(unseen, 'unread message') : undefined}
    onPress={onPress}
  />
);
