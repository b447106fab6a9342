import type { MoneyAmount } from '../money/toNumber';

export type DateFormat = 'DD/MM/YYYY' | 'MM/DD/YYYY' | 'YYYY-MM-DD' | 'DD-MM-YYYY';
export type TimeFormat = '12h' | '24h';

/** A payment method that the agency's country offers. */
type JurisdictionPaymentMethod = { key: string; label?: string; icon?: string };

/** The rules of the agency's country. */
export type Jurisdiction = {
  countryCode?: string;
  countryName?: string;
  tax?: { label?: string; registrationLabel?: string; registrationExample?: string };
  features?: {
    placeOfSupply?: boolean;
    secondaryLevy?: boolean;
    indianTaxIdentity?: boolean;
    gstSplitInvoicing?: boolean;
    tdsDeduction?: boolean;
  };
  /** The rate is in per cent, the zone a list of country codes. */
  marginScheme?: { applies?: boolean; rate?: MoneyAmount; zone?: string[]; zoneName?: string } | null;
  paymentMethods?: JurisdictionPaymentMethod[] | null;
};

export type TaxSetting = { enabled?: boolean; label?: string; mode?: string };

/** The account's settings on the service. */
export type MySettings = {
  /** An IANA name. Documents use it; the app shows times in the phone's own zone. */
  timezone?: string;
  dateFormat?: DateFormat;
  timeFormat?: TimeFormat;
  currency?: string;
  jurisdiction?: Jurisdiction | null;
  taxSettings?: {
    /** `components` holds a rate in per cent for each kind of service. */
    primaryTax?: (TaxSetting & { components?: Record<string, MoneyAmount | null> }) | null;
    secondaryTax?: (TaxSetting & { rate?: MoneyAmount; upperRate?: MoneyAmount; threshold?: MoneyAmount }) | null;
  } | null;
};
