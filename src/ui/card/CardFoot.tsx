import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import { typeset } from '@/core/text/typeset';

import { Badge, type BadgeProps } from '@/ui/badges/Badge';
import { DashedDivider } from '@/ui/list/DashedDivider';
import { useLargeText } from '@/ui/rows/useLargeText';
import { useTextLines } from '@/ui/rows/useTextLines';

export interface CardFootProps {
  divider?: 'dashed' | 'solid';
  /** Above the amount. */
  label?: string;
  amount?: string;
  /** Follows the amount at once, in small letters: " a night". */
  unit?: string;
  /** Stands in for the amount. */
  noAmount?: string;
  /** Under the amount, beside the badge: a text, or a `CardSignal`. */
  detail?: ReactNode;
  badge?: Pick<BadgeProps, 'label' | 'tone'> | null;
  /** Under both, across the card: a meter and its figures. */
  children?: ReactNode;
}

/** The money of a card and its state, under a line. */
export function CardFoot({
  divider = 'dashed',
  label,
  amount,
  unit,
  noAmount,
  detail,
  badge,
  children,
}: CardFootProps) {
  const line = useTextLines(1);
  // In large letters the badge goes under an amount that it would break in two.
  const isLarge = useLargeText();
  return (
    <View className="gap-3">
      {divider === 'dashed' ? <DashedDivider /> : <View className="h-px bg-outline-variant" />}
      <View className={`flex-row items-center ${isLarge ? 'flex-wrap gap-2' : 'gap-3'}`}>
        <View className={`gap-0.5 ${isLarge ? 'max-w-full grow' : 'flex-1'}`}>
          {!!label && <Text className="type-body-sm text-caption">{label}</Text>}
          {amount ? (
            <Text numberOfLines={line} className="type-title-md font-semibold text-on-surface">
              {typeset(amount)}
              {!!unit && <Text className="type-body-sm text-caption">{unit}</Text>}
            </Text>
          ) : (
            !!noAmount && <Text className="type-body-md text-caption">{noAmount}</Text>
          )}
          {typeof detail === 'string'
            ? detail !== '' && (
                <Text numberOfLines={line} className="type-body-sm text-caption">
                  {typeset(detail)}
                </Text>
              )
            : detail}
        </View>
        {badge && (
          <View className={isLarge ? 'max-w-full' : 'max-w-[50%]'}>
            <Badge label={badge.label} tone={badge.tone} />
          </View>
        )}
      </View>
      {!!children && <View className="gap-2">{children}</View>}
    </View>
  );
}
