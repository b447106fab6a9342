/*
 * Lays out an e-mail's address rows, subject and message, and a PDF that can be attached or taken
 * off. The texts and the attached flag come from the caller; the only state here is whether the Cc
 * line is open. Callers' props are spread after the defaults, so they win over a placeholder,
 * label or keyboard setting.
 */
import { type ReactNode, useState } from 'react';
import { TextInput, type TextInputProps, View } from 'react-native';
import { QuietButton } from '@/ui/buttons/QuietButton';
import { EMAIL_KEYBOARD } from '@/ui/fields/emailKeyboard';
import { useInputColours } from '@/ui/fields/useInputColours';
import { useFieldMaxHeight } from '@/ui/rows/useFieldMaxHeight';
import { AttachmentChip } from '@/ui/sheet/share/AttachmentChip';
import { ComposeRow } from '@/ui/sheet/share/ComposeRow';
import { IconButton } from '@/ui/sheet/share/IconButton';

import { Appear } from './Appear';

export interface EmailFormProps {
  /** The address lines: `Recipients` or `AddressLine`s. */
  children: ReactNode;
  subject: TextInputProps;
  /**
   * `minHeight` is taken out before the rest is spread on the field. A `style` among the rest
   * would replace both height limits.
   */
  message: TextInputProps & { minHeight: number };
}

/** Addresses, subject and text of an e-mail, edge to edge at the top of a page. */
export function EmailForm({ children, subject, message: { minHeight, ...message } }: EmailFormProps) {
  const maxHeight = useFieldMaxHeight(256);
  return (
    <View className="-mx-4 -mt-4">
      {children}
      <ComposeRow placeholder="Subject" accessibilityLabel="Subject" {...subject} />
      <TextInput
        accessibilityLabel="Message"
        multiline
        textAlignVertical="top"
        className="type-body-lg px-4 pt-4 text-on-surface web:field-sizing-content web:resize-none web:outline-none"
        style={{ minHeight, maxHeight }}
        {...useInputColours()}
        {...message}
      />
    </View>
  );
}

/** "To" as plain text and, with `cc`, a second line behind a chevron. Hiding that line keeps its text. */
export function Recipients({ to, cc }: { to: TextInputProps; cc?: TextInputProps }) {
  // Starts closed, whatever text `cc` holds. A `value` kept by the caller survives the row's
  // unmounting and is there again on reopening.
  const [open, setOpen] = useState(false);
  // Without `cc` there is no chevron, so nothing can set `open` to true.
  const chevron = cc && (
    <IconButton
      icon={open ? 'chevron-up' : 'chevron-down'}
      label={open ? 'Hide Cc' : 'Add Cc'}
      onPress={() => setOpen(!open)}
    />
  );
  // The Cc row mounts only on opening, which is what lets `autoFocus` move the cursor there at
  // that moment.
  return (
    <>
      <ComposeRow label="To" trailing={chevron} {...EMAIL_KEYBOARD} {...to} />
      {open && (
        <Appear>
          <ComposeRow label="Cc" autoFocus {...EMAIL_KEYBOARD} {...cc} />
        </Appear>
      )}
    </>
  );
}

export interface PdfAttachmentProps {
  name: string;
  detail: string;
  attached: boolean;
  onChange: (attached: boolean) => void;
}

/**
 * A press only reports the wish; the chip and the button change places once the caller passes the
 * new `attached`.
 */
export const PdfAttachment = ({ name, detail, attached, onChange }: PdfAttachmentProps) =>
  attached ? (
    <AttachmentChip name={name} detail={detail} onRemove={() => onChange(false)} />
  ) : (
    <QuietButton icon="attach" label="Attach the PDF" onPress={() => onChange(true)} />
  );
