/*
 * Draws a bordered row: a document icon, a name over a detail line, and a button that calls
 * `onRemove`. It holds no state, so the chip stays until its owner stops rendering it.
 */
import { Text, View } from 'react-native';

import { useTheme } from '@/core/theme/useTheme';
import { Icon } from '@/ui/icons/Icon';

import { IconButton } from './IconButton';

export interface AttachmentChipProps {
  /**
   * Cut to one line, so that a long name can't push the remove button out.
   */
  name: string;
  detail: string;
  onRemove: () => void;
}

/** The PDF that goes with a message. */
export function AttachmentChip({ name, detail, onRemove }: AttachmentChipProps) {
  const { error } = useTheme();
  return (
    <View className="flex-row items-center gap-3 rounded-xl border border-outline-variant py-1 pr-1 pl-2">
      <View className="size-10 items-center justify-center rounded-lg bg-error-container">
        <Icon name="document-text" size={20} color={error} />
      </View>
      <View className="min-w-0 flex-1">
        <Text numberOfLines={1} className="type-title-sm text-on-surface">
          {name}
        </Text>
        <Text className="type-body-sm text-caption">{detail}</Text>
      </View>
      <IconButton icon="close" label="Remove the PDF attachment" onPress={onRemove} />
    </View>
  );
}
