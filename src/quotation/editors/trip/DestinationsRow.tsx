import { useState } from 'react';
import { View } from 'react-native';
import { Chip } from '@/ui/chips/Chip';
import { ChipEntryRow } from '@/ui/chips/ChipEntryRow';
import { useFinishOnSave } from '@/ui/composer/unfinishedEntry';
import { KEEP_FOCUS } from '@/ui/fields/keepFocus';
import { destinationSuggestions, splitTyped, withDestinations } from './destinationEntry';

export interface DestinationsRowProps {
  caption: string;
  destinations: readonly string[];
  onChange: (destinations: string[]) => void;
  /** "goa" is then not added beside "Goa". */
  ignoreCase?: boolean;
  /** Places to offer under the field. */
  known?: readonly string[];
}

/** The places of a trip as chips, and the field that adds the next. */
export function DestinationsRow({ caption, destinations, onChange, ignoreCase = false, known }: DestinationsRowProps) {
  const [typed, setTyped] = useState('');
  const isEmpty = destinations.length === 0;
  // Places that come later would push down the row that a finger is on its way to: they wait for the field's first tap.
  const [offers, setOffers] = useState(known !== undefined);
  const suggestions = offers ? destinationSuggestions(known ?? [], destinations, typed) : [];

  const add = (places: string[], rest = '') => {
    const all = withDestinations(destinations, places, ignoreCase);
    if (all.length > destinations.length) onChange(all);
    setTyped(rest);
  };
  useFinishOnSave(typed, () => add([typed]));

  return (
    <ChipEntryRow
      icon="place"
      caption={caption}
      entries={destinations}
      accessibilityLabel={isEmpty ? 'Destinations' : 'Add another destination'}
      placeholder={isEmpty ? 'Add a destination' : 'Add another'}
      autoCapitalize="words"
      value={typed}
      onChangeText={(text) => {
        const { finished, rest } = splitTyped(text);
        add(finished, rest);
      }}
      onFocus={() => setOffers(true)}
      onSubmitEditing={() => add([typed])}
      onBlur={() => typed.trim() && add([typed])}
      onRemove={onChange}
    >
      {suggestions.length > 0 && (
        // In the browser a press would leave the field first, and so add the letters typed so far.
        <View className="flex-row flex-wrap gap-2" {...KEEP_FOCUS}>
          {suggestions.map((place) => (
            <Chip key={place} icon="add" label={place} onPress={() => add([place])} />
          ))}
        </View>
      )}
    </ChipEntryRow>
  );
}
