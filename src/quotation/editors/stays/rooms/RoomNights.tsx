/*
 * Lets the user choose which nights of a stay a room covers. RoomNights shows a one-line summary
 * and holds nothing but whether it is open; RoomNightChips does the choosing and can also stand
 * alone. The chosen nights belong to the caller, and each change goes out through onChange.
 */
import { useState } from 'react';
import { Pressable, Text } from 'react-native';
import { addDaysKey, type CalendarDayKey } from '@/core/dates/dayKey';
import { formatDay } from '@/core/dates/formatDate';
import { plural } from '@/core/text/plural';
import { NightChips } from '@/ui/editor/NightChips';

export interface RoomNightsProps {
  stayNights: readonly number[];
  /** None stands for all. */
  nights: readonly number[] | undefined;
  /** The day of the trip's first night; empty while it has none. */
  tripStart: CalendarDayKey;
  onChange: (nights: number[]) => void;
}

/**
 * A missing or empty list lights up the whole stay. Nights count from 1, hence night - 1: night 3
 * falls two days after tripStart.
 */
export const RoomNightChips = ({ stayNights, nights, tripStart, onChange }: RoomNightsProps) => (
  <NightChips
    available={stayNights}
    value={nights?.length ? nights : stayNights}
    dateOf={(night) => (tripStart ? formatDay(addDaysKey(tripStart, night - 1)) : undefined)}
    onChange={onChange}
  />
);

function summaryOf(nights: readonly number[], stayNights: readonly number[]): string {
  if (nights.length === 0) return 'No nights selected';
  // Equal length alone is not enough: nights [2, 5] against a stay of [2, 3] match in number but
  // miss night 3. The order of the nights does not matter.
  const isWhole = nights.length === stayNights.length && stayNights.every((night) => nights.includes(night));
  // For a stay without nights the room's own count stands in, giving "2 nights of 2" instead of
  // "of 0".
  return isWhole
    ? `Every night of the stay (${stayNights.length})`
    : `${plural(nights.length, 'night')} of ${stayNights.length || nights.length}`;
}

/** The nights that a room covers in one line, which opens to change them. */
export function RoomNights(props: RoomNightsProps) {
  const [isOpen, setOpen] = useState(false);
  const summary = summaryOf(props.nights ?? [], props.stayNights);
  return (
    <>
      <Pressable
        role="button"
        aria-label={summary}
        aria-expanded={isOpen}
        className="min-h-12 flex-row items-center gap-4 active:opacity-70"
        onPress={() => setOpen(!isOpen)}
      >
        <Text className={`type-body-lg flex-1 ${props.nights?.length ? 'text-on-surface' : 'text-warning'}`}>
          {summary}
        </Text>
        <Text className="type-label-lg text-primary-strong">{isOpen ? 'Done' : 'Change'}</Text>
      </Pressable>
      {isOpen && <RoomNightChips {...props} />}
    </>
  );
}
