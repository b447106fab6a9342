/*
 * Turns one add-on line into a row with its facts, price and either a warning or its margin. The
 * amounts come from `extraMoney`, the markup is added to the selling side, and the margin is
 * worked out from that sum. The same details feed the visible text and the spoken one.
 */
import { formatMoney } from '@/core/money/formatMoney';
import { joined } from '@/core/text/joined';
import { useTheme } from '@/core/theme/useTheme';
import type { ExtraLine } from '@/models/extras/ExtraLine';
import { extraMoney, extraTitle, extraTypeLabel } from '@/models/extras/extraLines';
import { summariseMoney } from '@/models/line/summariseMoney';
import { PricedRow } from '@/quotation/editors/lines/PricedRow';
import { signedMargin } from '@/quotation/editors/price/marginTexts';
import { priceTexts } from '@/quotation/editors/pricing/priceTexts';
import { Icon } from '@/ui/icons/Icon';

import { categoryLook, partyNote } from './extraTexts';

export interface ExtraRowProps {
  line: ExtraLine;
  /** On top of its selling price. */
  markup: number;
  party: number;
  /**
   * What keeps the line from being complete, or null. It also flags the row, even when `flagged`
   * is false.
   */
  problem: string | null;
  /** A check of the whole quotation found something in this line. */
  flagged: boolean;
  currency: string;
  onPress: () => void;
}

export function ExtraRow({ line, markup, party, problem, flagged, currency, onPress }: ExtraRowProps) {
  const { onPrimaryContainer } = useTheme();
  const { label, icon } = categoryLook(line.category);
  const { quantity, unitSell, cost, sell: unmarked } = extraMoney(line);
  // A cost of 300, a sell of 360 and a markup of 40 show a price of 400 and a margin of 100.
  const sell = unmarked + markup;
  const { margin, marginPct } = summariseMoney({ cost, sell });
  // A problem goes before the party note, and either takes the place of the margin in the status.
  const warning = problem ?? partyNote(line, party);
  const title = extraTitle(line) || 'Unnamed item';
  const details = [
    label,
    extraTypeLabel(line),
    line.duration,
    !!line.dayNumber && `Day ${line.dayNumber}`,
    `${quantity} × ${formatMoney(unitSell, currency)}${line.perPerson ? ' pp' : ''}`,
    markup !== 0 && `${priceTexts(currency).signed(markup)} markup`,
  ];
  // The percentage goes without a sign, as `signedMargin` already gets the signed amount. A margin
  // of zero shows nothing.
  const earned =
    marginPct !== null && margin !== 0 ? signedMargin(margin, currency, ` (${Math.abs(marginPct)}%)`) : null;
  // Empty for a price of zero, so that the row shows a dash and is read out as "no price".
  const price = sell ? formatMoney(sell, currency) : '';
  return (
    <PricedRow
      inCard
      mark={<Icon name={icon} size={20} color={onPrimaryContainer} />}
      title={title}
      unnamed={!extraTitle(line)}
      flagged={flagged || !!problem}
      facts={joined(details, ' · ')}
      status={warning ? { text: warning, tone: 'warning' } : earned}
      amount={price || '—'}
      spoken={joined([title, ...details, price || 'no price', !problem && warning])}
      onPress={onPress}
    />
  );
}
