import { readDate, sortTime } from '@/core/dates/dayKey';
import { round2 } from '@/core/money/moneyRounding';
import { entriesOf } from '@/models/line/entriesOf';
import { toNum } from '@/models/line/toNum';
import type { Booking, BookingInstallment } from '../Booking';
import { sumOf } from '../pricing/bookingAmounts';
import type { BookingPayment } from './BookingPayment';
import { isPastDue } from './isPastDue';
import type { OpenInstalment, PaymentPosition } from './PaymentPosition';
import { cancelledStanding } from './paymentTexts';

const TOLERANCE = 0.01;
/** Recorded, but not cleared. */
const AWAITING: readonly unknown[] = ['pending', 'initiated', 'authorized'];

const dateOf = ({ paymentDate, createdAt }: BookingPayment) => paymentDate || createdAt || null;
const timeOf = (payment: BookingPayment) => sortTime(dateOf(payment));
const covers = (received: number, contract: number) => contract > 0 && round2(contract - received) <= TOLERANCE;
const differs = (stored: unknown, amount: number) => round2(Math.abs(toNum(stored) - amount)) > TOLERANCE;

const recordsOf = (payments: readonly BookingPayment[] | null | undefined, type: string) =>
  entriesOf(payments).filter(
    ({ paymentType, isDeleted }) => !isDeleted && (paymentType || 'customer_payment') === type,
  );
const isCompleted = ({ status }: BookingPayment) => status === 'completed';

/** The date of the payment with which the running total first passes the test. */
function reachedAt(payments: readonly BookingPayment[], isEnough: (total: number) => boolean): string | null {
  let total = 0;
  for (const payment of payments) {
    total += toNum(payment.amount);
    if (isEnough(total)) return dateOf(payment);
  }
  return null;
}

/** A credited instalment is owed no more, whatever was paid of it. */
function openInstalments(installments: readonly BookingInstallment[], now: Date): OpenInstalment[] {
  return installments.flatMap(({ label, installmentNumber, dueAmount, paidAmount, status, dueDate: stored }, index) => {
    const open = round2(toNum(dueAmount) - toNum(paidAmount));
    if (open <= TOLERANCE || status === 'credited') return [];
    const dueDate = readDate(stored);
    const overdue = toNum(dueAmount) > 0 && isPastDue(stored, now);
    return { label: label || `Instalment ${installmentNumber || index + 1}`, dueDate, open, overdue };
  });
}

/**
 * What the customer owes and has paid. The payment records are the truth; until they are there the booking's own
 * ledger stands in. The instalments are always the ledger's.
 */
export function resolveBookingPaymentPosition(
  booking: Booking,
  payments: readonly BookingPayment[] | null | undefined,
  now: Date = new Date(),
): PaymentPosition {
  const ledger = booking.payments ?? {};
  const installments = entriesOf(ledger.installments);
  const amendments = toNum(ledger.totalAmendmentCharges);
  const ledgerTotal = toNum(ledger.totalAmount);
  const contract = round2(
    ledgerTotal > 0 ? ledgerTotal : toNum(booking.selectedPackage?.pricing?.totalAmount) + amendments,
  );

  const hasRecords = Array.isArray(payments);
  const records = recordsOf(payments, 'customer_payment');
  const counted = records.filter(isCompleted).sort((a, b) => timeOf(a) - timeOf(b));
  const awaiting = records.filter(({ status }) => AWAITING.includes(status));
  const last = counted.at(-1);
  const paid = sumOf(counted.map(({ amount }) => amount));
  const refunds = recordsOf(payments, 'refund').filter(isCompleted);
  const paidBack = sumOf(refunds.map(({ amount }) => Math.abs(toNum(amount))));
  const inLedger = toNum(ledger.totalPaid) || sumOf(installments.map(({ paidAmount }) => paidAmount));
  const received = round2(hasRecords ? paid - paidBack : inLedger);
  const balance = round2(Math.max(contract - received, 0));
  const settled = covers(received, contract);

  const cancelled = cancelledStanding(booking);
  const open = cancelled ? [] : openInstalments(installments, now);
  const overdue = open.filter((instalment) => instalment.overdue);
  const dated = open.filter(({ dueDate }) => dueDate).sort((a, b) => Number(a.dueDate) - Number(b.dueDate));

  return {
    cancelled,
    contract,
    amendments,
    received,
    balance,
    refundDue: round2(Math.max(received - contract, 0)),
    pct: contract > 0 ? Math.min(100, Math.max(0, (received / contract) * 100)) : 0,
    settled,
    source: hasRecords ? 'payments' : 'ledger',
    paymentCount: counted.length,
    lastPayment: last ? { date: dateOf(last), method: last.paymentMethod } : null,
    awaitingCount: awaiting.length,
    awaitingAmount: round2(sumOf(awaiting.map(({ amount }) => amount))),
    depositAt: hasRecords
      ? reachedAt(counted, (total) => total > 0)
      : (received > 0 && ledger.depositReceivedAt) || null,
    depositReceived: hasRecords ? paid > 0 : received > 0,
    fullAt: hasRecords
      ? reachedAt(counted, (total) => covers(total, contract))
      : (settled && ledger.fullPaymentReceivedAt) || null,
    nextDue: dated[0] ?? null,
    overdueCount: overdue.length,
    overdueAmount: round2(sumOf(overdue.map((instalment) => instalment.open))),
    ledgerIsStale: hasRecords && (differs(ledger.totalPaid, received) || differs(ledger.balanceDue, balance)),
  };
}
