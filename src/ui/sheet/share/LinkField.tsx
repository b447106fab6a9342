/*
 * Shows an address on one line beside a link icon. A long one is cut in the middle, so its start
 * and end stay readable, while screen readers get it whole after the word "Link".
 */
import { Text, View } from 'react-native';

import { useTheme } from '@/core/theme/useTheme';
import { Icon } from '@/ui/icons/Icon';

import { centredLine } from './centredLine';

/** An address to read; the targets under it copy and share it. */
export function LinkField({ url }: { url: string }) {
  const { onSurfaceVariant } = useTheme();
  return (
    <View className="min-h-14 flex-row items-center gap-3 rounded-xl bg-surface-container px-4">
      <Icon name="link" size={20} color={onSurfaceVariant} />
      <Text
        selectable
        numberOfLines={1}
        ellipsizeMode="middle"
        aria-label={`Link, ${url}`}
        className="type-body-lg min-w-0 flex-1 text-on-surface"
        style={centredLine(24)}
      >
        {url}
      </Text>
    </View>
  );
}
