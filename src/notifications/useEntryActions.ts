/*
 * Supplies the press action and the menu for inbox entries, built on the shared notification
 * mutations. Hiding and muting go through offerUndo, which confirms at once and ties the undo to
 * the outcome of the write. Reading and unreading need no undo, since each is the other's reverse
 * in the menu.
 */
import { type QueryClient, useQueryClient } from '@tanstack/react-query';

import { api } from '@/core/api/api';
import { apiErrorMessage } from '@/core/api/apiErrors';
import { refresh } from '@/core/api/refresh';
import type { NotificationItem } from '@/core/notifications/NotificationItem';
import {
  markRead,
  notificationKeys,
  useHide,
  useMarkRead,
  useMarkUnread,
  usePreferences,
  useSaveMutedCategories,
} from '@/core/notifications/notificationQueries';
import { useOpenDestination } from '@/core/notifications/useOpenDestination';
import { snackbar } from '@/core/snackbar/snackbar';
import type { ActionItem } from '@/ui/menu/ActionItem';

const ignore = () => {};

/** Says at once that it is done. "Undo" waits for the write, and has nothing to do when that failed. */
function offerUndo(write: Promise<unknown>, texts: { done: string; failed: string }, undo: () => void): void {
  // A failure resolves to what snackbar returns instead of rejecting, and the undo is skipped only
  // because that is falsy.
  const succeeded = write.then(
    () => true,
    (failure) => snackbar(apiErrorMessage(failure, texts.failed)),
  );
  snackbar(texts.done, { label: 'Undo', onPress: async () => (await succeeded) && undo() });
}

/** The service brings a hidden entry back only by making it unread. */
async function unhide(client: QueryClient, { id, isUnread }: NotificationItem): Promise<void> {
  // Errors are swallowed at both steps so that the refresh still runs and shows what the service
  // really holds. The order matters: marking as read first would be overturned by the unread call.
  await api.post(`/notifications/${encodeURIComponent(id)}/unread`).catch(ignore);
  if (!isUnread) await markRead([id]).catch(ignore);
  refresh(client, notificationKeys.all);
}

/** What a press on an entry does, and what its menu offers. */
export function useEntryActions() {
  const client = useQueryClient();
  const openDestination = useOpenDestination();
  const { data } = usePreferences();
  const { mutate: read } = useMarkRead();
  const { mutate: unread } = useMarkUnread();
  const { mutateAsync: hide } = useHide();
  const { mutateAsync: saveMuted } = useSaveMutedCategories();
  const muted = data?.preferences?.mutedCategories ?? [];

  const open = (n: NotificationItem) => {
    if (n.isUnread) read([n.id]);
    openDestination(n);
  };

  const menuOf = (n: NotificationItem): ActionItem[] => {
    // Undefined until the preferences are loaded or when the category is not in the schema; the
    // mute entry is then left out.
    const label = data?.schema?.find(({ id }) => id === n.category)?.label;
    const mute: ActionItem = {
      icon: 'notifications-off-outline',
      label: 'Turn off similar',
      groupStart: true,
      // Undo writes back the list as it was when the menu was made: with ['system'] muted,
      // 'billing' saves ['system', 'billing'] and undo saves ['system'].
      onPress: () =>
        offerUndo(
          saveMuted([...muted, n.category]),
          { done: `${label} turned off`, failed: 'Could not change that. Try again.' },
          () => saveMuted(muted).catch(ignore),
        ),
    };
    return [
      n.isUnread
        ? { icon: 'mail-open-outline', label: 'Mark as read', onPress: () => read([n.id]) }
        : { icon: 'mail-unread-outline', label: 'Mark as unread', onPress: () => unread(n.id) },
      {
        icon: 'eye-off-outline',
        label: 'Hide notification',
        // The undo keeps n from before the hiding, so unhide knows whether it had been read.
        onPress: () =>
          offerUndo(hide(n.id), { done: 'Notification hidden', failed: 'Could not hide it. Try again.' }, () =>
            unhide(client, n),
          ),
      },
      ...(label && !muted.includes(n.category) ? [mute] : []),
    ];
  };

  return { open, menuOf };
}
