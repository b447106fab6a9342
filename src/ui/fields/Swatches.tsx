import { Pressable, Text, View } from 'react-native';

import { PAPER } from '@/core/theme/palette';
import { useTheme } from '@/core/theme/useTheme';
import { Icon } from '@/ui/icons/Icon';
import { useLargeText } from '@/ui/rows/useLargeText';

interface SwatchColour {
  key: string;
  label: string;
  primary?: string;
  accent?: string;
  light?: string;
  /** The theme of another document that has these colours. */
  matches?: string;
}

export interface SwatchesProps {
  /** Names the group for screen readers. */
  label: string;
  colours: readonly SwatchColour[];
  value: string | undefined;
  onPick: (key: string) => void;
}

/** The colour themes of a document, four to a row where their names find room. */
export const Swatches = ({ label, colours, value, onPick }: SwatchesProps) => (
  <View role="radiogroup" aria-label={label} className="-mx-2 flex-row flex-wrap">
    {colours.map((colour) => (
      <Swatch key={colour.key} colour={colour} selected={colour.key === value} onPress={() => onPick(colour.key)} />
    ))}
  </View>
);

function Swatch({ colour, selected, onPress }: { colour: SwatchColour; selected: boolean; onPress: () => void }) {
  const { key, label, matches, primary, accent, light } = colour;
  const { onSurfaceVariant } = useTheme();
  const isLarge = useLargeText();
  return (
    <Pressable
      role="radio"
      aria-label={matches ? `${label}, currently ${matches}` : label}
      aria-checked={selected}
      className={`items-center gap-1 rounded-xl py-1.5 active:bg-surface-container ${isLarge ? 'w-1/2' : 'w-1/4'}`}
      onPress={onPress}
    >
      <View className={`rounded-full border-2 p-0.5 ${selected ? 'border-primary' : 'border-transparent'}`}>
        <View className="size-11 overflow-hidden rounded-full" style={{ backgroundColor: primary }}>
          <View className="absolute inset-y-0 right-0 w-1/2" style={{ backgroundColor: accent }} />
          <View className="absolute right-0 bottom-0 h-1/2 w-1/2" style={{ backgroundColor: light }} />
          {selected && (
            <View className="flex-1 items-center justify-center" style={{ backgroundColor: PAPER.imageTint }}>
              <Icon name="checkmark" size={22} color={PAPER.onImage} />
            </View>
          )}
        </View>
        {key === 'pdf' && (
          <View className="absolute -right-1 -bottom-1 rounded-full border border-outline-variant bg-surface p-1">
            <Icon name="document-text" size={12} color={onSurfaceVariant} />
          </View>
        )}
      </View>
      <Text
        numberOfLines={2}
        className={`type-body-sm text-center ${selected ? 'font-semibold text-on-surface' : 'text-on-surface-variant'}`}
      >
        {label}
      </Text>
    </Pressable>
  );
}
