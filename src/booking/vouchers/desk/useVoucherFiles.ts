import { useEffect, useRef, useState } from 'react';

import { savePdf } from '@/core/files/savePdf';
import { viewPdf } from '@/core/files/viewPdf';
import { snackbar } from '@/core/snackbar/snackbar';
import { useTheme } from '@/core/theme/useTheme';
import { useStillInFront } from '@/ui/overlay/useStillInFront';

import type { VoucherRef } from '../data/VoucherDeskEntry';
import { voucherApi, voucherError } from '../data/voucherApi';
import { voucherFileName } from '../data/voucherRegister';

export type VoucherFiles = ReturnType<typeof useVoucherFiles>;

/**
 * Opens and saves documents, one at a time. `busyDocument` is the key that was given for the one on its way. Nothing
 * opens once the user has left the desk, or over another of its sheets than the one it was asked for on.
 */
export function useVoucherFiles(bookingId: string, openSheet: object | null) {
  const theme = useTheme();
  const [busyDocument, setBusyDocument] = useState<string | null>(null);
  const isFetching = useRef(false);
  const sheetNow = useRef(openSheet);
  const askedOn = useRef(openSheet);
  useEffect(() => {
    sheetNow.current = openSheet;
  }, [openSheet]);
  const isWanted = useStillInFront(() => sheetNow.current !== null && sheetNow.current !== askedOn.current);

  /** Gives whether the document was handed over, and nothing when that failed. */
  const hand = async (key: string, work: () => Promise<boolean>, fallback: string) => {
    if (isFetching.current) return;
    isFetching.current = true;
    askedOn.current = sheetNow.current;
    setBusyDocument(key);
    const isHandedOver = await work().catch((error) => snackbar(voucherError(error, fallback)));
    if (isHandedOver === false) snackbar(key === 'pack' ? 'The travel pack is ready' : 'The voucher is ready');
    isFetching.current = false;
    setBusyDocument(null);
    return isHandedOver;
  };
  const view = async (url: string) => {
    if (!isWanted()) return false;
    await viewPdf(url, theme);
    return true;
  };
  const urlOf = (ref: VoucherRef) => voucherApi.copyUrl(bookingId, ref);

  return {
    busyDocument,
    openCopy: (ref: VoucherRef, key: string) =>
      hand(key, async () => view(await urlOf(ref)), 'The voucher could not be opened'),
    saveCopy: (ref: VoucherRef, key: string) =>
      hand(
        key,
        async () => savePdf(await urlOf(ref), voucherFileName(ref), isWanted),
        'The voucher could not be downloaded',
      ),
    openPack: (url: string) => hand('pack', () => view(url), 'The pack could not be opened. Build it again.'),
    savePack: (url: string, name: string) =>
      hand('pack', () => savePdf(url, name, isWanted), 'The pack could not be downloaded. Build it again.'),
  };
}
