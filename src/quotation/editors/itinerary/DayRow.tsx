/*
 * Lays out one day as a row: its number, heading, title and a line of summary parts, with room for
 * something at the end. The same content goes into a plain view or a button, depending on whether
 * the row can be opened.
 */
import { Fragment, type ReactNode } from 'react';
import { Pressable, Text, View } from 'react-native';
import { typeset } from '@/core/text/typeset';
import type { SummaryChip } from '@/models/itinerary/draftItineraryDays';
import { RoundMark } from '@/quotation/views/lines/RoundMark';
import { useRowSurface } from '@/ui/rows/useRowSurface';
import { useTextLines } from '@/ui/rows/useTextLines';

export interface DayRowProps {
  number: number;
  /** "Day 2 · 4 Mar". */
  heading: string;
  /**
   * Missing or empty, "Untitled day" stands in its place in the placeholder colour.
   */
  title?: string;
  /**
   * The texts serve as React keys, so they must differ within a day. An empty list leaves the line
   * out.
   */
  parts: readonly SummaryChip[];
  /** A thumbnail, or the buttons that move the day. */
  trailing?: ReactNode;
  /** Left out, the row is no button. */
  opens?: { spoken: string; onPress: () => void };
}

/** A day of the programme. */
export function DayRow({ number, heading, title, parts, trailing, opens }: DayRowProps) {
  // One limit for both the title and the parts.
  const lines = useTextLines(2);
  // The hooks run before the early return below, so their order is the same whether or not the row
  // opens.
  const frame = `flex-row items-center gap-3 rounded-sm px-4 py-3 ${useRowSurface()}`;
  const content = (
    <>
      <View className="self-start">
        <RoundMark mark={number} />
      </View>
      <View className="min-w-0 flex-1 gap-0.5">
        <Text className="type-body-sm text-on-surface-variant">{typeset(heading)}</Text>
        <Text numberOfLines={lines} className={`type-title-md ${title ? 'text-on-surface' : 'text-placeholder'}`}>
          {title || 'Untitled day'}
        </Text>
        {parts.length > 0 && (
          <Text numberOfLines={lines} className="type-body-sm text-on-surface-variant">
            {parts.map(({ text, attention }, place) => (
              <Fragment key={text}>
                {place > 0 && typeset(' · ')}
                {attention ? <Text className="text-warning">{text}</Text> : typeset(text)}
              </Fragment>
            ))}
          </Text>
        )}
      </View>
      {trailing}
    </>
  );

  // Without an action there must be no button role, or a screen reader would announce something
  // that cannot be pressed.
  if (!opens) return <View className={frame}>{content}</View>;
  return (
    <Pressable
      role="button"
      aria-label={opens.spoken}
      accessibilityHint="Opens the day"
      className={`${frame} active:bg-surface-container-high`}
      onPress={opens.onPress}
    >
      {content}
    </Pressable>
  );
}
