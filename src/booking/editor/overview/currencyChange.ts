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

/** The block with these changes. A rate and its lock hold for one currency, and the agency's own has none. */
export function currencyChange(block: Currency, changes: Partial<Currency>): Currency {
  const { customerCurrency } = changes;
  const isKept =
    customerCurrency === undefined ||
    (isSameCurrency(customerCurrency, block.customerCurrency ?? '') &&
      !isSameCurrency(customerCurrency, block.baseCurrency));
  return { ...block, ...changes, ...(!isKept && NO_RATE) };
}
