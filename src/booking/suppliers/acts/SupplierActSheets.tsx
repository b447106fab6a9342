import { ShareWithHotelSheet } from '../hotel/ShareWithHotelSheet';
import type { SupplierWorkOrder } from '../orders/SupplierWorkOrder';
import { useAfterSupplierWrite } from '../orders/supplierQueries';
import { AskSheet } from './AskSheet';
import { CancelSheet } from './CancelSheet';
import { DetailsSheet } from './DetailsSheet';
import { LogSheet } from './LogSheet';
import { PaySheet } from './PaySheet';
import { PlanSheet } from './PlanSheet';
import { ReconfirmSheet } from './ReconfirmSheet';
import { ReplySheet } from './ReplySheet';
import type { SupplierAct } from './SupplierAct';

export interface SupplierActSheetsProps {
  bookingId: string;
  wo: SupplierWorkOrder;
  act: SupplierAct;
  /** With another act, that one opens in its place. */
  onClose: (next: SupplierAct | null) => void;
}

const PLAIN_SHEETS = {
  reply: ReplySheet,
  reconfirm: ReconfirmSheet,
  log: LogSheet,
  plan: PlanSheet,
  details: DetailsSheet,
  cancel: CancelSheet,
};

/** The sheet of the act that is open on a work order. */
export function SupplierActSheets({ bookingId, wo, act, onClose }: SupplierActSheetsProps) {
  const afterWrite = useAfterSupplierWrite(bookingId);
  const sheet = { bookingId, wo, onClose: () => onClose(null) };

  if (act.kind === 'pay') return <PaySheet {...sheet} instalment={act.instalment} />;
  if (act.kind === 'ask') {
    return (
      <AskSheet
        {...sheet}
        onHotelRequest={wo.supplierType === 'hotel' ? () => onClose({ kind: 'hotel' }) : undefined}
      />
    );
  }
  if (act.kind === 'hotel') {
    const close = () => {
      onClose(null);
      void afterWrite(wo._id);
    };
    return (
      <ShareWithHotelSheet bookingId={bookingId} supplierId={wo._id} hotelName={wo.supplierName} onClose={close} />
    );
  }
  const PlainSheet = PLAIN_SHEETS[act.kind];
  return <PlainSheet {...sheet} />;
}
