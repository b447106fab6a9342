import type { MoneyAmount } from '@/core/money/toNumber';

import type { Stored } from './Stored';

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
}>;
