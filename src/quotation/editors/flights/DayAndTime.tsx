/*
 * Puts a day and a time for one end of a flight side by side, or stacked when useLargeText says
 * so. It holds no state: both values come from the parent and each change goes straight back, the
 * time after passing through typedClock.
 */
import { View } from 'react-native';
import type { CalendarDayKey } from '@/core/dates/dayKey';
import { typedClock } from '@/models/flights/sectorTimes';
import { DateField, type DateFieldProps } from '@/ui/date/DateField';
import { TextField } from '@/ui/fields/TextField';
import { RowIconButton } from '@/ui/rows/RowIconButton';
import { useLargeText } from '@/ui/rows/useLargeText';

export interface DayAndTimeProps extends Pick<DateFieldProps, 'label' | 'placeholder' | 'opensOn'> {
  noun: 'Departure' | 'Arrival';
  /**
   * The day on show, whether chosen or derived; isPicked tells the two apart.
   */
  day: CalendarDayKey;
  /** A day that only follows from the times has nothing to clear. */
  isPicked: boolean;
  /**
   * The text as typed so far, so it may be incomplete; the field takes five characters, enough for
   * `18:30`.
   */
  time: string;
  error: string | null;
  /** With the empty text when the day is cleared. */
  onDay: (day: CalendarDayKey) => void;
  onTime: (time: string) => void;
}

/**
 * The rest props are label, placeholder and opensOn, passed on to the date field. The clear button
 * lies over that field's right edge and reports through the same onDay as a pick.
 */
export function DayAndTime({ noun, day, isPicked, time, error, onDay, onTime, ...field }: DayAndTimeProps) {
  const isLarge = useLargeText();
  return (
    <View className={`gap-3 ${isLarge ? '' : 'flex-row items-start'}`}>
      <View className={isLarge ? '' : 'flex-1'}>
        <DateField {...field} narrow value={day} onChange={onDay} />
        {isPicked && (
          <View className="absolute inset-y-0 right-1 justify-center">
            <RowIconButton icon="close" label={`Clear the ${noun.toLowerCase()} day`} onPress={() => onDay('')} />
          </View>
        )}
      </View>
      <View className={isLarge ? '' : 'w-32'}>
        <TextField
          label="Time"
          accessibilityLabel={`${noun} time, 24-hour`}
          value={time}
          error={error}
          keyboardType="number-pad"
          maxLength={5}
          onChangeText={(text) => onTime(typedClock(text))}
        />
      </View>
    </View>
  );
}
