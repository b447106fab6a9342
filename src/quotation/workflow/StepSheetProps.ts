import type { QuotationRecord } from '../data/QuotationRecord';

/** Of a sheet that records one step between the agency and the customer. It is open while it is mounted. */
export interface StepSheetProps {
  quotation: QuotationRecord;
  onClose: () => void;
}
