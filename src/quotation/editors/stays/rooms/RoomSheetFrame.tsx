import { type ReactNode, useEffect, useEffectEvent, useState } from 'react';
import { RemoveLine } from '@/ui/editor/RemoveLine';
import { ActionRow } from '@/ui/rows/ActionRow';
import { RowGroup } from '@/ui/rows/RowGroup';
import { Sheet } from '@/ui/sheet/Sheet';

export interface RoomSheetFrameProps {
  index: number;
  isNew: boolean;
  hasType: boolean;
  /** New rates are on their way: saving waits for them, and does without only if it is pressed again. */
  isRefreshing?: boolean;
  /** They brought something to read, at the top: a save that waited for them waits for another press. */
  hasNews?: boolean;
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
  const { index, isNew, hasType, isRefreshing = false, hasNews, onSave, onDuplicate, onRemove, onClose } = props;
  const [refusals, setRefusals] = useState(0);
  const [waiting, setWaiting] = useState<'save' | 'duplicate' | null>(null);
  const finish = (...steps: (() => void)[]) => {
    for (const step of [...steps, onClose]) step();
  };
  const save = (next: 'save' | 'duplicate') => {
    if (next === 'save' && !hasType) setRefusals(refusals + 1);
    else if (isRefreshing) setWaiting(next);
    else finish(onSave, ...(next === 'duplicate' ? [onDuplicate] : []));
  };
  const ratesArrived = useEffectEvent(() => {
    setWaiting(null);
    if (hasNews) setRefusals(refusals + 1);
    else if (waiting) save(waiting);
  });
  const isDue = waiting !== null && !isRefreshing;
  useEffect(() => {
    if (!isDue) return;
    const timer = setTimeout(ratesArrived);
    return () => clearTimeout(timer);
  }, [isDue]);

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
        loading: waiting !== null,
        loadingLabel: 'Refreshing…',
        onPress: () => save('save'),
      }}
    >
      {props.children(refusals > 0)}
      {!isNew && (
        <>
          <RowGroup title="Arrange">
            <ActionRow neutral icon="content-copy" label="Duplicate this room" onPress={() => save('duplicate')} />
          </RowGroup>
          <RemoveLine label="Remove this room" onPress={() => finish(onRemove)} />
        </>
      )}
    </Sheet>
  );
}
