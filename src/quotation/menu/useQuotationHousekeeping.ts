import { apiErrorMessage } from '@/core/api/apiErrors';
import { lostAnswerText } from '@/core/api/rereadIfLost';
import { useOpenRoute } from '@/core/navigation/useOpenRoute';
import { snackbar } from '@/core/snackbar/snackbar';
import { joined } from '@/core/text/joined';
import { dialog } from '@/ui/dialog/dialog';

import type { QuotationRecord } from '../data/QuotationRecord';
import { quotationTitle } from '../data/quotationTexts';
import { useAcceptanceCheck, useDeleteQuotation, useDuplicateQuotation } from '../data/quotationWrites';

const tell = (error: unknown) => snackbar(apiErrorMessage(error));

function tellOfCopy(copy: QuotationRecord | undefined, openRoute: (href: string) => void): void {
  const open = copy?._id ? { label: 'Open', onPress: () => openRoute(`/quotations/${copy._id}`) } : undefined;
  snackbar(joined(['Copy created', copy?.metadata?.quotationNumber], ' — '), open);
}

/** Copying and deleting a quotation. Both report in the snackbar, also once their card or screen has gone. */
export function useQuotationHousekeeping(quotation: QuotationRecord, { onDeleted }: { onDeleted?: () => void } = {}) {
  const openRoute = useOpenRoute();
  const duplicate = useDuplicateQuotation();
  const acceptance = useAcceptanceCheck(quotation);
  const remove = useDeleteQuotation();

  const makeCopy = () => {
    snackbar('Making a copy…');
    duplicate.mutateAsync(quotation._id).then(
      ({ data }) => tellOfCopy(data, openRoute),
      (error) => snackbar(lostAnswerText(error) ?? apiErrorMessage(error)),
    );
  };
  const deleteNow = () =>
    acceptance
      .mutateAsync()
      .then(() => remove.mutateAsync(quotation._id))
      .then(() => {
        snackbar('Quotation deleted');
        onDeleted?.();
      }, tell);
  const confirmDelete = () => {
    const title = quotationTitle(quotation);
    const number = quotation.metadata?.quotationNumber;
    const name = number ? `${number} (${title})` : title;
    dialog.alert('Delete this quotation?', `${name} will be removed from your quotations. This can't be undone.`, [
      { text: 'Cancel', style: 'cancel' },
      { text: 'Delete', style: 'destructive', onPress: deleteNow },
    ]);
  };

  return { makeCopy, copying: duplicate.isPending, confirmDelete, deleting: acceptance.isPending || remove.isPending };
}
