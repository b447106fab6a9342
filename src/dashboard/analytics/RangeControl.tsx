/*
 * Shows the chosen date range with its dates, and opens a sheet to pick another. The parent owns
 * the range and hears of a new one through `onChange`, while only the open state of the sheet is
 * kept here.
 */
import { useState } from 'react';
import { Pressable, Text, View } from 'react-native';

import { useTheme } from '@/core/theme/useTheme';
import { Icon } from '@/ui/icons/Icon';
import { ChoiceSheet } from '@/ui/sheet/ChoiceSheet';

import { RANGES, type RangeKey, rangeCaption, rangeName, rangeOf } from './ranges';

interface RangeControlProps {
  value: RangeKey;
  onChange: (range: RangeKey) => void;
  /**
   * The moment from which the dates of each range are worked out.
   */
  now: Date;
}

export function RangeControl({ value, onChange, now }: RangeControlProps) {
  const { onSurfaceVariant } = useTheme();
  const [choosing, setChoosing] = useState(false);
  // Serves the button, the caption and each option, so a range has the same dates wherever it is
  // named.
  const datesOf = (key: RangeKey) => rangeCaption(rangeOf(key, now));
  // The sheet is mounted only while choosing, so the dates of the options are not worked out
  // before it opens. Selecting just reports the range, and `onClose` is what takes the sheet away.
  return (
    <View className="flex-row flex-wrap items-center gap-x-3 gap-y-1">
      <Pressable
        role="button"
        aria-label={`Date range, ${rangeName(value)}, ${datesOf(value)}. Change`}
        className="min-h-11 flex-row items-center gap-2 rounded-xl border border-outline px-3 active:bg-surface-container-high"
        onPress={() => setChoosing(true)}
      >
        <Icon name="calendar-outline" size={18} color={onSurfaceVariant} />
        <Text className="type-label-lg text-on-surface">{rangeName(value)}</Text>
        <Icon name="caret-down" size={12} color={onSurfaceVariant} />
      </Pressable>
      <Text className="type-body-md shrink text-caption">{datesOf(value)}</Text>
      {choosing && (
        <ChoiceSheet
          visible
          title="Date range"
          supporting="Every figure is compared with the period of the same length just before it."
          options={RANGES.map(({ key, label }) => ({ value: key, label, description: datesOf(key) }))}
          value={value}
          onSelect={onChange}
          onClose={() => setChoosing(false)}
        />
      )}
    </View>
  );
}
