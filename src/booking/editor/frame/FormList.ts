import type { ValueIn } from '@/core/values/setIn';
import type { BookingForm } from '@/records/bookings/form/BookingForm';

import type { SetField } from './BookingTabProps';

type ListPath =
  `selectedPackage.${'accommodations' | 'transportation' | 'flights' | 'additionalItems'}` | 'itinerary.dayWiseProgram';

/** One of the form's lists as its tab works on it: rows with keys, say, or a plan with day notes. */
export interface FormList<Rows> {
  rowsOf: (form: BookingForm) => Rows;
  write: (set: SetField, rows: Rows) => void;
  /** Puts the list back exactly as that form held it. */
  restore: (set: SetField, form: BookingForm) => void;
}

/**
 * The rows are remembered for the very list that they were read from or written as. So a tab keeps no copy that could
 * fall behind the form, and its rows keep their keys through edits, an undo and a remount.
 */
export function formList<Path extends ListPath, Rows>(
  path: Path,
  read: (form: BookingForm) => Rows,
  toStored: (rows: Rows) => ValueIn<BookingForm, Path> & object,
): FormList<Rows> {
  const known = new WeakMap<object, Rows>();
  const storedIn = (form: BookingForm) =>
    path.split('.').reduce<object>((part, field) => Reflect.get(part, field), form) as ReturnType<typeof toStored>;
  return {
    rowsOf: (form) => {
      const rows = known.get(storedIn(form)) ?? read(form);
      known.set(storedIn(form), rows);
      return rows;
    },
    write: (set, rows) => {
      const stored = toStored(rows);
      known.set(stored, rows);
      set(path, stored);
    },
    restore: (set, form) => set(path, storedIn(form)),
  };
}
