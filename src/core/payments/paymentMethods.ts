import type { MaterialIconsIconName } from '@react-native-vector-icons/material-icons';

import { materialIcon } from '@/core/theme/materialIcon';
import type { Jurisdiction } from '../settings/MySettings';

/** A choice of a payment form. */
export type PaymentMethodOption = { value: string; label: string; icon: MaterialIconsIconName };

type PaymentRules = Pick<Jurisdiction, 'paymentMethods'> | null | undefined;

export const PAYMENT_METHOD_LABELS: Readonly<Record<string, string>> = {
  bank_transfer: 'Bank transfer',
  upi: 'UPI',
  paynow: 'PayNow',
  duitnow: 'DuitNow',
  zelle: 'Zelle',
  card: 'Card',
  payment_gateway: 'Online payment',
  wallet: 'Wallet',
  cheque: 'Cheque',
  cash: 'Cash',
  emi: 'EMI',
  other: 'Other',
};

/** What agencies choose from when their country lists no methods. */
const DEFAULT_PAYMENT_METHODS = [
  { key: 'bank_transfer', label: 'Bank transfer', icon: 'account_balance' },
  { key: 'upi', label: 'UPI', icon: 'qr_code_scanner' },
  { key: 'card', label: 'Card', icon: 'credit_card' },
  { key: 'payment_gateway', label: 'Online payment', icon: 'language' },
  { key: 'wallet', label: 'Wallet', icon: 'account_balance_wallet' },
  { key: 'cheque', label: 'Cheque', icon: 'receipt_long' },
  { key: 'cash', label: 'Cash', icon: 'payments' },
  { key: 'emi', label: 'EMI', icon: 'calendar_month' },
  { key: 'other', label: 'Other', icon: 'more_horiz' },
] as const;

/** Instant-payment schemes, the preferred one first. */
const INSTANT_METHODS = ['upi', 'paynow', 'duitnow', 'zelle'];

/** Methods recorded by their transaction reference alone, which the payment forms therefore require. */
export const REFERENCE_ONLY_METHODS: readonly string[] = ['other', 'paynow', 'duitnow', 'zelle'];

/** The methods to choose from. `current` stays a choice even where the list no longer has it. */
export function paymentMethodOptions(
  jurisdiction: PaymentRules,
  { current, only }: { current?: string | null; only?: readonly string[] | null } = {},
): PaymentMethodOption[] {
  const listed = jurisdiction?.paymentMethods;
  const options = (listed?.length ? listed : DEFAULT_PAYMENT_METHODS)
    .filter(({ key }) => !only || only.includes(key))
    .map(({ key, icon }) => ({
      value: key,
      label: paymentMethodLabel(key, jurisdiction),
      icon: materialIcon(icon, 'payments'),
    }));
  if (current && !options.some(({ value }) => value === current)) {
    options.push({ value: current, label: paymentMethodLabel(current), icon: 'payments' });
  }
  return options;
}

export function paymentMethodLabel(key: string | null | undefined, jurisdiction?: PaymentRules): string {
  if (!key) return '';
  const listed = jurisdiction?.paymentMethods?.find((method) => method.key === key);
  return listed?.label || (PAYMENT_METHOD_LABELS[key] ?? key);
}

/** The country's instant-payment scheme, else bank transfer; also for a country that lists no method at all. */
export function defaultPaymentMethod(jurisdiction?: PaymentRules): string {
  const methods = jurisdiction?.paymentMethods ?? DEFAULT_PAYMENT_METHODS;
  return INSTANT_METHODS.find((scheme) => methods.some(({ key }) => key === scheme)) ?? 'bank_transfer';
}

/** The methods that new payment terms accept. */
export function defaultAcceptedMethods(jurisdiction?: PaymentRules): string[] {
  return [...new Set(['bank_transfer', defaultPaymentMethod(jurisdiction)])];
}
