/*
 * Asks for the address of a link in a sheet, and can offer to remove the link. The typed text is
 * the only state; the address to save and whether saving is allowed are worked out from it on each
 * render. Saving and removing both tell the owner first and then ask it to close the sheet.
 */
import { useState } from 'react';

import { Button } from '@/ui/buttons/Button';
import { TextField } from '@/ui/fields/TextField';
import { Sheet } from '@/ui/sheet/Sheet';

import { isSafeLink, linkAddress } from './linkAddress';

export interface LinkSheetProps {
  /** The address to start with; empty for a new link. */
  initial: string;
  onSave: (address: string) => void;
  /** Given only where there is a link to remove. */
  onRemove?: () => void;
  onClose: () => void;
}

export function LinkSheet({ initial, onSave, onRemove, onClose }: LinkSheetProps) {
  // `initial` is read only on mount. The owner has to mount the sheet anew for another link, or
  // the old text stays under the new title.
  const [typed, setTyped] = useState(initial);
  const address = linkAddress(typed);
  const refused = !isSafeLink(typed);
  // Blank text blocks saving without an error message, which is kept for refused addresses. The
  // Save button and the keyboard's done key both obey this.
  const blocked = refused || !typed.trim();
  const save = () => {
    // Hands over what linkAddress made of the text, not the text as typed.
    onSave(address);
    onClose();
  };
  return (
    <Sheet
      visible
      title={initial ? 'Edit link' : 'Add link'}
      hint="Select the words first: the link goes on them."
      primary={{ label: 'Save', disabled: blocked, onPress: save }}
      onClose={onClose}
    >
      <TextField
        autoFocus
        label="Link address"
        value={typed}
        onChangeText={setTyped}
        error={refused ? 'A link can’t run a script or hold data. Enter the address of a page.' : null}
        keyboardType="url"
        autoCapitalize="none"
        autoCorrect={false}
        returnKeyType="done"
        onSubmitEditing={blocked ? undefined : save}
      />
      {onRemove && (
        <Button
          variant="text"
          label="Remove link"
          className="self-start"
          onPress={() => {
            onRemove();
            onClose();
          }}
        />
      )}
    </Sheet>
  );
}
