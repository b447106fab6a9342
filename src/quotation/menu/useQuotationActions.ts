import type { MaterialIconName } from '@/ui/icons/MaterialIcon';
import type { ActionItem } from '@/ui/menu/ActionItem';
import { menuGroups } from '@/ui/menu/menuGroups';
import { useLeave } from '@/ui/screen/useLeave';
import type { QuotationRecord } from '../data/QuotationRecord';
import type { ActKey } from '../data/quotationActs';
import type { QuotationCapabilities } from '../data/quotationCapabilities';
import { useQuotationPermissions } from '../data/useQuotationPermissions';
import { type QuotationSheetRequest, shareAct, sheetFor } from './sheetFor';
import { useQuotationEntries } from './useQuotationEntries';

const ACT_ICON = {
  send: 'send',
  resend: 'send',
  shareLink: 'share',
  chase: 'campaign',
  logReply: 'reply',
  accept: 'emoji-events',
  decline: 'highlight-off',
  convert: 'work-outline',
  extend: 'more-time',
  reopen: 'restore',
} as const satisfies Partial<Record<ActKey, MaterialIconName>>;

const WORKFLOW_ACTS = ['chase', 'logReply', 'accept', 'convert', 'extend', 'decline', 'reopen'] as const;

interface Occasion {
  quotation: QuotationRecord;
  caps: QuotationCapabilities;
  onSheet: (request: QuotationSheetRequest) => void;
  /** The name of the package that the screen shows. */
  activePackage?: string;
  onSwitchPackage: () => void;
}

/** The menu of a quotation's screen. A blocked act stays in it only where the user can remove what blocks it. */
export function useQuotationActions({
  quotation,
  caps,
  onSheet,
  activePackage,
  onSwitchPackage,
}: Occasion): ActionItem[] {
  const rights = useQuotationPermissions();
  const onDeleted = useLeave('/quotations');
  const sharing = shareAct(caps);
  const mayShare = rights.send && !!caps.acts[sharing]?.allowed;
  const { edit, pdf, duplicate, remove } = useQuotationEntries({ quotation, caps, mayShare, onSheet, onDeleted });

  const entryFor = (key: keyof typeof ACT_ICON): ActionItem | null => {
    const act = caps.acts[key];
    const sheet = sheetFor(key, rights);
    if (!sheet || !(act?.allowed || act?.blockedFixable)) return null;
    return {
      icon: { material: ACT_ICON[key] },
      label: act.label,
      disabled: !act.allowed,
      hint: (!act.allowed && act.blockedReason) || undefined,
      onPress: () => onSheet({ sheet }),
    };
  };

  return menuGroups(
    [
      (quotation.packageOptions?.length ?? 0) > 1 && {
        icon: { material: 'swap-horiz' },
        label: 'Switch package',
        hint: activePackage && `Showing ${activePackage}`,
        onPress: onSwitchPackage,
      },
    ],
    [edit('edit')],
    [mayShare && entryFor(sharing), pdf],
    WORKFLOW_ACTS.map(entryFor),
    [duplicate],
    [remove],
  );
}
