import { type SnackbarAction, snackbar } from '@/core/snackbar/snackbar';
import { plural } from '@/core/text/plural';
import { missingDays } from '@/models/itinerary/draftItineraryDays';
import { blankDay, type ItineraryDay, incomingDays } from '@/models/itinerary/ItineraryDay';
import { inPlaceOf } from '@/models/itinerary/inPlaceOf';
import { withLineAfter, withLineMoved, withoutLine } from '@/models/line/keyedLines';
import { lineKey } from '@/models/line/lineKey';
import { undoneLines } from '@/models/line/undoneLines';
import type { AppliedItinerary } from '@/quotation/data/itinerary/savedItineraries';
import type { QuotationDraft } from '@/quotation/draft/QuotationDraft';
import { dayDuplicated, dayRemoved, daysAdded } from '@/quotation/editors/itinerary/dayMessages';
import { dialog } from '@/ui/dialog/dialog';
import type { DraftWriter } from '../frame/draftWriter';

type Itinerary = QuotationDraft['itinerary'];

export type ProgrammeEdits = ReturnType<typeof programmeEdits>;

/** What is done to the programme. Each step starts from the draft as it is by then, and touches only what it names. */
export function programmeEdits(writer: DraftWriter) {
  const change = (step: (itinerary: Itinerary) => Partial<Itinerary>) =>
    writer.patch(({ itinerary }) => ({ itinerary: { ...itinerary, ...step(itinerary) } }));
  const changeDays = (step: (days: ItineraryDay[]) => ItineraryDay[]) => change(({ days }) => ({ days: step(days) }));
  const changeDay = (key: string, fields: Partial<ItineraryDay>) =>
    changeDays((days) => days.map((day) => (day.key === key ? { ...day, ...fields } : day)));
  const heldDays = () => writer.current()?.itinerary.days ?? [];
  const placeOf = (key: string) => heldDays().findIndex((day) => day.key === key);

  /** Null when the draft has gone. Undo is offered only where days were lost, and leaves the brief alone. */
  function replace(fields: Partial<Itinerary>): { replaced: number; undo?: SnackbarAction } | null {
    const before = writer.current()?.itinerary;
    if (!before) return null;
    const { days, origin } = before;
    change(() => fields);
    const undo = writer.undo(({ itinerary }) => ({
      itinerary: { ...itinerary, days: undoneLines(itinerary.days, days, fields.days ?? days), origin },
    }));
    return { replaced: days.length, undo: days.length > 0 ? undo : undefined };
  }

  return {
    changeDays,
    replace,
    setBrief: (prompt: string) => change(() => ({ prompt })),
    save: changeDay,
    removePicture: (key: string) => changeDay(key, { imageAssetId: '', imageBlobName: '', featureImage: '' }),
    move: (key: string, step: number) =>
      changeDays((days) => withLineMoved(days, placeOf(key), step).map((day, place) => inPlaceOf(days[place], day))),

    /** Gives the new day's key. */
    add(): string {
      const day = blankDay();
      changeDays((days) => [...days, day]);
      return day.key;
    },

    layOut() {
      const draft = writer.current();
      const missing = draft ? missingDays(draft) : 0;
      if (missing === 0) return;
      changeDays((days) => [...days, ...Array.from({ length: missing }, blankDay)]);
      snackbar(daysAdded(missing));
    },

    duplicate(key: string) {
      const place = placeOf(key);
      const day = heldDays()[place];
      if (!day) return;
      changeDays((days) => withLineAfter(days, place, { ...day, key: lineKey() }));
      snackbar(dayDuplicated(place + 1));
    },

    remove(key: string) {
      const place = placeOf(key);
      const day = heldDays()[place];
      if (day) snackbar(dayRemoved(place + 1, day.title), replace({ days: withoutLine(heldDays(), key) })?.undo);
    },

    clearAll() {
      const count = heldDays().length;
      const clear = () => snackbar(`All ${count} days cleared.`, replace({ days: [], origin: null })?.undo);
      dialog.alert(
        `Clear all ${count} days?`,
        'Every day’s title, description and picture is removed from this quotation. Your saved itineraries are not affected, and you can undo this straight afterwards.',
        [
          { text: 'Cancel', style: 'cancel' },
          { text: 'Clear all days', style: 'destructive', onPress: clear },
        ],
      );
    },

    apply({ name, days }: Required<AppliedItinerary>) {
      const done = replace({
        days: incomingDays(days),
        origin: { kind: 'template', name, at: new Date().toISOString() },
      });
      if (!done) return;
      const replaced = done.replaced > 0 ? `. It replaced the ${plural(done.replaced, 'day')} that were here.` : '';
      snackbar(`“${name}” applied, ${plural(days.length, 'day')}${replaced}`, done.undo);
    },
  };
}
