import { Text, View } from 'react-native';
import type { PartyCounts } from '@/models/line/PartyCounts';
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
      {party?.childAges?.map((age, child) => (
        <Stepper
          // biome-ignore lint/suspicious/noArrayIndexKey: a child is known by its place.
          key={child}
          label={`Age of child ${child + 1}`}
          max={17}
          value={Number(age) || 0}
          format={(years) => `${years} yr`}
          onChange={(years) => onAge(child, years)}
        />
      ))}
    </View>
    {!!note && <Text className="type-body-md text-on-surface-variant">{note}</Text>}
  </SheetField>
);
