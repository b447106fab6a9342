/*
 * Draws a row that opens a page of the web application, for settings that are edited there. A tap
 * joins `path` to `WEB_URL` and passes the current colour scheme along.
 */
import { Pressable, Text, View } from 'react-native';

import { WEB_URL } from '@/core/config/config';
import { openPage } from '@/core/contact/openPage';
import { useScheme, useTheme } from '@/core/theme/useTheme';
import { Icon, type IconName } from '@/ui/icons/Icon';

export interface WebLinkRowProps {
  iconName: IconName;
  label: string;
  /**
   * Also read out in front of "Opens on the web.", so it should be a sentence with its own full
   * stop.
   */
  support: string;
  /** Under the web application's origin. */
  path: string;
}

/** Leads to what is set on the web. */
export function WebLinkRow({ iconName, label, support, path }: WebLinkRowProps) {
  const { primaryStrong, onSurfaceVariant } = useTheme();
  const scheme = useScheme();
  // The target is plain concatenation, so `path` needs its leading slash, as in
  // `/app/bookings/link-page`.
  return (
    <Pressable
      role="link"
      aria-label={label}
      accessibilityHint={`${support} Opens on the web.`}
      className="min-h-14 flex-row items-center gap-4 rounded-xl py-1.5 active:bg-surface-container"
      onPress={() => openPage(WEB_URL + path, scheme)}
    >
      <Icon name={iconName} size={22} color={primaryStrong} />
      <View className="flex-1">
        <Text className="type-body-lg text-primary-strong">{label}</Text>
        <Text className="type-body-md text-caption">{support}</Text>
      </View>
      <Icon name="open-outline" size={20} color={onSurfaceVariant} />
    </Pressable>
  );
}
