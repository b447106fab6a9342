/*
 * Shows a line that was removed from the trip, with its name struck through and the removal date
 * at the side. The row cannot be pressed, and its texts are merged into one label that says the
 * removal in words, since a strike-through is only visual.
 */
import { Text, View } from 'react-native';
import { typeset } from '@/core/text/typeset';

import { RowBody } from '@/ui/rows/RowBody';
import { RowLeadingIcon } from '@/ui/rows/RowLeadingIcon';
import { ROW_FRAME } from '@/ui/rows/rowFrame';
import { useLargeText } from '@/ui/rows/useLargeText';
import { useRowSurface } from '@/ui/rows/useRowSurface';

import { formatLineDateShort } from './lineDates';

export interface RetiredLine {
  name: string;
  meta: string;
  cancelledAt?: string | null;
}

/** A line that an amendment took off the trip. */
export function RetiredRow({ name, meta, cancelledAt }: RetiredLine) {
  const surface = useRowSurface();
  const isLarge = useLargeText();
  // If the formatted date is empty, `trim` leaves plain "Removed" without a trailing space.
  const removed = `Removed ${formatLineDateShort(cancelledAt)}`.trim();
  return (
    <View
      accessible
      aria-label={`${name}, removed by amendment. ${meta}. ${removed}`}
      className={`${ROW_FRAME} min-h-18 py-3 ${surface}`}
    >
      <RowLeadingIcon icon="history" />
      <RowBody
        trailing={
          <Text className={`type-body-sm text-caption ${isLarge ? '' : 'max-w-20 text-right'}`}>{removed}</Text>
        }
      >
        <Text className="type-body-lg text-on-surface-variant line-through">{name}</Text>
        <Text className="type-body-sm text-on-surface-variant">{typeset(meta)}</Text>
      </RowBody>
    </View>
  );
}
