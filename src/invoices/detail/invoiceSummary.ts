import { roundTo } from '@/core/money/moneyRounding';
import { toNumber } from '@/core/money/toNumber';
import { joined } from '@/core/text/joined';
import type { Invoice, StoredInvoiceLine } from '@/records/invoices/Invoice';
import { invoiceMoney, taxRows } from '@/records/invoices/invoiceMoney';
import { invoiceKind, isOverdue } from '@/records/invoices/invoiceStatus';
import type { BillLineProps } from '@/ui/bill/BillLine';

import { moneyText } from '../balance/invoiceFigures';
import { DEFAULT_UNIT } from '../editor/form/blankForm';

export type SumRow = Pick<BillLineProps, 'label' | 'amount' | 'kind' | 'tone'>;

const present = (...rows: (SumRow | false)[]) => rows.filter((row) => row !== false);

/** "24 × ₹7,250 · Night · SAC 996311 · Tax 12%", as in the editor. */
export function lineDetail(invoice: Invoice, line: StoredInvoiceLine): string {
  const quantity = toNumber(line.qty) ?? 1;
  const rate = toNumber(line.taxRate);
  return joined(
    [
      quantity !== 1 && `${quantity} × ${moneyText(invoice, line.unitPrice)}`,
      quantity !== 1 && line.unit !== DEFAULT_UNIT && line.unit,
      line.hsnSacCode && `SAC ${line.hsnSacCode}`,
      rate && `Tax ${roundTo(rate, 2)}%`,
    ],
    ' · ',
  );
}

/** From the lines to the total. */
export function chargeRows(invoice: Invoice): SumRow[] {
  const { subtotal, discount, discountType, discountAmount, taxableAmount, adjustments, roundOff } =
    invoice.totals ?? {};
  const row = (label: string, amount: unknown, sign = '') => ({ label, amount: sign + moneyText(invoice, amount) });
  const signed = (label: string, amount: number, plus = '') => row(label, Math.abs(amount), amount < 0 ? '− ' : plus);
  const taxes = taxRows(invoice).map(({ label, amount }) => row(label, amount));
  const rounding = roundOff ?? 0;
  return present(
    row('Subtotal', subtotal),
    (discountAmount ?? 0) > 0 &&
      row(discountType === 'percent' && discount ? `Discount (${discount}%)` : 'Discount', discountAmount, '− '),
    taxes.length > 0 && (taxableAmount ?? 0) > 0 && taxableAmount !== subtotal && row('Taxable value', taxableAmount),
    ...taxes,
    !!adjustments && signed('Adjustments', adjustments),
    Math.abs(rounding) >= 0.01 && signed('Round off', rounding, '+ '),
  );
}

/** From the total to what is still due. */
export function balanceRows(invoice: Invoice): SumRow[] {
  const { total, received, credited, due, showMeter } = invoiceMoney(invoice);
  const tone = due === 0 ? 'success' : isOverdue(invoice) ? 'error' : 'warning';
  return present(
    { label: invoiceKind(invoice)?.amountLabel ?? 'Total', amount: moneyText(invoice, total), kind: 'total' },
    showMeter && { label: 'Received', amount: moneyText(invoice, received) },
    showMeter && credited > 0 && { label: 'Credited', amount: `− ${moneyText(invoice, credited)}` },
    showMeter && { label: 'Amount due', amount: moneyText(invoice, due), kind: 'total', tone },
  );
}
