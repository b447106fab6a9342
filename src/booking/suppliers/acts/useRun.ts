import { lostAnswerText, rereadIfLost } from '@/core/api/rereadIfLost';
import { joined } from '@/core/text/joined';
import { useSubmit } from '@/ui/act/useSubmit';

import type { SupplierWorkOrder } from '../orders/SupplierWorkOrder';
import { type SupplierAnswer, supplierError } from '../orders/supplierApi';
import { useAfterSupplierWrite } from '../orders/supplierQueries';

export interface SupplierActProps {
  bookingId: string;
  wo: SupplierWorkOrder;
  /** Also called after a successful write. */
  onClose: () => void;
}

/** The write of a sheet that acts on a work order: it closes the sheet, reports, and has the desk read again. */
export function useRun({ bookingId, wo, onClose }: SupplierActProps) {
  const { busy, error, submit } = useSubmit(
    onClose,
    (failure, text) => lostAnswerText(failure) ?? supplierError(failure, text),
  );
  const afterWrite = useAfterSupplierWrite(bookingId);

  const run = (write: () => Promise<SupplierAnswer>, texts: { success: string; failure: string }) =>
    submit(
      async () => {
        const answer = await write().catch(rereadIfLost(() => afterWrite(wo._id)));
        void afterWrite(wo._id);
        return answer;
      },
      { ...texts, success: (answer) => joined([answer?.message || texts.success, answer?.warning], ' · ') },
    );

  return { busy, error, run };
}
