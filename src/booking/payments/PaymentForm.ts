import { todayDateInput } from '@/core/dates/calendarDays';
import { round2 } from '@/core/money/moneyRounding';
import { type DetailedPaymentMethod, REFERENCE_ONLY_METHODS } from '@/core/payments/paymentMethods';
import { readAmount } from '@/records/bookings/readAmount';

import type { LiveInstallment } from './liveInstallments';

const TEXT_DEFAULTS = {
  amount: '',
  paymentDate: '',
  paymentMethod: 'bank_transfer',
  /** Shared by card, EMI, cash and the methods that have nothing but a reference. */
  transactionRef: '',
  notes: '',
  payerName: '',
  payerEmail: '',
  payerPhone: '',
  bankName: '',
  accountNumber: '',
  ifscCode: '',
  utrNumber: '',
  branchName: '',
  cardLast4: '',
  cardType: 'credit',
  cardBrand: '',
  cardHolderName: '',
  upiId: '',
  upiTransactionId: '',
  upiApp: '',
  chequeNumber: '',
  chequeDate: '',
  chequeBankName: '',
  chequeBranch: '',
  chequeIfsc: '',
  chequeStatus: 'pending',
  gatewayProvider: 'razorpay',
  gatewayOrderId: '',
  gatewayTransactionId: '',
  gatewayPaymentId: '',
  walletProvider: '',
  walletTransactionId: '',
  tdsRate: '0',
  tdsAmount: '0',
};

export type PaymentText = keyof typeof TEXT_DEFAULTS;

/** A customer's payment as it is typed. */
export type PaymentForm = Record<PaymentText, string> & { status: 'completed' | 'pending'; tdsApplicable: boolean };

export type PaymentErrors = Partial<Record<keyof PaymentForm | 'installment', string>>;

export function emptyPaymentForm(start: { customerName?: string; amount?: string } = {}): PaymentForm {
  return {
    ...TEXT_DEFAULTS,
    amount: start.amount ?? '',
    payerName: start.customerName ?? '',
    paymentDate: todayDateInput(),
    status: 'completed',
    tdsApplicable: false,
  };
}

/** The form with one field changed, and its tax deducted at source worked out. */
export function applyPaymentField<Field extends keyof PaymentForm>(
  form: PaymentForm,
  field: Field,
  value: PaymentForm[Field],
): PaymentForm {
  const next = { ...form, [field]: value };
  const deducted = round2((readAmount(next.amount) * readAmount(next.tdsRate)) / 100);
  return { ...next, tdsAmount: next.tdsApplicable ? deducted.toFixed(2) : '0' };
}

/** A cheque has cleared when it says so itself. */
export function effectivePaymentStatus({ paymentMethod, chequeStatus, status }: PaymentForm): PaymentForm['status'] {
  if (paymentMethod !== 'cheque') return status;
  return chequeStatus === 'cleared' ? 'completed' : 'pending';
}

/** What makes a payment traceable, by method, in the order of its fields. */
const REQUIRED: Readonly<Record<string, Partial<Record<PaymentText, string>>>> = {
  bank_transfer: { bankName: 'Bank name is required', utrNumber: 'UTR number is required for bank transfers' },
  cheque: { chequeNumber: 'Cheque number is required', chequeBankName: 'Bank name is required' },
  upi: { upiId: 'UPI ID is required' },
  card: {
    cardLast4: 'Card last 4 digits are required',
    transactionRef: 'Transaction reference is required for card payments',
  },
  payment_gateway: { gatewayTransactionId: 'Gateway transaction ID is required' },
  wallet: { walletProvider: 'Wallet provider is required' },
  emi: { transactionRef: 'EMI reference number is required' },
  cash: {},
} satisfies Record<DetailedPaymentMethod, Partial<Record<PaymentText, string>>>;

/** What is wrong whatever the method: another method has other fields, or asks less of the same one. */
export const withoutMethodErrors = ({ installment, payerName, amount, paymentDate }: PaymentErrors): PaymentErrors => ({
  installment,
  payerName,
  amount,
  paymentDate,
});

/** One message for each field that is wrong, in the order in which the sheet shows the fields. */
export function validatePaymentForm(
  form: PaymentForm,
  choice: { installments: readonly LiveInstallment[]; selectedInstallmentId: string | null | undefined },
): PaymentErrors {
  const errors: PaymentErrors = {};
  const installment = choice.installments.find(({ _id }) => _id === choice.selectedInstallmentId);
  if (!choice.selectedInstallmentId) errors.installment = 'Please select an installment';
  if (!form.payerName.trim()) errors.payerName = 'Payer name is required';
  if (!(round2(Number(form.amount)) > 0)) errors.amount = 'Amount must be greater than 0';
  if (installment && readAmount(form.amount) > installment.balanceAmount) {
    errors.amount = 'Amount cannot exceed installment balance';
  }
  if (!form.paymentDate) errors.paymentDate = 'Payment date is required';
  if (!form.paymentMethod) errors.paymentMethod = 'Payment method is required';

  const required = REFERENCE_ONLY_METHODS.includes(form.paymentMethod)
    ? { transactionRef: 'Transaction reference is required' }
    : (REQUIRED[form.paymentMethod] ?? {});
  for (const [field, message] of Object.entries(required) as [PaymentText, string][]) {
    if (!form[field].trim() || (field === 'cardLast4' && form[field].length < 4)) errors[field] = message;
  }
  return errors;
}
