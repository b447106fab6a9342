import { addDaysKey, dayKeyToIso, todayKey } from '@/core/dates/dayKey';

import type { SeededBooking } from '../bookings/bookingSideRecords';
import { idOf } from '../ids';
import type { World } from '../World';
import { moveTo, type WorkOrder } from './workOrders';

export const dayIn = (world: World, days: number) => dayKeyToIso(addDaysKey(todayKey(world.now()), days));

/** The work orders of a trip with three hotels, a car and a sight, brought into every state that the desk knows. */
export function workedOrders(world: World, booking: SeededBooking, orders: readonly WorkOrder[]): WorkOrder[] {
  const [confirmed, unasked, declined, car, sight] = orders as [WorkOrder, WorkOrder, WorkOrder, WorkOrder, WorkOrder];
  const startDate = booking.tripDetails?.startDate;
  const went = (order: WorkOrder, ...steps: [status: string, daysAgo: number, notes?: string][]) => {
    const at = (daysAgo: number) => new Date(Date.parse(dayIn(world, -daysAgo)) + 40_380_000).toISOString();
    order.requestedAt = null;
    for (const [status, daysAgo, notes] of [['draft', 20] as const, ...steps])
      moveTo(booking, order, status, at(daysAgo), notes);
    return order;
  };
  const further = (
    n: number,
    fields: Partial<WorkOrder>,
    serviceName: string,
    costPrice: number,
    currency = 'INR',
  ): WorkOrder => ({
    _id: idOf('worked', n),
    bookingId: booking._id,
    supplierName: '',
    status: 'draft',
    services: [{ _id: idOf('workedfor', n), serviceType: 'other', serviceName, pricing: { costPrice, currency } }],
    tripStartDate: startDate,
    ...fields,
  });

  went(confirmed, ['requested', 12], ['confirmed', 9, 'Both rooms on the garden side']);
  went(unasked);
  went(declined, ['requested', 8], ['rejected', 2]);
  went(car, ['requested', 4]);
  went(sight, ['requested', 10], ['confirmed', 7]);
  Object.assign(confirmed, {
    hasInvoice: true,
    voucherNumber: 'FLH/2231',
    // 18:00 in India: a deadline with a time of day.
    cancellationDeadline: `${addDaysKey(todayKey(world.now()), 5)}T12:30:00.000Z`,
    specialInstructions: 'The guests land at six in the morning: early check-in if at all possible.',
    internalNotes: 'Anil gives a better rate when asked by phone.',
  });
  declined.rejectionReason = 'Sold out for a wedding';
  car.supplierResponseDeadline = dayIn(world, -1);
  sight.confirmationNumber = '';
  sight.services = sight.services?.map((service) => ({ ...service, confirmationNumber: '' }));

  const { primaryContact } = confirmed;
  const abroad = {
    supplierName: 'Spice Route Cruises',
    supplierType: 'dmc',
    confirmationNumber: 'SRC-8841',
    primaryContact,
  };
  const dinner = {
    supplierName: 'Harbour Table',
    supplierType: 'restaurant',
    cancelReason: 'The guests dine at the hotel',
    primaryContact,
  };
  return [
    ...orders,
    went(
      further(
        1,
        { supplierName: 'Our own guide', supplierType: 'guide', isInternalService: true },
        'Walk through Fort Kochi',
        0,
      ),
    ),
    went(
      further(
        2,
        { supplierName: 'Cardamom Hills Homestay', supplierType: 'hotel' },
        'An extra night, dates open',
        4200,
      ),
    ),
    went(further(3, abroad, 'Day cruise with lunch', 420, 'USD'), ['requested', 11], ['confirmed', 10]),
    went(further(4, dinner, 'Welcome dinner', 3600), ['requested', 9], ['cancelled', 5]),
  ];
}
