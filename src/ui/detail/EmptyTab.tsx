/*
 * Fills an empty tab with a centred icon in a circle, a title and a hint, followed by whatever the
 * caller passes as children, such as a button.
 */
import type { ReactNode } from 'react';
import { Text, View } from 'react-native';

import { useTheme } from '@/core/theme/useTheme';
import { RowGlyph, type RowGlyphName } from '@/ui/icons/RowGlyph';

export interface EmptyTabProps {
  icon: RowGlyphName;
  title: string;
  hint: string;
  /** What can be done about it. */
  children?: ReactNode;
}

/** Stands in for a tab of a record that holds nothing yet. */
export function EmptyTab({ icon, title, hint, children }: EmptyTabProps) {
  // The glyph takes its colour as a prop and not as a class, so it is read from the theme to match
  // the hint's `text-caption`.
  const { caption } = useTheme();
  return (
    <View className="items-center gap-4 px-8 py-12">
      <View className="size-16 items-center justify-center rounded-full bg-surface-container-high">
        <RowGlyph icon={icon} size={28} color={caption} />
      </View>
      <View className="gap-1">
        <Text className="type-title-md text-center text-on-surface">{title}</Text>
        <Text className="type-body-md text-center text-caption">{hint}</Text>
      </View>
      {children}
    </View>
  );
}
