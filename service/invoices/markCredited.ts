import { readAmount } from '@/records/bookings/readAmount';

import { withDecimals } from '../bookings/bookingMoney';
import type { SeededBooking } from '../bookings/bookingSideRecords';
import type { World } from '../World';
import { creditedOn } from './describeInvoice';
import { invoiceOfInstallment } from './invoiceSeeds';

/**
 * An installment is owed no more once credit notes cover all that is open of it. The contract stays: only a change
 * to the booking moves that.
 */
export function markCredited(world: World, booking: SeededBooking): void {
  const installments = booking.payments?.installments?.map((installment) => {
    const invoice = invoiceOfInstallment(world, installment);
    const open = readAmount(installment.balanceAmount);
    const isCredited = invoice && open > 0 && creditedOn(world, invoice) >= open;
    return isCredited ? withDecimals({ ...installment, status: 'credited', balanceAmount: 0 }) : installment;
  });
  booking.payments = { ...booking.payments, installments };
}
