import type { ReactNode } from 'react';
import { Keyboard, Pressable, Text, View } from 'react-native';
import { typeset } from '@/core/text/typeset';

import type { MaterialIconName } from '@/ui/icons/MaterialIcon';
import { useErrorSpot } from '@/ui/issues/errorSpots';
import { ExpandableText } from '@/ui/list/ExpandableText';

import { RowBody } from './RowBody';
import { RowLeadingIcon } from './RowLeadingIcon';
import { ROW_FRAME } from './rowFrame';
import { type RowTone, TONE_TEXT } from './rowTone';
import { useRowSurface } from './useRowSurface';
import { useTextLines } from './useTextLines';

export interface ValueRowProps {
  icon?: MaterialIconName;
  label: string;
  value?: string | null;
  placeholder?: string;
  supporting?: string | null;
  tone?: RowTone;
  /** Takes the place of the supporting line. */
  error?: string | null;
  onPress?: () => void;
  trailing?: ReactNode;
  big?: boolean;
  valueLines?: number;
  accessibilityLabel?: string;
}

/** A labelled value, to read or to press. */
export function ValueRow({
  icon,
  label,
  value,
  placeholder,
  supporting,
  tone = 'muted',
  error,
  onPress,
  trailing,
  big = false,
  // What can't be pressed has nowhere else to be read.
  valueLines = big || !onPress ? 2 : 1,
  accessibilityLabel,
}: ValueRowProps) {
  const surface = useRowSurface();
  const lines = useTextLines(valueLines);
  const errorSpot = useErrorSpot(!!error);
  const shown = value?.trim() ?? '';
  const spoken = accessibilityLabel ?? `${label}, ${shown || placeholder || 'not set'}`;
  const look = `${big ? 'type-title-lg' : 'type-body-lg'} ${shown ? 'text-on-surface' : 'text-placeholder'}`;
  const frame = `${ROW_FRAME} min-h-18 py-3 ${surface}`;

  const content = (
    <>
      <RowLeadingIcon icon={icon} tone={error ? 'error' : tone === 'brand' ? 'brand' : undefined} />
      <RowBody trailing={trailing}>
        <Text className={`type-body-sm ${error ? 'text-error' : 'text-on-surface-variant'}`}>{typeset(label)}</Text>
        {shown && valueLines > 3 && !onPress ? (
          // The row speaks the whole text: a screen reader needs no way to unfold it.
          <ExpandableText text={shown} lines={lines} className={look} />
        ) : (
          <Text className={look} numberOfLines={lines}>
            {typeset(shown || placeholder || 'Not set')}
          </Text>
        )}
        {error ? (
          <Text ref={errorSpot} className="type-body-sm text-error">
            {typeset(error)}
          </Text>
        ) : (
          !!supporting && <Text className={`type-body-sm ${TONE_TEXT[tone]}`}>{typeset(supporting)}</Text>
        )}
      </RowBody>
    </>
  );

  if (!onPress)
    return (
      <View accessible aria-label={spoken} accessibilityHint={supporting || undefined} className={frame}>
        {content}
      </View>
    );
  return (
    <Pressable
      role="button"
      aria-label={spoken}
      accessibilityHint={error || supporting || undefined}
      className={`${frame} active:bg-surface-container-high`}
      onPress={() => {
        // The field that was typed in is left: else its keyboard comes back when the picker closes.
        Keyboard.dismiss();
        onPress();
      }}
    >
      {content}
    </Pressable>
  );
}
