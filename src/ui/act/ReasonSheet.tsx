import { type ReactNode, useState } from 'react';

import { NoteField } from '@/ui/fields/NoteField';
import { InputRow } from '@/ui/rows/InputRow';
import { RowGroup } from '@/ui/rows/RowGroup';
import { SheetField } from '@/ui/sheet/SheetField';

import { ActSheet, type ActSheetProps } from './ActSheet';

interface ReasonField {
  heading: string;
  /** A row among row groups, or a note under its heading. */
  look: 'row' | 'note';
  /** The input's own name, where that isn't "Reason" (a row) or the heading (a note). */
  label?: string;
  placeholder?: string;
  /** The line under the field. A function is given the text as typed. */
  help?: string | ((typed: string) => string);
  maxLength?: number;
  autoFocus?: boolean;
}

export interface ReasonSheetProps extends Pick<ActSheetProps, 'title' | 'onClose' | 'closeLabel' | 'dialog' | 'act'> {
  field: ReasonField;
  minLength?: number;
  /** The footer's line while the reason is missing or too short, and once it will do. */
  hints: { missing?: string; given?: string };
  /** Its press gets the trimmed reason. */
  primary: { label: string; loadingLabel?: string; onPress: (reason: string) => void };
  /** Above the reason: what the act does, and what it does not undo. */
  children?: ReactNode;
  below?: ReactNode;
  /** The text is what the sheet is for, and isn't thrown away without a question. */
  asksFirst?: boolean;
}

/** An act that is only done for a written reason. */
export function ReasonSheet({
  field,
  minLength = 1,
  hints,
  primary,
  children,
  below,
  asksFirst,
  ...sheet
}: ReasonSheetProps) {
  const [typed, setTyped] = useState('');
  const reason = typed.trim();
  const isGiven = reason.length >= minLength;
  const { heading, look, label, help, ...given } = field;
  const helpLine = typeof help === 'function' ? help(typed) : help;
  const input = { ...given, value: typed, onChangeText: setTyped, editable: !sheet.act.busy };

  return (
    <ActSheet
      closeLabel="Keep it"
      {...sheet}
      typed={asksFirst && !!reason}
      hint={isGiven ? hints.given : hints.missing}
      primary={{ ...primary, disabled: !isGiven, onPress: () => primary.onPress(reason) }}
    >
      {children}
      {look === 'row' ? (
        <RowGroup title={heading} footer={helpLine}>
          <InputRow icon="notes" label={label ?? 'Reason'} minInputHeight={48} {...input} />
        </RowGroup>
      ) : (
        <SheetField label={heading} hint={helpLine}>
          <NoteField label={label} {...input} />
        </SheetField>
      )}
      {below}
    </ActSheet>
  );
}
