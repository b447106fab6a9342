/*
 * Lays figures out in a grid with thin lines between the cells. The list is cut into rows of one
 * or two by the text size, and each row draws its figures as `Cell`s of equal width.
 */
import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import { typeset } from '@/core/text/typeset';

import { BILL_TONES, type BillTone } from '@/ui/bill/BillLine';
import { useLargeText } from '@/ui/rows/useLargeText';

export interface Figure {
  label: string;
  /** As shown; "—" while it is unknown. */
  value: string | number;
  hint?: ReactNode;
  /** For a value that says little, such as a zero. */
  muted?: boolean;
  /**
   * Wins over `muted` when both are set.
   */
  tone?: BillTone;
}

/** Key figures of a record, two to a line; in large letters one. */
export function FigureGrid({ figures }: { figures: readonly Figure[] }) {
  const columns = useLargeText() ? 1 : 2;
  // Each index that is a multiple of `columns` starts a slice, the others add nothing. Five
  // figures in two columns give 0–1, 2–3 and 4, and the last one takes the full width. Labels
  // serve as keys, so they must differ within the grid.
  const rows = figures.flatMap((_, index) => (index % columns === 0 ? [figures.slice(index, index + columns)] : []));
  return (
    <View className="overflow-hidden rounded-xl bg-surface-container">
      {rows.map((row, index) => (
        <View key={row.map(({ label }) => label).join('|')}>
          {index > 0 && <View className="mx-4 h-px bg-outline-variant" />}
          <View className="flex-row">
            {row.map((figure, column) => (
              <View key={figure.label} className="flex-1 flex-row">
                {column > 0 && <View className="my-3 w-px bg-outline-variant" />}
                <Cell {...figure} />
              </View>
            ))}
          </View>
        </View>
      ))}
    </View>
  );
}

/**
 * The value stays on one line and shrinks to fit.
 */
const Cell = ({ label, value, hint, muted = false, tone }: Figure) => (
  <View className="flex-1 gap-0.5 px-4 py-3">
    <Text className="type-body-sm text-caption">{label}</Text>
    <Text
      numberOfLines={1}
      adjustsFontSizeToFit
      className={`type-title-md ${tone ? BILL_TONES[tone] : muted ? 'text-caption' : 'text-on-surface'}`}
    >
      {typeset(`${value}`)}
    </Text>
    {typeof hint === 'string' ? !!hint && <Text className="type-body-sm text-caption">{typeset(hint)}</Text> : hint}
  </View>
);
