/** A payment method that the agency's country offers. */
export type JurisdictionPaymentMethod = { key: string; label?: string; icon?: string };

/** The rules of the agency's country, as far as the service tells them. */
export type Jurisdiction = {
  countryCode?: string;
  countryName?: string;
  tax?: { label?: string; registrationLabel?: string; registrationExample?: string };
  features?: {
    placeOfSupply?: boolean;
    indianTaxIdentity?: boolean;
    gstSplitInvoicing?: boolean;
    [feature: string]: boolean | undefined;
  };
  marginScheme?: { applies?: boolean; rate?: number; zone?: string[]; zoneName?: string } | null;
  paymentMethods?: JurisdictionPaymentMethod[] | null;
};

export type TaxSetting = { enabled?: boolean; label?: string; mode?: string };

export type DateFormat = 'DD/MM/YYYY' | 'MM/DD/YYYY' | 'YYYY-MM-DD' | 'DD-MM-YYYY';
export type TimeFormat = '12h' | '24h';

/** The account's settings on the service. */
export type MySettings = {
  /** IANA name; shown and saved only, times show in the phone's own zone. */
  timezone?: string;
  dateFormat?: DateFormat;
  timeFormat?: TimeFormat;
  currency?: string;
  jurisdiction?: Jurisdiction | null;
  taxSettings?: { primaryTax?: TaxSetting | null; secondaryTax?: TaxSetting | null } | null;
};
