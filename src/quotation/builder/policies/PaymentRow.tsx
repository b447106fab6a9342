/*
 * Shows one payment of the schedule as a row that opens it for editing. The due day is resolved
 * from the row and the trip's dates, then put beside the rule in words, unless the rule already
 * names the day. It keeps no state, so a change shows when the parent passes new values.
 */
import { Pressable, Text, View } from 'react-native';

import { joined } from '@/core/text/joined';
import { useTheme } from '@/core/theme/useTheme';
import { CONFIRMATION_TRIGGERS, type ScheduleRow } from '@/quotation/document/schedule/ScheduleRow';
import { resolveDueDayKey, type ScheduleDates } from '@/quotation/document/schedule/scheduleDueDays';
import { describeRule } from '@/quotation/document/schedule/scheduleTexts';
import { writeDay } from '@/ui/date/calendar';
import { Icon, type IconName } from '@/ui/icons/Icon';

import { paymentTone } from './SharesBar';
import { shareText } from './scheduleStanding';

export interface PaymentRowProps {
  row: ScheduleRow;
  /**
   * Counted from 0; it picks the colour, and the badge shows it plus one.
   */
  index: number;
  name: string;
  /** Null while the package has no price. */
  amount: string | null;
  dates: ScheduleDates;
  /**
   * An empty string leaves the warning line out.
   */
  warning: string;
  onPress: () => void;
}

export function PaymentRow({ row, index, name, amount, dates, warning, onPress }: PaymentRowProps) {
  const tone = paymentTone(index);
  const share = shareText(row.percentage);
  const rule = describeRule(row);
  const day = writeDay(resolveDueDayKey(row, dates));
  // A day counted from the confirmation isn't settled until the customer confirms, unless it was
  // locked by hand.
  const isProvisional = CONFIRMATION_TRIGGERS.includes(row.trigger) && !row.dueDateLocked;
  // Left out when there is no day, or when the rule already reads "On" and a number. A priced row
  // shows ₹63,000 on the right and "60% · 21 days before departure" with the day below; without a
  // price 60% moves to the right and isn't repeated.
  const due = day && !/^On \d/.test(rule) && (isProvisional ? `${day} (confirm-by)` : day);
  return (
    <Pressable
      role="button"
      aria-label={joined([name, share, amount, rule, day && `due ${day}`, warning])}
      accessibilityHint="Opens the payment to change, move or remove it"
      className="-mx-2 min-h-14 flex-row gap-3 rounded-xl p-2 active:bg-surface-container"
      onPress={onPress}
    >
      <View className={`mt-0.5 size-8 items-center justify-center rounded-full ${tone.fill}`}>
        <Text className={`type-label-lg ${tone.text}`}>{index + 1}</Text>
      </View>
      <View className="flex-1 gap-0.5">
        <View className="flex-row flex-wrap items-baseline gap-x-3">
          <Text numberOfLines={1} className="type-title-md max-w-full grow text-on-surface">
            {name}
          </Text>
          <Text className="type-title-md text-on-surface tabular-nums">{amount ?? share}</Text>
        </View>
        <Detail
          icon={row.dueDateLocked ? 'pin-outline' : 'calendar-clear-outline'}
          text={joined([amount && share, rule, due], ' · ')}
        />
        {!!warning && <Detail icon="warning-outline" text={warning} warns />}
      </View>
    </Pressable>
  );
}

function Detail({ icon, text, warns = false }: { icon: IconName; text: string; warns?: boolean }) {
  const { caption, warning } = useTheme();
  return (
    <View className="flex-row gap-1">
      <View className="pt-0.5">
        <Icon name={icon} size={12} color={warns ? warning : caption} />
      </View>
      <Text className={`type-body-sm flex-1 ${warns ? 'text-warning' : 'text-caption'}`}>{text}</Text>
    </View>
  );
}
