/*
 * Describes an agency's ways of paying and maps payment types and social networks to icon names;
 * the tables and the naming function hold no state.
 */
import type { IconName } from '@/ui/icons/Icon';
import type { MaterialIconName } from '@/ui/icons/MaterialIcon';

/** A way of paying that the agency shows its customers. */
export type AgencyPaymentMethod = {
  type: string;
  nickname?: string | null;
  bankName?: string | null;
  providerLabel?: string | null;
  typeLabel?: string | null;
  isPreferred?: boolean | null;
};

/**
 * Takes the first name that is not empty, so `nickname: ''` with `bankName: 'City Bank'` gives
 * "City Bank"; `??` would stop at the empty text. The raw `type` comes last because it is the one
 * required field.
 */
export const methodName = ({ nickname, bankName, providerLabel, typeLabel, type }: AgencyPaymentMethod): string =>
  nickname || bankName || providerLabel || typeLabel || type;

/**
 * Keyed by a method's `type`; a type without an entry here gives undefined.
 */
export const PAYMENT_ICONS: Readonly<Record<string, IconName>> = {
  bank_transfer: 'business-outline',
  upi: 'qr-code-outline',
  payment_link: 'link-outline',
  card: 'card-outline',
  cash: 'cash-outline',
  cheque: 'reader-outline',
};

/** The same in the icons of the section tables. @public */
export const PAYMENT_MATERIAL_ICONS: Readonly<Record<string, MaterialIconName>> = {
  bank_transfer: 'account-balance',
  upi: 'qr-code-2',
  payment_link: 'link',
  card: 'credit-card',
  cash: 'payments',
  cheque: 'receipt-long',
};

export const NETWORK_ICONS: Readonly<Record<string, IconName>> = {
  instagram: 'logo-instagram',
  facebook: 'logo-facebook',
  youtube: 'logo-youtube',
  linkedin: 'logo-linkedin',
  whatsapp: 'logo-whatsapp',
  pinterest: 'logo-pinterest',
  tiktok: 'logo-tiktok',
  x: 'logo-x',
  twitter: 'logo-twitter',
};
