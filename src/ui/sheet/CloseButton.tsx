import { Pressable } from 'react-native';

import { Icon } from '@/ui/icons/Icon';

export interface CloseButtonProps {
  label: string;
  /** Leads back instead of out. */
  isBack?: boolean;
  onPress: () => void;
}

export function CloseButton({ label, isBack = false, onPress }: CloseButtonProps) {
  return (
    <Pressable
      role="button"
      aria-label={label}
      hitSlop={4}
      className="size-12 items-center justify-center rounded-full active:bg-on-surface/10"
      onPress={onPress}
    >
      <Icon name={isBack ? 'arrow-back' : 'close'} />
    </Pressable>
  );
}
