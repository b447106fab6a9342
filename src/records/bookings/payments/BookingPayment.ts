import type { MoneyAmount } from '@/core/money/toNumber';

import type { Stored } from '@/core/values/Stored';

/** A payment or refund of a booking's customer, as the service lists it. */
export type BookingPayment = Stored<{
  _id: string;
  bookingId: string;
  paymentNumber: string;
  paymentType: 'customer_payment' | 'refund' | (string & {});
  paymentMethod: string;
  amount: MoneyAmount;
  /** A "pending" one has not cleared. */
  status: 'completed' | 'pending' | (string & {});
  isDeleted: boolean;
  paymentDate: string;
  createdAt: string;
  installmentId: string;
  installmentNumber: number;
  payerInfo: Stored<{ name: string; email: string; phone: string }>;
  transactionRef: string;
  receipt: Stored<{ number: string }>;
  reconciliation: Stored<{ status: string }>;
  notes: string;
}>;
