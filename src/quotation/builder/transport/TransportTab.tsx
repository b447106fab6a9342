/*
 * Shows a quotation draft's transport day by day and turns each edit into a patch of that draft.
 * An edit is written as a step from one plan, the lines plus the day notes, to the next; `stepsOf`
 * runs it through the writer, either plainly or with a snackbar that offers undo. A single piece
 * of state says which sheet is open. Picking a mode in the add sheet swaps it for the line sheet,
 * and the new line stays in that state, outside the draft, until the sheet saves it.
 */
import { useState } from 'react';

import { snackbar } from '@/core/snackbar/snackbar';
import { tripDayCount } from '@/models/line/tripDays';
import { costFxOf } from '@/models/stays/rates/costFxOf';
import { byDay, dayDate, dayRows } from '@/models/transport/dayRows';
import { settle } from '@/models/transport/settle';
import { duplicateTransport, newTransport, type TransportLine } from '@/models/transport/TransportLine';
import { withLines } from '@/quotation/draft/componentMarkup';
import type { QuotationDraft } from '@/quotation/draft/QuotationDraft';
import { AddTransportSheet } from '@/quotation/editors/transport/AddTransportSheet';
import { DayNoteSheet } from '@/quotation/editors/transport/DayNoteSheet';
import { TransportSheet } from '@/quotation/editors/transport/sheet/TransportSheet';
import { TransportDay } from '@/quotation/editors/transport/TransportDay';
import {
  clearDay,
  copyDay,
  EMPTY_PLAN,
  startingOn,
  type TransportPlan,
  undonePlan,
  withNote,
  withRemovedLine,
  withSavedLine,
} from '@/quotation/editors/transport/TransportPlan';
import { TransportSummary } from '@/quotation/editors/transport/TransportSummary';
import { dialog } from '@/ui/dialog/dialog';

import type { BuilderTabProps } from '../frame/BuilderTabProps';
import type { DraftWriter } from '../frame/draftWriter';
import { LineRow } from './LineRow';

/**
 * A line sheet carries the line itself and not its key, since a new line is not in the draft and
 * could not be looked up there.
 */
type OpenSheet = { kind: 'add' | 'note'; day: number } | { kind: 'line'; line: TransportLine; isNew: boolean };
type Step = (plan: TransportPlan) => TransportPlan;

const planOf = ({ transport, transportNotes }: QuotationDraft) => ({ lines: transport, notes: transportNotes });
/**
 * Reverses `planOf`. The lines go into a fresh array, so the draft does not share one with the
 * plan.
 */
const fieldsOf = ({ lines, notes }: TransportPlan) => ({ transport: [...lines], transportNotes: notes });

function stepsOf(writer: DraftWriter) {
  // The step works on the draft that `patch` hands over, not on the one rendered when a sheet
  // opened. The notes are set after the spread, so they win over the ones that `withLines` passes
  // along.
  const change = (step: Step) =>
    writer.patch((draft) => {
      const { transport, transportNotes } = fieldsOf(step(planOf(draft)));
      return { ...withLines(draft, 'transport', transport), transportNotes };
    });
  // Undo does not simply put `before` back. `undonePlan` gets three plans: the one at the moment
  // undo is pressed, the one before the step and the one after it.
  const undoable = (message: string, step: Step) => {
    // Must be read before `change` runs, because `before` is taken from it.
    const draft = writer.current();
    // With no draft, or when `change` reports nothing done, no snackbar appears and there is
    // nothing to undo.
    if (!draft || !change(step)) return;
    const before = planOf(draft);
    // Read back from the writer instead of running the step a second time, so the undo compares
    // against the very lines that were stored.
    const after = planOf(writer.current() ?? draft);
    // Not through `withLines`: lines that come back still have their adjustment.
    snackbar(
      message,
      writer.undo((now) => fieldsOf(undonePlan(planOf(now), before, after))),
    );
  };
  return { change, undoable };
}

export function TransportTab(props: BuilderTabProps) {
  const { draft, writer, currency, defaultMarkup, errors, warnings, onSectionLayout } = props;
  const { transport, transportNotes, nights, startDate } = draft;
  // Counted from 0, while transport days count from 1: day 3 takes its title from `programme[2]`,
  // and a day beyond the programme has none.
  const programme = draft.itinerary.days;
  const [sheet, setSheet] = useState<OpenSheet | null>(null);
  const { change, undoable } = stepsOf(writer);
  const close = () => setSheet(null);
  const add = (day: number) => setSheet({ kind: 'add', day });
  // At 0, each row offers a copy to the next day. Otherwise the last day offers none: with 5 days,
  // day 4 shows "Copy to day 5" and day 5 shows no copy button.
  const tripDays = tripDayCount(nights);
  const issues = [...errors, ...warnings];
  // An issue names its line by position in `byDay` order, counted from 0, so the filter has to run
  // on that list and not on `transport` as stored. The rows then find their line with `includes`,
  // which compares objects by identity: `byDay` and `dayRows` must both pass on the draft's own
  // line objects, or no row is flagged.
  const flagged = byDay(transport).filter((_, place) => issues.some(({ line }) => line === place));

  // Does not check the range itself; the null `copyLabel` on the last day is what withholds the
  // action. Each line is duplicated first and settled afterwards, on its new day.
  const copyToNext = (day: number) =>
    undoable(`Day ${day} copied to day ${day + 1}`, (plan) =>
      copyDay(plan, day, day + 1, (moved) => settle(duplicateTransport(moved))),
    );

  // Nothing is written until the second button is pressed. The step ignores the plan it is given,
  // so lines added after the dialog counted them go too.
  const clearAll = () =>
    dialog.alert(
      'Clear all transportation?',
      `Every transport line (${transport.length}) and every day note is removed from this package. You can undo it straight afterwards.`,
      [
        { text: 'Keep it', style: 'cancel' },
        { text: 'Clear all', style: 'destructive', onPress: () => undoable('All transport cleared', () => EMPTY_PLAN) },
      ],
    );

  // The three sheets test the same state, so at most one is mounted. The note sheet reads its text
  // from the draft at each render, while the line sheet keeps the line as it was when opened.
  return (
    <>
      <TransportSummary
        {...{ nights, currency, errors, warnings, onSectionLayout }}
        section="transport"
        lines={transport}
        noDaysHint="Set the trip’s nights on Overview to plan it day by day."
        clearHint="Removes every transport line and day note in this package"
        onClear={clearAll}
        onAdd={add}
      />
      {dayRows({ transport, nights }).map((row) => (
        <TransportDay
          key={row.day}
          {...{ row, startDate, tripDays }}
          note={transportNotes[row.day]}
          itineraryTitle={programme[row.day - 1]?.title.trim()}
          copyLabel={tripDays === 0 || row.day < tripDays ? `Copy to day ${row.day + 1}` : null}
          onCopy={copyToNext}
          onClear={(day) => undoable(`Day ${day} cleared`, (plan) => clearDay(plan, day))}
          onNote={(day) => setSheet({ kind: 'note', day })}
          onAdd={add}
        >
          {row.lines.map((line) => (
            <LineRow
              key={line.key}
              {...{ line, tripDays, currency }}
              flagged={flagged.includes(line)}
              onPress={() => setSheet({ kind: 'line', line, isNew: false })}
            />
          ))}
        </TransportDay>
      ))}

      {sheet?.kind === 'add' && (
        <AddTransportSheet
          day={sheet.day}
          date={dayDate(startDate, sheet.day)}
          onPick={(mode) => setSheet({ kind: 'line', line: newTransport(draft, sheet.day, mode), isNew: true })}
          onClose={close}
        />
      )}
      {sheet?.kind === 'note' && (
        <DayNoteSheet
          day={sheet.day}
          value={transportNotes[sheet.day] ?? ''}
          hasLines={startingOn(planOf(draft), sheet.day).length > 0}
          onSave={(text) => change((plan) => withNote(plan, sheet.day, text))}
          onClose={close}
        />
      )}
      {sheet?.kind === 'line' && (
        <TransportSheet
          {...{ draft, currency, defaultMarkup }}
          undoable
          costFx={costFxOf(draft, currency)}
          line={sheet.line}
          isNew={sheet.isNew}
          onSave={(line) => change((plan) => withSavedLine(plan, line))}
          onRemove={(key) => undoable('Transport removed', (plan) => withRemovedLine(plan, key))}
          onDuplicate={(line) => {
            // Only the copy is written here, made from the line as the sheet hands it over; this
            // call does not save that line itself.
            change((plan) => withSavedLine(plan, duplicateTransport(line)));
            snackbar('Transport duplicated');
          }}
          onClose={close}
        />
      )}
    </>
  );
}
