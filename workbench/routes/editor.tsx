/*
 * Puts the parts of a line editor on one page: an app bar, a room field with suggestions,
 * steppers, a switch, night chips, notices and money rows. Each input is controlled by state held
 * here, and some state has two writers, such as the room name and the number of adults. The
 * notices and money rows are fixed samples.
 */
import { useState } from 'react';
import { ScrollView, View } from 'react-native';

import { Button } from '@/ui/buttons/Button';
import { QuietButton } from '@/ui/buttons/QuietButton';
import { ComposeAppBar } from '@/ui/editor/ComposeAppBar';
import { MoneyRow } from '@/ui/editor/MoneyRow';
import { NightChips } from '@/ui/editor/NightChips';
import { Notice } from '@/ui/editor/Notice';
import { RemoveLine } from '@/ui/editor/RemoveLine';
import { Stepper } from '@/ui/editor/Stepper';
import { Suggestions } from '@/ui/editor/Suggestions';
import { SwitchRow } from '@/ui/fields/SwitchRow';
import { TextField } from '@/ui/fields/TextField';

/**
 * Suggestions, not a closed list: the field beside them accepts any text.
 */
const ROOM_TYPES = ['Standard', 'Deluxe', 'Premium', 'Suite', 'Family Room', 'Villa'];

/** What the sheets of a hotel, room, flight or transport line are made of. */
export default function Editor() {
  // Typing and picking a suggestion both write here, so the two stay in step. The scroll view's
  // "handled" setting lets a suggestion take the first tap while the keyboard is open, where the
  // default would spend that tap on closing the keyboard.
  const [room, setRoom] = useState('Deluxe');
  // Set by the stepper, which is given the range 1 to 20, and by the button that jumps straight to
  // 4.
  const [adults, setAdults] = useState(2);
  // Zero is a real age here and is formatted as "0 yr"; the upper bound is 17.
  const [age, setAge] = useState(0);
  // Night 6 is selected though the available nights end at 4, which shows a choice left over from
  // a longer stay. Dates are counted from 11 March, so night 2 reads "13 Mar". The money rows
  // further down are fixed and don't follow this: 27,600 and 1,500 make the total of 29,100,
  // against a cost of 24,000.
  const [nights, setNights] = useState([2, 3, 6]);
  const [breakfast, setBreakfast] = useState(true);
  return (
    <View className="flex-1 bg-background">
      <ComposeAppBar
        title="New quotation for Mr and Mrs Venkataraghavan"
        onClose={() => {}}
        trailing={<Button variant="text" label="Discard" />}
      />
      <ScrollView contentContainerClassName="gap-4 p-4" keyboardShouldPersistTaps="handled">
        <View>
          <TextField label="Room type" value={room} onChangeText={setRoom} />
          <Suggestions values={ROOM_TYPES} current={room} onPick={setRoom} />
          <QuietButton material="group" label="Match the party of 4" onPress={() => setAdults(4)} />
        </View>
        <View>
          <Stepper label="Adults" hint="12 years and over" value={adults} onChange={setAdults} min={1} max={20} />
          <Stepper label="Age of child 1" value={age} onChange={setAge} max={17} format={(years) => `${years} yr`} />
          <SwitchRow label="Breakfast" hint="For everyone in the room" value={breakfast} onChange={setBreakfast} />
        </View>
        <NightChips
          available={[1, 2, 3, 4]}
          value={nights}
          onChange={setNights}
          dateOf={(night) => `${11 + night} Mar`}
        />
        <Notice
          tone="error"
          icon="alert-circle-outline"
          title="The rates didn’t load"
          detail="Check the connection and try again."
        >
          <Button variant="outlined" label="Try again" />
        </Notice>
        <Notice
          tone="warning"
          icon="warning-outline"
          title="Two rooms need a look"
          lines={[
            'Room 1: sleeps 3, holds 4',
            'Room 2: no rate for 14 March, so the price of the season before stands',
          ]}
        />
        <Notice tone="info" icon="information-circle-outline" title="Rates are net of tax" />
        <Notice tone="suggest" icon="sparkles-outline" title="A family room is cheaper for this party" />
        <View className="gap-2">
          <MoneyRow label="Room charge" note="3 nights × ₹8,000" sell={27600} cost={24000} currency="INR" />
          <MoneyRow label="Extra beds" sell={1500} cost={0} currency="INR" />
          <View className="h-px bg-outline-variant" />
          <MoneyRow label="Total" sell={29100} cost={24000} currency="INR" strong />
        </View>
        <RemoveLine label="Remove this room" onPress={() => {}} />
      </ScrollView>
    </View>
  );
}
