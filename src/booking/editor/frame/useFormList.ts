import { snackbar } from '@/core/snackbar/snackbar';
import { dialog } from '@/ui/dialog/dialog';

import type { BookingTabProps } from './BookingTabProps';
import type { FormList } from './FormList';

export interface Clearing {
  title: string;
  message: string;
  /** The two buttons. */
  keep: string;
  clear: string;
  /** For the snackbar. */
  done: string;
}

/** The new rows from the rows as they are by then. */
type Step<Rows> = (rows: Rows) => Rows;

export interface ListActs<Rows> {
  /** The rows now, with every step of this event. */
  current: () => Rows;
  change: (step: Step<Rows>) => void;
  /** The same, reported with an "Undo" that takes back this step alone. */
  undoable: (message: string, step: Step<Rows>) => void;
  /** The same after a question: "Clear all". */
  clear: (clearing: Clearing, step: Step<Rows>) => void;
}

function useListActs<Rows>(list: FormList<Rows>, set: BookingTabProps['set'], latest: BookingTabProps['latest']) {
  const current = () => list.rowsOf(latest());
  const change = (step: Step<Rows>) => list.write(set, latest(), step(current()));
  const undoable = (message: string, step: Step<Rows>) => {
    const before = latest();
    change(step);
    const after = latest();
    snackbar(message, { label: 'Undo', onPress: () => list.undo(set, latest(), before, after) });
  };
  const clear = (clearing: Clearing, step: Step<Rows>) =>
    dialog.alert(clearing.title, clearing.message, [
      { text: clearing.keep, style: 'cancel' },
      { text: clearing.clear, style: 'destructive', onPress: () => undoable(clearing.done, step) },
    ]);
  return { current, change, undoable, clear };
}

/** A tab's list: drawn from the form, and every step written straight into it. */
export function useFormList<Rows>(
  list: FormList<Rows>,
  { form, set, latest }: Pick<BookingTabProps, 'form' | 'set' | 'latest'>,
): [rows: Rows, acts: ListActs<Rows>] {
  return [list.rowsOf(form), useListActs(list, set, latest)];
}
