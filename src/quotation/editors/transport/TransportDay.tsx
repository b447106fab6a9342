/*
 * Shows one day of the transport plan as a group: its note, the lines starting on it, and a row to
 * add another. The lines come in as children, while row supplies the facts that decide the menu,
 * the title and the notice about vehicles still under way. Every action is passed up with the
 * day's number, so the component changes nothing itself.
 */
import type { ReactNode } from 'react';

import { joined } from '@/core/text/joined';
import { plural } from '@/core/text/plural';
import type { ContinuingTransport } from '@/models/transport/dayCoverage';
import { dayDate, type TransportDayRow } from '@/models/transport/dayRows';
import { DELETE_ICON } from '@/ui/fields/deleteIcon';
import type { ActionItem } from '@/ui/menu/ActionItem';
import { ActionRow } from '@/ui/rows/ActionRow';
import { NoticeRow } from '@/ui/rows/NoticeRow';
import { RowGroup } from '@/ui/rows/RowGroup';
import { ValueRow } from '@/ui/rows/ValueRow';

export interface TransportDayProps {
  row: TransportDayRow;
  /** Of the trip: a day key, or empty. */
  startDate: string;
  tripDays: number;
  note: string | undefined;
  itineraryTitle: string | undefined;
  /** Of the menu's entry; null where there is no day to copy to. */
  copyLabel: string | null;
  footer?: string;
  onCopy: (day: number) => void;
  onClear: (day: number) => void;
  onNote: (day: number) => void;
  onAdd: (day: number) => void;
  /** The rows of the lines that start on the day. */
  children: ReactNode;
}

/**
 * A single vehicle is named with its starting day; several are only counted. The first was split
 * off, so two others make "3 vehicles". An empty list gives an empty text.
 */
function continuingText([first, ...others]: readonly ContinuingTransport[]): string {
  if (others.length > 0) return `${plural(others.length + 1, 'vehicle')} continue from earlier days`;
  return first ? `${first.name} continues from day ${first.startDay}` : '';
}

export function TransportDay(props: TransportDayProps) {
  const { row, startDate, tripDays, note, itineraryTitle, copyLabel, footer, children } = props;
  const { day, lines, continuing } = row;
  const hasLines = lines.length > 0;
  // A trip length of 0 means there is no end to compare with, so no day is late. In a trip of 5
  // days, day 6 is.
  const isLate = tripDays > 0 && day > tripDays;

  const items: ActionItem[] = [];
  // Copying needs lines: a day with only a note can be cleared but not copied, and a day with
  // neither has an empty menu.
  if (hasLines && copyLabel) items.push({ icon: 'copy-outline', label: copyLabel, onPress: () => props.onCopy(day) });
  if (hasLines || note) {
    // Clearing starts a new group only where the copy entry stands above it.
    const look = { icon: DELETE_ICON, danger: true, groupStart: items.length > 0 };
    items.push({ ...look, label: `Clear day ${day}`, onPress: () => props.onClear(day) });
  }

  // The notice on continuing vehicles appears only on a day without lines of its own, which would
  // otherwise look empty.
  return (
    <RowGroup
      title={joined([`Day ${day}`, dayDate(startDate, day), isLate && 'after the trip ends'], ' · ')}
      menu={{ label: `Actions for day ${day}`, items }}
      footer={footer}
    >
      <ValueRow
        icon="route"
        label="What moves this day"
        value={note}
        valueLines={3}
        placeholder="Add a note for the day"
        supporting={itineraryTitle && `Itinerary: ${itineraryTitle}`}
        accessibilityLabel={note ? `What moves on day ${day}: ${note}. Edit` : `Add what moves on day ${day}`}
        onPress={() => props.onNote(day)}
      />
      {!hasLines && continuing.length > 0 && (
        <NoticeRow icon="directions-car" tone="brand" text={continuingText(continuing)} />
      )}
      {children}
      <ActionRow icon="add" label={`Add transport to day ${day}`} onPress={() => props.onAdd(day)} />
    </RowGroup>
  );
}
