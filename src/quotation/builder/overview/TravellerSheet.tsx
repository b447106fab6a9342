import { useState } from 'react';
import { lineKey } from '@/models/line/lineKey';
import { money } from '@/models/line/money';
import { ageCategoryFor } from '@/models/line/PartyCounts';
import { TRAVELLER_TYPES } from '@/quotation/draft/optionTables';
import type { DraftTraveller } from '@/quotation/draft/QuotationDraft';
import { RemoveLine } from '@/ui/editor/RemoveLine';
import { ChoiceChips } from '@/ui/fields/ChoiceChips';
import { TextField } from '@/ui/fields/TextField';
import { Sheet } from '@/ui/sheet/Sheet';

export interface TravellerSheetProps {
  /** Left out for a new one. */
  traveller?: DraftTraveller;
  index: number;
  onSave: (traveller: DraftTraveller) => void;
  onRemove: (key: string) => void;
  onClose: () => void;
}

export function TravellerSheet({ traveller, index, onSave, onRemove, onClose }: TravellerSheetProps) {
  const [held, setHeld] = useState<DraftTraveller>(
    () => traveller ?? { key: lineKey(), name: '', age: null, ageCategory: 'adult' },
  );
  const typeAge = (text: string) => {
    const age = money(text.replace(/\D/g, ''));
    setHeld({ ...held, age, ageCategory: ageCategoryFor(age) ?? held.ageCategory });
  };

  return (
    <Sheet
      visible
      dialog
      title={traveller ? `Traveller ${index + 1}` : 'Add a traveller'}
      onClose={onClose}
      primary={{
        label: traveller ? 'Save' : 'Add traveller',
        disabled: !held.name.trim() && held.age === null,
        onPress: () => {
          onSave(held);
          onClose();
        },
      }}
    >
      <TextField
        label="Full name"
        autoCapitalize="words"
        value={held.name}
        onChangeText={(name) => setHeld({ ...held, name })}
      />
      <TextField
        label="Age"
        keyboardType="number-pad"
        maxLength={3}
        value={String(held.age ?? '')}
        onChangeText={typeAge}
      />
      <ChoiceChips
        accessibilityLabel="Traveller type"
        options={TRAVELLER_TYPES}
        value={held.ageCategory}
        onChange={(ageCategory) => setHeld({ ...held, ageCategory })}
      />
      {traveller && (
        <RemoveLine
          label="Remove traveller"
          onPress={() => {
            onRemove(traveller.key);
            onClose();
          }}
        />
      )}
    </Sheet>
  );
}
