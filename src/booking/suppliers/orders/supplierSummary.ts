import type { SupplierWorkOrder } from './SupplierWorkOrder';

/** The counts of a booking's work orders. The `total` leaves out the cancelled ones. */
export function supplierSummary(orders: readonly SupplierWorkOrder[]) {
  const count = (...statuses: string[]) => orders.filter(({ status }) => statuses.includes(status)).length;
  const cancelled = count('cancelled');
  const total = orders.length - cancelled;
  const confirmed = count('confirmed');
  const waiting = count('requested', 'on-hold');
  const toAsk = count('draft');
  const declined = count('rejected');
  const progress = confirmed === total ? `All ${total} confirmed` : `${confirmed} of ${total} confirmed`;
  return {
    total,
    confirmed,
    waiting,
    toAsk,
    declined,
    cancelled,
    headline: total === 0 ? 'No suppliers on this booking' : progress,
    left: Object.entries({ 'to ask': toAsk, waiting, declined, cancelled }).flatMap(([words, n]) =>
      n ? `${n} ${words}` : [],
    ),
  };
}
