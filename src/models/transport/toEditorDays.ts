// The app does not use it yet: transfers day by day, for an editor that works on stored lines.
import type { TransportationEntry } from './TransportationEntry';
import { toBackendLine } from './toBackendLine';
import { type EditorTransportLine, startDayOf, toEditorLine } from './toEditorLine';

/** The transfers that start on one trip day, under that day's note. */
export type EditorTransportDay = { day: number; description: string; vehicles: EditorTransportLine[] };

export function toEditorDays(entries: readonly TransportationEntry[]): EditorTransportDay[] {
  const days = new Map<number, EditorTransportDay>();
  for (const [index, entry] of entries.entries()) {
    const day = startDayOf(entry);
    const card = days.get(day) ?? { day, description: entry.description ?? '', vehicles: [] };
    card.vehicles.push(toEditorLine(entry, `line-${day}-${index}`));
    days.set(day, card);
  }
  return [...days.values()].sort((a, b) => a.day - b.day);
}

export function toBackendTransportation(days: readonly EditorTransportDay[]): TransportationEntry[] {
  return days.flatMap(({ description, vehicles }) => vehicles.map((line) => toBackendLine(line, description)));
}
