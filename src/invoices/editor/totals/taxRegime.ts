import { hasFeature } from '@/core/settings/hasFeature';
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
  const tax = jurisdiction?.tax;
  return {
    indian: hasFeature(jurisdiction, 'indianTaxIdentity'),
    gstSplit: hasFeature(jurisdiction, 'gstSplitInvoicing'),
    regimeName: tax?.label || 'Tax',
    registrationLabel: tax?.registrationLabel || 'Tax registration number',
    registrationExample: tax?.registrationExample || '',
  };
}
