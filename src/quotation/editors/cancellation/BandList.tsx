/*
 * Draws a cancellation policy as a ladder of rows that ends at the departure. The rules are worked
 * out twice, as windows before the departure and as calendar days, and both results are matched to
 * their rule by its index. `BandRow` gets finished texts and only decides what to show, what to
 * speak and whether it can be pressed.
 */
import { Pressable, Text, View } from 'react-native';

import type { CalendarDayKey } from '@/core/dates/dayKey';
import { joined } from '@/core/text/joined';
import { useTheme } from '@/core/theme/useTheme';
import {
  bandDates,
  bandsOf,
  type CancellationRule,
  normaliseRule,
} from '@/quotation/document/cancellation/cancellationBands';
import { describeCharge, describeWindow } from '@/quotation/document/cancellation/cancellationTexts';
import { formatDayKey } from '@/quotation/document/schedule/scheduleDays';
import { Icon } from '@/ui/icons/Icon';

import { DepartureMark } from './DepartureMark';
import { type ChargeMoney, describeBandDays, describeBandMoney } from './ladder';

export interface BandListProps {
  /**
   * Their order is the order of the rows, and a rule's place in it is the index that `onOpen`
   * receives.
   */
  rules: readonly CancellationRule[];
  departure: CalendarDayKey;
  money: ChargeMoney;
  /** Left out, the rows are only read. */
  onOpen?: (index: number) => void;
  /**
   * Spoken only for rows that can be opened; without `onOpen` it has no effect.
   */
  openHint: string;
}

/** The rules in the order they are held, each with its days in the calendar, down to the departure. */
export function BandList({ rules, departure, money, onOpen, openHint }: BandListProps) {
  const bands = bandsOf(rules);
  const dates = bandDates(rules, departure);
  return (
    <View>
      {rules.map(normaliseRule).map(({ cancellationCharge, description }, index) => {
        // Looked up by the `index` that a band carries, not by its place in `bands`, because a
        // rule may have no band. Such a rule still gets its row, with no window and no cost.
        const band = bands.find((one) => one.index === index);
        const days = dates.find((one) => one.index === index);
        return (
          <BandRow
            // biome-ignore lint/suspicious/noArrayIndexKey: a rule is known by its place, and the rows keep no state.
            key={index}
            charge={cancellationCharge}
            window={band && describeWindow(band)}
            description={description}
            days={days ? describeBandDays(days) : ''}
            cost={band ? describeBandMoney(band.charge, money) : ''}
            hint={openHint}
            onPress={onOpen && (() => onOpen(index))}
          />
        );
      })}
      <View aria-hidden importantForAccessibility="no-hide-descendants" className="flex-row items-center gap-3 pt-2">
        <View className="w-11 items-center">
          <DepartureMark />
        </View>
        <Text className="type-body-md flex-1 text-caption">
          {joined(['Departure', formatDayKey(departure)], ' · ')}
        </Text>
      </View>
    </View>
  );
}

interface BandRowProps {
  /**
   * Null shows a dash in the circle and is left out of the spoken text. A charge of 0 is a real
   * figure and appears as 0%.
   */
  charge: number | null;
  /** None for a rule that lacks a figure. */
  window?: string;
  description: string;
  /**
   * Empty when the rule has no dates. If `cost` is empty as well, the line with the calendar icon
   * is dropped.
   */
  days: string;
  cost: string;
  hint: string;
  onPress?: () => void;
}

function BandRow({ charge, window, description, days, cost, hint, onPress }: BandRowProps) {
  const { caption } = useTheme();
  // Without a window the row asks for the missing figures in the warning colour, so an incomplete
  // rule stays visible and can still be opened to finish it.
  const title = window ?? 'Enter both figures to place this band.';
  // The row is read as one sentence in place of its separate texts. The charge goes in as it is
  // held, while the circle rounds it: 12.5 shows as 13%.
  const spoken = joined([title, charge !== null && describeCharge(charge), description, days, cost]);
  const frame = '-mx-2 min-h-14 flex-row items-center gap-3 rounded-xl p-2';
  // Shared by both forms below, so that a row looks the same whether it is read or pressed. The
  // first space in the cost becomes a non-breaking one, which keeps the words on either side of it
  // on one line.
  const content = (
    <>
      <View className="size-11 items-center justify-center rounded-full bg-primary-container">
        <Text numberOfLines={1} adjustsFontSizeToFit className="type-label-md font-semibold text-on-primary-container">
          {charge === null ? '–' : `${Math.round(charge)}%`}
        </Text>
      </View>
      <View className="flex-1 gap-0.5">
        <Text className={`type-title-sm ${window ? 'text-on-surface' : 'text-warning'}`}>{title}</Text>
        {!!description && (
          <Text numberOfLines={2} className="type-body-sm text-on-surface-variant">{`“${description}”`}</Text>
        )}
        {!!(days || cost) && (
          <View className="flex-row gap-1">
            {!!days && (
              <View className="pt-0.5">
                <Icon name="calendar-clear-outline" size={12} color={caption} />
              </View>
            )}
            <Text className="type-body-sm flex-1 text-caption">
              {days && cost ? `${days} · ` : days}
              <Text className="font-semibold text-on-surface-variant">{cost.replace(' ', '\u00a0')}</Text>
            </Text>
          </View>
        )}
      </View>
    </>
  );
  // A row that is only read is no button: it has no role, hint or arrow, but remains one element
  // for a screen reader.
  if (!onPress) {
    return (
      <View accessible aria-label={spoken} className={frame}>
        {content}
      </View>
    );
  }
  return (
    <Pressable
      role="button"
      aria-label={spoken}
      accessibilityHint={hint}
      className={`${frame} active:bg-surface-container`}
      onPress={onPress}
    >
      {content}
      <Icon name="chevron-forward" size={18} color={caption} />
    </Pressable>
  );
}
