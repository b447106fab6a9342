import type { ReactNode } from 'react';
import { Pressable, useWindowDimensions, View } from 'react-native';

import type { ActionItem } from '@/ui/menu/ActionItem';
import { OverflowMenu } from '@/ui/menu/OverflowMenu';

import { CardCover, type CardCoverProps } from './CardCover';

export interface RecordCardProps {
  /** Ends "More actions for …". */
  name: string;
  /** What a screen reader says of the card: the parts that are not empty. */
  spoken: readonly (string | false | null | undefined)[];
  hint: string;
  onPress: () => void;
  menu: readonly ActionItem[];
  cover?: CardCoverProps;
  /** A `CardHead`, then facts, strips and badges, then a `CardFoot`. */
  children: ReactNode;
}

const MARGINS = 32;

/** One record of a list: a button that opens it, and beside its title the menu. */
export function RecordCard({ name, spoken, hint, onPress, menu, cover, children }: RecordCardProps) {
  const { width } = useWindowDimensions();
  const coverHeight = cover ? Math.round(((width - MARGINS) * 9) / 16) : 0;
  return (
    <View className="mx-4">
      <Pressable
        role="button"
        aria-label={spoken.filter(Boolean).join(', ')}
        accessibilityHint={hint}
        className="overflow-hidden rounded-[20px] border border-outline-variant bg-surface active:bg-surface-container"
        onPress={() => onPress()}
      >
        {cover && <CardCover {...cover} height={coverHeight} />}
        <View className="gap-3 p-4">{children}</View>
      </Pressable>
      {menu.length > 0 && (
        <View className="absolute right-1" style={{ top: coverHeight + 6 }}>
          <OverflowMenu items={menu} accessibilityLabel={`More actions for ${name}`} />
        </View>
      )}
    </View>
  );
}
