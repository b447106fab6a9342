import { Text, View } from 'react-native';

import { useTheme } from '@/core/theme/useTheme';
import { Button } from '@/ui/buttons/Button';
import { Icon, type IconName } from '@/ui/icons/Icon';

export interface BuilderBannerProps {
  icon: IconName;
  text: string;
  action?: { label: string; onPress: () => void } | null;
}

/** A word on the draft as a whole, above its first block. */
export function BuilderBanner({ icon, text, action }: BuilderBannerProps) {
  const { onInfoContainer } = useTheme();
  return (
    <View
      aria-live="polite"
      className="min-h-12 flex-row items-center gap-3 rounded-2xl bg-info-container py-2 pr-2 pl-4"
    >
      <Icon name={icon} size={18} color={onInfoContainer} />
      <Text className="type-body-md flex-1 text-on-info-container">{text}</Text>
      {action && <Button variant="text" className="max-w-[40%]" {...action} />}
    </View>
  );
}
