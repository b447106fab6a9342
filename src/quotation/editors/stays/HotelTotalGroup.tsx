/*
 * Sums up one hotel's selling price and cost, and turns the row to its error tone when the hotel
 * sells below a known cost.
 */
import { formatMoney } from '@/core/money/formatMoney';
import { RowGroup } from '@/ui/rows/RowGroup';
import { ValueRow } from '@/ui/rows/ValueRow';

export interface HotelTotalGroupProps {
  cost: number;
  sell: number;
  currency: string;
  /** Follows the cost, where there is one. */
  margin: string;
}

export function HotelTotalGroup({ cost, sell, currency, margin }: HotelTotalGroupProps) {
  // Either amount is enough to show the group: a sell of 5000 with a cost of 0 appears with "No
  // cost entered yet."
  if (cost <= 0 && sell <= 0) return null;
  return (
    <RowGroup title="This hotel">
      <ValueRow
        big
        icon="payments"
        label="Selling price"
        value={formatMoney(sell, currency)}
        supporting={cost > 0 ? `Cost ${formatMoney(cost, currency)} · ${margin}` : 'No cost entered yet.'}
        tone={cost > 0 && sell < cost ? 'error' : 'muted'}
      />
    </RowGroup>
  );
}
