// The app does not use it yet: transfers day by day, for an editor that works on stored lines.
import { WRITTEN_KEYS } from '@/models/transport/TransportationEntry';
import { toBackendLine } from '@/models/transport/toBackendLine';
import type { EditorTransportDay } from '@/models/transport/toEditorDays';
import { type EditorTransportLine, startDayOf, toEditorLine } from '@/models/transport/toEditorLine';
import {
  type IdentifiedLine,
  lineSignature,
  newLineId,
  stripClientKeys,
  type TransportDayNote,
} from './transportLineIds';

type Option = {
  optionId?: number | string | null;
  transportation?: readonly IdentifiedLine[];
  transportDays?: readonly TransportDayNote[];
};

/** The stored line that each editor line was made from. */
type Origin = ReadonlyMap<EditorTransportLine, IdentifiedLine>;

/**
 * Days count from 1: '3' passes, while 0, null and unreadable text don't.
 */
const isDay = (day: unknown) => Number.isFinite(Number(day)) && Number(day) >= 1;
const dayOr1 = (day: unknown) => Number(day) || 1;
/**
 * Made from the option and the place in its list, such as '1-line-0', so an unmarked line gets the
 * same id here and in transportMarkBase.
 */
const fallbackIdOf = ({ optionId }: Option, index: number) => `${optionId ?? 'x'}-line-${index}`;
const withId = (line: EditorTransportLine, id: string) => (line.id === id ? line : { ...line, id });

/**
 * A marked day goes before the start day of the line's validity.
 */
const bucketDayOf = (line: IdentifiedLine): number => (isDay(line._day) ? Number(line._day) : startDayOf(line));

function viewLine(line: IdentifiedLine, fallbackId: string): EditorTransportLine {
  const id = line._lineId || fallbackId;
  // The kept editor form counts only while the signature still fits the stored fields; otherwise
  // the line is converted again.
  return withId(line._editor && line._sig === lineSignature(line) ? line._editor : toEditorLine(line, id), id);
}

/** The option's transfers day by day, for an editor that works on stored lines. */
export function toViewDetails(option: Option): { details: EditorTransportDay[]; origin: Origin } {
  const notes = option.transportDays ?? [];
  const days = new Map<number, EditorTransportDay>();
  const origin = new Map<EditorTransportLine, IdentifiedLine>();
  // Noted days get their cards first, so a day with a note but no transfer is shown too.
  for (const { day, description } of notes.filter((note) => isDay(note.day))) {
    days.set(Number(day), { day: Number(day), description: description || '', vehicles: [] });
  }
  for (const [index, line] of (option.transportation ?? []).entries()) {
    const day = bucketDayOf(line);
    const card = days.get(day) ?? { day, description: '', vehicles: [] };
    const vehicle = viewLine(line, fallbackIdOf(option, index));
    // Only when the option has no day notes does the first description among the day's lines
    // become the card's.
    if (notes.length === 0) card.description ||= line.description || '';
    card.vehicles.push(vehicle);
    days.set(day, card);
    // The key is the vehicle object itself. An edit has to replace that object, because a change
    // in place would still find its stored line and pass for untouched.
    origin.set(vehicle, line);
  }
  return { details: [...days.values()].sort((a, b) => a.day - b.day), origin };
}

function buildStoredLine(
  line: EditorTransportLine,
  day: number,
  description: string,
  previous?: IdentifiedLine,
): IdentifiedLine {
  // The id is settled first, from the vehicle, the previous line or a new one, so that _lineId and
  // the editor form agree.
  const editor = withId(line, line.id || previous?._lineId || newLineId());
  // Carries over just what the editor doesn't write, such as supplyCountry. A written key that the
  // new line lacks is thereby gone and doesn't linger from the previous one.
  const carried = Object.entries(stripClientKeys(previous ?? {})).filter(
    ([key]) => !WRITTEN_KEYS.some((own) => own === key),
  );
  const stored = { ...Object.fromEntries(carried), ...toBackendLine(editor, description) };
  return { ...stored, _lineId: editor.id, _day: dayOr1(day), _editor: editor, _sig: lineSignature(stored) };
}

/** The editor form holds no note, so it stays good. */
function withNote(line: IdentifiedLine, note: string): IdentifiedLine {
  const { description = '', ...rest } = line;
  if (description === note) return line;
  // An empty note takes the key away instead of storing ''.
  const noted = note ? { ...line, description: note } : rest;
  // Signed again after the change of note, so that viewLine goes on using the kept editor form.
  return noted._editor ? { ...noted, _sig: lineSignature(noted) } : noted;
}

/** The stored lines again; one that wasn't touched is the very same record. */
export function fromViewDetails(details: readonly EditorTransportDay[], origin: Origin = new Map()) {
  const transportDays = details.map(({ day, description }) => ({ day: dayOr1(day), description: description || '' }));
  // If two cards have the same day, the later note wins.
  const notes = new Map(transportDays.map(({ day, description }) => [day, description]));
  // Leads an edited copy back to its previous line by id, since the copy itself isn't a key of
  // origin.
  const byId = new Map([...origin].map(([{ id }, line]) => [id, line]));
  const transportation = details.flatMap((card) =>
    card.vehicles.map((vehicle) => {
      const day = dayOr1(card.day);
      // The note of the vehicle's own start day goes before that of the card it lies on.
      const note = notes.get(Number(vehicle.validityStartDay)) ?? notes.get(day) ?? '';
      const stored = origin.get(vehicle);
      // The same object on the same day is untouched. Moved to another card it is built again,
      // because its _day has to change.
      if (stored && bucketDayOf(stored) === day) return withNote(stored, note);
      return buildStoredLine(vehicle, day, note, stored ?? byId.get(vehicle.id));
    }),
  );
  return { transportDays, transportation };
}

type Patch = Partial<EditorTransportLine>;

export function patchLineById(
  details: readonly EditorTransportDay[],
  id: string,
  patch: Patch | ((line: EditorTransportLine, day: EditorTransportDay) => Patch),
): readonly EditorTransportDay[] {
  const holdsLine = ({ vehicles }: EditorTransportDay) => vehicles.some((line) => line.id === id);
  // An unknown id gives back the very list that was passed in.
  if (!details.some(holdsLine)) return details;
  return details.map((day) => {
    const patched = (line: EditorTransportLine) =>
      line.id === id ? { ...line, ...(typeof patch === 'function' ? patch(line, day) : patch) } : line;
    // Days without the line, and the other vehicles of its day, stay the same objects, by which
    // fromViewDetails knows them as untouched.
    return holdsLine(day) ? { ...day, vehicles: day.vehicles.map(patched) } : day;
  });
}

/** Where a marked line stands in the document. Null unless the build marks fields, which none of ours does. @public */
export function transportMarkBase(options: readonly Option[], markId: string): string | null {
  if (!process.env.EXPO_PUBLIC_FIELD_MARKS || !markId) return null;
  for (const option of options) {
    const lines = option.transportation ?? [];
    const index = lines.findIndex((line, place) => (line._lineId || fallbackIdOf(option, place)) === markId);
    // The first line of option 1 gives 'package:1:transportation.0'; the place is that in the
    // stored list, not in the day view.
    if (index >= 0) return `package:${option.optionId}:transportation.${index}`;
  }
  return null;
}
