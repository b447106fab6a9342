import { round2 } from '@/core/money/moneyRounding';
import { readAmount } from '@/records/bookings/readAmount';

import { withDecimals } from '../bookings/bookingMoney';
import type { SeededBooking } from '../bookings/bookingSideRecords';
import type { World } from '../World';
import { creditedOn } from './describeInvoice';
import { invoiceOfInstallment } from './invoiceSeeds';

/**
 * An installment is owed no more once credit notes cover all that is open of it, and of its invoice: after a lower price
 * they bring that down to what the installment has come to. The contract stays: only a change to the booking moves that.
 */
export function markCredited(world: World, booking: SeededBooking): void {
  const installments = booking.payments?.installments?.map((installment) => {
    const invoice = invoiceOfInstallment(world, installment);
    const open = readAmount(installment.balanceAmount);
    const billed = round2((invoice?.totals?.total ?? 0) - readAmount(installment.paidAmount));
    const isCredited = invoice && open > 0 && creditedOn(world, invoice) >= Math.max(open, billed);
    return isCredited ? withDecimals({ ...installment, status: 'credited', balanceAmount: 0 }) : installment;
  });
  booking.payments = { ...booking.payments, installments };
}
