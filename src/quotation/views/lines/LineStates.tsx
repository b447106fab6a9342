/*
 * Shows a line's states as small coloured pills that wrap, or nothing when there are none. A
 * screen reader meets the row as one element and hears the labels joined by commas.
 */
import { Text, View } from 'react-native';

import { useTheme } from '@/core/theme/useTheme';
import { BADGE_TONES } from '@/ui/badges/badgeTones';
import { BADGE_SIZES } from '@/ui/badges/ToneBadge';
import { MaterialIcon } from '@/ui/icons/MaterialIcon';

import type { LineChip } from './lineChips';

/**
 * Adds `default` and `error` as further names for the neutral and danger looks, so those tones can
 * be looked up too.
 */
const LOOKS = { ...BADGE_TONES, default: BADGE_TONES.neutral, error: BADGE_TONES.danger };

/** Where a line stands with amendments, its supplier and its voucher. */
export function LineStates({ states }: { states: readonly LineChip[] }) {
  const colours = useTheme();
  if (states.length === 0) return null;
  const shape = BADGE_SIZES.sm;
  // The pills are keyed by label, so the labels in one list have to differ.
  return (
    <View
      accessible
      aria-label={states.map(({ label }) => label).join(', ')}
      className="flex-row flex-wrap gap-1.5 py-1"
    >
      {states.map(({ label, tone, icon }) => (
        <View
          key={label}
          className={`max-w-full flex-row items-center gap-1 rounded-full ${shape.pill} ${LOOKS[tone].pill}`}
        >
          <MaterialIcon name={icon} size={shape.icon} color={colours[LOOKS[tone].icon]} />
          <Text className={`shrink ${shape.text} ${LOOKS[tone].text}`}>{label}</Text>
        </View>
      ))}
    </View>
  );
}
