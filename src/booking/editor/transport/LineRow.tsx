import { Text } from 'react-native';

import { formatMoney } from '@/core/money/formatMoney';
import { joined } from '@/core/text/joined';
import { plural } from '@/core/text/plural';
import { PricedRow } from '@/quotation/editors/lines/PricedRow';
import { lineRowFacts } from '@/quotation/editors/transport/lineRowFacts';
import { TONE_TEXT } from '@/ui/rows/rowTone';

import { badgeTone, supplierBadge } from '../frame/supplierBadge';
import type { BookingLine } from './BookingLineMeta';
import { dispatchFacts, voucherCount } from './lineHistory';

export interface LineRowProps {
  line: BookingLine;
  tripDays: number;
  currency: string;
  onPress: () => void;
}

export function LineRow({ line, tripDays, currency, onPress }: LineRowProps) {
  const row = lineRowFacts(line, { tripDays, currency, hired: 'Hired cab, not in your fleet' });
  const badge = supplierBadge(line._bookingMeta);
  const vouchers = voucherCount(line._bookingMeta);
  const done = [dispatchFacts(line._bookingMeta).join(' · '), vouchers > 0 && plural(vouchers, 'voucher')];
  const doneText = joined(done, ' · ');
  const price = row.sell ? formatMoney(row.sell, currency) : '';
  const supplier = badge && `supplier ${badge.label}`;
  return (
    <PricedRow
      mark={row.mark}
      overline={row.source}
      title={row.title}
      flagged={row.hasProblem}
      facts={row.facts.join(' · ')}
      status={row.status}
      amount={price || '—'}
      spoken={joined([row.title, row.source, ...row.facts, price || 'no price', supplier, ...done, row.status?.text])}
      hint="Opens the line"
      onPress={onPress}
    >
      {!!(badge || doneText) && (
        <Text className="type-body-sm text-on-surface-variant">
          {badge && <Text className={`font-semibold ${TONE_TEXT[badgeTone(badge)]}`}>{badge.label}</Text>}
          {badge && doneText ? ` · ${doneText}` : doneText}
        </Text>
      )}
    </PricedRow>
  );
}
