/*
 * Builds the panel's menu from what the user may do and what the conversation holds. `shown`
 * decides which of two sheets is drawn: the list of actions, or the choice of chat mode that one
 * of them leads to. A chosen mode is saved through the mutation, and its outcome is told in a
 * snackbar.
 */
import { useState } from 'react';
import { apiErrorMessage } from '@/core/api/apiErrors';
import { useOpenRoute } from '@/core/navigation/useOpenRoute';
import { useMaySeeLeads } from '@/core/roles/useMaySeeLeads';
import { snackbar } from '@/core/snackbar/snackbar';
import { joined } from '@/core/text/joined';
import { plural } from '@/core/text/plural';
import type { ActionItem } from '@/ui/menu/ActionItem';
import { ActionSheet } from '@/ui/menu/ActionSheet';
import { IconButton } from '@/ui/sheet/share/IconButton';

import type { ChatMode, ChatTarget, Conversation } from './Conversation';
import { type ChatCopy, modeHint, modeLabel, modeQuestion } from './chatTexts';
import { useChatMode } from './conversationQueries';

const MODES: readonly ChatMode[] = ['inherit', 'on', 'off'];
/** One window must have closed before the next opens. */
const MENU_CLOSED_MS = 300;

interface ChatMenuProps {
  target: ChatTarget;
  conversation: Conversation;
  canWrite: boolean;
  copy: ChatCopy;
  /** Of the whole panel. */
  onClose: () => void;
}

/** The panel's three dots: whether the customer may write, and the way to the enquiry. */
export function ChatMenu({ target, conversation: { chat, enquiry }, canWrite, copy, onClose }: ChatMenuProps) {
  // Holds one name at a time, so the two sheets are not drawn together.
  const [shown, setShown] = useState<'menu' | 'mode' | null>(null);
  const { mutateAsync: setMode } = useChatMode(target);
  const canReadLeads = useMaySeeLeads();
  const openRoute = useOpenRoute();
  const close = () => setShown(null);

  // Both outcomes are handled here, so a failed save ends in a message and not in an unhandled
  // rejection.
  const choose = (mode: ChatMode) =>
    setMode(mode).then(
      (answer) => snackbar(answer?.message || 'Chat setting saved'),
      (failure) => snackbar(apiErrorMessage(failure)),
    );

  const actions: ActionItem[] = [];
  // Without a chat status there is no mode to show or change.
  if (chat && canWrite) {
    actions.push({
      icon: 'chatbubbles-outline',
      label: 'Customer chat',
      hint: `${chat.enabled ? 'On' : 'Off'} · ${modeLabel(chat.mode, copy.noun)}`,
      // The wait lets the first sheet's window go before the second comes.
      onPress: () => setTimeout(() => setShown('mode'), MENU_CLOSED_MS),
    });
  }
  // Needs both a lead to open and the right to read leads.
  if (enquiry?.leadId && canReadLeads) {
    actions.push({
      icon: 'folder-open-outline',
      label: joined(['Open enquiry', enquiry.reference], ' '),
      hint: enquiry.entries ? `${plural(enquiry.entries, 'entry', 'entries')} in its whole conversation` : undefined,
      onPress: () => {
        // The panel stays mounted until its screen is told to close it, so that comes before the
        // move to the lead.
        onClose();
        openRoute(`/leads/${enquiry.leadId}`);
      },
    });
  }
  // With nothing to offer, the three dots are left out too.
  if (actions.length === 0) return null;

  return (
    <>
      <IconButton icon="ellipsis-vertical" label="More options" onPress={() => setShown('menu')} />
      {shown === 'menu' && <ActionSheet visible actions={actions} onClose={close} />}
      {shown === 'mode' && chat && (
        <ActionSheet
          visible
          title="Customer chat"
          subtitle={modeQuestion(copy)}
          actions={MODES.map((mode) => ({
            icon: mode === chat.mode ? 'radio-button-on' : 'radio-button-off',
            label: modeLabel(mode, copy.noun),
            hint: modeHint(mode, chat, copy),
            selected: mode === chat.mode,
            onPress: () => choose(mode),
          }))}
          onClose={close}
        />
      )}
    </>
  );
}
