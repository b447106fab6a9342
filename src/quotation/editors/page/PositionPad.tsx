/*
 * Draws a grid of preset points and reports the one that is pressed as a pair of coordinates. It
 * keeps no state: the marked point is worked out from the coordinates in the props, so a press
 * shows only after the caller has passed the new pair back. Coordinates that match no preset are a
 * normal case with a text of their own.
 */
import { Pressable, Text, View } from 'react-native';

import { useTheme } from '@/core/theme/useTheme';
import { HERO_POSITIONS } from '@/quotation/settings/page/HeroSettings';
import { Icon } from '@/ui/icons/Icon';

export interface PositionPadProps {
  x: number;
  y: number;
  onPick: (x: number, y: number) => void;
}

/**
 * Built once, as the presets do not change. Within a row the points keep the order of the preset
 * list, and a preset whose y is not 0, 50 or 100 would appear in no row.
 */
const ROWS = [0, 50, 100].map((y) => ({ y, points: HERO_POSITIONS.filter((point) => point.y === y) }));

/** The point of a photo that stays in view, out of nine. */
export function PositionPad({ x, y, onPick }: PositionPadProps) {
  const { caption } = useTheme();
  // Both coordinates must match exactly: 50 and 50 can find a preset, 50 and 49 cannot. The rows
  // hold the same objects as this list, which is why the radios can compare by identity.
  const chosen = HERO_POSITIONS.find((point) => point.x === x && point.y === y);
  return (
    <View className="flex-row items-center gap-4">
      <View role="radiogroup" aria-label="Position" className="rounded-xl bg-surface-container p-1">
        {ROWS.map((row) => (
          <View key={row.y} className="flex-row">
            {row.points.map((point) => (
              <Pressable
                key={point.label}
                role="radio"
                aria-label={point.label}
                aria-checked={point === chosen}
                className={`size-11 items-center justify-center rounded-lg ${point === chosen ? 'bg-primary-container' : 'active:bg-surface-container-high'}`}
                onPress={() => onPick(point.x, point.y)}
              >
                <View className={`rounded-full ${point === chosen ? 'size-3.5 bg-primary' : 'size-2 bg-outline'}`} />
              </Pressable>
            ))}
          </View>
        ))}
      </View>
      <View className="flex-1 gap-0.5">
        {!chosen && <Icon name="desktop-outline" size={18} color={caption} />}
        <Text className="type-title-sm text-on-surface">{chosen?.label ?? 'Your own point'}</Text>
        <Text className="type-body-sm text-caption">
          {chosen
            ? 'The part of the photo every screen keeps in view.'
            : 'Set by tapping the photo on the web. Pick a position to replace it.'}
        </Text>
      </View>
    </View>
  );
}
