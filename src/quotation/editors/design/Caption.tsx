import type { ReactNode } from 'react';
import { Text, View } from 'react-native';

/** Names the control under it; a count or a chip may stand at its far end. */
export const Caption = ({ text, trailing }: { text: string; trailing?: ReactNode }) => (
  <View className="flex-row items-center gap-3">
    <Text className="type-body-sm flex-1 font-semibold text-caption uppercase tracking-wider">{text}</Text>
    {trailing}
  </View>
);
