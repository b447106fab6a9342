import type { PaymentMethod } from '@/core/payments/paymentMethods';

import type { IconName } from './Icon';

/** Before a payment in a list of payments. Any other method shows as cash. */
export const PAYMENT_METHOD_ICONS: Readonly<Record<string, IconName>> = {
  bank_transfer: 'business-outline',
  upi: 'qr-code-outline',
  paynow: 'qr-code-outline',
  duitnow: 'qr-code-outline',
  zelle: 'swap-horizontal-outline',
  card: 'card-outline',
  payment_gateway: 'globe-outline',
  wallet: 'wallet-outline',
  cheque: 'document-text-outline',
  cash: 'cash-outline',
  emi: 'cash-outline',
  other: 'cash-outline',
} satisfies Record<PaymentMethod, IconName>;
