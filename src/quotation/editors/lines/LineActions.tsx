/*
 * Offers only the moves that are possible from the line's place in its list, and reports each tap
 * to the caller, which does the reordering itself.
 */
import { View } from 'react-native';

import { RemoveLine } from '@/ui/editor/RemoveLine';
import { AssistChip } from '@/ui/fields/AssistChip';

export interface LineActionsProps {
  /** From 0, among `total`. */
  index: number;
  /**
   * With a total of 3, index 0 can only move on, index 1 both ways and index 2 only back.
   */
  total: number;
  moveLabels?: readonly [back: string, on: string];
  removeLabel: string;
  onMove: (step: -1 | 1) => void;
  /**
   * Left out, there is no copy pill, and a line that stands alone then shows no row of pills.
   */
  onDuplicate?: () => void;
  onRemove: () => void;
}

/** The foot of a sheet of fields: pills that move or copy what it edits, and its removal. */
export function LineActions({
  index,
  total,
  moveLabels,
  removeLabel,
  onMove,
  onDuplicate,
  onRemove,
}: LineActionsProps) {
  const [back, on] = moveLabels ?? ['Move earlier', 'Move later'];
  return (
    <View className="gap-3">
      {(total > 1 || !!onDuplicate) && (
        <View className="flex-row flex-wrap justify-center gap-3">
          {index > 0 && <AssistChip icon="arrow-up" label={back} onPress={() => onMove(-1)} />}
          {index < total - 1 && <AssistChip icon="arrow-down" label={on} onPress={() => onMove(1)} />}
          {onDuplicate && <AssistChip icon="copy-outline" label="Duplicate" onPress={onDuplicate} />}
        </View>
      )}
      <RemoveLine label={removeLabel} onPress={onRemove} />
    </View>
  );
}
