import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import { typeset } from '@/core/text/typeset';

import { Avatar } from '@/ui/media/Avatar';

export interface PersonBlockProps {
  name: string;
  /** Who they are to the record. */
  kind: string;
  /** False where nothing stands above the block in its card. */
  divided?: boolean;
  /** The `FactRow`s about them. */
  children?: ReactNode;
}

/** One person inside an `OverviewCard`. */
export const PersonBlock = ({ name, kind, divided = true, children }: PersonBlockProps) => (
  <View className="gap-3">
    {divided && <View className="h-px bg-outline-variant" />}
    <View className="flex-row items-center gap-3">
      <Avatar name={name} size={40} />
      <View className="flex-1">
        <Text className="type-title-md text-on-surface">{name}</Text>
        <Text className="type-body-sm text-caption">{typeset(kind)}</Text>
      </View>
    </View>
    {children}
  </View>
);
