import { type ReactNode, useState } from 'react';
import { Sheet } from '@/ui/sheet/Sheet';

export interface HotelSheetFrameProps {
  name: string;
  isNew: boolean;
  onSave: () => void;
  onClose: () => void;
  /** Told whether saving has been tried. */
  children: (wasTried: boolean) => ReactNode;
}

/** The title and the button of a stay's sheet. Only a missing name keeps a stay from being saved. */
export function HotelSheetFrame({ name, isNew, onSave, onClose, children }: HotelSheetFrameProps) {
  const [refusals, setRefusals] = useState(0);
  const save = () => {
    if (!name.trim()) return setRefusals(refusals + 1);
    onSave();
    onClose();
  };
  return (
    <Sheet
      visible
      dialog
      title={isNew ? 'Add a hotel' : name.trim() || 'Hotel'}
      // Back to the top, where the missing name is.
      scrollKey={String(refusals)}
      onClose={onClose}
      primary={{ label: isNew ? 'Add hotel' : 'Save hotel', onPress: save }}
    >
      {children(refusals > 0)}
    </Sheet>
  );
}
