import { useRef, useState } from 'react';

import { savePdf } from '@/core/files/savePdf';
import { viewPdf } from '@/core/files/viewPdf';
import { snackbar } from '@/core/snackbar/snackbar';
import { useTheme } from '@/core/theme/useTheme';

import type { VoucherRef } from '../data/VoucherDeskEntry';
import { voucherApi, voucherError } from '../data/voucherApi';
import { voucherFileName } from '../data/voucherRegister';

export type VoucherFiles = ReturnType<typeof useVoucherFiles>;

/** Opens and saves documents, one at a time. `busyDocument` is the key that was given for the one on its way. */
export function useVoucherFiles(bookingId: string) {
  const theme = useTheme();
  const [busyDocument, setBusyDocument] = useState<string | null>(null);
  const isFetching = useRef(false);

  const hand = async (key: string, work: () => Promise<unknown>, fallback: string) => {
    if (isFetching.current) return;
    isFetching.current = true;
    setBusyDocument(key);
    await work().catch((error) => snackbar(voucherError(error, fallback)));
    isFetching.current = false;
    setBusyDocument(null);
  };
  const urlOf = (ref: VoucherRef) => voucherApi.copyUrl(bookingId, ref);

  return {
    busyDocument,
    openCopy: (ref: VoucherRef, key: string) =>
      hand(key, async () => viewPdf(await urlOf(ref), theme), 'The voucher could not be opened'),
    saveCopy: (ref: VoucherRef, key: string) =>
      hand(key, async () => savePdf(await urlOf(ref), voucherFileName(ref)), 'The voucher could not be downloaded'),
    openPack: (url: string) => hand('pack', () => viewPdf(url, theme), 'The pack could not be opened. Build it again.'),
    savePack: (url: string, name: string) =>
      hand('pack', () => savePdf(url, name), 'The pack could not be downloaded. Build it again.'),
  };
}
