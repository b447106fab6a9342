import { RemoveLine } from '@/ui/editor/RemoveLine';
import { ActionRow } from '@/ui/rows/ActionRow';
import { RowGroup } from '@/ui/rows/RowGroup';

export interface ArrangeLineProps {
  /** What the line is: "hotel". */
  noun: string;
  index: number;
  total: number;
  onMove: (step: -1 | 1) => void;
  onDuplicate: () => void;
  onRemove: () => void;
}

/** The foot of the sheet of a line that is in the list already. */
export const ArrangeLine = ({ noun, index, total, onMove, onDuplicate, onRemove }: ArrangeLineProps) => (
  <>
    <RowGroup title="Arrange">
      {index > 0 && <ActionRow neutral icon="arrow-upward" label="Move up" onPress={() => onMove(-1)} />}
      {index < total - 1 && <ActionRow neutral icon="arrow-downward" label="Move down" onPress={() => onMove(1)} />}
      <ActionRow neutral icon="content-copy" label={`Duplicate ${noun}`} onPress={onDuplicate} />
    </RowGroup>
    <RemoveLine label={`Remove this ${noun}`} onPress={onRemove} />
  </>
);
