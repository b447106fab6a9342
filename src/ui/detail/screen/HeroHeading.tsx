import type { ReactNode } from 'react';
import { Text, type TextProps, View } from 'react-native';

import { useTheme } from '@/core/theme/useTheme';
import { Icon, type IconName } from '@/ui/icons/Icon';
import { Avatar, type AvatarProps } from '@/ui/media/Avatar';

export interface HeroHeadingProps {
  avatar?: Pick<AvatarProps, 'name' | 'seed' | 'shape'>;
  /** Above the title. */
  overline?: string;
  title: string;
  /** The title is a sum of money: large, and on one line. */
  isAmount?: boolean;
  /** Under the title. Where room is short, it gives way to the `reference` behind it. */
  line?: string;
  reference?: string;
  /** A wrapping row of `HeroFact`s, plates and badges. */
  children?: ReactNode;
}

/** The hero keeps its height, so its letters grow only so far. */
export const HeroText = ({ className = '', ...text }: TextProps) => (
  <Text numberOfLines={1} maxFontSizeMultiplier={1.25} {...text} className={`text-on-primary ${className}`} />
);

/** Who or what a record is, at the foot of its hero. Empty texts are left out. */
export function HeroHeading({ avatar, overline, title, isAmount, line, reference, children }: HeroHeadingProps) {
  return (
    <View className="flex-row items-center gap-4">
      {avatar && (
        <View className={`bg-on-primary/90 p-[3px] ${avatar.shape === 'square' ? 'rounded-[22px]' : 'rounded-full'}`}>
          <Avatar {...avatar} size={68} />
        </View>
      )}
      <View className="flex-1 gap-1">
        {!!overline && <HeroText className="type-label-lg opacity-90">{overline}</HeroText>}
        <HeroText
          role="heading"
          numberOfLines={isAmount ? 1 : 2}
          adjustsFontSizeToFit={isAmount}
          className={`${isAmount ? 'type-headline-md' : 'type-title-lg'} font-semibold`}
        >
          {title}
        </HeroText>
        {!!(line || reference) && (
          <View className="flex-row items-center gap-2 opacity-90">
            {!!line && <HeroText className="type-body-md shrink">{line}</HeroText>}
            {!!(line && reference) && <View className="size-1 rounded-full bg-on-primary" />}
            {!!reference && <HeroText className="type-body-md shrink-0">{reference}</HeroText>}
          </View>
        )}
        {!!children && <View className="flex-row flex-wrap items-center gap-x-3 gap-y-1">{children}</View>}
      </View>
    </View>
  );
}

/** Draws nothing without a text. */
export function HeroFact({ icon, text }: { icon: IconName; text: string | false | null | undefined }) {
  const { onPrimary } = useTheme();
  if (!text) return null;
  return (
    <View className="max-w-full shrink flex-row items-center gap-1.5 opacity-90">
      <Icon name={icon} size={16} color={onPrimary} />
      <HeroText className="type-body-md shrink">{text}</HeroText>
    </View>
  );
}
