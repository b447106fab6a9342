import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import { typeset } from '@/core/text/typeset';
import { useTheme } from '@/core/theme/useTheme';
import type { MaterialIconName } from '@/ui/icons/MaterialIcon';
import { MaterialIcon } from '@/ui/icons/MaterialIcon';
import { Avatar, type AvatarProps } from '@/ui/media/Avatar';
import { useTextLines } from '@/ui/rows/useTextLines';

export interface CardHeadProps {
  avatar?: Pick<AvatarProps, 'name' | 'seed' | 'shape'>;
  /** Stands in for an avatar without a name. */
  placeholder?: MaterialIconName;
  title: string;
  titleLines?: 1 | 2;
  subtitle?: string;
  caption?: string;
  /** A wrapping row under the texts: a badge, a signal, a rating. */
  children?: ReactNode;
}

/** Who or what a card is about. It keeps clear of the menu button; empty texts are left out. */
export function CardHead({ avatar, placeholder, title, titleLines = 2, subtitle, caption, children }: CardHeadProps) {
  const { onSurfaceVariant } = useTheme();
  const line = useTextLines(1);
  return (
    <View className="flex-row gap-3">
      {avatar?.name ? (
        <Avatar {...avatar} size={40} />
      ) : (
        placeholder && (
          <View className="size-10 items-center justify-center rounded-full bg-surface-container-high">
            <MaterialIcon name={placeholder} size={20} color={onSurfaceVariant} />
          </View>
        )
      )}
      <View className="flex-1 justify-center gap-0.5">
        <Text numberOfLines={titleLines * line} className="type-title-md pr-8 font-semibold text-on-surface">
          {typeset(title)}
        </Text>
        {!!subtitle && (
          <Text numberOfLines={line} className="type-body-md pr-4 text-on-surface-variant">
            {typeset(subtitle)}
          </Text>
        )}
        {!!caption && (
          <Text numberOfLines={line} className="type-body-sm text-caption">
            {typeset(caption)}
          </Text>
        )}
        {!!children && <View className="flex-row flex-wrap items-center gap-x-2.5 gap-y-1 pt-1">{children}</View>}
      </View>
    </View>
  );
}
