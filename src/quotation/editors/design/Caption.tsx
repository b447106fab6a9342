import type { ReactNode } from 'react';
import { Text, View } from 'react-native';

/** Names the control under it; a count or a chip may stand at its far end. */
export const Caption = ({ text, trailing }: { text: string; trailing?: ReactNode }) => (
  <View className="flex-row items-center gap-3">
    <Text className="type-label-lg flex-1 text-on-surface-variant">{text}</Text>
    {trailing}
  </View>
);
