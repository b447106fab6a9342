import { type ReactNode, useState } from 'react';
import { RemoveLine } from '@/ui/editor/RemoveLine';
import { ActionRow } from '@/ui/rows/ActionRow';
import { RowGroup } from '@/ui/rows/RowGroup';
import { Sheet } from '@/ui/sheet/Sheet';

export interface RoomSheetFrameProps {
  index: number;
  isNew: boolean;
  hasType: boolean;
  onSave: () => void;
  /** Follows `onSave`. */
  onDuplicate: () => void;
  onRemove: () => void;
  onClose: () => void;
  /** Told whether saving has been tried. */
  children: (wasTried: boolean) => ReactNode;
}

/** The title, the buttons and the ways out of a room's sheet. */
export function RoomSheetFrame(props: RoomSheetFrameProps) {
  const { index, isNew, hasType, onSave, onDuplicate, onRemove, onClose, children } = props;
  const [refusals, setRefusals] = useState(0);
  const finish = (...steps: (() => void)[]) => {
    for (const step of [...steps, onClose]) step();
  };

  return (
    <Sheet
      visible
      dialog
      title={isNew ? 'Add a room' : `Room ${index + 1}`}
      // The missing type is at the top, and the button is usually pressed from far below.
      scrollKey={String(refusals)}
      onClose={onClose}
      primary={{
        label: isNew ? 'Add room' : 'Done',
        onPress: () => (hasType ? finish(onSave) : setRefusals(refusals + 1)),
      }}
    >
      {children(refusals > 0)}
      {!isNew && (
        <>
          <RowGroup title="Arrange">
            <ActionRow
              neutral
              icon="content-copy"
              label="Duplicate this room"
              onPress={() => finish(onSave, onDuplicate)}
            />
          </RowGroup>
          <RemoveLine label="Remove this room" onPress={() => finish(onRemove)} />
        </>
      )}
    </Sheet>
  );
}
