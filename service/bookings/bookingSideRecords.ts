/*
 * Derives the records that hang on a finished booking: its payments, work orders, travel documents
 * and a pending amendment. The functions read the booking and return new records without changing
 * it, and each record points back through `bookingId`. `paymentsOf` and `workOrdersOf` follow the
 * booking's own installments and service lines, so they have to run after those are final. Ids are
 * worked out from the booking's number or id, which keeps them the same from run to run.
 */
import { addDaysKey, DAY_MS, dayKeyToIso, todayKey } from '@/core/dates/dayKey';
import type { Booking } from '@/records/bookings/Booking';
import type { BookingAmendment } from '@/records/bookings/BookingAmendment';
import type { BookingStay } from '@/records/bookings/BookingPackage';
import { flattenAdditionalItems } from '@/records/bookings/bookingAddOns';
import type { BookingPayment } from '@/records/bookings/payments/BookingPayment';
import { idOf } from '../ids';
import type { WorkOrder } from '../suppliers/workOrders';
import type { World } from '../World';
import { type BookingRow, TRIPS } from './bookingRows';

export type SeededBooking = Booking & { _id: string; bookingNumber: string };
export type SeededPayment = BookingPayment & { _id: string; bookingId: string; idempotencyKey?: string };
export type SeededAmendment = BookingAmendment & { bookingId: string };
export type BookingDocument = { _id: string; bookingId: string; documentType: string; [field: string]: unknown };

export function paymentsOf(world: World, row: BookingRow, booking: SeededBooking): SeededPayment[] {
  const number = Number(booking.bookingNumber.slice(3));
  // Rounding up includes the half-paid installment. With `paid` at 2.5 three installments get a
  // payment, and the third is a part because 3 > 2.5; with 2 there are two full payments.
  return (booking.payments?.installments ?? []).slice(0, Math.ceil(row.paid)).map((installment, i): SeededPayment => {
    const isPart = i + 1 > row.paid;
    // Needs a plain amount: a decimal object would give NaN here, which is why payments are made
    // before the booking is settled.
    const amount = Number(installment.dueAmount);
    // Paid on the due date, or a day ago if that is earlier, so no payment lies in the future. The
    // installment must have a valid due date, as `toISOString` throws without one.
    const day = new Date(Math.min(new Date(installment.dueDate ?? '').getTime(), world.now().getTime() - DAY_MS));
    return {
      _id: idOf('payment', (number - 1000) * 10 + i),
      bookingId: booking._id,
      paymentNumber: `PAY-${number}-${i + 1}`,
      paymentType: 'customer_payment',
      paymentMethod: ['bank_transfer', 'upi', 'card'][(number + i) % 3],
      amount: isPart ? Math.round(amount / 2) : amount,
      status: 'completed',
      isDeleted: false,
      paymentDate: day.toISOString(),
      createdAt: day.toISOString(),
      installmentId: installment._id,
      installmentNumber: installment.installmentNumber,
      payerInfo: { name: booking.metadata?.leadTraveller?.name },
      transactionRef: `UTR${number}${i}7745`,
      notes: '',
    };
  });
}

/**
 * The fields that stays, transport, flights and extras have in common, so that `order` can take a
 * line of each kind.
 */
type OrderedLine = Pick<
  BookingStay,
  '_id' | 'supplierManagementId' | 'supplierStatus' | 'supplierCutoffDate' | 'costPrice'
>;

const SERVICE_TYPES = { hotel: 'accommodation', transport: 'transportation', airline: 'other', activity: 'activity' };

/** One work order for each line that a supplier was asked for. */
export function workOrdersOf(
  world: World,
  { _id: bookingId, selectedPackage, tripDetails }: SeededBooking,
): WorkOrder[] {
  const { accommodations, transportation, flights, additionalItems } = selectedPackage ?? {};
  const { startDate } = tripDetails ?? {};
  // Returns a list of one order or none, so that `flatMap` drops the lines no supplier was asked
  // for. The order takes the line's `supplierManagementId` as its own id, which ties the two
  // together. Stays pass no quantity and count as 1.
  const order = (
    line: OrderedLine,
    supplierType: keyof typeof SERVICE_TYPES,
    name: string | null | undefined,
    dates: object,
    quantity: number | string | null = 1,
  ): WorkOrder[] => {
    const { supplierManagementId, supplierStatus } = line;
    if (!supplierManagementId || !supplierStatus) return [];
    const supplierName = name ?? '';
    const isConfirmed = supplierStatus === 'confirmed';
    // Made from the end of the order's id, so an id ending in 'a3f9' gives CNF-A3F9. Orders that
    // are not confirmed have no number.
    const confirmationNumber = isConfirmed ? `CNF-${supplierManagementId.slice(-4).toUpperCase()}` : undefined;
    return [
      {
        _id: supplierManagementId,
        bookingId,
        supplierName,
        supplierType,
        status: supplierStatus,
        isInternalService: false,
        primaryContact: { name: 'Anil Menon', phone: '+91 98470 20018', email: 'reservations@supplier.example' },
        services: [
          {
            _id: line._id,
            serviceType: SERVICE_TYPES[supplierType],
            serviceName: supplierName,
            status: supplierStatus,
            confirmationNumber,
            dates,
            quantity: Number(quantity),
            pricing: { costPrice: line.costPrice, isPricePerUnit: true, currency: 'INR' },
            requiresReconfirmation: supplierType === 'hotel',
          },
        ],
        confirmationNumber,
        confirmationDeadline: line.supplierCutoffDate,
        requestedAt: supplierStatus === 'draft' ? undefined : dayKeyToIso(addDaysKey(todayKey(world.now()), -10)),
        statusHistory: [],
        tripStartDate: startDate,
      },
    ];
  };
  // Stays carry their own check-in and check-out; the other lines get the first day of the trip.
  // An empty `provider` falls back to the vehicle's name, which `??` would not do.
  return [
    ...(accommodations ?? []).flatMap((stay) =>
      order(stay, 'hotel', stay.hotelName, { checkIn: stay.checkInDate, checkOut: stay.checkOutDate }),
    ),
    ...(transportation ?? []).flatMap((line) =>
      order(line, 'transport', line.provider || line.vehicleName, { startDate }, line.quantity),
    ),
    ...(flights ?? []).flatMap((flight) =>
      order(flight, 'airline', flight.airlineName, { startDate }, flight.quantity),
    ),
    ...flattenAdditionalItems(additionalItems).flatMap((item) =>
      order(item, 'activity', item.name, { startDate }, item.quantity),
    ),
  ];
}

export function documentsOf(world: World, { _id: bookingId, tripDetails }: SeededBooking, row: BookingRow) {
  if (TRIPS[row.trip].country === 'IN') return [];
  // The end of the booking's id is read as a hexadecimal number, with 20 places for each booking:
  // an id ending in 0000000a starts at 200. For trips more than 40 days away only the lead
  // traveller's passport is verified. Expiry dates are 120 days apart, from 900 days on.
  return (tripDetails?.passengers ?? []).map(
    (passenger, i): BookingDocument => ({
      _id: idOf('document', Number.parseInt(bookingId.slice(-8), 16) * 20 + i),
      bookingId,
      passengerId: passenger._id,
      documentType: 'passport',
      documentName: `Passport of ${passenger.fullName}`,
      status: row.starts > 40 && i > 0 ? 'pending' : 'verified',
      isRequired: true,
      expiryDate: dayKeyToIso(addDaysKey(todayKey(world.now()), 900 + i * 120)),
    }),
  );
}

/** A child more at the table, agreed after the sale. */
export function amendmentsOf(world: World, booking: SeededBooking): SeededAmendment[] {
  // Both conditions must hold: BK-1003 is confirmed and gets an amendment, while BK-1013 is
  // cancelled and gets none.
  if (booking.status !== 'confirmed' || !booking.bookingNumber.endsWith('3')) return [];
  const createdAt = dayKeyToIso(addDaysKey(todayKey(world.now()), -2));
  // The figures are fixed and have to agree with one another: 4000 - 3200 leaves the margin of
  // 800, and 18% of 4000 is 720, which makes 4720 with tax.
  return [
    {
      id: idOf('amendment', Number(booking.bookingNumber.slice(3))),
      bookingId: booking._id,
      amendmentNumber: `AM-${booking.bookingNumber.slice(3)}-1`,
      amendmentType: 'service_addition',
      category: 'additional_service',
      status: 'pending',
      description: 'Added a cooking class for the whole party',
      reason: 'The family asked for it on the phone',
      effectiveDate: booking.tripDetails?.startDate,
      createdAt,
      requestedBy: { source: 'customer', name: booking.metadata?.leadTraveller?.name, contact: '' },
      currency: { baseCurrency: 'INR' },
      costImpact: { quantity: 1, sellingPrice: 4000, totalSellingPrice: 4000, totalCostPrice: 3200, margin: 800 },
      tax: { totalAmountWithTax: 4720, totalTax: 720, gst: { applicable: true, label: 'GST', rate: 18, amount: 720 } },
    },
  ];
}
