import type { InvoiceForm, InvoiceLine, InvoiceTaxSettings, InvoiceTotalsSettings } from '../form/InvoiceForm';
import { roundToCents } from '../totals/invoiceNumbers';
import { documentRate } from '../totals/invoiceTaxByRate';
import { invoiceTotals } from '../totals/invoiceTotals';

/** No more than this is ever missing between an instalment and its price with tax. */
const PAISE = 0.02;

/** An adjustment that makes up for rounded tax, and is nothing that anybody agreed on. */
export const isPaise = (adjustment: number): boolean => Math.abs(adjustment) <= PAISE;

/** The price that comes to the amount once the tax is added. */
const priceBefore = (tax: InvoiceTaxSettings, amount: number) => roundToCents(amount / (1 + documentRate(tax) / 100));

const paysInvoiceRate = ({ taxable, taxRate }: InvoiceLine) => taxable && taxRate === '';

/** Whether the line stands for the instalment with its tax inside. */
export const holdsInstallment = ({ totals, installmentAmount }: InvoiceForm, line: InvoiceLine): boolean =>
  line.qty === 1 && paysInvoiceRate(line) && line.unitPrice === priceBefore(totals.tax, installmentAmount);

/**
 * The form with this line at the price that comes to the instalment with its tax. Two equal halves can miss it by a
 * paisa, which goes into the adjustment.
 */
export function withTaxInside(form: InvoiceForm, key: string): InvoiceForm {
  const { totals, installmentAmount } = form;
  const items = form.items.map((line) =>
    line.key === key && paysInvoiceRate(line)
      ? { ...line, unitPrice: priceBefore(totals.tax, installmentAmount) }
      : line,
  );
  if (!isPaise(totals.adjustments)) return { ...form, items };
  const sums = invoiceTotals({ items, totals: { ...totals, adjustments: 0 } });
  const missing = roundToCents(installmentAmount - sums.finalBeforeRounding);
  const makesUp = items.length === 1 && totals.discount === 0 && isPaise(missing);
  return { ...form, items, totals: { ...totals, adjustments: makesUp ? missing : 0 } };
}

/** The form with new totals. Whatever its tax becomes, a line that holds the instalment goes on holding it. */
export function changeTotals(form: InvoiceForm, totals: InvoiceTotalsSettings, holdsTax: boolean): InvoiceForm {
  const next = { ...form, totals };
  const { tax, discount } = form.totals;
  if (!holdsTax || (totals.tax === tax && totals.discount === discount)) return next;
  const line = form.items.find((one) => one.discount === 0 && holdsInstallment(form, one));
  return line ? withTaxInside(next, line.key) : next;
}
