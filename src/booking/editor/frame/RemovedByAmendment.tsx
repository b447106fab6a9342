import { type RetiredLine, RetiredRow } from '@/quotation/views/lines/RetiredRow';
import type { BookingStay } from '@/records/bookings/BookingPackage';
import { splitLines } from '@/records/bookings/lineStateChips';
import { RowGroup } from '@/ui/rows/RowGroup';

type Marks = Pick<BookingStay, '_id' | 'cancelledByAmendmentId' | 'cancelledAt'>;

export interface RemovedByAmendmentProps<Line> {
  /** All of the form's list. */
  lines: readonly Line[];
  describe: (line: Line, index: number) => Pick<RetiredLine, 'name' | 'meta'>;
}

/** The lines that a tab's list leaves out, to be read only. */
export function RemovedByAmendment<Line extends Marks>({ lines, describe }: RemovedByAmendmentProps<Line>) {
  const { retired } = splitLines(lines);
  if (retired.length === 0) return null;
  return (
    <RowGroup title="Removed by amendment" footer="Kept for the record. Not counted in the totals above.">
      {retired.map((line, index) => (
        <RetiredRow key={line._id ?? index} {...describe(line, index)} cancelledAt={line.cancelledAt} />
      ))}
    </RowGroup>
  );
}
