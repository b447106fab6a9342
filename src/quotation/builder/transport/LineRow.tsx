/*
 * Draws one transport line as a pressable row, taking its wording from `lineRowFacts` and adding
 * the price and the text for screen readers.
 */
import { formatMoney } from '@/core/money/formatMoney';
import { joined } from '@/core/text/joined';
import type { TransportLine } from '@/models/transport/TransportLine';
import { PricedRow } from '@/quotation/editors/lines/PricedRow';
import { lineRowFacts } from '@/quotation/editors/transport/lineRowFacts';

export interface LineRowProps {
  line: TransportLine;
  tripDays: number;
  /** A check of the whole quotation found something in this line. */
  flagged: boolean;
  currency: string;
  onPress: () => void;
}

export function LineRow({ line, tripDays, flagged, currency, onPress }: LineRowProps) {
  const hired = 'Hired cab, priced by hand';
  // `hasProblem` comes from the line itself and `flagged` from the caller; either one marks the
  // row.
  const { mark, source, title, facts, status, hasProblem, sell } = lineRowFacts(line, { tripDays, currency, hired });
  // A sell price of 0 counts as no price: the row shows a dash, and the spoken text says "No price
  // yet".
  const price = sell ? formatMoney(sell, currency) : '';
  return (
    <PricedRow
      {...{ mark, title, status, onPress }}
      overline={source}
      flagged={flagged || hasProblem}
      facts={facts.join(' · ')}
      amount={price || '—'}
      spoken={joined([title, source, joined(facts), price || 'No price yet', status?.text], '. ')}
      hint="Opens the line"
    />
  );
}
