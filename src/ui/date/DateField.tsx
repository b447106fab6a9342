import { useState } from 'react';

import type { CalendarDayKey } from '@/core/dates/dayKey';
import { FieldButton } from '@/ui/fields/FieldButton';

import { type DayBounds, writeDay } from './calendar';
import { DatePicker } from './DatePicker';

export interface DateFieldProps extends DayBounds {
  label: string;
  value?: CalendarDayKey | null;
  onChange: (day: CalendarDayKey) => void;
  /** The day whose month the calendar shows first while there is no value. */
  opensOn?: CalendarDayKey;
  placeholder?: string;
  helper?: string | null;
  error?: string | null;
  /** Leaves the icon's room to the date. */
  narrow?: boolean;
}

/** A chosen day. A press opens the calendar. */
export function DateField({
  label,
  value,
  onChange,
  placeholder = 'Choose a day',
  helper,
  error,
  narrow = false,
  ...calendar
}: DateFieldProps) {
  const [open, setOpen] = useState(false);
  const written = writeDay(value);
  return (
    <>
      <FieldButton
        icon={narrow ? undefined : 'calendar-outline'}
        action={null}
        label={label}
        value={written}
        placeholder={placeholder}
        helper={helper}
        error={error}
        accessibilityLabel={`${label}, ${written || 'not set'}`}
        onPress={() => setOpen(true)}
      />
      <DatePicker
        {...calendar}
        visible={open}
        title={label}
        value={value}
        onConfirm={onChange}
        onClose={() => setOpen(false)}
      />
    </>
  );
}
