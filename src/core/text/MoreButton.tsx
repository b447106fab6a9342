import { MaterialIcons } from '@react-native-vector-icons/material-icons';
import { Pressable, Text } from 'react-native';

import { useTheme } from '@/core/theme/useTheme';

interface MoreButtonProps {
  label: string;
  expanded: boolean;
  onPress: () => void;
  icon?: boolean;
}

/** The text button under a long text that shows the rest of it. */
export function MoreButton({ label, expanded, onPress, icon }: MoreButtonProps) {
  const { primaryStrong } = useTheme();
  return (
    <Pressable
      role="button"
      aria-expanded={expanded}
      hitSlop={8}
      className="min-h-7 flex-row items-center gap-1 self-start active:opacity-60"
      onPress={onPress}
    >
      <Text className="type-label-lg font-semibold text-primary-strong">{label}</Text>
      {icon && (
        <MaterialIcons name={expanded ? 'expand-less' : 'expand-more'} size={20} color={primaryStrong} aria-hidden />
      )}
    </Pressable>
  );
}
