import type { StateChip } from '@/models/vehicles/vehicleStateChips';
import { supplierState, voucherState } from '@/records/bookings/lineStateChips';

import type { ViewedTransport } from './ViewedPackage';

export type LineChip = Omit<StateChip, 'tone'> & { tone: StateChip['tone'] | 'info' };

type MarkedLine = Pick<
  ViewedTransport,
  | 'sourceAmendmentId'
  | 'supplierStatus'
  | 'voucherReissueRequired'
  | 'voucherSentAt'
  | 'voucherGenerated'
  | 'dispatchConfirmed'
>;

/** The colour of a state that is written within a line of other text. */
export const STATE_TEXT: Readonly<Record<LineChip['tone'], string>> = {
  default: 'text-on-surface-variant',
  info: 'text-primary-strong',
  warning: 'text-warning',
  success: 'text-success',
  error: 'text-error',
};

const ADDED: LineChip = { label: 'Added by amendment', tone: 'info', icon: 'published-with-changes' };

/** Without `draft`, a line that no supplier was asked for has no state: flights and add-ons often need none. */
export function supplierStateOf({ supplierStatus }: MarkedLine, { draft = true } = {}): LineChip | null {
  return draft || supplierStatus !== 'draft' ? supplierState(supplierStatus) : null;
}

function dispatchState(line?: MarkedLine | null): LineChip | null {
  return line?.dispatchConfirmed ? { label: 'Dispatched', tone: 'success', icon: 'local-shipping' } : null;
}

export function lineStates(line: MarkedLine, { dispatch = false, draft = true } = {}): LineChip[] {
  return [
    line.sourceAmendmentId ? ADDED : null,
    supplierStateOf(line, { draft }),
    voucherState(line),
    dispatch ? dispatchState(line) : null,
  ].filter((chip) => chip !== null);
}
