import { useState } from 'react';

import type { CalendarDayKey } from '@/core/dates/dayKey';
import { formatDay } from '@/core/dates/formatDate';
import { ChoiceChips } from '@/ui/fields/ChoiceChips';
import { SegmentedButtons } from '@/ui/fields/SegmentedButtons';
import { TextField } from '@/ui/fields/TextField';
import { Sheet } from '@/ui/sheet/Sheet';
import { SheetField } from '@/ui/sheet/SheetField';

import type { DocumentRequirement } from '../data/ConfirmationRecord';
import {
  DOCUMENT_ACTIONS,
  DOCUMENT_TYPE_OPTIONS,
  documentType,
  dueKeyFor,
  hasPassed,
  NEW_DOCUMENT,
  readDueDays,
} from './askedDocuments';

export interface ItemSheetProps {
  initial: DocumentRequirement;
  startKey: CalendarDayKey;
  isNew: boolean;
  onDone: (item: DocumentRequirement) => void;
  onCancel: () => void;
}

const SCOPES = [
  { value: 'everyone', label: 'Every trip', hint: 'Asked on every booking' },
  { value: 'international', label: 'International only', hint: 'Asked only when someone on the booking needs a visa' },
] as const;

/** One document that the confirmation asks for. */
export function ItemSheet({ initial, startKey, isNew, onDone, onCancel }: ItemSheetProps) {
  const [item, setItem] = useState(initial);
  const change = (fields: Partial<DocumentRequirement>) => setItem({ ...item, ...fields });
  const { label, tracked } = documentType(item.type);
  const dueKey = dueKeyFor(startKey, item.dueDays);
  const due = dueKey && `By ${formatDay(dueKey)}${hasPassed(dueKey) ? ', which has passed' : ''}. `;

  return (
    <Sheet
      visible
      title={isNew ? 'New document' : 'Edit document'}
      onClose={onCancel}
      primary={{ label: isNew ? 'Add' : 'Done', onPress: () => onDone({ ...item, name: item.name.trim() || label }) }}
    >
      <TextField
        label="What the traveller sees"
        value={item.name}
        maxLength={120}
        autoFocus={isNew}
        helper={item.name ? null : `Empty uses “${label}”.`}
        onChangeText={(name) => change({ name })}
      />
      <SheetField
        label="Type"
        hint={tracked ? 'Marked received when its file is uploaded' : 'Not tracked — the system cannot tell'}
      >
        <ChoiceChips options={DOCUMENT_TYPE_OPTIONS} value={item.type} onChange={(type) => change({ type })} />
      </SheetField>
      <SheetField label="Asked on">
        <SegmentedButtons
          accessibilityLabel="Asked on"
          options={SCOPES}
          value={item.scope}
          onChange={(scope) => change({ scope })}
        />
      </SheetField>
      <SheetField label="What the traveller does">
        <SegmentedButtons
          accessibilityLabel="What the traveller does with this document"
          options={DOCUMENT_ACTIONS}
          value={item.action}
          onChange={(action) =>
            change({ action, dueDays: action === 'carry' ? null : (item.dueDays ?? NEW_DOCUMENT.dueDays) })
          }
        />
      </SheetField>
      {item.action === 'send' && (
        <TextField
          label="Due — days before departure"
          keyboardType="number-pad"
          maxLength={3}
          value={String(item.dueDays ?? '')}
          helper={`${due}Leave it empty for no deadline.`}
          onChangeText={(text) => change({ dueDays: readDueDays(text) })}
        />
      )}
    </Sheet>
  );
}
