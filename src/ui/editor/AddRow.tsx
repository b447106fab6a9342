/*
 * Draws a button for adding something, with room beside it for other controls; a non-empty
 * `blocked` text disables the button, becomes its screen reader hint and is printed under the row,
 * while null or an empty string leaves the button enabled.
 */
import type { ReactNode } from 'react';
import { Text, View } from 'react-native';

import { QuietButton } from '@/ui/buttons/QuietButton';

export interface AddRowProps {
  label: string;
  onPress: () => void;
  /** Why nothing can be added now. */
  blocked?: string | null;
  /** Beside the button. */
  children?: ReactNode;
}

export const AddRow = ({ label, onPress, blocked, children }: AddRowProps) => (
  <View className="-my-1">
    <View className="flex-row flex-wrap items-center justify-between gap-x-2">
      <QuietButton
        icon="add"
        label={label}
        disabled={!!blocked}
        accessibilityHint={blocked || undefined}
        onPress={onPress}
      />
      {children}
    </View>
    {!!blocked && <Text className="type-body-sm text-caption">{blocked}</Text>}
  </View>
);
