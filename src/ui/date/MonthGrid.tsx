/*
 * Draws one month as rows of seven cells, Monday first, and reports the day that is pressed. It
 * keeps no state: the month, the pick, the bounds and today come from the caller, and a press goes
 * back through `onPick`. `monthWeeks` supplies the rows, with null for cells outside the month;
 * these stay blank but hold their width, which keeps the days under their weekdays.
 */
import { Pressable, Text, View } from 'react-native';
import type { CalendarDayKey } from '@/core/dates/dayKey';
import { selectedState } from '@/ui/buttons/selectedState';
import { BAR_TEXT_SCALE } from '@/ui/rows/barTextScale';

import { type DayBounds, isWithin, type MonthKey, monthWeeks, writeDay } from './calendar';

/**
 * The order must match the rows of `monthWeeks`, as a cell's index looks up its weekday here. The
 * full names serve as keys because the initials T and S occur twice.
 */
const INITIALS = [
  ['Monday', 'M'],
  ['Tuesday', 'T'],
  ['Wednesday', 'W'],
  ['Thursday', 'T'],
  ['Friday', 'F'],
  ['Saturday', 'S'],
  ['Sunday', 'S'],
] as const;

/** Room for six weeks: the buttons around a shorter month, or the list of years, stay under the thumb. */
export const CALENDAR_HEIGHT = 312;

export interface MonthGridProps {
  month: MonthKey;
  /**
   * Empty while nothing is picked, which equals no day's key, so no cell is marked.
   */
  picked: CalendarDayKey | '';
  bounds: DayBounds;
  today: CalendarDayKey;
  onPick: (day: CalendarDayKey) => void;
}

export function MonthGrid({ month, picked, bounds, today, onPick }: MonthGridProps) {
  // A week's key is its first real day, since a row can begin with nulls: March 2026 starts on a
  // Sunday, so six of them precede 2026-03-01.
  return (
    <View className="px-3" style={{ minHeight: CALENDAR_HEIGHT }}>
      {/* Each day says its full date, so the initials would only be noise. */}
      <View aria-hidden importantForAccessibility="no-hide-descendants" className="flex-row">
        {INITIALS.map(([weekday, initial]) => (
          <View key={weekday} className="min-h-10 flex-1 items-center justify-center">
            <Text maxFontSizeMultiplier={BAR_TEXT_SCALE} className="type-body-sm text-caption">
              {initial}
            </Text>
          </View>
        ))}
      </View>
      {monthWeeks(month).map((week) => (
        <View key={week.find(Boolean)} className="flex-row">
          {week.map((day, weekday) => (
            <View key={INITIALS[weekday]?.[0]} className="min-h-11 flex-1 items-center justify-center">
              {day && (
                <Day
                  day={day}
                  picked={day === picked}
                  today={day === today}
                  disabled={!isWithin(day, bounds)}
                  onPress={() => onPick(day)}
                />
              )}
            </View>
          ))}
        </View>
      ))}
    </View>
  );
}

interface DayProps {
  day: CalendarDayKey;
  picked: boolean;
  today: boolean;
  disabled: boolean;
  onPress: () => void;
}

function Day({ day, picked, today, disabled, onPress }: DayProps) {
  // The pick wins over today when both fall on one day. Being disabled only dims the cell, so a
  // stored day outside the bounds still shows as picked.
  const look = picked ? 'bg-primary' : today ? 'border border-primary-strong' : '';
  const text = picked ? 'font-semibold text-on-primary' : today ? 'text-primary-strong' : 'text-on-surface';
  return (
    <Pressable
      role="button"
      aria-label={writeDay(day)}
      {...selectedState(picked)}
      aria-disabled={disabled}
      disabled={disabled}
      hitSlop={2}
      className={`aspect-square w-full max-w-10 items-center justify-center rounded-full ${look} ${picked ? '' : 'active:bg-surface-container-high'} ${disabled ? 'opacity-35' : ''}`}
      onPress={onPress}
    >
      <Text maxFontSizeMultiplier={BAR_TEXT_SCALE} className={`type-body-md ${text}`}>
        {Number(day.slice(8))}
      </Text>
    </Pressable>
  );
}
