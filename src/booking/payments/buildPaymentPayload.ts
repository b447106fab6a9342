/*
 * Turns a filled payment form and the installment it pays into the body that records the payment,
 * and words the message shown afterwards. `buildPaymentPayload` looks up the form's method in
 * `DETAILS`, which yields the method's own fields and the lines that have no field. The fields are
 * laid over the common ones, while the lines are joined to the notes. Optional values left blank
 * become undefined, so their keys vanish when the body is serialised to JSON.
 */
import { round2 } from '@/core/money/moneyRounding';
import type { DetailedPaymentMethod } from '@/core/payments/paymentMethods';
import type { RecordedPayment } from '@/records/bookings/bookingQueries';
import { readAmount } from '@/records/bookings/readAmount';

import type { LiveInstallment } from './liveInstallments';
import { effectivePaymentStatus, type PaymentForm } from './PaymentForm';

export interface PaymentToRecord {
  formData: PaymentForm;
  bookingId: string;
  installment: LiveInstallment;
  raiseInvoice: boolean;
  recordedBy: string;
  source: string;
  /** Goes into the key by which the service knows a payment again: a retry passes that of the first attempt. */
  now?: number;
}

/** @public */
export type PaymentPayload = ReturnType<typeof buildPaymentPayload>;

interface MethodDetails {
  transactionRef?: string;
  gatewayDetails?: Record<string, string | undefined>;
  chequeDetails?: Record<string, string | null | undefined>;
  /** What the service has no fields for goes into the notes. */
  line?: string[];
}

/**
 * An empty string becomes undefined too, so `JSON.stringify` drops the key instead of sending it
 * blank.
 */
const given = (text: string | null | undefined) => text || undefined;

/**
 * An empty text gives back '' without its label, so that `filter(Boolean)` can drop the whole
 * piece.
 */
const piece = (label: string, text: string) => text && `${label}${text}`;

/** `transactionRef` is sent for every method: one that has no other field adds nothing. */
const DETAILS: Readonly<Record<string, (form: PaymentForm) => MethodDetails>> = {
  bank_transfer: (form) => ({
    transactionRef: form.utrNumber,
    gatewayDetails: { provider: 'manual' },
    line: [
      `Bank: ${form.bankName}`,
      piece('Branch: ', form.branchName),
      piece('IFSC: ', form.ifscCode),
      piece('Account: XXXX', form.accountNumber),
    ],
  }),
  card: (form) => {
    // Without a brand no stray space is left: "Card: credit ending in 1234".
    const card = [form.cardBrand, form.cardType].filter(Boolean).join(' ');
    return { line: [`Card: ${card} ending in ${form.cardLast4}`, piece('Holder: ', form.cardHolderName)] };
  },
  // The transaction's own ID wins; without one the UPI ID serves as the reference.
  upi: (form) => ({
    transactionRef: form.upiTransactionId || form.upiId,
    line: [`UPI ID: ${form.upiId}`, piece('App: ', form.upiApp), piece('Txn: ', form.upiTransactionId)],
  }),
  // An unset date goes out as null, which JSON keeps, while a blank branch or IFSC is left out.
  cheque: (form) => ({
    transactionRef: form.chequeNumber,
    chequeDetails: {
      chequeNumber: form.chequeNumber,
      chequeDate: form.chequeDate || null,
      bankName: form.chequeBankName,
      branchName: given(form.chequeBranch),
      ifscCode: given(form.chequeIfsc),
      status: form.chequeStatus,
    },
  }),
  payment_gateway: (form) => ({
    transactionRef: form.gatewayTransactionId,
    gatewayDetails: {
      provider: form.gatewayProvider,
      orderId: given(form.gatewayOrderId),
      transactionId: form.gatewayTransactionId,
      paymentId: given(form.gatewayPaymentId),
    },
  }),
  wallet: (form) => ({
    transactionRef: form.walletTransactionId,
    line: [`Wallet: ${form.walletProvider}`, piece('Txn: ', form.walletTransactionId)],
  }),
  cash: () => ({}),
  emi: () => ({}),
} satisfies Record<DetailedPaymentMethod, (form: PaymentForm) => MethodDetails>;

/**
 * A rate that does not parse is sent as null, but a rate of 0 stays 0, which a plain `||` would
 * lose.
 */
function deductionOf({ tdsAmount, tdsRate }: PaymentForm) {
  const rate = Number.parseFloat(tdsRate);
  return { applicable: true, amount: readAmount(tdsAmount), rate: Number.isNaN(rate) ? null : rate };
}

/**
 * `details` has to be spread last: its `transactionRef` replaces the form's general one, even by
 * an empty string. Cash, cards and methods without an entry in `DETAILS` return none, so they keep
 * the general one. `raiseInvoice` goes out as true or not at all, and not at all once the
 * installment has an invoice.
 */
export function buildPaymentPayload({ formData: form, bookingId, installment, ...more }: PaymentToRecord) {
  const { line = [], ...details } = DETAILS[form.paymentMethod]?.(form) ?? {};
  return {
    bookingId,
    installmentId: installment._id,
    installmentNumber: installment.installmentNumber,
    invoiceId: given(installment.invoiceId),
    invoiceNumber: given(installment.invoiceNumber),
    raiseInvoice: (more.raiseInvoice && !installment.invoiceId) || undefined,
    amount: round2(readAmount(form.amount)),
    paymentMethod: form.paymentMethod,
    paymentType: 'customer_payment',
    paymentDate: form.paymentDate,
    transactionRef: given(form.transactionRef),
    status: effectivePaymentStatus(form),
    notes: given([form.notes, line.filter(Boolean).join(' | ')].filter(Boolean).join('\n')),
    idempotencyKey: `${bookingId}-${installment._id}-${more.now ?? Date.now()}`,
    payerInfo: { name: form.payerName, email: given(form.payerEmail), phone: given(form.payerPhone) },
    metadata: { source: more.source, recordedBy: more.recordedBy || 'Admin' },
    tdsDeducted: form.tdsApplicable ? deductionOf(form) : undefined,
    ...details,
  };
}

/**
 * A raised invoice takes precedence, and the payment's own number is then left out.
 */
export function recordedMessage({ data, raisedInvoice }: RecordedPayment): string {
  if (raisedInvoice) return `Payment recorded and invoice ${raisedInvoice.invoiceNumber} raised`;
  return `Payment recorded successfully${data?.paymentNumber ? ` (${data.paymentNumber})` : ''}`;
}
