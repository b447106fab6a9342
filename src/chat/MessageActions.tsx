/*
 * Offers what the user may do with one message, as a sheet of actions. The rights come from the
 * entry, the user's id and role, and the right to write; deleting asks first and then goes through
 * the mutation. The panel is told of a deletion so that it can end an edit of the same line.
 */
import { apiErrorMessage } from '@/core/api/apiErrors';
import { copyText } from '@/core/contact/copyText';
import { userId } from '@/core/session/CurrentUser';
import { useAuth } from '@/core/session/useAuth';
import { snackbar } from '@/core/snackbar/snackbar';
import type { ConversationEntry } from '@/quotation/data/ConversationEntry';
import { dialog } from '@/ui/dialog/dialog';
import { DELETE_ICON } from '@/ui/fields/deleteIcon';
import type { ActionItem } from '@/ui/menu/ActionItem';
import { ActionSheet } from '@/ui/menu/ActionSheet';

import type { ChatTarget } from './Conversation';
import { isChat, permissionsFor } from './chatLines';
import { useDeleteMessage } from './conversationQueries';

interface MessageActionsProps {
  target: ChatTarget;
  entry: ConversationEntry;
  canWrite: boolean;
  /** Left out while there is no composer to edit in. */
  onEdit?: () => void;
  onDeleted: () => void;
  onClose: () => void;
}

/** What a long press on a message offers. */
export function MessageActions({ target, entry, canWrite, onEdit, onDeleted, onClose }: MessageActionsProps) {
  const user = useAuth((state) => state.user);
  const { mutateAsync: remove } = useDeleteMessage(target);
  const isAdmin = user?.role === 'owner' || user?.role === 'admin';
  const { canEdit, canDelete } = permissionsFor(entry, { userId: userId(user), isAdmin, canWrite });
  // Used for the title and to decide whether there is something to copy: a message of spaces
  // counts as empty.
  const text = entry.description?.trim();

  // Copies the text as it was written, with the spaces around it.
  const copy = () => copyText(entry.description ?? '', 'Copied');

  const deleteNow = () =>
    remove(entry._id).then(
      () => {
        // Runs only after the deletion went through. If it fails, an edit in progress is left
        // alone.
        onDeleted();
        snackbar('Message deleted');
      },
      (failure) => snackbar(apiErrorMessage(failure)),
    );

  // The warning depends on who can see the entry: a chat line changes for the customer too, any
  // other only here.
  const askToDelete = () =>
    dialog.alert(
      'Delete this message?',
      isChat(entry) ? 'Your customer will see “Message deleted” in its place.' : 'It will read “Message deleted” here.',
      [
        { text: 'Cancel', style: 'cancel' },
        { text: 'Delete', style: 'destructive', onPress: deleteNow },
      ],
    );

  const messageActions: ActionItem[] = [];
  if (text) messageActions.push({ icon: 'copy-outline', label: 'Copy text', onPress: copy });
  // Needs the right to edit and also a composer to edit in.
  if (canEdit && onEdit) messageActions.push({ icon: 'create-outline', label: 'Edit', onPress: onEdit });
  if (canDelete) messageActions.push({ icon: DELETE_ICON, label: 'Delete', danger: true, onPress: askToDelete });

  return <ActionSheet visible title={text ? `“${text}”` : 'Message'} actions={messageActions} onClose={onClose} />;
}
