/*
 * Draws a form card whose header is a button that shows or hides the fields below it. The caller
 * owns the open state: a press calls `onToggle`, and the card follows when `open` changes.
 */
import type { ReactNode } from 'react';
import { Pressable, Text, View } from 'react-native';

import { useTheme } from '@/core/theme/useTheme';
import { Icon, type IconName } from '@/ui/icons/Icon';
import { useTextLines } from '@/ui/rows/useTextLines';

import { FormGround } from './FormGround';
import { SectionMark } from './FormSection';

export interface CollapsibleSectionProps {
  icon: IconName;
  title: string;
  /**
   * May be cut to the line limit on screen, but the header's spoken label has it whole.
   */
  subtitle: string;
  open: boolean;
  onToggle: () => void;
  /**
   * Colours the border and the mark in the closed card too, where an error told by a field inside
   * can't be seen.
   */
  hasError?: boolean;
  /**
   * Rendered only while `open` is true. Closing unmounts the fields, so what they keep in their
   * own state is lost; values that must survive belong to the caller.
   */
  children: ReactNode;
}

/** A card of a form whose fields are seldom needed: its header opens and closes them. */
export function CollapsibleSection(props: CollapsibleSectionProps) {
  const { icon, title, subtitle, open, onToggle, hasError = false, children } = props;
  const { onSurfaceVariant } = useTheme();
  const lines = useTextLines(1);
  return (
    <View className={`overflow-hidden rounded-2xl border bg-surface ${hasError ? 'border-error' : 'border-surface'}`}>
      <Pressable
        role="button"
        aria-label={`${title}. ${subtitle}`}
        aria-expanded={open}
        className="flex-row items-center gap-3 p-4 active:bg-surface-container"
        onPress={onToggle}
      >
        <SectionMark icon={icon} wrong={hasError} />
        <View className="flex-1">
          <Text className="type-body-lg font-semibold text-on-surface">{title}</Text>
          <Text numberOfLines={lines} className="type-body-md text-caption">
            {subtitle}
          </Text>
        </View>
        <Icon name={open ? 'chevron-up' : 'chevron-down'} size={20} color={onSurfaceVariant} />
      </Pressable>
      {open && (
        <View className="gap-4 border-outline-variant border-t p-4 pt-5">
          <FormGround value="surface">{children}</FormGround>
        </View>
      )}
    </View>
  );
}
