/*
 * Draws one task as a row: an icon, a title and a detail that open something, and an optional
 * button that acts at once. The two press areas are siblings rather than nested, so pressing the
 * button doesn't also call `onOpen`. With large text the button moves below the words instead of
 * standing beside them.
 */
import { Pressable, Text, View } from 'react-native';
import { typeset } from '@/core/text/typeset';
import { useTheme } from '@/core/theme/useTheme';
import { MaterialIcon, type MaterialIconName } from '@/ui/icons/MaterialIcon';
import { useLargeText } from '@/ui/rows/useLargeText';
import { useRowSurface } from '@/ui/rows/useRowSurface';
import { useTextLines } from '@/ui/rows/useTextLines';

import type { TodoTone } from './TodoTone';
import { TonalPill } from './TonalPill';

export interface TodoRowProps {
  icon: MaterialIconName;
  tone: TodoTone;
  title: string;
  detail: string;
  /** What a press on the row opens, for a screen reader. */
  hint: string;
  /**
   * Without it the row's press is disabled and the hint is left out, while the button in `act`
   * keeps working.
   */
  onOpen?: () => void;
  /**
   * Spread whole onto the pill. Its spoken name adds the title, which tells apart rows whose
   * buttons share a label.
   */
  act?: { label: string; onPress: () => void; busy?: boolean };
}

/** Something that needs the user, with the button that does it. */
export function TodoRow({ icon, tone, title, detail, hint, onOpen, act }: TodoRowProps) {
  const { error, warning, onSurfaceVariant } = useTheme();
  const lines = useTextLines(3);
  const isLarge = useLargeText();
  // `useRowSurface` is a hook called inside the class name, so an early return placed above this
  // would break the order of hooks.
  return (
    <View className={`rounded-sm ${isLarge ? '' : 'flex-row items-center'} ${useRowSurface()}`}>
      <Pressable
        role="button"
        aria-label={`${title}. ${detail}`}
        accessibilityHint={onOpen && hint}
        disabled={!onOpen}
        className={`min-h-18 flex-row items-center gap-4 py-3 pr-3 pl-4 active:bg-surface-container-high ${isLarge ? '' : 'flex-1'}`}
        onPress={onOpen}
      >
        <MaterialIcon name={icon} color={{ error, warning, normal: onSurfaceVariant }[tone]} />
        <View className="flex-1">
          <Text numberOfLines={lines} className={`type-body-lg ${tone === 'error' ? 'text-error' : 'text-on-surface'}`}>
            {typeset(title)}
          </Text>
          <Text numberOfLines={lines} className="type-body-sm text-on-surface-variant">
            {typeset(detail)}
          </Text>
        </View>
      </Pressable>
      {act && (
        // The phone finds a hit slop only within the parent's own bounds.
        <View className={`py-2 pr-3 ${isLarge ? 'items-end' : ''}`}>
          <TonalPill {...act} accessibilityLabel={`${act.label}: ${title}`} />
        </View>
      )}
    </View>
  );
}
