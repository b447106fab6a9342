/*
 * Shows the action buttons, choice chips, removable chips and badges on one scrolling page. Two
 * pieces of state drive it: the chosen radio label and the list of places. The removable chips
 * take places out of the list, and the row below them puts places back. The action buttons do
 * nothing when pressed.
 */
import { useState } from 'react';
import { ScrollView, Text, View } from 'react-native';
import { Badge } from '@/ui/badges/Badge';
import type { BadgeTone } from '@/ui/badges/badgeTones';
import { ActionButton } from '@/ui/chips/ActionButton';
import { Chip } from '@/ui/chips/Chip';
import { InputChip } from '@/ui/chips/InputChip';

const nothing = () => {};
const TONES: readonly BadgeTone[] = ['neutral', 'info', 'accent', 'success', 'warning', 'danger'];
/**
 * Long enough to show how a chip copes with a wide label; it stands in both the radio row and the
 * places.
 */
const LONG = 'Thiruvananthapuram and the backwaters of Alappuzha';

export default function Chips() {
  // Each place is its own React key and is removed by its text, so the list must hold no
  // duplicates. Adding goes through a Set to keep that true: pressing Colombo while it is present
  // changes nothing visible. A place that was removed returns at the end, so taking out Malé and
  // adding it again gives Colombo, the long name, Malé.
  const [places, setPlaces] = useState(['Malé', 'Colombo', LONG]);
  // Holds a label, not an index, so exactly one of the four distinct radio labels matches at a
  // time.
  const [chosen, setChosen] = useState('All');
  return (
    <ScrollView contentContainerClassName="gap-6 bg-canvas p-4 pt-8">
      <View className="flex-row">
        <ActionButton icon="call-outline" label="Call" onPress={nothing} />
        <ActionButton icon="logo-whatsapp" label="WhatsApp" onPress={nothing} disabled />
        <ActionButton icon="mail-outline" label="Email" onPress={nothing} />
        <ActionButton icon="chatbubble-outline" label="Chat" onPress={nothing} badge="3" a11yHint="3 unread messages" />
        <ActionButton material="ios-share" label="Share" onPress={nothing} badge="99+" />
      </View>
      <View role="radiogroup" className="flex-row flex-wrap gap-2">
        {['All', 'Mine', 'Overdue', LONG].map((label) => (
          <Chip role="radio" key={label} label={label} selected={label === chosen} onPress={() => setChosen(label)} />
        ))}
      </View>
      <View className="flex-row flex-wrap gap-2">
        {places.map((place) => (
          <InputChip
            key={place}
            label={place}
            icon={place === 'Malé' ? 'place' : undefined}
            onRemove={() => setPlaces(places.filter((other) => other !== place))}
          />
        ))}
        {places.length === 0 && <Text className="type-body-md text-caption">No places</Text>}
      </View>
      <View className="flex-row flex-wrap gap-2">
        {['Malé', 'Colombo', LONG].map((place) => (
          <Chip key={place} label={place} onPress={() => setPlaces([...new Set([...places, place])])} />
        ))}
      </View>
      <View className="flex-row flex-wrap gap-2">
        {TONES.map((tone) => (
          <Badge key={tone} label={tone} tone={tone} />
        ))}
      </View>
      <Badge label="In the middle" tone="accent" align="center" />
    </ScrollView>
  );
}
