/*
 * A sheet with one field: the text is trimmed and tested on each render, and the primary button
 * stays disabled until it passes, so what goes to onSave is a trimmed https link.
 */
import { useState } from 'react';

import { TextField } from '@/ui/fields/TextField';
import { Sheet } from '@/ui/sheet/Sheet';

export interface LinkSheetProps {
  initial: string;
  onSave: (link: string) => void;
  onClose: () => void;
}

const SECURE_LINK = /^https:\/\/\S+$/i;

/** Takes a picture by its address on the web. */
export function LinkSheet({ initial, onSave, onClose }: LinkSheetProps) {
  const [typed, setTyped] = useState(initial);
  const link = typed.trim();
  const isValid = SECURE_LINK.test(link);
  const save = () => {
    onSave(link);
    onClose();
  };
  return (
    <Sheet
      visible
      title="Cover from a link"
      primary={{ label: 'Use this photo', disabled: !isValid, onPress: save }}
      onClose={onClose}
    >
      <TextField
        label="Image link"
        value={typed}
        onChangeText={setTyped}
        keyboardType="url"
        autoCapitalize="none"
        autoCorrect={false}
        autoFocus
        helper="A direct link to a photo, ending in .jpg, .png or .webp. The PDF fetches it when it is made."
        error={link && !isValid ? 'Use a full https:// link to the image itself.' : null}
      />
    </Sheet>
  );
}
