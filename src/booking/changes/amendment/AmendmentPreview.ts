import type { Stored } from '@/core/values/Stored';
import type { AmendmentEffect } from '@/records/bookings/BookingAmendment';

export type AmendmentIssue = { code: string; message: string; blocking?: boolean };

type Tax = Stored<{ label: string; rate: number }>;

/** The selling figures of a credit are negative. */
export type AmendmentFinancials = Record<
  | 'totalSellingPrice'
  | 'totalCostPrice'
  | 'margin'
  | 'totalAmountWithTax'
  | `${'contract' | 'balance'}${'Before' | 'After'}`
  | 'refundAfter',
  number
> &
  Stored<{ isCredit: boolean; tax: Stored<{ primary: Tax; secondary: Tax }> }>;

/** What the service would do with a change. */
export type AmendmentPreview = Stored<{
  blockers: readonly AmendmentIssue[];
  warnings: readonly AmendmentIssue[];
  effects: readonly AmendmentEffect[];
  financials: AmendmentFinancials;
}>;

export const isBlocked = ({ blockers, warnings }: AmendmentPreview): boolean =>
  !!blockers?.length || !!warnings?.some(({ blocking }) => blocking);
