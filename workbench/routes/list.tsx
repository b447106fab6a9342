/*
 * Shows list groups, a trip strip, expandable text and loading placeholders with fixed content.
 * The rows cover the variants a group can hold: with a toggle, disabled, neutral, dangerous, with
 * or without a hint or a title. Only the app lock row changes anything, and that is local state.
 */
import { useState } from 'react';
import { ScrollView, View } from 'react-native';

import { DashedDivider } from '@/ui/list/DashedDivider';
import { ExpandableText } from '@/ui/list/ExpandableText';
import { ListGroup } from '@/ui/list/ListGroup';
import { Skeleton } from '@/ui/list/Skeleton';
import { TripStrip } from '@/ui/list/TripStrip';

const nothing = () => {};
/**
 * A template literal keeps its line breaks, so this text has seven lines. Indenting the
 * continuation lines would put the spaces into the text as well.
 */
const REQUESTS = `Vegetarian food throughout, no onion or garlic for the grandparents.
Two rooms on the same floor, close to the lift.
A cake on the 14th: “Happy anniversary, Meera and Arjun”.
Airport pick-up with two child seats.
A driver who speaks Hindi or Tamil.
No early starts before nine o’clock.
One free afternoon in Kandy.`;

export default function Lists() {
  // Starts off at each mount and is not stored; it moves the toggle and switches on no real lock.
  const [locked, setLocked] = useState(false);
  return (
    <ScrollView contentContainerClassName="gap-4 bg-canvas p-4 pt-8">
      <ListGroup
        title="Security"
        rows={[
          {
            icon: 'finger-print-outline',
            label: 'App lock',
            hint: 'Ask for your fingerprint, face or screen lock when Kesmora opens, and again after five minutes away',
            toggle: locked,
            // The handler works out the new value itself from the `locked` of the current render.
            // The Sounds row has a constant `true` and an empty handler, so its toggle never
            // moves.
            onPress: () => setLocked(!locked),
          },
          { icon: 'notifications-outline', label: 'Sounds', toggle: true, disabled: true, onPress: nothing },
        ]}
      />
      <ListGroup
        rows={[
          { icon: 'people-outline', label: 'Customers', hint: 'Everyone you book for', onPress: nothing },
          {
            icon: 'time-outline',
            label: 'Time zone',
            hint: 'Loading…',
            neutral: true,
            disabled: true,
            onPress: nothing,
          },
          {
            icon: 'business-outline',
            label: 'Properties, room types and contract rates of every season',
            onPress: nothing,
          },
        ]}
      />
      <ListGroup rows={[{ icon: 'log-out-outline', label: 'Sign out', danger: true, onPress: nothing }]} />

      <View className="gap-4 rounded-2xl bg-surface p-4">
        <TripStrip
          stats={[
            { label: 'Dates', value: '14 – 21 Mar' },
            { label: 'Duration', value: '7 nights' },
            { label: 'Travellers', value: '—' },
          ]}
        />
        <DashedDivider />
        <ExpandableText text={REQUESTS} />
        <DashedDivider />
        <View className="flex-row items-center gap-3">
          <Skeleton width={40} height={40} radius={20} />
          <View className="flex-1 gap-2">
            <Skeleton width="70%" />
            <Skeleton width="40%" />
          </View>
        </View>
      </View>
    </ScrollView>
  );
}
