import { Pressable, Text, View } from 'react-native';

import { useTheme } from '@/core/theme/useTheme';
import { Icon, type IconName } from '@/ui/icons/Icon';

export interface AssistChipProps {
  icon: IconName;
  label: string;
  /** Without it the chip is a tag. */
  onPress?: () => void;
}

const CHIP = 'min-h-9 max-w-full flex-row items-center gap-2 self-start rounded-lg border border-outline-variant px-3';

/** A shortcut or a tag on a card, on one line however long it is. */
export function AssistChip({ icon, label, onPress }: AssistChipProps) {
  const { primaryStrong } = useTheme();
  const content = (
    <>
      <Icon name={icon} size={18} color={primaryStrong} />
      <Text numberOfLines={1} className="type-label-lg shrink text-on-surface">
        {label}
      </Text>
    </>
  );
  if (!onPress) return <View className={CHIP}>{content}</View>;
  return (
    <Pressable
      role="button"
      aria-label={label}
      hitSlop={4}
      className={`${CHIP} active:bg-surface-container-high`}
      onPress={onPress}
    >
      {content}
    </Pressable>
  );
}
