/*
 * Puts the kit's text inputs on one keyboard-aware scrolling form, each in a different state:
 * filled, empty, masked, with a helper, with an error, read-only. The values live in local state
 * and come back through their setters. Nothing is checked or sent, so the error texts are
 * constants that stay whatever is typed.
 */
import { useState } from 'react';
import { KeyboardAwareScrollView } from 'react-native-keyboard-controller';

import { NoteField } from '@/ui/fields/NoteField';
import { SearchField } from '@/ui/fields/SearchField';
import { TextField } from '@/ui/fields/TextField';
import { SheetField } from '@/ui/sheet/SheetField';

/**
 * Labels two fields, one that starts filled and one that starts empty, so the same long text is
 * seen with and without a value.
 */
const LONG_LABEL = 'The name exactly as it is printed in the passport, with all given names';

export default function Fields() {
  const [search, setSearch] = useState('maldives');
  const [email, setEmail] = useState('');
  const [password, setPassword] = useState('open sesame');
  // Both editable amount fields share this string, so typing in one changes the other; the comma
  // is part of the text.
  const [amount, setAmount] = useState('12,500');
  const [name, setName] = useState('Wolfeschlegelsteinhausenbergerdorff Adolph Blaine Charles');
  const [reference, setReference] = useState('');
  // Its length feeds the counter, which starts at 0/500. That 500 and the field's `maxLength` are
  // separate literals and have to change together.
  const [note, setNote] = useState('');
  return (
    <KeyboardAwareScrollView bottomOffset={32} contentContainerClassName="gap-4 bg-background p-4 pt-8">
      <SearchField value={search} onChangeText={setSearch} placeholder="Search packages" />
      <TextField
        label="E-mail"
        value={email}
        onChangeText={setEmail}
        keyboardType="email-address"
        autoCapitalize="none"
        placeholder="name@agency.example"
      />
      <TextField label="Password" value={password} onChangeText={setPassword} password error="Wrong password" />
      <TextField label="Amount" value={amount} onChangeText={setAmount} helper="What the customer pays, with taxes" />
      <TextField label="Amount" value={amount} onChangeText={setAmount} error="More than the balance of 9,000" />
      <TextField label="Booking number" value="KB-2041" editable={false} helper="Given when the booking is made" />
      <TextField label={LONG_LABEL} value={name} onChangeText={setName} />
      <TextField label={LONG_LABEL} value={reference} onChangeText={setReference} error="Needed for the ticket" />
      <SheetField label="Note" hint={`${note.length}/500`}>
        <NoteField
          value={note}
          onChangeText={setNote}
          maxLength={500}
          placeholder="e.g. Confirmed on WhatsApp, screenshot saved"
        />
      </SheetField>
    </KeyboardAwareScrollView>
  );
}
