import type { MaterialIconsIconName } from '@react-native-vector-icons/material-icons';

import { materialIcon } from '@/core/theme/materialIcon';
import type { Jurisdiction } from '../settings/MySettings';

/** A choice of a payment form. */
export type PaymentMethodOption = { value: string; label: string; icon: MaterialIconsIconName };

type PaymentRules = Pick<Jurisdiction, 'paymentMethods'> | null | undefined;

/** The methods that the app knows: what it has to say of each must be said of all. Records may name others. */
export type PaymentMethod =
  | 'bank_transfer'
  | 'upi'
  | 'paynow'
  | 'duitnow'
  | 'zelle'
  | 'card'
  | 'payment_gateway'
  | 'wallet'
  | 'cheque'
  | 'cash'
  | 'emi'
  | 'other';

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
} satisfies Record<PaymentMethod, string>;

const DEFAULT_ICONS: Readonly<Record<PaymentMethod, string | null>> = {
  bank_transfer: 'account_balance',
  upi: 'qr_code_scanner',
  paynow: null,
  duitnow: null,
  zelle: null,
  card: 'credit_card',
  payment_gateway: 'language',
  wallet: 'account_balance_wallet',
  cheque: 'receipt_long',
  cash: 'payments',
  emi: 'calendar_month',
  other: 'more_horiz',
};

/** What agencies choose from when their country lists no methods: those with an icon. */
const DEFAULT_PAYMENT_METHODS = Object.entries(DEFAULT_ICONS).flatMap(([key, icon]) => (icon ? [{ key, icon }] : []));

/** Instant-payment schemes, the preferred one first. */
const INSTANT_METHODS = ['upi', 'paynow', 'duitnow', 'zelle'];

const REFERENCE_ONLY = ['other', 'paynow', 'duitnow', 'zelle'] as const;

/** Methods recorded by their transaction reference alone, which the payment forms therefore require. */
export const REFERENCE_ONLY_METHODS: readonly string[] = REFERENCE_ONLY;

/** The others have fields of their own. */
export type DetailedPaymentMethod = Exclude<PaymentMethod, (typeof REFERENCE_ONLY)[number]>;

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
