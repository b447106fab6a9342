import { useQueryClient } from '@tanstack/react-query';

import { supplierKeys } from '@/booking/suppliers/orders/supplierQueries';
import { KEY_ROOTS, refresh } from '@/core/api/refresh';
import { bookingKeys } from '@/records/bookings/bookingQueries';
import { invoiceEditorKeys } from '@/records/invoices/invoiceKeys';

/** Ends when the changes have been read again; all else that a change can touch follows. */
export function useAfterAmendmentWrite(bookingId: string) {
  const client = useQueryClient();
  return async (): Promise<void> => {
    const { amendments, detail, payments, readiness, lists } = bookingKeys;
    await client.invalidateQueries({ queryKey: amendments(bookingId) });
    const own = [detail, payments, readiness, supplierKeys.list, invoiceEditorKeys.booking].map((keyOf) =>
      keyOf(bookingId),
    );
    refresh(client, ...own, lists(), KEY_ROOTS.customers, KEY_ROOTS.dashboard);
  };
}
