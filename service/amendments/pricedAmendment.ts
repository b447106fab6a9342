import type { AmendmentPayload } from '@/booking/changes/form/payloadOf';
import { round2 } from '@/core/money/moneyRounding';
import type { Booking } from '@/records/bookings/Booking';
import type { BookingAmendment } from '@/records/bookings/BookingAmendment';

/** A change with what was asked of the trip, and what it takes to move the trip back. */
export type StoredAmendment = BookingAmendment & {
  bookingId: string;
  asked?: Partial<Pick<AmendmentPayload, 'change' | 'apply'>>;
  tripBefore?: { startDate: string; endDate: string };
};

/** The money of a change from its prices for one unit. */
export function pricedAmendment(
  booking: Booking,
  unit: { quantity: number; sellingPrice: number; costPrice: number },
  rate: number,
) {
  const totalSellingPrice = round2(unit.sellingPrice * unit.quantity);
  const totalCostPrice = round2(unit.costPrice * unit.quantity);
  const totalTax = round2((totalSellingPrice * rate) / 100);
  return {
    currency: { baseCurrency: booking.currency?.baseCurrency },
    costImpact: { ...unit, totalSellingPrice, totalCostPrice, margin: round2(totalSellingPrice - totalCostPrice) },
    tax: {
      totalTax,
      totalAmountWithTax: round2(totalSellingPrice + totalTax),
      gst: { applicable: rate > 0, label: 'GST', rate, amount: totalTax },
    },
  };
}
