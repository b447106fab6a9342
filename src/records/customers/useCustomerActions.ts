/*
 * Builds the menu of one customer and carries out its archive and restore entries. Archiving takes
 * three steps: the service is asked what is linked to the customer, an alert shows the answer, and
 * only its "Archive" button sends the request. Results and failures of the writes are reported in
 * the snackbar, a failed check in an alert. The state of these calls flows back into the items, so
 * their labels can follow it.
 */
import { router } from 'expo-router';
import { useState } from 'react';

import { apiErrorMessage } from '@/core/api/apiErrors';
import { openLink } from '@/core/contact/openLink';
import { useCanCreateQuotation } from '@/core/roles/useCanCreateQuotation';
import { snackbar } from '@/core/snackbar/snackbar';
import { dialog } from '@/ui/dialog/dialog';
import type { ActionItem } from '@/ui/menu/ActionItem';

import { archiveCopy, detailsOf } from './archiveCopy';
import type { ArchiveOutcome, Customer } from './Customer';
import { type CustomerMenuOptions, customerActions } from './customerActions';
import { checkDeletion } from './customerQueries';
import { customerName } from './customerTexts';
import { useArchiveCustomer, useRestoreCustomer } from './customerWrites';
import { useCustomerPermissions } from './useCustomerPermissions';

export type CustomerActionMenu = {
  items: ActionItem[];
  /** For a restore button outside the menu. */
  restore: () => void;
  restoring: boolean;
};

/**
 * `onArchived` is taken out by the hook itself; the other options go on to `customerActions`.
 */
type Options = CustomerMenuOptions & { onArchived?: () => void };

/** The menu of a customer. Before it archives one it asks the service what is linked to them. */
export function useCustomerActions(customer: Customer, { onArchived, ...options }: Options = {}): CustomerActionMenu {
  const rights = useCustomerPermissions();
  const quote = useCanCreateQuotation();
  const archiveCall = useArchiveCustomer();
  const restoreCall = useRestoreCustomer();
  const [checking, setChecking] = useState(false);
  const id = customer._id ?? '';
  const name = customerName(customer);

  // Finds this customer's refusal in a reply that otherwise counts as a success. Both the callback
  // and the message depend on it, so they can't disagree.
  const refusalIn = (outcome: ArchiveOutcome | undefined) => outcome?.blocked?.find((refused) => refused.id === id);

  const archive = () => {
    // Only while this menu is on screen: whoever has moved on isn't sent back from where they are now.
    const onSuccess = (outcome: ArchiveOutcome | undefined) => {
      if (!refusalIn(outcome)) onArchived?.();
    };
    // The promise settles even if the menu has gone, so the snackbar still reports the result,
    // whereas an `onSuccess` given to the call is skipped after unmounting.
    void archiveCall.mutateAsync(id, { onSuccess }).then(
      (outcome) => {
        const refusal = refusalIn(outcome);
        snackbar(
          refusal
            ? `${name} could not be archived: ${detailsOf(refusal.blockers, ' and ')}.`
            : 'Customer archived. You can restore them at any time.',
        );
      },
      (error) => snackbar(apiErrorMessage(error, 'This customer could not be archived. Try again.')),
    );
  };

  // Sends nothing that changes the customer. `checking` is set before the request and cleared in
  // `finally`, so a failed check doesn't leave the menu busy.
  const askToArchive = () => {
    setChecking(true);
    void checkDeletion(id)
      .then(
        (check) => {
          // A blocked customer gets an alert that can only be closed; `archive` is reachable
          // solely through the destructive button of the other one. The service may still refuse
          // afterwards, which `archive` handles.
          const { blocked, title, message } = archiveCopy(name, check);
          dialog.alert(
            title,
            message,
            blocked
              ? [{ text: 'Close', style: 'cancel' }]
              : [
                  { text: 'Cancel', style: 'cancel' },
                  { text: 'Archive', style: 'destructive', onPress: archive },
                ],
          );
        },
        () =>
          dialog.alert(
            'Can’t archive this customer',
            'Could not check what is linked to this customer. Try again in a moment.',
          ),
      )
      .finally(() => setChecking(false));
  };

  // Needs no check or question beforehand. Both outcomes are handled here, so callers have no
  // promise to wait for.
  const restore = () =>
    void restoreCall.mutateAsync(id).then(
      () => snackbar('Customer restored.'),
      (error) => snackbar(apiErrorMessage(error, 'This customer could not be restored. Try again.')),
    );

  // The caller's options are spread first, so the hook's own values win over any of the same name.
  // While the check runs the state is "checking", then "archiving" during the request, and false
  // otherwise.
  const items = customerActions({
    ...options,
    customer,
    rights: { ...rights, quote },
    open: router.push,
    openLink: (link) => void openLink(link),
    archive: askToArchive,
    archiving: (checking && 'checking') || (archiveCall.isPending && 'archiving'),
    restore,
    restoring: restoreCall.isPending,
  });
  return { items, restore, restoring: restoreCall.isPending };
}
