/*
 * Draws the recipients, subject and personal note of an email without keeping their values: an
 * edit goes up through onChange as a partial Email and comes back down in the email prop. The
 * starting value is derived from a loaded confirmation record. Under the fields stands one line of
 * guidance, picked anew on each render from the addresses as they are.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import { QuietButton } from '@/ui/buttons/QuietButton';
import { Appear } from '@/ui/share/Appear';
import { EmailForm } from '@/ui/share/EmailForm';

import { AddressLine } from './AddressLine';
import { type AddressEntry, mistyped, NO_ADDRESSES } from './data/addressEntry';
import type { ConfirmationRecord } from './data/ConfirmationRecord';

export type Email = { to: AddressEntry; cc: AddressEntry; subject: string; note: string };

/**
 * A customer email becomes the first chip in To; without a customer, or with an empty email, To
 * starts with no chips. A null or undefined defaultSubject becomes ''.
 */
export const emailFor = ({ customer, defaultSubject }: ConfirmationRecord): Email => ({
  to: { chips: customer?.email ? [{ email: customer.email, source: 'Lead traveller, on file' }] : [], text: '' },
  cc: NO_ADDRESSES,
  subject: defaultSubject ?? '',
  note: '',
});

export interface EmailPartProps {
  email: Email;
  /**
   * Receives just the field that was edited, so the owner has to merge it into the current email;
   * replacing the email with it would drop the rest.
   */
  onChange: (fields: Partial<Email>) => void;
  hasAddressOnFile: boolean;
  disabled: boolean;
}

function helpFor({ to, cc }: Email, hasAddressOnFile: boolean): string {
  // Comes first, so a mistyped address in either line hides the other hints until it is put right.
  if (mistyped(to) || mistyped(cc)) return 'That is not an email address yet. Check it, then press Done.';
  // An empty To line alone is not enough: if an address is on file and its chip was removed, the
  // general help below is shown.
  if (to.chips.length === 0 && !hasAddressOnFile) {
    return 'No email is on file for the lead traveller. Type the address to use.';
  }
  return 'Sent from your agency’s address, with replies to you. Press Done or type a comma after each address; tap one to remove it.';
}

/** The top of the e-mail page: to whom it goes, and the agent's note. */
export function EmailPart({ email, onChange, hasAddressOnFile, disabled }: EmailPartProps) {
  // Goes one way: once the Cc line is open, nothing here closes it, and the button that opened it
  // is gone.
  const [hasCc, setHasCc] = useState(false);
  return (
    <View className="gap-1">
      <EmailForm
        subject={{ value: email.subject, editable: !disabled, onChangeText: (subject) => onChange({ subject }) }}
        message={{
          accessibilityLabel: 'Personal note',
          placeholder: 'Add a personal note — shown as “Message from your agent”, for this send only',
          minHeight: 112,
          value: email.note,
          editable: !disabled,
          onChangeText: (note) => onChange({ note }),
        }}
      >
        <AddressLine
          label="To"
          entry={email.to}
          placeholder={email.to.chips.length > 0 ? 'Add another' : 'name@example.com'}
          disabled={disabled}
          onChange={(to) => onChange({ to })}
        />
        {hasCc && (
          <Appear>
            <AddressLine
              label="Cc"
              entry={email.cc}
              placeholder="Add an address"
              disabled={disabled}
              onChange={(cc) => onChange({ cc })}
            />
          </Appear>
        )}
      </EmailForm>
      {!hasCc && <QuietButton icon="add" label="Add Cc" disabled={disabled} onPress={() => setHasCc(true)} />}
      <Text aria-live="polite" className="type-body-sm text-caption">
        {helpFor(email, hasAddressOnFile)}
      </Text>
    </View>
  );
}
