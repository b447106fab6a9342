/*
 * Draws a pressable row with a round mark, an overline, a title, an optional detail and state, and
 * a thumbnail. What is seen and what is heard are kept apart: `spoken` labels the whole row, with
 * the state's label added at its end. The large text setting also shapes the layout, as it takes
 * the thumbnail away.
 */
import type { ReactNode } from 'react';
import { Pressable, Text } from 'react-native';
import { typeset } from '@/core/text/typeset';

import { Photo } from '@/ui/media/Photo';
import { RowBody } from '@/ui/rows/RowBody';
import { ROW_FRAME } from '@/ui/rows/rowFrame';
import { useLargeText } from '@/ui/rows/useLargeText';
import { useRowSurface } from '@/ui/rows/useRowSurface';
import { useTextLines } from '@/ui/rows/useTextLines';

import { type LineChip, STATE_TEXT } from './lineChips';
import { RoundMark, type RoundMarkProps } from './RoundMark';

export interface JumpRowProps {
  /**
   * Borrowed from `RoundMark`, so the row accepts exactly the marks that it can draw.
   */
  mark: RoundMarkProps['mark'];
  overline: string;
  title: string;
  /** The title only stands in for a missing one. */
  untitled?: boolean;
  /** Under the title, before the state. */
  detail?: string | null;
  detailLines?: number;
  state?: LineChip | null;
  thumbnail?: string;
  trailing?: ReactNode;
  /** For a screen reader; the state is said after it. */
  spoken: string;
  hint: string;
  onPress: () => void;
}

/** A row of a view's plan, which leads to its section further down. */
export function JumpRow(row: JumpRowProps) {
  const { mark, overline, title, untitled, detail, detailLines = 2, state, thumbnail, trailing, spoken, hint } = row;
  const surface = useRowSurface();
  // In large text the thumbnail is left out, which gives its width to the words.
  const isLarge = useLargeText();
  const titleLines = useTextLines(2);
  const lines = useTextLines(detailLines);
  // Either one is enough for a third line of text, and the row's minimum height grows with it. A
  // detail "2 nights" with a state "Confirmed" reads "2 nights · Confirmed".
  const hasDetail = !!detail || !!state;
  return (
    <Pressable
      role="button"
      aria-label={state ? `${spoken}. ${state.label}` : spoken}
      accessibilityHint={hint}
      className={`${ROW_FRAME} py-3 ${hasDetail ? 'min-h-22' : 'min-h-18'} ${surface} active:bg-surface-container-high`}
      onPress={row.onPress}
    >
      <RoundMark mark={mark} />
      <RowBody trailing={trailing}>
        <Text className="type-body-sm text-on-surface-variant">{typeset(overline)}</Text>
        <Text
          numberOfLines={titleLines}
          className={`type-body-lg ${untitled ? 'text-placeholder' : 'text-on-surface'}`}
        >
          {title}
        </Text>
        {hasDetail && (
          <Text numberOfLines={lines} className="type-body-sm text-on-surface-variant">
            {detail && typeset(state ? `${detail} · ` : detail)}
            {state && <Text className={STATE_TEXT[state.tone]}>{state.label}</Text>}
          </Text>
        )}
      </RowBody>
      {!isLarge && <Photo uri={thumbnail} optional className="size-14 rounded-xl" />}
    </Pressable>
  );
}
