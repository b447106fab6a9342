/*
 * Lays out the kit's rows in four groups, so that their looks can be compared: plain, with errors
 * or warnings, disabled, busy and with controls at the end. Rows that can be edited follow one
 * path: the row gets its value from a useState in the component and hands the new one to the
 * setter. The rate has no value to edit, but its lock button flips a state of its own.
 */
import { useState } from 'react';
import { Text } from 'react-native';
import { KeyboardAwareScrollView } from 'react-native-keyboard-controller';
import { Badge } from '@/ui/badges/Badge';
import { ChipRow } from '@/ui/chips/ChipRow';
import { ActionRow } from '@/ui/rows/ActionRow';
import { CountRow } from '@/ui/rows/CountRow';
import { FieldRow } from '@/ui/rows/FieldRow';
import { InputRow } from '@/ui/rows/InputRow';
import { LinkRow } from '@/ui/rows/LinkRow';
import { NoticeRow } from '@/ui/rows/NoticeRow';
import { RowGroup } from '@/ui/rows/RowGroup';
import { RowIconButton } from '@/ui/rows/RowIconButton';
import { StartRow } from '@/ui/rows/StartRow';
import { ToggleRow } from '@/ui/rows/ToggleRow';
import { ValueRow } from '@/ui/rows/ValueRow';

/**
 * Shared by the presses and actions that change nothing here. The visa switch gets it too,
 * together with a fixed false, so that switch can't be turned on from this page.
 */
const nothing = () => {};
/**
 * Builds the objects that RowGroup takes as errors and warnings. The code is the same for each
 * one, so the message is all that tells two apart; each list on this page has a single entry.
 */
const issue = (message: string) => ({ code: 'dates', message });

/**
 * State keeps the value, 'half' for example, while the label is only for display. The last label
 * is far longer than the rest, so the row has to cope with uneven widths.
 */
const MEALS = [
  { value: 'room', label: 'Room only' },
  { value: 'breakfast', label: 'Breakfast' },
  { value: 'half', label: 'Half board' },
  { value: 'full', label: 'Full board with drinks at the pool bar until midnight' },
];

export default function Rows() {
  const [title, setTitle] = useState('Honeymoon in the Maldives');
  const [remark, setRemark] = useState('');
  // Lies inside the limits of 1 and 4 that CountRow gets. The setter itself doesn't check them, so
  // keeping the count in range is up to the row.
  const [adults, setAdults] = useState(2);
  const [flexible, setFlexible] = useState(true);
  // One flag sets the icon, the label and the selected look of the rate's button, so the three
  // can't disagree. While it is true the label says that the rate is locked and offers to unlock
  // it. The rate text is fixed and doesn't depend on the flag.
  const [locked, setLocked] = useState(true);
  // Has to equal one of the values in MEALS. The state is a plain string, so the compiler won't
  // notice a value that no chip has.
  const [meal, setMeal] = useState('breakfast');
  return (
    <KeyboardAwareScrollView bottomOffset={32} contentContainerClassName="gap-6 bg-canvas p-4 pt-8">
      <RowGroup
        title="Trip"
        footer="The traveller sees all of this."
        action={{ label: 'Reset', onPress: nothing }}
        menu={{ label: 'Trip actions', items: [{ icon: 'copy-outline', label: 'Duplicate', onPress: nothing }] }}
        warnings={[issue('The hotel is closed for two of the nights.')]}
      >
        <InputRow icon="title" label="Title" value={title} onChangeText={setTitle} big />
        <ValueRow icon="event" label="Departure" value="12 Mar 2026" supporting="In 4 days" onPress={nothing} />
        <ValueRow icon="person-outline" label="Customer" placeholder="Choose a customer" onPress={nothing} />
        <CountRow icon="group" label="Adults" value={adults} onChange={setAdults} min={1} max={4} />
        <ToggleRow icon="swap-horiz" label="Flexible dates" value={flexible} onChange={setFlexible} />
        <ToggleRow label="Visa included" supporting="Not for this country" value={false} onChange={nothing} disabled />
        <ChipRow icon="restaurant" label="Meals" options={MEALS} value={meal} onChange={setMeal} />
        <InputRow label="Remark" value={remark} onChangeText={setRemark} minInputHeight={72} placeholder="Optional" />
      </RowGroup>

      <RowGroup
        title="Payment"
        errors={[issue('The balance is due before the booking is made.')]}
        warnings={[issue('The rate is nine days old.')]}
      >
        <ValueRow
          icon="payments"
          label="Balance of Mr and Mrs Venkataraghavan for the whole journey"
          value="₹ 12,45,000 in three instalments, the last one on the day of departure"
          error="Due before the booking is made"
          supporting="Not shown"
          onPress={nothing}
          trailing={<Badge label="Overdue" tone="danger" />}
        />
        <ValueRow
          icon="currency-exchange"
          label="Rate"
          value="1 USD = 83.12 INR"
          supporting="Set by hand"
          tone="success"
          trailing={
            <RowIconButton
              icon={locked ? 'lock' : 'lock-open'}
              label={locked ? 'Rate locked. Unlock it.' : 'Lock the rate'}
              selected={locked}
              onPress={() => setLocked(!locked)}
            />
          }
        />
        <InputRow label="Reference" value="" error="Needed for the receipt" keyboardType="number-pad" />
        <ActionRow icon="add" label="Add a payment" onPress={nothing} />
        <ActionRow icon="content-copy" label="Duplicate" onPress={nothing} neutral />
      </RowGroup>

      <RowGroup title="Begin">
        <StartRow
          icon="auto-awesome"
          title="Generate a draft"
          hint="From the dates and the places"
          onPress={nothing}
          gold
        />
        <StartRow icon="edit" title="Write it yourself" hint="Day by day" onPress={nothing} />
        <LinkRow icon="share" title="Share with the hotel" hint="Add a hotel first" onPress={nothing} disabled />
      </RowGroup>

      <RowGroup title="Notices">
        <NoticeRow icon="block" tone="error" text="Non-refundable" supporting="From the day of booking" />
        <NoticeRow
          icon="warning-amber"
          tone="warning"
          text="Three days have no picture"
          action={{ label: 'Draw them', onPress: nothing, gold: true }}
        />
        <NoticeRow icon="check" tone="brand" text="Nothing needs you" />
        <NoticeRow icon="luggage" text="Two extras wait" busy action={{ label: 'Add them', onPress: nothing }} />
        <FieldRow>
          <Text className="type-body-lg text-on-surface">Content that the kit has no row for</Text>
        </FieldRow>
      </RowGroup>
    </KeyboardAwareScrollView>
  );
}
