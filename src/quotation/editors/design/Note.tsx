/*
 * Draws a line of text with an optional icon before it; the warning flag recolours both, the icon
 * through the theme and the text through a class name.
 */
import { Text, View } from 'react-native';

import { useTheme } from '@/core/theme/useTheme';
import { Icon, type IconName } from '@/ui/icons/Icon';

/** A small remark among the controls of a section. */
export function Note({ text, icon, warning = false }: { text: string; icon?: IconName; warning?: boolean }) {
  const colours = useTheme();
  return (
    <View className="flex-row gap-1.5">
      {icon && <Icon name={icon} size={16} color={warning ? colours.warning : colours.caption} />}
      <Text className={`type-body-sm flex-1 ${warning ? 'text-warning' : 'text-caption'}`}>{text}</Text>
    </View>
  );
}
