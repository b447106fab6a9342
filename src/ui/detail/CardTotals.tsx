// Only the workbench shows it: the totals at the end of a card.
import { Text, View } from 'react-native';
import { typeset } from '@/core/text/typeset';

const TONES = { quiet: 'text-on-surface-variant', danger: 'text-error', success: 'text-success' };

interface CardTotal {
  /** Unique within its band. */
  label: string;
  value: string | number;
  tone?: keyof typeof TONES;
}

export interface CardTotalsProps {
  title: string;
  meta?: string;
  figures: readonly CardTotal[];
}

/** The band at the foot of a card that sums it up. */
export const CardTotals = ({ title, meta, figures }: CardTotalsProps) => (
  <View className="gap-3 border-outline-variant border-t bg-surface-container px-4 py-3">
    <View>
      <Text className="type-title-sm text-on-surface">{title}</Text>
      {!!meta && <Text className="type-body-sm text-caption">{typeset(meta)}</Text>}
    </View>
    <View className="flex-row flex-wrap gap-x-6 gap-y-2">
      {figures.map(({ label, value, tone }) => (
        <View key={label}>
          <Text className="type-body-sm text-caption">{label}</Text>
          <Text className={`type-title-md ${tone ? TONES[tone] : 'text-on-surface'}`}>{typeset(`${value}`)}</Text>
        </View>
      ))}
    </View>
  </View>
);
