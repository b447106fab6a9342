import { useState } from 'react';

import { snackbar } from '@/core/snackbar/snackbar';
import { plural } from '@/core/text/plural';
import { useSubmit } from '@/ui/act/useSubmit';

import type { VoucherDeskEntry, VoucherKind } from './data/VoucherDeskEntry';
import { type TravelPack, voucherApi, voucherError } from './data/voucherApi';
import { type PackType, plainFileName } from './data/voucherRegister';

export type BuiltPack = {
  url: string;
  filename: string;
  total: number;
  unissued: number;
  builtAt: Date;
  kinds: readonly PackType[];
  copies: string;
};

export type PackWork = ReturnType<typeof useTravelPack>;

/** Names the guest copies on file for these kinds: each that is issued or voided changes it. */
const guestCopies = (items: readonly VoucherDeskEntry[], kinds: readonly PackType[]) =>
  items
    .filter(({ kind }) => kinds.some(({ id }) => id === kind))
    .map(({ copies: { guest } }) => guest && `${guest.voucherNumber} ${guest.revision}`)
    .join();

/** The kinds chosen for the pack, and the last one built while the desk is open, until a voucher in it is replaced. */
export function useTravelPack(
  bookingId: string,
  bookingNumber: string | null | undefined,
  kinds: readonly PackType[],
  items: readonly VoucherDeskEntry[],
) {
  const [leftOut, setLeftOut] = useState<readonly VoucherKind[]>([]);
  const [built, setBuilt] = useState<BuiltPack | null>(null);
  const { busy: building, submit } = useSubmit();
  const chosen = kinds.filter(({ id }) => !leftOut.includes(id));

  const take = (pack: TravelPack) => {
    const total = pack.totalVouchers ?? 0;
    const unissued = pack.unissued ?? 0;
    const services = plural(total, 'service');
    snackbar(
      unissued > 0
        ? `Pack built with ${services} — ${unissued} with no issued voucher yet`
        : `Travel document pack built with ${services}`,
    );
    if (!pack.downloadUrl) return;
    const filename = plainFileName(pack.filename || `Travel_Documents_${bookingNumber || bookingId}.pdf`);
    const copies = guestCopies(items, chosen);
    setBuilt({ url: pack.downloadUrl, filename, total, unissued, builtAt: new Date(), kinds: chosen, copies });
  };
  const tell = (error: unknown) => snackbar(voucherError(error, 'The travel document pack could not be built'));

  return {
    kinds,
    chosen,
    built: built && built.copies === guestCopies(items, built.kinds) ? built : null,
    building,
    vouchered: chosen.reduce((sum, { issued }) => sum + issued, 0),
    missing: chosen.reduce((sum, { count, issued }) => sum + count - issued, 0),
    outdated: items.filter(
      ({ kind, copies }) => copies.guest?.state === 'stale' && chosen.some(({ id }) => id === kind),
    ).length,
    toggle: (id: VoucherKind) =>
      setLeftOut(leftOut.includes(id) ? leftOut.filter((other) => other !== id) : [...leftOut, id]),
    build: () =>
      submit(() =>
        voucherApi
          .buildPack(
            bookingId,
            chosen.map(({ id }) => id),
          )
          .then(take, tell),
      ),
  };
}
