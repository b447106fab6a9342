import { router, useNavigation } from 'expo-router';
import { snackbar } from '@/core/snackbar/snackbar';
import { DELETE_ICON } from '@/ui/fields/deleteIcon';
import type { MaterialIconName } from '@/ui/icons/MaterialIcon';
import type { ActionItem } from '@/ui/menu/ActionItem';

import type { QuotationRecord } from '../data/QuotationRecord';
import type { QuotationCapabilities } from '../data/quotationCapabilities';
import { useQuotationPermissions } from '../data/useQuotationPermissions';
import type { QuotationSheetRequest } from './sheetFor';
import { useDownloadPdf } from './useDownloadPdf';
import { useQuotationHousekeeping } from './useQuotationHousekeeping';

interface Occasion {
  quotation: QuotationRecord;
  caps: QuotationCapabilities;
  mayShare: boolean;
  onSheet: (request: QuotationSheetRequest) => void;
  onDeleted?: () => void;
}

type Entry = ActionItem | false;

/** The entries that a quotation's card and its screen both offer; false where this user can't have one. */
export function useQuotationEntries({ quotation, caps, mayShare, onSheet, onDeleted }: Occasion) {
  const rights = useQuotationPermissions();
  const navigation = useNavigation();
  const { makeCopy, copying, confirmDelete, deleting } = useQuotationHousekeeping(quotation, { onDeleted });
  const { download, downloading } = useDownloadPdf(quotation, mayShare, () => {
    if (!mayShare) {
      return snackbar(
        "This quotation's PDF hasn't been generated yet. Ask a colleague who can share it to generate it.",
      );
    }
    // The answer may come when the user is on another screen.
    if (!navigation.isFocused()) return snackbar("This quotation's PDF hasn't been generated yet.");
    snackbar("This quotation's PDF hasn't been generated yet — opening the share panel so you can create it.");
    onSheet({ sheet: 'share', tab: 'pdf' });
  });
  const { acts } = caps;
  const onlyNotes = acts.edit?.label === 'Edit notes';
  const params = { id: quotation._id, ...(onlyNotes && { tab: 'Notes' }) };

  const edit = (icon: MaterialIconName): Entry =>
    rights.edit &&
    !!acts.edit?.allowed && {
      icon: { material: onlyNotes ? 'edit-note' : icon },
      label: onlyNotes ? 'Edit notes' : 'Edit quotation',
      onPress: () => router.push({ pathname: '/quotation/edit/[id]', params }),
    };
  const pdf: Entry = {
    icon: { material: 'file-download' },
    label: downloading ? 'Downloading…' : 'Download PDF',
    disabled: downloading,
    onPress: download,
  };
  const duplicate: Entry = rights.create &&
    !!acts.duplicate?.allowed && {
      icon: { material: 'content-copy' },
      label: copying ? 'Duplicating…' : 'Duplicate quotation',
      disabled: copying,
      onPress: makeCopy,
    };
  const remove: Entry = rights.remove &&
    !!acts.remove?.allowed && {
      icon: DELETE_ICON,
      label: 'Delete quotation',
      danger: true,
      disabled: deleting,
      onPress: confirmDelete,
    };
  return { edit, pdf, duplicate, remove };
}
