/*
 * Draws one notification as a pressable row with an options button over its right edge. The row
 * works out the age and the spoken label, then leaves the picture to Leading, which turns severity
 * into colours and shows either an avatar with a small badge or a lone icon. It holds no state of
 * its own: opening goes out through onOpen, and the menu entries come in ready made.
 */
import { Pressable, Text, View } from 'react-native';

import { timeAgo } from '@/core/dates/timeAgo';
import type { NotificationItem } from '@/core/notifications/NotificationItem';
import { iconFor, toneFor } from '@/core/notifications/notificationDisplay';
import { useTheme } from '@/core/theme/useTheme';
import { BADGE_TONES } from '@/ui/badges/badgeTones';
import { MaterialIcon } from '@/ui/icons/MaterialIcon';
import { Avatar } from '@/ui/media/Avatar';
import type { ActionItem } from '@/ui/menu/ActionItem';
import { OverflowMenu } from '@/ui/menu/OverflowMenu';
import { useTextLines } from '@/ui/rows/useTextLines';

interface NotificationRowProps {
  n: NotificationItem;
  onOpen: (n: NotificationItem) => void;
  menu: readonly ActionItem[];
}

/**
 * The menu is a sibling of the pressable, not its child, so a press on it does not also open the
 * entry; pr-14 keeps the text clear of it.
 */
export function NotificationRow({ n, onOpen, menu }: NotificationRowProps) {
  const age = timeAgo(n.createdAt);
  // A factor for the line limits: the title gets three times it and the body twice, so the two
  // keep their proportion.
  const line = useTextLines(1);
  return (
    <View>
      <Pressable
        role="button"
        aria-label={`${n.isUnread ? 'Unread. ' : ''}${n.title}. ${n.body ?? ''}. ${age}`}
        className="flex-row py-3 pr-14 active:bg-surface-container"
        onPress={() => onOpen(n)}
      >
        <View className="h-12 w-5 items-center justify-center">
          {n.isUnread && <View className="size-2 rounded-full bg-primary-strong" />}
        </View>
        <Leading n={n} />
        <View className="flex-1 gap-0.5 pl-4">
          <Text
            numberOfLines={3 * line}
            className={`type-body-md text-on-surface ${n.isUnread ? 'font-semibold' : ''}`}
          >
            {n.title}
          </Text>
          {!!n.body && (
            <Text numberOfLines={2 * line} className="type-body-md text-on-surface-variant">
              {n.body}
            </Text>
          )}
          <Text className="type-body-sm text-caption">{age}</Text>
        </View>
      </Pressable>
      <OverflowMenu accessibilityLabel="Notification options" items={menu} className="absolute top-3 right-3" />
    </View>
  );
}

/** Who caused it, or else what kind of thing it is; its colour says how serious. */
function Leading({ n }: { n: NotificationItem }) {
  const theme = useTheme();
  const tone = toneFor(n.severity);
  // BADGE_TONES is asked for 'danger' where the tone is 'error'; other tones are looked up under
  // their own name.
  const { pill, icon: colour } = BADGE_TONES[tone === 'error' ? 'danger' : tone];
  // Size 13 fits the small badge on an avatar, 24 the full circle. An empty actor name counts as
  // none.
  const icon = <MaterialIcon name={iconFor(n.icon, n.category)} size={n.actor?.name ? 13 : 24} color={theme[colour]} />;
  if (!n.actor?.name) return <View className={`size-12 items-center justify-center rounded-full ${pill}`}>{icon}</View>;
  return (
    <View className="size-12">
      <Avatar name={n.actor.name} size={48} />
      <View
        className={`absolute -right-1 -bottom-1 size-6 items-center justify-center rounded-full border-2 border-canvas ${pill}`}
      >
        {icon}
      </View>
    </View>
  );
}
