/*
 * Shows a policy as a strip of bars and, below it, a sentence on what cancelling today would cost.
 * The days left until departure are worked out once and decide both which bar is marked as today's
 * and which charge the sentence names. Without segments it draws nothing.
 */
import { Text, View } from 'react-native';

import { type CalendarDayKey, daysBetweenKeys, todayKey } from '@/core/dates/dayKey';
import { plural } from '@/core/text/plural';
import { useTheme } from '@/core/theme/useTheme';
import { type CancellationTerms, chargeAt } from '@/quotation/document/cancellation/cancellationBands';
import { formatDayKey } from '@/quotation/document/schedule/scheduleDays';
import { Icon } from '@/ui/icons/Icon';

import { LadderStrip } from './LadderStrip';
import { type ChargeMoney, describeChargeNow, ladderSegments } from './ladder';

export interface ChargeLadderProps {
  policy: CancellationTerms;
  /** Empty while the trip has no dates. */
  departure: CalendarDayKey;
  money: ChargeMoney;
  /** What the percentages are of while there is no total. */
  unpriced: string;
}

/** The picture of a policy, and what cancelling today would cost. */
export function ChargeLadder({ policy, departure, money, unpriced }: ChargeLadderProps) {
  const { onSurfaceVariant } = useTheme();
  // Null without a departure: the strip then marks no day, and the sentence is left out.
  const daysAway = departure ? daysBetweenKeys(todayKey(), departure) : null;
  const segments = ladderSegments(policy, daysAway);
  if (segments.length === 0) return null;

  // The whole total, asked for as 100 per cent of itself.
  const total = money(100);
  // A departure that has passed gives a negative count and so no sentence.
  const charge = daysAway !== null && daysAway >= 0 ? chargeAt(policy, daysAway) : null;
  const amount = charge ? money(charge) : null;
  // A null count falls into the second text too, but charge is null then and the line is not
  // drawn.
  const today = daysAway ? `Today is ${plural(daysAway, 'day')} before departure` : 'Departure is today';
  return (
    <>
      <LadderStrip
        segments={segments}
        of={total ? `% of ${total}` : unpriced}
        departure={formatDayKey(departure) || 'Departure'}
      />
      {charge !== null && (
        <View className="flex-row gap-2">
          <View className="pt-0.5">
            <Icon name="today-outline" size={16} color={onSurfaceVariant} />
          </View>
          <Text className="type-body-md flex-1 text-on-surface-variant">
            {`${today} — ${describeChargeNow(charge)}`}
            {!!amount && <Text className="font-semibold text-on-surface">{` (${amount})`}</Text>}.
          </Text>
        </View>
      )}
    </>
  );
}
