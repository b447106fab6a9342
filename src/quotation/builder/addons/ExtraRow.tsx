import { formatMoney } from '@/core/money/formatMoney';
import { joined } from '@/core/text/joined';
import { useTheme } from '@/core/theme/useTheme';
import type { ExtraLine } from '@/models/extras/ExtraLine';
import { extraMoney, extraTitle, extraTypeLabel } from '@/models/extras/extraLines';
import { PricedRow } from '@/quotation/editors/lines/PricedRow';
import { signedMargin } from '@/quotation/editors/price/marginTexts';
import { Icon } from '@/ui/icons/Icon';

import { categoryLook } from './extraTexts';

export interface ExtraRowProps {
  line: ExtraLine;
  problem: string | null;
  /** A check of the whole quotation found something in this line. */
  flagged: boolean;
  currency: string;
  onPress: () => void;
}

export function ExtraRow({ line, problem, flagged, currency, onPress }: ExtraRowProps) {
  const { onPrimaryContainer } = useTheme();
  const { label, icon } = categoryLook(line.category);
  const { quantity, unitSell, sell, margin, marginPct } = extraMoney(line);
  const title = extraTitle(line) || 'Unnamed item';
  const details = [
    label,
    extraTypeLabel(line),
    line.duration,
    !!line.dayNumber && `Day ${line.dayNumber}`,
    `${quantity} × ${formatMoney(unitSell, currency)}${line.perPerson ? ' pp' : ''}`,
  ];
  const earned =
    marginPct !== null && margin !== 0 ? signedMargin(margin, currency, ` (${Math.abs(marginPct)}%)`) : null;
  const price = sell ? formatMoney(sell, currency) : '';
  return (
    <PricedRow
      inCard
      mark={<Icon name={icon} size={20} color={onPrimaryContainer} />}
      title={title}
      unnamed={!extraTitle(line)}
      flagged={flagged || !!problem}
      facts={joined(details, ' · ')}
      status={problem ? { text: problem, tone: 'warning' } : earned}
      amount={price || '—'}
      spoken={joined([title, ...details, price || 'no price'])}
      onPress={onPress}
    />
  );
}
