import { readDate, sortTime } from '@/core/dates/dayKey';
import { round2 } from '@/core/money/moneyRounding';
import { entriesOf } from '@/models/line/entriesOf';
import { toNum } from '@/models/line/toNum';
import type { Booking, BookingInstallment } from '../Booking';
import { sumOf } from '../pricing/bookingAmounts';
import { amountOwed, amountsAsked, SETTLED_WITHIN } from './amountsAsked';
import type { BookingPayment } from './BookingPayment';
import { isPastDue } from './isPastDue';
import type { OpenInstalment, PaymentPosition } from './PaymentPosition';
import { cancelledStanding } from './paymentTexts';

/** Recorded, but not cleared. */
const AWAITING: readonly unknown[] = ['pending', 'initiated', 'authorized'];

const dateOf = ({ paymentDate, createdAt }: BookingPayment) => paymentDate || createdAt || null;
const timeOf = (payment: BookingPayment) => sortTime(dateOf(payment));
const covers = (received: number, contract: number) => contract > 0 && round2(contract - received) <= SETTLED_WITHIN;
const differs = (stored: unknown, amount: number) => round2(Math.abs(toNum(stored) - amount)) > SETTLED_WITHIN;

const recordsOf = (payments: readonly BookingPayment[] | null | undefined, type: string) =>
  entriesOf(payments).filter(
    ({ paymentType, isDeleted }) => !isDeleted && (paymentType || 'customer_payment') === type,
  );
const isCompleted = ({ status }: BookingPayment) => status === 'completed';
const totalOf = (payments: readonly BookingPayment[]) => sumOf(payments.map(({ amount }) => Math.abs(toNum(amount))));

/** The date of the payment with which the running total first passes the test. */
function reachedAt(payments: readonly BookingPayment[], isEnough: (total: number) => boolean): string | null {
  let total = 0;
  for (const payment of payments) {
    total += toNum(payment.amount);
    if (isEnough(total)) return dateOf(payment);
  }
  return null;
}

function openInstalments(
  installments: readonly BookingInstallment[],
  asked: readonly number[],
  now: Date,
): OpenInstalment[] {
  return installments.flatMap(({ label, installmentNumber, dueDate }, index) => {
    const open = asked[index] ?? 0;
    if (open <= 0) return [];
    const name = label || `Instalment ${installmentNumber || index + 1}`;
    return { label: name, dueDate: readDate(dueDate), open, overdue: isPastDue(dueDate, now) };
  });
}

interface Received {
  ledger: NonNullable<Booking['payments']>;
  settled: boolean;
  counted: readonly BookingPayment[];
  refunds: readonly BookingPayment[];
  ledgerIsStale: boolean;
}

/** The deposit is the first instalment of the plan. */
function depositOf(
  first: BookingInstallment,
  { ledger, settled, counted, refunds, ledgerIsStale }: Received,
): Pick<PaymentPosition, 'depositReceived' | 'depositAt' | 'depositPart'> {
  const of = round2(amountOwed(first));
  const isOwn = ({ installmentId }: BookingPayment) => !installmentId || installmentId === first._id;
  const own = counted.filter(isOwn);
  const inLedger = first.status === 'paid' ? of : toNum(first.paidAmount);
  const paid = round2(ledgerIsStale ? totalOf(own) - totalOf(refunds.filter(isOwn)) : inLedger);
  const isReached = (total: number) => covers(total, of);
  if (!settled && !isReached(paid)) {
    return { depositReceived: false, depositAt: null, depositPart: paid > 0 ? { paid, of } : null };
  }
  const depositAt = reachedAt(own, isReached) ?? ledger.depositReceivedAt ?? null;
  return { depositReceived: true, depositAt, depositPart: null };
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
  const inLedger = toNum(ledger.totalPaid) || sumOf(installments.map(({ paidAmount }) => paidAmount));
  const received = round2(hasRecords ? paid - totalOf(refunds) : inLedger);
  const balance = round2(Math.max(contract - received, 0));
  const settled = covers(received, contract);

  const cancelled = cancelledStanding(booking);
  // Without a price nobody knows that less is owed than is planned.
  const isPriced = contract > 0 || received > 0;
  const asked = amountsAsked(installments, cancelled ? 0 : isPriced ? balance : Number.POSITIVE_INFINITY);
  const open = openInstalments(installments, asked, now);
  const overdue = open.filter((instalment) => instalment.overdue);
  const dated = open.filter(({ dueDate }) => dueDate).sort((a, b) => Number(a.dueDate) - Number(b.dueDate));

  const ledgerIsStale = hasRecords && (differs(ledger.totalPaid, received) || differs(ledger.balanceDue, balance));
  const first = installments.find(({ installmentNumber }) => installmentNumber === 1) ?? installments[0];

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
    depositPart: null,
    ...(first && amountOwed(first) > 0 && depositOf(first, { ledger, settled, counted, refunds, ledgerIsStale })),
    fullAt: hasRecords
      ? reachedAt(counted, (total) => covers(total, contract))
      : (settled && ledger.fullPaymentReceivedAt) || null,
    asked,
    nextDue: dated[0] ?? null,
    overdueCount: overdue.length,
    overdueAmount: round2(sumOf(overdue.map((instalment) => instalment.open))),
    ledgerIsStale,
  };
}
