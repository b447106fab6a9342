import { View } from 'react-native';

import { Button } from '@/ui/buttons/Button';
import { Chip } from '@/ui/chips/Chip';

export interface NightChipsProps {
  /** The nights of the stay. */
  available: readonly number[];
  /** The nights chosen. The last one stays chosen. */
  value: readonly number[];
  onChange: (nights: number[]) => void;
  /** The day a night begins on, where the trip has dates. */
  dateOf?: (night: number) => string | undefined;
}

const ascending = (a: number, b: number) => a - b;

/** Picks the nights of a stay that a room covers. Chosen nights that the stay no longer has are shown too. */
export function NightChips({ available, value, onChange, dateOf }: NightChipsProps) {
  const nights = [...new Set([...available, ...value])].sort(ascending);
  const coversStay = available.every((night) => value.includes(night));

  const toggle = (night: number) => {
    const next = value.includes(night) ? value.filter((chosen) => chosen !== night) : [...value, night];
    if (next.length > 0) onChange(next.sort(ascending));
  };

  return (
    <View className="gap-1">
      <View className="flex-row flex-wrap gap-2">
        {nights.map((night) => (
          <NightChip
            key={night}
            night={night}
            date={dateOf?.(night)}
            chosen={value.includes(night)}
            outside={!available.includes(night)}
            onPress={() => toggle(night)}
          />
        ))}
      </View>
      {available.length > 1 && !coversStay && (
        <Button
          variant="text"
          label="Cover every night of the stay"
          className="-ml-3 self-start"
          onPress={() => onChange([...available])}
        />
      )}
    </View>
  );
}

interface NightChipProps {
  night: number;
  date: string | undefined;
  chosen: boolean;
  outside: boolean;
  onPress: () => void;
}

function NightChip({ night, date, chosen, outside, onPress }: NightChipProps) {
  const label = `Night ${night}`;
  const spoken = [label, date, outside && 'outside this stay'].filter(Boolean).join(', ');
  return (
    <Chip
      role="checkbox"
      size="lg"
      label={label}
      hint={date}
      accessibilityLabel={spoken}
      selected={chosen}
      wrong={outside}
      onPress={onPress}
    />
  );
}
