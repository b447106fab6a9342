/*
 * Shows a calendar in a modal window and hands over one day when OK is pressed. `DatePicker` draws
 * the window and the scrim, while `Calendar` holds a draft: the picked day, the month on show and
 * whether the years replace the days. The arrows, the grid, the list of years and Today change
 * nothing but that draft. OK passes the picked day to `onConfirm` and then closes; Cancel, the
 * scrim and the window's own close request just call `onClose`, so the caller's value stays as it
 * was.
 */
import { useState } from 'react';
import { Pressable, ScrollView, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { type CalendarDayKey, todayKey } from '@/core/dates/dayKey';
import { formatWallDate } from '@/core/dates/wallClock';
import { useTheme } from '@/core/theme/useTheme';
import { Button } from '@/ui/buttons/Button';
import { Icon, type IconName } from '@/ui/icons/Icon';
import { ModalWindow } from '@/ui/overlay/ModalWindow';
import { BAR_TEXT_SCALE } from '@/ui/rows/barTextScale';

import { type DayBounds, isMonthWithin, isWithin, monthInYear, openingMonth, shiftMonth, writeDay } from './calendar';
import { MonthGrid } from './MonthGrid';
import { YearList } from './YearList';

export interface DatePickerProps extends DayBounds {
  visible: boolean;
  title: string;
  /** Picked when the dialog opens. It stays confirmable outside the bounds. */
  value?: CalendarDayKey | null;
  /** The day whose month shows first while there is no value. */
  opensOn?: CalendarDayKey;
  /**
   * Gets a day that is never empty, since OK is disabled while nothing is picked.
   */
  onConfirm: (day: CalendarDayKey) => void;
  /** Also called after `onConfirm`. */
  onClose: () => void;
}

/** Room between the card and the window's edges. */
const MARGIN = 24;

/** The calendar dialog for one day. */
export function DatePicker({ visible, onClose, ...dialog }: DatePickerProps) {
  // The insets and the margin aren't added up, the larger one counts: a top inset of 47 gives 47,
  // an inset of 0 gives 24.
  const { top, bottom } = useSafeAreaInsets();
  // The scrim comes first and fills the window, with the card's wrapper on top of it. The wrapper
  // is `box-none`, so a press beside the card falls through to the scrim and closes the dialog,
  // while the card still takes its own presses.
  return (
    <ModalWindow visible={visible} title={dialog.title} animation="fade" transparent onRequestClose={onClose}>
      <Pressable role="button" aria-label="Close" className="absolute inset-0 bg-scrim/30" onPress={onClose} />
      <View
        pointerEvents="box-none"
        className="flex-1 items-center justify-center px-6"
        style={{
          paddingTop: Math.max(top, MARGIN),
          paddingBottom: Math.max(bottom, MARGIN),
        }}
      >
        <Calendar {...dialog} onClose={onClose} />
      </View>
    </ModalWindow>
  );
}

/** Mounted anew with each opening, so each one starts from the value. */
function Calendar({ title, value, min, max, opensOn, onConfirm, onClose }: Omit<DatePickerProps, 'visible'>) {
  const bounds = { min, max };
  const today = todayKey();
  // Null and undefined become '', the one form of "no day" that the heading, the grid and OK test
  // for. The value is read at mounting; a later change of the prop doesn't reach the draft.
  const [picked, setPicked] = useState(value || '');
  // Kept apart from `picked`, so turning the months never changes the day. The initializer is a
  // function, so the opening month is worked out once and not at every render.
  const [month, setMonth] = useState(() => openingMonth(value, opensOn, bounds, today));
  const [choosingYear, setChoosingYear] = useState(false);

  return (
    <View className="max-h-full w-full max-w-[360px] overflow-hidden rounded-[28px] bg-surface-container">
      <ScrollView keyboardShouldPersistTaps="handled" className="shrink grow-0" bounces={false} nestedScrollEnabled>
        <View className="gap-1 border-outline-variant border-b px-6 pt-5 pb-4">
          <Text maxFontSizeMultiplier={BAR_TEXT_SCALE} className="type-label-lg text-on-surface-variant">
            {title}
          </Text>
          <Text
            accessibilityLiveRegion="polite"
            maxFontSizeMultiplier={BAR_TEXT_SCALE}
            className="type-headline-md text-on-surface"
          >
            {writeDay(picked) || 'Pick a day'}
          </Text>
        </View>
        <View className="flex-row items-center px-3 pt-2">
          <MonthButton month={month} open={choosingYear} onPress={() => setChoosingYear(!choosingYear)} />
          {!choosingYear &&
            ([-1, 1] as const).map((step) => {
              // Each arrow is checked against the bound it moves towards. With `min` 2026-03-10
              // and January 2026 on show, the way back to 2025-12 is disabled, but the way forward
              // to 2026-02 is open, although that month has no day to pick either. Checking both
              // bounds would lock the user in January.
              const target = shiftMonth(month, step);
              return (
                <StepButton
                  key={step}
                  icon={step < 0 ? 'chevron-back' : 'chevron-forward'}
                  label={step < 0 ? 'Previous month' : 'Next month'}
                  // A month on the way back into the bounds stays open, whichever side the shown one lies on.
                  disabled={!isMonthWithin(target, step < 0 ? { min } : { max })}
                  onPress={() => setMonth(target)}
                />
              );
            })}
        </View>
        {choosingYear ? (
          <YearList
            month={month}
            bounds={bounds}
            today={today}
            onPick={(year) => {
              // The month may move to fit the bounds: going from April 2026 to 2025 with `min`
              // 2025-06-10 shows June 2025. The picked day stays, even when it is in another year.
              setMonth(monthInYear(month, year, bounds));
              setChoosingYear(false);
            }}
          />
        ) : (
          <MonthGrid month={month} picked={picked} bounds={bounds} today={today} onPick={setPicked} />
        )}
      </ScrollView>
      <View className="flex-row flex-wrap justify-end gap-2 px-4 pt-2 pb-4">
        {isWithin(today, bounds) && (
          <Button
            variant="text"
            label="Today"
            className="mr-auto"
            onPress={() => {
              // Both parts of the draft move, or the pick could lie in a month that isn't on show.
              // Nothing is confirmed yet.
              setPicked(today);
              setMonth(today.slice(0, 7));
            }}
          />
        )}
        <Button variant="text" label="Cancel" onPress={onClose} />
        <Button
          variant="text"
          label="OK"
          disabled={!picked}
          onPress={() => {
            // `picked` is handed over before the close, which may unmount this calendar.
            onConfirm(picked);
            onClose();
          }}
        />
      </View>
    </View>
  );
}

function MonthButton({ month, open, onPress }: { month: string; open: boolean; onPress: () => void }) {
  const { onSurfaceVariant } = useTheme();
  // The formatter is given a whole day, so the first is added to the month: '1958-09' goes in as
  // '1958-09-01' and reads "September 1958".
  const name = formatWallDate(`${month}-01`, { month: 'long', year: 'numeric' });
  return (
    <View className="flex-1 items-start">
      <Pressable
        role="button"
        aria-label={`${name}. ${open ? 'Back to the days' : 'Choose a year.'}`}
        aria-expanded={open}
        // Says the month that the arrows have turned to.
        aria-live="polite"
        className="min-h-12 flex-row items-center gap-2 rounded-full px-3 active:bg-surface-container-high"
        onPress={onPress}
      >
        <Text
          maxFontSizeMultiplier={BAR_TEXT_SCALE}
          className="type-label-lg shrink font-semibold text-on-surface-variant"
        >
          {name}
        </Text>
        <Icon name={open ? 'caret-up' : 'caret-down'} size={14} color={onSurfaceVariant} />
      </Pressable>
    </View>
  );
}

interface StepButtonProps {
  icon: IconName;
  label: string;
  disabled: boolean;
  onPress: () => void;
}

/**
 * `disabled` stops the press and `aria-disabled` announces it, so both have to follow the same
 * flag.
 */
function StepButton({ icon, label, disabled, onPress }: StepButtonProps) {
  const { onSurfaceVariant } = useTheme();
  return (
    <Pressable
      role="button"
      aria-label={label}
      aria-disabled={disabled}
      disabled={disabled}
      className={`size-12 items-center justify-center rounded-full active:bg-surface-container-high ${disabled ? 'opacity-35' : ''}`}
      onPress={onPress}
    >
      <Icon name={icon} size={22} color={onSurfaceVariant} />
    </Pressable>
  );
}
