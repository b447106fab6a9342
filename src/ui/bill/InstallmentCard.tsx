/*
 * Frames the fields of one payment under a heading row. The right end of that row holds either the
 * reason why the payment can't be removed or a delete button, and the fields come from the parent
 * as children. The card keeps no state.
 */
import type { ReactNode } from 'react';
import { Text, View } from 'react-native';

import { useTheme } from '@/core/theme/useTheme';
import { DELETE_ICON } from '@/ui/fields/deleteIcon';
import { Icon } from '@/ui/icons/Icon';
import { IconButton, type IconButtonProps } from '@/ui/sheet/share/IconButton';

export interface InstallmentCardProps {
  title: string;
  /** Why it cannot be removed. Stands in place of the button. */
  lock?: string;
  /**
   * Drawn only while `lock` is missing or empty; with both given, the lock text wins. With
   * neither, the slot stays empty and the title keeps its place. The icon is left out of the type
   * because the card sets it.
   */
  remove?: Omit<IconButtonProps, 'icon'>;
  /** Its fields. */
  children: ReactNode;
}

/** One payment of a schedule that is being edited. */
export function InstallmentCard({ title, lock, remove, children }: InstallmentCardProps) {
  const { caption } = useTheme();
  return (
    <View className="gap-4 rounded-2xl border border-outline-variant px-4 pt-1 pb-4">
      <View className="-mb-2 min-h-12 flex-row items-center justify-between gap-4">
        <Text role="heading" className="type-title-sm shrink-0 text-on-surface">
          {title}
        </Text>
        {lock ? (
          <View className="shrink flex-row items-center gap-1.5">
            <Icon name="lock-closed-outline" size={14} color={caption} />
            <Text className="type-body-sm shrink text-caption">{lock}</Text>
          </View>
        ) : (
          <View className="-mr-3">{remove && <IconButton icon={DELETE_ICON} {...remove} />}</View>
        )}
      </View>
      {children}
    </View>
  );
}
