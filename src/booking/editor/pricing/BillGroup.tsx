import { isLoss, type PriceTexts, profitTone } from '@/quotation/editors/pricing/priceTexts';
import { Receipt } from '@/quotation/editors/pricing/Receipt';
import { receiptLines } from '@/quotation/editors/pricing/receiptLines';
import { TAX_COMPONENT_LABELS } from '@/quotation/pricing/tax/taxComponents';
import type { PricedBooking } from '@/records/bookings/pricing/bookingPriceForm';
import { taxBreakdownText } from '@/records/bookings/pricing/bookingPricingUpdate';
import { BillLine } from '@/ui/bill/BillLine';
import { DashedDivider } from '@/ui/list/DashedDivider';
import { RowGroup } from '@/ui/rows/RowGroup';
import { RowPanel } from '@/ui/rows/RowPanel';
import { ValueRow } from '@/ui/rows/ValueRow';

export interface BillGroupProps {
  priced: PricedBooking;
  amendments: number;
  texts: PriceTexts;
}

export function BillGroup({ priced: { result, settings, labels }, amendments, texts }: BillGroupProps) {
  const { money, signed } = texts;
  const { gstAmount, tcsAmount, soldLevy, totalAmount, profit } = result;
  const levyNote = soldLevy?.mode === 'slab' ? soldLevy.reason : `${settings.tcsRate}%`;
  const taxes = {
    taxLabel: labels.taxLabel,
    showsUntaxed: true,
    tax: gstAmount > 0 ? { amount: gstAmount, note: taxBreakdownText(result, TAX_COMPONENT_LABELS) } : null,
    levy: tcsAmount > 0 ? { label: labels.secondaryLabel, amount: tcsAmount, note: levyNote } : null,
    insidePrice: 'Inside the price.',
  };
  const outcome = isLoss(profit) ? 'Estimated loss' : 'Profit margin';
  return (
    <RowGroup title="Bill details" footer="What this booking bills, line by line.">
      <RowPanel className="gap-3">
        <Receipt lines={receiptLines(result, taxes, texts)} />
        <DashedDivider />
        <BillLine kind="total" label="Package total" amount={money(totalAmount)} />
        {amendments !== 0 && (
          <>
            <BillLine
              label={amendments > 0 ? 'Amendment charges' : 'Amendment credits'}
              note="Approved"
              amount={signed(amendments)}
            />
            <DashedDivider />
            <BillLine kind="total" label="Booking contract total" amount={money(totalAmount + amendments)} />
          </>
        )}
      </RowPanel>
      <ValueRow
        icon={isLoss(profit) ? 'trending-down' : 'trending-up'}
        label={outcome}
        tone={profitTone(profit)}
        value={signed(profit)}
        supporting="Before tax. Only your team sees this."
        accessibilityLabel={`${outcome}, ${money(Math.abs(profit))}. Only your team sees this.`}
      />
    </RowGroup>
  );
}
