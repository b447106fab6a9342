import type { Jurisdiction } from './MySettings';

type Feature = 'indianTaxIdentity' | 'gstSplitInvoicing' | 'secondaryLevy' | 'tdsDeduction';

/** India's rules hold wherever the service doesn't say otherwise; a null says otherwise. */
export function hasFeature(jurisdiction: Jurisdiction | null | undefined, feature: Feature): boolean {
  const said = jurisdiction?.features?.[feature];
  return said === undefined || said === true;
}
