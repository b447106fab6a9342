import type { BookingForm } from '@/records/bookings/form/BookingForm';

type Currency = BookingForm['currency'];

/** What a booking can be billed in. The quotation builder offers a longer list. */
export const CURRENCY_OPTIONS = [
  ...['INR', 'USD', 'EUR', 'GBP', 'AUD', 'CAD', 'SGD', 'AED', 'CHF'],
  ...['JPY', 'CNY', 'HKD', 'MYR', 'THB', 'IDR', 'KRW', 'TWD', 'VND'],
];

export const isSameCurrency = (one: string, other: string) => one.toUpperCase() === other.toUpperCase();

const NO_RATE = {
  exchangeRate: null,
  exchangeRateLocked: false,
  exchangeRateLockedAt: null,
  exchangeRateSource: null,
  exchangeRateRefreshedAt: null,
  exchangeRateNote: '',
};

/** The block with these changes. Billed in the agency's own currency, a booking carries no rate and no lock. */
export function currencyChange(block: Currency, changes: Partial<Currency>): Currency {
  const { customerCurrency } = changes;
  const isBase = customerCurrency !== undefined && isSameCurrency(customerCurrency, block.baseCurrency);
  return { ...block, ...changes, ...(isBase && NO_RATE) };
}
