import type { InvoiceTotalsSettings } from '../form/InvoiceForm';
import type { InvoiceTotals } from '../totals/invoiceTotals';
import type { Billing } from './pricingTexts';

/** What the sections on tax, discount and rounding work with. */
export interface PricingProps {
  settings: InvoiceTotalsSettings;
  sums: InvoiceTotals;
  billing: Billing;
  locked: boolean;
  /** Lays the fields over the settings as they are then. */
  set: (fields: (settings: InvoiceTotalsSettings) => Partial<InvoiceTotalsSettings>) => void;
}
