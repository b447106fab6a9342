/*
 * Lists the years that may be chosen, three to a row, in a box as high as the month grid it
 * replaces. The starting offset is computed from the shown month's year and applied twice, as a
 * prop and again on layout. A press reports the bare year; the caller joins it with a month.
 */
import { useRef } from 'react';
import { Pressable, ScrollView, Text, View } from 'react-native';
import type { CalendarDayKey } from '@/core/dates/dayKey';
import { selectedState } from '@/ui/buttons/selectedState';

import { type DayBounds, type MonthKey, pickableYears } from './calendar';
import { CALENDAR_HEIGHT } from './MonthGrid';

/**
 * Has to agree with the `w-1/3` of the cells, or the computed row is wrong.
 */
const YEARS_IN_ROW = 3;
/**
 * Sets the height of the cells and the scroll offset alike, so the two can't drift apart.
 */
const ROW_HEIGHT = 52;
const ROWS_ABOVE = 2;

export interface YearListProps {
  month: MonthKey;
  bounds: DayBounds;
  today: CalendarDayKey;
  onPick: (year: number) => void;
}

/** Opens with the shown month's year in the third row. */
export function YearList({ month, bounds, today, onPick }: YearListProps) {
  const list = useRef<ScrollView>(null);
  const years = pickableYears(bounds, today);
  const shown = Number(month.slice(0, 4));
  // With years from 1916 and 1958 on show, 42 / 3 gives row 14 and an offset of 12 × 52 = 624. A
  // year before the first one gives a negative row, which the next line turns into 0.
  const row = Math.floor((shown - (years[0] ?? shown)) / YEARS_IN_ROW);
  const y = Math.max(0, (row - ROWS_ABOVE) * ROW_HEIGHT);
  return (
    <ScrollView
      keyboardShouldPersistTaps="handled"
      ref={list}
      nestedScrollEnabled
      style={{ height: CALENDAR_HEIGHT }}
      contentContainerClassName="px-3 py-2"
      contentOffset={{ x: 0, y }}
      // The browser knows no `contentOffset`.
      onLayout={() => list.current?.scrollTo({ y, animated: false })}
    >
      <View className="flex-row flex-wrap">
        {years.map((year) => {
          const chosen = year === shown;
          return (
            <Pressable
              key={year}
              role="button"
              aria-label={String(year)}
              {...selectedState(chosen)}
              className="w-1/3 items-center justify-center"
              style={{ height: ROW_HEIGHT }}
              onPress={() => onPick(year)}
            >
              {({ pressed }) => (
                <View
                  className={`min-h-9 min-w-18 items-center px-2 justify-center rounded-full ${chosen ? 'bg-primary' : pressed ? 'bg-surface-container-high' : ''}`}
                >
                  <Text className={`type-body-lg ${chosen ? 'font-semibold text-on-primary' : 'text-on-surface'}`}>
                    {year}
                  </Text>
                </View>
              )}
            </Pressable>
          );
        })}
      </View>
    </ScrollView>
  );
}
