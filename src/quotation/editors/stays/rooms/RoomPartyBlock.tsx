/*
 * Edits who sleeps in a room: a stepper for each kind of guest, then one for the age of each
 * child. It keeps no state; counts and ages are read from the party on each render, and changes go
 * out through onCount and onAge.
 */
import { Text, View } from 'react-native';
import { toNumber } from '@/core/money/toNumber';
import { ASSUMED_CHILD_AGE, type PartyCounts } from '@/models/line/PartyCounts';
import type { RoomParty } from '@/models/line/splitParty';
import { Stepper } from '@/ui/editor/Stepper';
import { SheetField } from '@/ui/sheet/SheetField';

export interface RoomPartyBlockProps {
  party: Partial<RoomParty> | null | undefined;
  hint?: string;
  /** How the property charges these children. */
  note?: string | null;
  onCount: (kind: keyof PartyCounts, count: number) => void;
  onAge: (child: number, age: number) => void;
}

const KINDS = [
  ['adults', 'Adults', '12 and over'],
  ['children', 'Children', '2–11'],
  ['infants', 'Infants', 'Under 2'],
] as const;

/**
 * The children count decides how many ages there are, not the length of childAges. With 2 children
 * and ages [7], the second child still gets a stepper, and ages beyond the count are ignored.
 */
const agesOf = (party: RoomPartyBlockProps['party']) =>
  Array.from({ length: Number(party?.children) || 0 }, (_, child) => toNumber(party?.childAges?.[child]));

/**
 * An unset age reads "Not set" while its stepper stands at ASSUMED_CHILD_AGE. The first press in
 * either direction therefore stores that assumed age itself, and only later presses move from it.
 */
export const RoomPartyBlock = ({ party, hint, note, onCount, onAge }: RoomPartyBlockProps) => (
  <SheetField label="Who sleeps here" hint={hint}>
    <View>
      {KINDS.map(([kind, label, ages]) => (
        <Stepper
          key={kind}
          label={label}
          hint={ages}
          max={12}
          value={Number(party?.[kind]) || 0}
          onChange={(count) => onCount(kind, count)}
        />
      ))}
      {agesOf(party).map((age, child) => (
        <Stepper
          // biome-ignore lint/suspicious/noArrayIndexKey: a child is known by its place.
          key={child}
          label={`Age of child ${child + 1}`}
          max={17}
          value={age ?? ASSUMED_CHILD_AGE}
          format={(years) => (age === null ? 'Not set' : `${years} yr`)}
          onChange={(years) => onAge(child, age === null ? ASSUMED_CHILD_AGE : years)}
        />
      ))}
    </View>
    {!!note && <Text className="type-body-md text-on-surface-variant">{note}</Text>}
  </SheetField>
);
