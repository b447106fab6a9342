import { Pressable } from 'react-native';

import { useTheme } from '@/core/theme/useTheme';
import { Icon, type IconName } from '@/ui/icons/Icon';

/** The round button at the end of a fact. Its label is only spoken. */
export function FactAction({ icon, label, onPress }: { icon: IconName; label: string; onPress: () => void }) {
  const { primaryStrong } = useTheme();
  return (
    <Pressable
      role="button"
      aria-label={label}
      hitSlop={4}
      className="size-10 items-center justify-center rounded-full bg-surface-container active:bg-primary-container"
      onPress={() => onPress()}
    >
      <Icon name={icon} size={20} color={primaryStrong} />
    </Pressable>
  );
}
