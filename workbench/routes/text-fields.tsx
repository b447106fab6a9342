/*
 * Shows a column of text fields in different states: plain, password, with helper, with error,
 * read-only and with very long labels or values. Fields that share a state variable mirror each
 * other, so typing in one Amount field updates the other.
 */
import { useState } from 'react';
import { Text } from 'react-native';
import { KeyboardAwareScrollView } from 'react-native-keyboard-controller';

import { TextField } from '@/ui/fields/TextField';

export default function TextFields() {
  const [email, setEmail] = useState('');
  const [password, setPassword] = useState('open sesame');
  // Kept as text, so the comma in "12,500" stays and nothing here parses it. The error messages
  // below are literals too: changing the amount to 8,000 leaves "More than the balance of 9,000"
  // in place.
  const [amount, setAmount] = useState('12,500');
  // `bottomOffset` keeps a gap of 48 between the keyboard and the focused input while the view
  // scrolls it into sight.
  return (
    <KeyboardAwareScrollView contentContainerClassName="gap-4 bg-background p-4" bottomOffset={48}>
      <Text className="type-title-lg text-on-surface">Text fields</Text>
      <TextField
        label="E-mail"
        value={email}
        onChangeText={setEmail}
        keyboardType="email-address"
        placeholder="name@agency.example"
      />
      <TextField label="Password" value={password} onChangeText={setPassword} password />
      <TextField
        label="Amount"
        value={amount}
        onChangeText={setAmount}
        helper="What the customer pays, taxes included"
      />
      <TextField label="Amount" value={amount} onChangeText={setAmount} error="More than the balance of 9,000" />
      <TextField label="Reference" value="" onChangeText={setAmount} error="Needed to record the payment" />
      <TextField label="Password" value={password} onChangeText={setPassword} password error="Wrong password" />
      <TextField label="Booking number" value="KB-2041" editable={false} helper="Given when the booking is made" />
      <TextField
        label="The name exactly as it is printed in the passport, with all given names"
        value=""
        onChangeText={setAmount}
      />
      <TextField
        label="The name exactly as it is printed in the passport, with all given names"
        value="Wolfeschlegelsteinhausenbergerdorff Adolph Blaine Charles David"
        onChangeText={setAmount}
      />
    </KeyboardAwareScrollView>
  );
}
