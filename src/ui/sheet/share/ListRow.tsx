import type { ReactNode } from 'react';
import { ActivityIndicator, Pressable, Text, View } from 'react-native';
import { typeset } from '@/core/text/typeset';

import { useTheme } from '@/core/theme/useTheme';
import type { IconName } from '@/ui/icons/Icon';

import { LeadingIcon, type LeadingTone } from './LeadingIcon';

export interface ListRowProps {
  icon: IconName;
  title: string;
  detail?: string;
  tone?: LeadingTone;
  /** Makes the row a button. */
  onPress?: () => void;
  disabled?: boolean;
  /** For a thing that doesn't count here: its detail says why. That and what ends the row stay as they are. */
  faded?: boolean;
  /** Shows a spinner at the end. Presses still count: a row whose action runs is disabled as well. */
  busy?: boolean;
  /** Spoken in place of the title and the detail. */
  accessibilityLabel?: string;
  trailing?: ReactNode;
  /** Stands under the detail. */
  children?: ReactNode;
}

/** A pressed row is tinted from edge to edge of the sheet. */
export const ROW_BLEED = '-mx-4 px-4';

/** A document, a person or an action of a share sheet. */
export function ListRow({
  icon,
  title,
  detail,
  tone,
  onPress,
  disabled = false,
  faded = false,
  busy = false,
  accessibilityLabel,
  trailing,
  children,
}: ListRowProps) {
  const { error, primaryStrong } = useTheme();
  const isError = tone === 'error';
  const fade = faded ? 'opacity-60' : '';
  const content = (
    <>
      <View className={fade}>
        <LeadingIcon icon={icon} tone={tone} />
      </View>
      <View className="min-h-10 min-w-0 flex-1 justify-center">
        <Text className={`type-body-lg ${fade} ${isError ? 'text-error' : 'text-on-surface'}`}>{title}</Text>
        {!!detail && <Text className="type-body-md text-caption">{typeset(detail)}</Text>}
        {children}
      </View>
      {busy ? <ActivityIndicator color={isError ? error : primaryStrong} /> : trailing}
    </>
  );

  if (!onPress) return <View className="flex-row items-start gap-4">{content}</View>;
  return (
    <Pressable
      role="button"
      aria-label={accessibilityLabel ?? title}
      accessibilityHint={accessibilityLabel ? undefined : detail}
      aria-disabled={disabled}
      aria-busy={busy}
      disabled={disabled}
      className={`${ROW_BLEED} min-h-14 flex-row items-center gap-4 py-2 active:bg-on-surface/10 ${disabled ? 'opacity-40' : ''}`}
      onPress={onPress}
    >
      {content}
    </Pressable>
  );
}
