import { apiErrorMessage } from '@/core/api/apiErrors';
import { useOpenRoute } from '@/core/navigation/useOpenRoute';
import { snackbar } from '@/core/snackbar/snackbar';
import { dialog } from '@/ui/dialog/dialog';
import type { ActionItem } from '@/ui/menu/ActionItem';
import { leave } from '@/ui/screen/useLeave';

import { type LeadMenu, leadActions } from './leadActions';
import { useArchiveLead } from './leadWrites';
import { useLeadPermissions } from './useLeadPermissions';

/** The menu of a lead. It opens routes and asks the caller for sheets; it archives by itself. */
export function useLeadActions(menu: LeadMenu): ActionItem[] {
  const { lead, from } = menu;
  const open = useOpenRoute();
  const rights = useLeadPermissions();
  const { mutateAsync, isPending } = useArchiveLead(lead._id ?? '');

  const archive = () =>
    // Whoever has left the screen in the meantime is told, but not sent back from where they are now.
    void mutateAsync(undefined, { onSuccess: from === 'view' ? () => leave('/leads') : undefined }).then(
      () => snackbar('Lead archived'),
      (error) => snackbar(apiErrorMessage(error)),
    );

  const askToArchive = () =>
    dialog.alert(
      'Archive this lead?',
      `${lead.name || 'this enquiry'} leaves the desk and every list. Its history is kept, but it can only be restored by an admin.`,
      [
        { text: 'Cancel', style: 'cancel' },
        { text: 'Archive', style: 'destructive', onPress: archive },
      ],
    );

  return leadActions({ ...menu, rights, open, archive: askToArchive, isArchiving: isPending });
}
