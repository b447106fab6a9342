// Only the workbench shows it: a row of a plan.
import type { ReactNode } from 'react';
import { Pressable, Text, View } from 'react-native';
import { typeset } from '@/core/text/typeset';
import { useTheme } from '@/core/theme/useTheme';
import { Icon } from '@/ui/icons/Icon';
import { MaterialIcon, type MaterialIconName } from '@/ui/icons/MaterialIcon';
import { RowBody } from '@/ui/rows/RowBody';
import { useTextLines } from '@/ui/rows/useTextLines';

export interface PlanRowProps {
  /** Shown where the row has no icon. */
  index: string | number;
  /**
   * Takes the place of `index`, in a rounded square instead of a circle.
   */
  icon?: MaterialIconName;
  /**
   * Also makes up the row's spoken label, "Go to …", which stands in for the texts inside. What
   * only `meta`, `when` or `amount` says is not part of it.
   */
  title: string;
  meta?: string;
  when?: string;
  /**
   * Shown only together with `when`, on the same line: "Mon" and "09:30" become "Mon · 09:30".
   * Without `when` it is dropped.
   */
  whenMeta?: string;
  /**
   * A text that is already formatted. "0" is shown, an empty one leaves the end of the row free.
   */
  amount?: string;
  /**
   * Drawn as it is, under the texts.
   */
  badge?: ReactNode;
  onPress: () => void;
}

/** A line of a plan that leads to its details further down. */
export function PlanRow({ index, icon, title, meta, when, whenMeta, amount, badge, onPress }: PlanRowProps) {
  const { onPrimaryContainer, caption } = useTheme();
  // One limit shared by the title, `meta` and `when`, each counted by itself. The amount has none.
  const lines = useTextLines(1);
  return (
    <Pressable
      role="button"
      aria-label={`Go to ${title}`}
      className="min-h-14 flex-row items-center gap-4 px-4 py-3 active:bg-on-surface/5"
      onPress={onPress}
    >
      {icon ? (
        <View className="size-10 items-center justify-center rounded-xl bg-primary-container">
          <MaterialIcon name={icon} size={20} color={onPrimaryContainer} />
        </View>
      ) : (
        <View className="mx-0.5 min-h-9 min-w-9 items-center justify-center rounded-full bg-surface-container-high px-1">
          <Text className="type-label-lg text-on-surface-variant">{index}</Text>
        </View>
      )}
      <RowBody trailing={!!amount && <Text className="type-title-sm text-on-surface">{amount}</Text>}>
        <Text numberOfLines={lines} className="type-body-lg text-on-surface">
          {typeset(title)}
        </Text>
        {!!meta && (
          <Text numberOfLines={lines} className="type-body-md text-caption">
            {typeset(meta)}
          </Text>
        )}
        {!!when && (
          <Text numberOfLines={lines} className="type-body-md text-on-surface-variant">
            {typeset(whenMeta ? `${when} · ${whenMeta}` : when)}
          </Text>
        )}
        {badge}
      </RowBody>
      <Icon name="chevron-down" size={20} color={caption} />
    </Pressable>
  );
}
