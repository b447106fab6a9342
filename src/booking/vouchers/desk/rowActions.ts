import type { ActionItem } from '@/ui/menu/ActionItem';
import { menuGroups } from '@/ui/menu/menuGroups';

import { copyWord, issueBlockReason, issuedCopies } from '../data/deskStatus';
import type { VoucherCopy, VoucherDeskEntry } from '../data/VoucherDeskEntry';
import type { VoucherPermissions } from '../useVoucherPermissions';

type RowHandlers = Record<'issue' | 'send', () => void> &
  Record<'preview' | 'download' | 'void', (copy: VoucherCopy) => void>;

/** Everything that can be done with one entry. */
export function rowActions(
  entry: VoucherDeskEntry,
  { locked, can }: { locked: boolean; can: VoucherPermissions },
  on: RowHandlers,
): ActionItem[] {
  const copies = issuedCopies(entry);
  const isIssued = copies.length > 0;
  const blockReason = issueBlockReason(entry);
  const forEachCopy = (act: 'preview' | 'download' | 'void', item: (word: string) => Omit<ActionItem, 'onPress'>) =>
    copies.map((copy) => ({ ...item(copyWord(copy.audience)), onPress: () => on[act](copy) }));

  return menuGroups(
    [
      ...forEachCopy('preview', (word) => ({ icon: { material: 'visibility' }, label: `Preview ${word}` })),
      ...forEachCopy('download', (word) => ({ icon: { material: 'file-download' }, label: `Download ${word}` })),
    ],
    [
      can.manage && {
        icon: { material: 'refresh' },
        label: isIssued ? 'Reissue…' : 'Issue…',
        hint: blockReason ?? undefined,
        disabled: locked || !!blockReason,
        onPress: on.issue,
      },
      can.manage &&
        isIssued && { icon: { material: 'forward-to-inbox' }, label: 'Send…', disabled: locked, onPress: on.send },
    ],
    can.void
      ? forEachCopy('void', (word) => ({
          icon: { material: 'block' },
          label: `Void ${word}…`,
          danger: true,
          disabled: locked,
        }))
      : [],
  );
}
