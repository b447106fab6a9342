/*
 * Shows each distinct destination as a radio chip and passes a picked one up exactly as it is
 * spelled in `values`.
 */
import { View } from 'react-native';
import { Chip } from '@/ui/chips/Chip';

export interface CityChipsProps {
  values: readonly string[];
  current: string;
  onPick: (city: string) => void;
}

/**
 * Used for comparing only: a typed " goa " still marks the chip "Goa" as selected.
 */
const plain = (city: string) => city.trim().toLowerCase();

/** The trip's destinations, to fill in a hotel's city. */
export const CityChips = ({ values, current, onPick }: CityChipsProps) => (
  <View role="radiogroup" aria-label="Destinations" className="flex-row flex-wrap gap-2">
    {[...new Set(values)].map((city) => (
      <Chip
        role="radio"
        key={city}
        label={city}
        selected={plain(city) === plain(current)}
        onPress={() => onPick(city)}
      />
    ))}
  </View>
);
