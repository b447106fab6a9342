import { toNumber } from '@/core/money/toNumber';
import { capitalised } from '@/core/text/capitalised';
import type { Booking } from '@/records/bookings/Booking';
import type { BookingStatus } from '@/records/bookings/bookingStatus';
import type { BadgeTone } from '@/ui/badges/badgeTones';
import type { IconName } from '@/ui/icons/Icon';

export const STATUS_ICON: Readonly<Partial<Record<string, IconName>>> = {
  draft: 'create-outline',
  pending: 'time-outline',
  confirmed: 'checkmark-circle',
  on_hold: 'pause-circle',
  ongoing: 'airplane',
  completed: 'flag',
  closed: 'lock-closed',
  no_show: 'person-remove',
  cancelled: 'close-circle',
} satisfies Record<BookingStatus, IconName>;

export const PRIORITY_TONE: Readonly<Partial<Record<string, BadgeTone>>> = {
  urgent: 'danger',
  high: 'warning',
  medium: 'info',
  low: 'neutral',
};

/** "on_hold" reads "On hold". */
export const codeWords = (code: string | null | undefined): string =>
  code ? capitalised(code.replaceAll('_', ' ')) : 'Unknown';

export function currencyNote({ currency }: Booking): string {
  const base = (currency?.baseCurrency || 'INR').toUpperCase();
  const billed = currency?.customerCurrency?.toUpperCase();
  if (!billed || billed === base) return 'Billed in the same currency';
  const rate = toNumber(currency?.exchangeRate);
  const at = rate === null ? '' : ` at 1 ${billed} = ${rate.toFixed(4)} ${base}`;
  return `Billed in ${billed}${at}${currency?.exchangeRateLocked ? ' · rate locked' : ''}`;
}
