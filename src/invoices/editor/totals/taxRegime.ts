import type { Jurisdiction } from '@/core/settings/MySettings';

/** What the agency's country asks of an invoice. */
export type TaxRegime = {
  /** GSTIN, PAN and PIN code. */
  indian: boolean;
  /** GST is charged as CGST and SGST, or as IGST. */
  gstSplit: boolean;
  regimeName: string;
  registrationLabel: string;
  registrationExample: string;
};

export function taxRegime(jurisdiction?: Jurisdiction | null): TaxRegime {
  const features = jurisdiction?.features ?? {};
  const tax = jurisdiction?.tax;
  // India's rules hold wherever the service doesn't say otherwise.
  const has = (feature: keyof typeof features) => !(feature in features) || features[feature] === true;
  return {
    indian: has('indianTaxIdentity'),
    gstSplit: has('gstSplitInvoicing'),
    regimeName: tax?.label || 'Tax',
    registrationLabel: tax?.registrationLabel || 'Tax registration number',
    registrationExample: tax?.registrationExample || '',
  };
}
