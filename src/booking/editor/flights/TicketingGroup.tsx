/*
 * Draws the ticketing rows of a flight: one removable row per e-ticket number, a field for adding
 * more, and the day and time of issue. Apart from whether the date picker is open, it keeps no
 * state; the numbers, the half-typed text and the issue fields come in as props, and each change
 * goes back whole through a callback. Typed numbers pass through the helpers in `ticketing`, which
 * split and deduplicate them.
 */
import { type ReactNode, useState } from 'react';
import { Text, View } from 'react-native';
import { plural } from '@/core/text/plural';
import { typedClock } from '@/models/flights/sectorTimes';
import { withoutLineAt } from '@/models/line/keyedLines';
import { writeDay } from '@/ui/date/calendar';
import { DatePicker } from '@/ui/date/DatePicker';
import { ActionRow } from '@/ui/rows/ActionRow';
import { InputRow } from '@/ui/rows/InputRow';
import { RowGroup } from '@/ui/rows/RowGroup';
import { RowIconButton } from '@/ui/rows/RowIconButton';
import { TONE_TEXT } from '@/ui/rows/rowTone';
import { ValueRow } from '@/ui/rows/ValueRow';
import { type IssuedAt, issuedTimeError, parseTicketNumbers, splitInstant, withTypedNumbers } from './ticketing';

export interface TicketingGroupProps {
  numbers: string[];
  /**
   * How many tickets the flight needs. It limits nothing here: with more numbers than this the
   * footer only turns to the warning tone.
   */
  tickets: number;
  /** Numbers that were typed, but not added yet. */
  typed: string;
  /**
   * Kept as two separate fields, so a day without a time, or a half-typed time, can stand here
   * while the user is editing.
   */
  issued: IssuedAt;
  onNumbers: (numbers: string[]) => void;
  onTyped: (typed: string) => void;
  onIssued: (issued: IssuedAt) => void;
}

/** The e-tickets that the airline issued, and when. */
export function TicketingGroup({ numbers, tickets, typed, issued, onNumbers, onTyped, onIssued }: TicketingGroupProps) {
  const [isPicking, setIsPicking] = useState(false);
  const count = numbers.length;
  // Counts the distinct numbers in the typed text alone, so "1, 2 1" gives 2. Comparing them with
  // the stored ones is left to `withTypedNumbers` when they are added.
  const toAdd = parseTicketNumbers(typed).length;
  // Shared by the keyboard's done key and the check button. The whole list goes up first, then the
  // field is emptied; with blank text the list keeps its contents, since nothing is parsed from
  // it.
  const add = () => {
    onNumbers(withTypedNumbers(numbers, typed));
    onTyped('');
  };
  // For 2 numbers on 3 tickets it counts "2 of 3 tickets"; 3 on 3 stays muted and 4 on 3 warns.
  const footer = (
    <Text className={`type-body-sm ${TONE_TEXT[count > tickets ? 'warning' : 'muted']}`}>
      {count > 0
        ? `${count} of ${plural(tickets, 'ticket')} numbered. Recorded once the airline issues them; nothing here is sent anywhere.`
        : 'Recorded once the airline issues the tickets. Nothing here is sent anywhere.'}
    </Text>
  );

  return (
    <View>
      <RowGroup title="Ticketing" footer={footer}>
        {numbers.map((number, index) => (
          <WithButton
            // biome-ignore lint/suspicious/noArrayIndexKey: stored numbers may repeat, and rows keep no state.
            key={index}
            button={{ label: `Remove e-ticket ${number}`, onPress: () => onNumbers(withoutLineAt(numbers, index)) }}
          >
            <ValueRow icon="airplane-ticket" label={`E-ticket ${index + 1}`} value={number} />
          </WithButton>
        ))}
        <InputRow
          icon="add"
          label={count > 0 ? 'Another e-ticket number' : 'E-ticket number'}
          placeholder="e.g. 589-2410023457"
          supporting="One per passenger. Paste several at once."
          autoCapitalize="characters"
          autoCorrect={false}
          keyboardType="numbers-and-punctuation"
          returnKeyType="done"
          value={typed}
          onChangeText={onTyped}
          onSubmitEditing={add}
          trailing={
            !!typed.trim() && (
              <RowIconButton
                icon="check"
                label={toAdd > 1 ? `Add ${toAdd} numbers` : 'Add this number'}
                onPress={add}
              />
            )
          }
        />
        <WithButton
          button={
            !!(issued.day || issued.time) && {
              label: 'Clear when it was ticketed',
              // Empties both fields in one call. Two calls built on the same `issued` prop would
              // each carry the other field's old value, and the second would bring it back.
              onPress: () => onIssued({ day: '', time: '' }),
            }
          }
        >
          <ValueRow
            icon="event-available"
            label="Ticketed on"
            value={writeDay(issued.day)}
            placeholder="Not yet"
            onPress={() => setIsPicking(true)}
          />
        </WithButton>
        <InputRow
          icon="schedule"
          label="Time, 24-hour"
          accessibilityLabel="Ticketed at, 24-hour time"
          placeholder="e.g. 14:30"
          keyboardType="number-pad"
          maxLength={5}
          value={issued.time}
          error={issuedTimeError(issued)}
          onChangeText={(text) => onIssued({ ...issued, time: typedClock(text) })}
        />
        <ActionRow icon="bolt" label="Ticketed just now" onPress={() => onIssued(splitInstant(new Date()))} />
      </RowGroup>
      {isPicking && (
        <DatePicker
          visible
          title="Ticketed on"
          value={issued.day}
          onConfirm={(day) => onIssued({ ...issued, day })}
          onClose={() => setIsPicking(false)}
        />
      )}
    </View>
  );
}

interface WithButtonProps {
  /**
   * False leaves the row without its cross, which lets a caller write the condition in place, as
   * the "Ticketed on" row does.
   */
  button: { label: string; onPress: () => void } | false;
  children: ReactNode;
}

/** The cross lies over the row: inside it, a screen reader would not reach it. */
const WithButton = ({ button, children }: WithButtonProps) => (
  <View>
    {children}
    {button && (
      <View className="absolute inset-y-0 right-3 justify-center">
        <RowIconButton icon="close" {...button} />
      </View>
    )}
  </View>
);
