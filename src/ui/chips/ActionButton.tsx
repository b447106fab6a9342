import { Pressable, Text, View } from 'react-native';

import { useTheme } from '@/core/theme/useTheme';
import { Icon, type IconName } from '@/ui/icons/Icon';
import { MaterialIcon, type MaterialIconName } from '@/ui/icons/MaterialIcon';
import { useLargeText } from '@/ui/rows/useLargeText';

import { CountBadge } from './CountBadge';

interface ActionButtonBase {
  label: string;
  onPress: () => void;
  disabled?: boolean;
  badge?: string;
  /** Spoken after the label, such as the count that the badge shows. */
  a11yHint?: string;
}

export type ActionButtonProps = ActionButtonBase &
  ({ icon: IconName; material?: MaterialIconName } | { icon?: IconName; material: MaterialIconName });

/** A quick action of a record. Those of one line share its width evenly; in large letters a line holds three. */
export function ActionButton({ icon, material, label, onPress, disabled = false, badge, a11yHint }: ActionButtonProps) {
  const { onPrimaryContainer } = useTheme();
  const isLarge = useLargeText();
  return (
    <Pressable
      role="button"
      aria-label={a11yHint ? `${label}, ${a11yHint}` : label}
      aria-disabled={disabled}
      disabled={disabled}
      className={`flex-1 items-center gap-1.5 active:opacity-70 ${isLarge ? 'min-w-[30%]' : ''} ${disabled ? 'opacity-35' : ''}`}
      onPress={onPress}
    >
      <View className="size-12 items-center justify-center rounded-full bg-primary-container">
        {material ? (
          <MaterialIcon name={material} size={22} color={onPrimaryContainer} />
        ) : (
          icon && <Icon name={icon} size={22} color={onPrimaryContainer} />
        )}
        {!!badge && <CountBadge label={badge} className="absolute -top-1 -right-1" />}
      </View>
      {/* Large letters shrink rather than run into the next button's label. */}
      <Text
        numberOfLines={1}
        adjustsFontSizeToFit
        maxFontSizeMultiplier={1.5}
        className="type-label-md max-w-full text-center text-on-surface-variant"
      >
        {label}
      </Text>
    </Pressable>
  );
}
