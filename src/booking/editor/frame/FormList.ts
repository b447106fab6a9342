import { setIn, type ValueIn } from '@/core/values/setIn';
import type { BookingForm } from '@/records/bookings/form/BookingForm';

import type { SetField } from './BookingTabProps';

type ListPath =
  `selectedPackage.${'accommodations' | 'transportation' | 'flights' | 'additionalItems'}` | 'itinerary.dayWiseProgram';

/** One of the form's lists as its tab works on it: rows with keys, say, or a plan with day notes. */
export interface FormList<Rows> {
  rowsOf: (form: BookingForm) => Rows;
  /** In place of the rows that this form has. */
  write: (set: SetField, form: BookingForm, rows: Rows) => void;
  /** Puts the list back exactly as that form held it. */
  restore: (set: SetField, form: BookingForm) => void;
}

const isRetired = (line: object) => 'cancelledByAmendmentId' in line && !!line.cancelledByAmendmentId;

/** The lines, with the retired ones of the former list back in their places. */
function withRetired(lines: readonly object[], former: readonly object[]): object[] {
  const all = [...lines];
  for (const [place, line] of former.entries()) if (isRetired(line)) all.splice(place, 0, line);
  return all;
}

/**
 * The rows are remembered for the very list that they were read from or written as. So a tab keeps no copy that could
 * fall behind the form, and its rows keep their keys through edits, an undo and a remount.
 *
 * A line that an amendment removed is no row. It stays in the package's price, against which the amendment credits it:
 * removed here too, it would come off twice.
 */
export function formList<Path extends ListPath, Rows>(
  path: Path,
  read: (form: BookingForm) => Rows,
  toStored: (rows: Rows) => ValueIn<BookingForm, Path> & readonly object[],
): FormList<Rows> {
  type Stored = ReturnType<typeof toStored>;
  const known = new WeakMap<object, Rows>();
  const storedIn = (form: BookingForm) =>
    path.split('.').reduce<object>((part, field) => Reflect.get(part, field), form) as Stored;
  const asStored = (lines: readonly object[]) => lines as Stored;
  return {
    rowsOf: (form) => {
      const stored = storedIn(form);
      const rows = known.get(stored) ?? read(setIn(form, path, asStored(stored.filter((line) => !isRetired(line)))));
      known.set(stored, rows);
      return rows;
    },
    write: (set, form, rows) => {
      const stored = asStored(withRetired(toStored(rows), storedIn(form)));
      known.set(stored, rows);
      set(path, stored);
    },
    restore: (set, form) => set(path, storedIn(form)),
  };
}
