import type { SupplierContactEntry } from '@/booking/suppliers/orders/SupplierWorkOrder';
import { costOf } from '@/booking/suppliers/orders/workOrderFacts';

import { seedBookings } from '../bookings/bookingSeeds';
import { SEEDED_BOOKINGS } from '../seeded';
import { recordsOf, type World } from '../World';
import type { StoredPlan } from './paymentPlans';
import { dayIn } from './workedOrders';

/** By the id of the work order. */
export type SupplierDeskRecords = {
  plans: Map<string, StoredPlan>;
  logs: Map<string, SupplierContactEntry[]>;
  /** The hotels that have been sent a request. */
  requested: Set<string>;
};

export function seedSupplierDesk(world: World): SupplierDeskRecords {
  const records: SupplierDeskRecords = { plans: new Map(), logs: new Map(), requested: new Set() };
  const orders = recordsOf(world, seedBookings).suppliers.filter(
    ({ bookingId }) => bookingId === SEEDED_BOOKINGS.withSuppliers.id,
  );
  const [hotel] = orders;
  const cruise = orders.find(({ supplierType }) => supplierType === 'dmc');
  if (!hotel || !cruise) return records;

  const due = (n: number, label: string, amount: number, days: number, more = {}) => ({
    installmentId: `due-${n}`,
    label,
    amount,
    paidAmount: 0,
    dueDate: dayIn(world, days),
    ...more,
  });
  const quarter = Math.round(costOf(hotel) / 4);
  records.plans.set(hotel._id, {
    currency: 'INR',
    installments: [
      due(1, 'Deposit', quarter, -8, { paidAmount: quarter, paidInFullAt: dayIn(world, -8) }),
      due(2, 'Second payment', quarter, -2, { paidAmount: 500 }),
      due(3, 'Balance', costOf(hotel) - 2 * quarter - 300, 4),
      due(4, 'Early check-in', 300, 12, { waiveReason: 'A gift of the house' }),
    ],
  });
  records.plans.set(cruise._id, { currency: 'USD', installments: [due(1, 'Full payment', 380, 10)] });
  records.logs.set(hotel._id, [
    {
      _id: 'contact-1',
      type: 'call',
      direction: 'outbound',
      subject: `Call to ${hotel.supplierName}`,
      description: 'Anil holds both rooms until Friday.',
      communicationDate: new Date(Date.parse(dayIn(world, -11)) + 55_020_000).toISOString(),
    },
  ]);
  return records;
}
