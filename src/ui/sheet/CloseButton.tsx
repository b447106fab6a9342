import { Pressable } from 'react-native';

import { Icon } from '@/ui/icons/Icon';

export function CloseButton({ label, onPress }: { label: string; onPress: () => void }) {
  return (
    <Pressable
      role="button"
      aria-label={label}
      hitSlop={4}
      className="size-12 items-center justify-center rounded-full active:bg-on-surface/10"
      onPress={onPress}
    >
      <Icon name="close" />
    </Pressable>
  );
}
