/*
 * Lays out one priced line: a mark, a column of texts and the amount at the trailing edge.
 * `PricedRow` builds the price block first and hands it to `RowBody`, which sets it beside the
 * overline and title; the facts, the status and any children follow below. `Toned` draws the two
 * coloured lines, under the amount and under the facts. The whole row is a single press target, so
 * the pencil of an adjustable amount is only a sign.
 */
import type { ReactNode } from 'react';
import { Pressable, Text, View } from 'react-native';
import { typeset } from '@/core/text/typeset';
import { useTheme } from '@/core/theme/useTheme';
import { RoundMark, type RoundMarkProps } from '@/quotation/views/lines/RoundMark';
import { MaterialIcon } from '@/ui/icons/MaterialIcon';
import { RowBody } from '@/ui/rows/RowBody';
import { TONE_TEXT } from '@/ui/rows/rowTone';
import { useRowSurface } from '@/ui/rows/useRowSurface';
import { useTextLines } from '@/ui/rows/useTextLines';

import type { TonedText } from '../price/marginTexts';

export interface PricedRowProps {
  mark: RoundMarkProps['mark'];
  /** A small line over the title. */
  overline?: string;
  title: string;
  /** The title only stands in for a name. */
  unnamed?: boolean;
  /** True marks a warning. */
  flagged?: boolean | 'error';
  facts?: string;
  /**
   * Its tone picks the text colour from `TONE_TEXT`; null or undefined leaves the line out.
   */
  status?: TonedText | null;
  /** Further lines under the status. */
  children?: ReactNode;
  amount: string;
  /** Marks an amount that a tap changes. */
  adjustable?: boolean;
  underAmount?: TonedText | null;
  /**
   * Replaces the texts inside for a screen reader, since the Pressable is one accessible element
   * with this label. Whatever must be heard, such as the amount or a warning, has to be part of
   * it.
   */
  spoken: string;
  hint?: string;
  /** In a card with margins of its own, rather than in a group of rows. */
  inCard?: boolean;
  /** Left out: the line is only read. */
  onPress?: () => void;
}

/** A line of the package with its price. A tap opens it. */
export function PricedRow(props: PricedRowProps) {
  const { mark, overline, title, unnamed, flagged, facts, status, children, amount, underAmount, inCard } = props;
  const { warning, error, primaryStrong } = useTheme();
  // Used only outside a card, but called regardless because hooks must run in the same order on
  // each render.
  const surface = useRowSurface();
  // The overline gets this many lines; the title and the facts get twice as many.
  const lines = useTextLines(1);
  const price = (
    <View className="items-end">
      <View className="flex-row items-center gap-1.5">
        <Text className="type-title-sm text-on-surface tabular-nums">{amount}</Text>
        {props.adjustable && <MaterialIcon name="edit" size={16} color={primaryStrong} />}
      </View>
      <Toned line={underAmount} />
    </View>
  );
  // Without `onPress` the row loses its button role and is disabled, so it is neither announced as
  // a button nor shows the pressed colour.
  return (
    <Pressable
      role={props.onPress && 'button'}
      disabled={!props.onPress}
      aria-label={props.spoken}
      accessibilityHint={props.hint}
      className={`flex-row items-start gap-3 active:bg-surface-container-high ${inCard ? '-mx-2 rounded-xl p-2' : `rounded-sm px-4 py-3 ${surface}`}`}
      onPress={props.onPress}
    >
      <RoundMark mark={mark} />
      <View className="min-w-0 flex-1 gap-0.5">
        <RowBody trailing={price}>
          {!!overline && (
            <Text numberOfLines={lines} className="type-body-sm text-on-surface-variant">
              {typeset(overline)}
            </Text>
          )}
          <View className="flex-row items-center gap-1">
            {flagged === true && <MaterialIcon name="warning-amber" size={16} color={warning} />}
            {flagged === 'error' && <MaterialIcon name="error-outline" size={16} color={error} />}
            <Text
              numberOfLines={2 * lines}
              className={`type-title-md shrink ${unnamed ? 'text-placeholder' : 'text-on-surface'}`}
            >
              {typeset(title)}
            </Text>
          </View>
        </RowBody>
        {!!facts && (
          <Text numberOfLines={2 * lines} className="type-body-md text-on-surface-variant">
            {typeset(facts)}
          </Text>
        )}
        <Toned line={status} />
        {children}
      </View>
    </Pressable>
  );
}

/**
 * Passes a missing line straight through, and React draws nothing for null or undefined, so
 * callers need no check.
 */
const Toned = ({ line }: { line?: TonedText | null }) =>
  line && <Text className={`type-body-sm ${TONE_TEXT[line.tone]}`}>{typeset(line.text)}</Text>;
