import { setIn, type ValueIn } from '@/core/values/setIn';
import type { PackageTaxComponent } from '@/quotation/pricing/tax/taxComponents';
import type { BookingForm } from '@/records/bookings/form/BookingForm';
import { isRetired, withRetired } from '@/records/bookings/form/retiredLines';

import type { SetField } from './BookingTabProps';

type ListPath =
  `selectedPackage.${'accommodations' | 'transportation' | 'flights' | 'additionalItems'}` | 'itinerary.dayWiseProgram';

/** Where the adjustment of a list's price stands. */
const ADJUSTMENT_OF: Partial<Record<ListPath, `_pricing.draft.adjustments.${PackageTaxComponent}`>> = {
  'selectedPackage.accommodations': '_pricing.draft.adjustments.accommodation',
  'selectedPackage.transportation': '_pricing.draft.adjustments.transportation',
  'selectedPackage.flights': '_pricing.draft.adjustments.flights',
};

/** One of the form's lists as its tab works on it: rows with keys, say, or a plan with day notes. */
export interface FormList<Rows> {
  rowsOf: (form: BookingForm) => Rows;
  /** In place of the rows that this form has. */
  write: (set: SetField, form: BookingForm, rows: Rows) => void;
  /** Takes a step back that led from one form to the next, in the list that the form has by now. */
  undo: (set: SetField, now: BookingForm, before: BookingForm, after: BookingForm) => void;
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
  undone: (now: Rows, before: Rows, after: Rows) => Rows,
): FormList<Rows> {
  type Stored = ReturnType<typeof toStored>;
  const known = new WeakMap<object, Rows>();
  const storedIn = (form: BookingForm) =>
    path.split('.').reduce<object>((part, field) => Reflect.get(part, field), form) as Stored;
  const asStored = (lines: readonly object[]) => lines as Stored;
  const rowsOf = (form: BookingForm) => {
    const stored = storedIn(form);
    const rows = known.get(stored) ?? read(setIn(form, path, asStored(stored.filter((line) => !isRetired(line)))));
    known.set(stored, rows);
    return rows;
  };
  const put = (set: SetField, form: BookingForm, rows: Rows) => {
    const stored = asStored(withRetired(toStored(rows), storedIn(form)));
    known.set(stored, rows);
    set(path, stored);
    return stored;
  };
  return {
    rowsOf,
    write: (set, form, rows) => {
      const stored = put(set, form, rows);
      const adjustment = ADJUSTMENT_OF[path as ListPath];
      // The adjustment of lines that have gone does not pass to the first new one.
      if (adjustment && storedIn(form).length === 0 && stored.length > 0) set(adjustment, 0);
    },
    undo: (set, now, before, after) => {
      // Untouched since, it becomes the very list that it was: the form may then have no change left.
      if (storedIn(now) === storedIn(after)) set(path, storedIn(before));
      // Lines that come back still have their adjustment.
      else put(set, now, undone(rowsOf(now), rowsOf(before), rowsOf(after)));
    },
  };
}
