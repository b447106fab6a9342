import type { Links } from '../booking/useLinks';
import type { ChangeInvoice, InvoiceForm } from '../form/InvoiceForm';
import type { InvoiceIssue } from '../form/invoiceIssues';
import type { TaxRegime } from '../totals/taxRegime';

export interface InvoiceTabProps {
  /** On a page that is not in front it trails the typing. */
  form: InvoiceForm;
  change: ChangeInvoice;
  /** Of all tabs; none until saving has been tried. */
  issues: readonly InvoiceIssue[];
  regime: TaxRegime;
  links: Links;
}
