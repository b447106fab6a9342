/*
 * Shows how a figure compares with the earlier period, in one of three forms chosen by the kind of
 * the delta: a coloured arrow with a label, a "Today" tag, or a note that there is nothing to
 * compare with.
 */
import { Text, View } from 'react-native';

import { useTheme } from '@/core/theme/useTheme';
import { Icon } from '@/ui/icons/Icon';

import { DIRECTION_ICONS } from '../kit/GrowthPill';
import type { MetricDelta } from './metrics';

interface DeltaPillProps {
  delta: MetricDelta;
  /** The text colour of the tinted card that it stands on. */
  onSoft?: string;
}

/** Green for good news and red for bad, whichever way the arrow points. */
export function DeltaPill({ delta, onSoft }: DeltaPillProps) {
  const { success, error, onSurfaceVariant, caption } = useTheme();
  if (delta.kind === 'change') {
    // The colour comes from `good` and the arrow from `direction`, so a rise that is bad news is a
    // red arrow up. Null means neither good nor bad and stays neutral.
    const color = delta.good === null ? onSurfaceVariant : delta.good ? success : error;
    return (
      <View className="flex-row items-center gap-0.5">
        <Icon name={DIRECTION_ICONS[delta.direction]} size={13} color={color} />
        <Text numberOfLines={1} className="type-label-md shrink font-semibold" style={{ color }}>
          {delta.label}
        </Text>
      </View>
    );
  }
  // Such a figure stands as of today, so a change over the period would say nothing.
  if (delta.kind === 'position') {
    return (
      <View className="self-start rounded-md bg-surface-container-high px-1.5">
        <Text className="type-label-sm text-on-surface-variant">Today</Text>
      </View>
    );
  }
  return (
    <Text numberOfLines={1} className="type-body-sm" style={{ color: onSoft ?? caption, opacity: onSoft ? 0.8 : 1 }}>
      No earlier period
    </Text>
  );
}
