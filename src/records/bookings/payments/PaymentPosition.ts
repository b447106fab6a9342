import type { RefundSummary } from './paymentTexts';

export type OpenInstalment = { label: string; dueDate: Date | null; open: number; overdue: boolean };

/** What a booking's customer owes and has paid, in the booking's base currency. */
export type PaymentPosition = {
  /** Set for a cancelled booking: it is owed by its settlement, and no longer what was sold. */
  cancelled: RefundSummary | null;
  /** All that is owed, amendments included. */
  contract: number;
  amendments: number;
  /** Less what was paid back. */
  received: number;
  balance: number;
  refundDue: number;
  /** The share of the contract received, from 0 to 100. */
  pct: number;
  settled: boolean;
  /** The booking's own ledger stands in until the payment records are there. */
  source: 'payments' | 'ledger';
  paymentCount: number;
  lastPayment: { date?: string | null; method?: string | null } | null;
  awaitingCount: number;
  awaitingAmount: number;
  /** When the payments reached the deposit. */
  depositAt: string | null;
  depositReceived: boolean;
  /** Set while only a part of the deposit is in. */
  depositPart: { paid: number; of: number } | null;
  fullAt: string | null;
  /** What each instalment still asks for, in the order of the plan. */
  asked: readonly number[];
  nextDue: OpenInstalment | null;
  overdueCount: number;
  overdueAmount: number;
  /** The ledger disagrees with the payment records. */
  ledgerIsStale: boolean;
};
