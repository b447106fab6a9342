import type { MoneyAmount } from '@/core/money/toNumber';

import type { Stored } from '@/core/values/Stored';

/** One part of what a change does to the trip, or would do. */
export type AmendmentEffect = Stored<{
  kind: string;
  status: 'applied' | 'skipped' | 'failed' | 'declined_by_agent' | (string & {});
  summary: string;
  error: string;
}>;

/** A change of a booking after it was sold. */
export type BookingAmendment = Stored<{
  id: string;
  amendmentNumber: string;
  amendmentType: string;
  category: string;
  status: 'pending' | 'approved' | 'processing' | 'completed' | 'rejected' | 'cancelled' | (string & {});
  description: string;
  reason: string;
  effectiveDate: string;
  createdAt: string;
  amendmentDate: string;
  requestedBy: Stored<{ source: string; name: string; contact: string }>;
  /** Negative prices are a credit. */
  costImpact: Stored<{
    quantity: number;
    sellingPrice: MoneyAmount;
    totalSellingPrice: MoneyAmount;
    costPrice: MoneyAmount;
    totalCostPrice: MoneyAmount;
    netChange: MoneyAmount;
    margin: MoneyAmount;
    costSource: string;
    currency: Stored<{ baseCurrency: string }>;
  }>;
  currency: Stored<{ baseCurrency: string }>;
  tax: Stored<{
    totalAmountWithTax: MoneyAmount;
    totalTax: MoneyAmount;
    gst: Stored<{ applicable: boolean; label: string; rate: number; amount: MoneyAmount }>;
  }>;
  change: Stored<{ newStartDate: string; newEndDate: string; appliedSummary: string; applicationError: string }>;
  effects: readonly AmendmentEffect[];
  customerNotice: Stored<{
    mode: 'none' | 'inform' | 'request_acceptance' | (string & {});
    sentAt: string;
    /** "failed" when the last attempt did. */
    deliveryStatus: string;
    deliveryError: string;
    recipient: string;
  }>;
  consent: Stored<{
    status: 'not_required' | 'pending' | 'accepted' | 'declined' | (string & {});
    method: string;
    respondedName: string;
    respondedAt: string;
    note: string;
  }>;
  rejectionReason: string;
  reversesAmendmentId: string;
  reversedByAmendmentId: string;
}>;

const COUNTED_AMENDMENT_STATUSES: readonly unknown[] = ['approved', 'completed'];

/** On the contract. One that is still being processed is not yet. */
export const counted = ({ status }: BookingAmendment): boolean => COUNTED_AMENDMENT_STATUSES.includes(status);
