import { View } from 'react-native';
import type { SharedValue } from 'react-native-reanimated';

import { useTheme } from '@/core/theme/useTheme';
import { CountBadge } from '@/ui/chips/CountBadge';
import { Icon } from '@/ui/icons/Icon';
import { ScrollableTabs } from '@/ui/tabs/ScrollableTabs';

export interface BuilderTabsProps<Key extends string> {
  tabs: readonly { key: Key; label: string }[];
  value: Key;
  onChange: (key: Key) => void;
  /** Errors to fix, by tab. */
  counts?: Readonly<Record<string, number | undefined>>;
  /** Tabs that are read only. */
  locked?: ReadonlySet<string>;
  /** Of the pages under the strip, so that it follows a swipe. */
  position?: SharedValue<number>;
}

/** The tabs of an editor, each with its lock and the number of its errors. */
export function BuilderTabs<Key extends string>({
  tabs,
  value,
  onChange,
  counts,
  locked,
  position,
}: BuilderTabsProps<Key>) {
  const { primaryStrong, caption } = useTheme();
  const items = tabs.map(({ key, label }) => {
    const count = counts?.[key] ?? 0;
    const isLocked = locked?.has(key);
    const marks = [isLocked && 'read only', count > 0 && `${count} to fix`].filter(Boolean);
    return {
      key,
      label,
      a11yLabel: [label, ...marks].join(', '),
      trailing: marks.length > 0 && (
        <View className="flex-row items-center gap-1">
          {isLocked && <Icon name="lock-closed" size={12} color={key === value ? primaryStrong : caption} />}
          {count > 0 && <CountBadge label={String(count)} />}
        </View>
      ),
    };
  });
  return <ScrollableTabs tabs={items} value={value} onChange={onChange} position={position} />;
}
