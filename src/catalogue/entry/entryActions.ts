import { apiErrorMessage } from '@/core/api/apiErrors';
import { copyText } from '@/core/contact/copyText';
import { openLink } from '@/core/contact/openLink';
import { snackbar } from '@/core/snackbar/snackbar';
import { systemShare } from '@/platform/systemShare';
import type { ActionItem } from '@/ui/menu/ActionItem';

/** Which groups a menu has. The entry's own screen leaves both out. */
export type EntryMenuOptions = { view?: boolean; contact?: boolean };

/** No entry without a link. */
export const linkItem = (
  label: string,
  icon: ActionItem['icon'],
  link: string | null | undefined,
): ActionItem | null => (link ? { label, icon, onPress: () => void openLink(link) } : null);

/** Nobody needs telling that they closed the phone's share sheet. */
export const shareDetails = (text: string, title: string) => void systemShare.text(text, title).catch(() => {});

export function shareItems(entry: { noun: string; title: string; text: () => string; webUrl: string }): ActionItem[] {
  const copied = `Link copied. It opens this ${entry.noun} on the web.`;
  return [
    { label: 'Share details', icon: { material: 'share' }, onPress: () => shareDetails(entry.text(), entry.title) },
    {
      label: 'Copy link',
      icon: { material: 'link' },
      onPress: () => void copyText(entry.webUrl, copied, 'Couldn’t copy the link.'),
    },
  ];
}

export const reportFailure = (fallback: string) => (error: unknown) => snackbar(apiErrorMessage(error, fallback));

/** Writes a flag and offers to take it back. Both report from the promise: the card may have left its list by then. */
export function setWithUndo(write: (value: boolean) => Promise<unknown>, value: boolean, done: string, failed: string) {
  const undo = () => void write(!value).catch(reportFailure(failed));
  void write(value).then(() => snackbar(done, { label: 'Undo', onPress: undo }), reportFailure(failed));
}

export const activeText = (name: string, active: boolean) =>
  active ? `${name} is active again.` : `${name} is inactive. New quotations won’t offer it.`;
