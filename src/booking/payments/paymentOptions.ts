/*
 * Holds the fixed choices and limits for entering a payment, and maps an installment's status to a
 * label and tone. The option lists pair each stored value with the words shown for it, and
 * `installmentState` falls back to a neutral look for a status that its table does not list.
 */
import { capitalised } from '@/core/text/capitalised';
import type { BadgeTone } from '@/ui/badges/badgeTones';
import type { ChoiceOption } from '@/ui/fields/ChoiceOption';

export const NOTES_MAX = 500;

export const QUICK_AMOUNT_PERCENTAGES = [25, 50, 75, 100];

/**
 * The options below derive their labels from these values, so one entry here adds a choice.
 */
const GATEWAY_PROVIDERS = ['razorpay', 'payu', 'ccavenue', 'stripe', 'phonepe', 'paytm', 'instamojo', 'cashfree'];

export const GATEWAY_PROVIDER_OPTIONS: readonly ChoiceOption[] = GATEWAY_PROVIDERS.map((value) => ({
  value,
  label: capitalised(value),
}));

export const STATUS_OPTIONS: readonly ChoiceOption<'completed' | 'pending'>[] = [
  {
    value: 'completed',
    label: 'Cleared',
    hint: 'The money has been received and verified. It counts towards the booking straight away.',
  },
  {
    value: 'pending',
    label: 'Awaiting clearance',
    hint: 'Recorded, but not yet verified. It is held out of the collected total until it clears.',
  },
];

/** For a new payment, so none that has bounced. */
export const CHEQUE_STATUS_OPTIONS: readonly ChoiceOption[] = [
  { value: 'pending', label: 'Received', hint: 'In hand, not yet deposited.' },
  { value: 'deposited', label: 'Deposited', hint: 'Paid in, waiting to clear.' },
  { value: 'cleared', label: 'Cleared', hint: 'Funds are in the account.' },
];

export const CARD_TYPE_OPTIONS: readonly ChoiceOption[] = [
  { value: 'credit', label: 'Credit' },
  { value: 'debit', label: 'Debit' },
];

type Look = { label: string; tone: BadgeTone };

/**
 * Both spellings of a part payment share one look. `nothing_due` is set by `liveInstallmentsOf`,
 * for an installment that is still open but of which nothing is asked.
 */
const INSTALLMENT_STATE: Readonly<Record<string, Look>> = {
  paid: { label: 'Paid', tone: 'success' },
  overdue: { label: 'Overdue', tone: 'danger' },
  partial: { label: 'Partly paid', tone: 'warning' },
  partially_paid: { label: 'Partly paid', tone: 'warning' },
  pending: { label: 'Due', tone: 'neutral' },
  nothing_due: { label: 'Nothing due', tone: 'neutral' },
  credited: { label: 'Credited', tone: 'neutral' },
  cancelled: { label: 'Cancelled', tone: 'neutral' },
};

/**
 * An unlisted status is shown in its own words, so `on_hold` reads "on hold"; null or an empty one
 * reads "Due".
 */
export const installmentState = (status: string | null | undefined): Look =>
  INSTALLMENT_STATE[status ?? ''] ?? { label: status?.replaceAll('_', ' ') || 'Due', tone: 'neutral' };
