import { useState } from 'react';

import type { CalendarDayKey } from '@/core/dates/dayKey';
import { formatDay } from '@/core/dates/formatDate';
import { ValueRow, type ValueRowProps } from '@/ui/rows/ValueRow';

import type { DayBounds } from './calendar';
import { DatePicker } from './DatePicker';

export interface DayRowProps
  extends DayBounds,
    Pick<ValueRowProps, 'icon' | 'label' | 'supporting' | 'placeholder' | 'error' | 'tone'> {
  /** Empty while no day is chosen. */
  value: CalendarDayKey;
  onChange: (day: CalendarDayKey) => void;
  /** The calendar's title, where that isn't the label. */
  title?: string;
  opensOn?: CalendarDayKey;
  disabled?: boolean;
}

/** One day as a row of a group. A press opens the calendar. */
export function DayRow({ value, onChange, min, max, opensOn, title, disabled, ...row }: DayRowProps) {
  const [isOpen, setIsOpen] = useState(false);
  return (
    <>
      <ValueRow {...row} value={value ? formatDay(value) : ''} onPress={disabled ? undefined : () => setIsOpen(true)} />
      {isOpen && (
        <DatePicker
          visible
          title={title ?? row.label}
          value={value}
          min={min}
          max={max}
          opensOn={opensOn}
          onConfirm={onChange}
          onClose={() => setIsOpen(false)}
        />
      )}
    </>
  );
}
