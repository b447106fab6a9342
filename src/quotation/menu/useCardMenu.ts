import { router } from 'expo-router';
import type { Glyph } from '@/ui/menu/ActionGlyph';
import type { ActionItem } from '@/ui/menu/ActionItem';
import { menuGroups } from '@/ui/menu/menuGroups';

import type { QuotationRecord } from '../data/QuotationRecord';
import { getQuotationCapabilities } from '../data/quotationCapabilities';
import { useQuotationPermissions } from '../data/useQuotationPermissions';
import type { QuotationSheetRequest, SheetName } from './sheetFor';
import { useQuotationEntries } from './useQuotationEntries';

/** The menu of a quotation's card. Its records come without capabilities, so they are worked out here. */
export function useCardMenu(
  quotation: QuotationRecord,
  onSheet: (request: QuotationSheetRequest) => void,
): ActionItem[] {
  const { send, approve } = useQuotationPermissions();
  const caps = getQuotationCapabilities(quotation);
  const mayShare = send && caps.canShareLink;
  const { edit, pdf, duplicate, remove } = useQuotationEntries({ quotation, caps, mayShare, onSheet });
  const opens = (sheet: SheetName, label: string, icon: Glyph) => ({ icon, label, onPress: () => onSheet({ sheet }) });

  return menuGroups(
    [
      edit('mode-edit-outline'),
      { icon: 'eye-outline', label: 'View quotation', onPress: () => router.push(`/quotations/${quotation._id}`) },
    ],
    [mayShare && opens('share', 'Share with customer', 'share-social-outline'), pdf],
    [
      approve && caps.canAccept && opens('approve', 'Approve quotation', { material: 'check-circle-outline' }),
      approve && caps.canConvert && opens('convert', 'Convert to booking', { material: 'work-outline' }),
    ],
    [duplicate],
    [remove],
  );
}
