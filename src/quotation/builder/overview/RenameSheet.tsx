import { useState } from 'react';
import { TextField } from '@/ui/fields/TextField';
import { Sheet } from '@/ui/sheet/Sheet';

export interface RenameSheetProps {
  name: string;
  /** What the package is called without a name. */
  placeholder: string;
  onSave: (name: string) => void;
  onClose: () => void;
}

export function RenameSheet({ name, placeholder, onSave, onClose }: RenameSheetProps) {
  const [typed, setTyped] = useState(name);
  const save = () => {
    onSave(typed.trim());
    onClose();
  };
  return (
    <Sheet visible dialog title="Package name" onClose={onClose} primary={{ label: 'Save', onPress: save }}>
      <TextField
        label="Package name"
        autoFocus
        autoCapitalize="words"
        value={typed}
        helper={typed.trim() ? 'e.g. Standard, Deluxe or Luxury.' : `Left blank, it is called “${placeholder}”.`}
        onChangeText={setTyped}
      />
    </Sheet>
  );
}
