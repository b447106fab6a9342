import { isRecord } from '@/core/values/isRecord';
import { withoutWorkingFields } from '@/models/line/storedValues';
import type { TransportationEntry } from '@/models/transport/TransportationEntry';
import { type EditorTransportLine, startDayOf } from '@/models/transport/toEditorLine';
import { listIn } from '@/records/bookings/form/storedFields';

/** A stored transfer with the phone's own keys, which are neither compared nor sent. */
export type IdentifiedLine = TransportationEntry & {
  _lineId?: string;
  /** The day that it is grouped under. */
  _day?: number;
  /** Its editor form, good for as long as the line's signature is `_sig`. */
  _editor?: EditorTransportLine;
  _sig?: string;
};

export type TransportDayNote = { day: number; description: string };

let made = 0;

export function newLineId(): string {
  made += 1;
  return `tl-${Date.now().toString(36)}-${made}`;
}

export function withLineIds(lines: readonly IdentifiedLine[] | null | undefined): IdentifiedLine[] {
  return listIn(lines).map((line) => (isRecord(line) && !line._lineId ? { ...line, _lineId: newLineId() } : line));
}

export const hasClientKeys = (line: unknown): boolean =>
  isRecord(line) && Object.keys(line).some((key) => key.startsWith('_'));

export const stripClientKeys = <Value>(value: Value): Value => (isRecord(value) ? withoutWorkingFields(value) : value);

/** @public */
export const lineSignature = (line: unknown): string => JSON.stringify(stripClientKeys(line));

/** The days on which transfers start, each with the first note that one of them has. */
export function deriveTransportDays(lines: readonly TransportationEntry[]): TransportDayNote[] {
  const notes = new Map<number, string>();
  for (const line of lines) {
    const day = startDayOf(line);
    notes.set(day, notes.get(day) || line.description || '');
  }
  return [...notes].map(([day, description]) => ({ day, description })).sort((a, b) => a.day - b.day);
}
