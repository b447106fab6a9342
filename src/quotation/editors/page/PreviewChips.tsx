import { Text, View } from 'react-native';

import { useTheme } from '@/core/theme/useTheme';
import { Icon, type IconName } from '@/ui/icons/Icon';

export type PreviewItem = { key: string; icon: IconName; text: string };

export function PreviewChip({ icon, text, highlighted }: Omit<PreviewItem, 'key'> & { highlighted?: boolean }) {
  const { onSurfaceVariant, onPrimaryContainer } = useTheme();
  return (
    <View
      className={`max-w-full flex-row items-center gap-1.5 rounded-full px-3 py-1.5 ${highlighted ? 'bg-primary-container' : 'bg-surface-container-high'}`}
    >
      <Icon name={icon} size={14} color={highlighted ? onPrimaryContainer : onSurfaceVariant} />
      <Text className={`type-label-md shrink ${highlighted ? 'text-on-primary-container' : 'text-on-surface-variant'}`}>
        {text}
      </Text>
    </View>
  );
}

/** What the switch above puts on the page; lined up with that switch's text. */
export const PreviewChips = ({ label, items }: { label: string; items: readonly PreviewItem[] }) => (
  <View
    accessible
    aria-label={`${label}: ${items.map(({ text }) => text).join(', ')}`}
    className="flex-row flex-wrap gap-1.5 pb-2 pl-9"
  >
    {items.map(({ key, icon, text }) => (
      <PreviewChip key={key} icon={icon} text={text} />
    ))}
  </View>
);
