import { useState } from 'react';
import { Text, View } from 'react-native';
import { Chip } from '@/ui/chips/Chip';
import { NoteField } from '@/ui/fields/NoteField';
import { TextField } from '@/ui/fields/TextField';
import { SheetField } from '@/ui/sheet/SheetField';
import { splitList } from './bookingStayText';
import type { EditedRoom } from './EditedStay';

export interface ForTheHotelProps {
  room: Pick<EditedRoom, 'specialRequests' | 'allocatedTo' | 'roomNumbers'>;
  travellers: readonly string[];
  onChange: (fields: Partial<ForTheHotelProps['room']>) => void;
}

/** What goes to the property with the reservation of a room. */
export function ForTheHotel({ room, travellers, onChange }: ForTheHotelProps) {
  const { specialRequests, allocatedTo } = room;
  const [numbers, setNumbers] = useState(room.roomNumbers.join(', '));
  // A room holds names, not travellers: one who was renamed or removed elsewhere stays until taken out here.
  const names = [...new Set([...travellers, ...allocatedTo])];
  const toggle = (name: string) =>
    onChange({
      allocatedTo: allocatedTo.includes(name) ? allocatedTo.filter((other) => other !== name) : [...allocatedTo, name],
    });

  return (
    <SheetField label="For the hotel" hint="Goes to the property with the reservation.">
      <View className="gap-5">
        <View className="gap-2">
          <Text className="type-body-sm text-on-surface-variant">Special requests</Text>
          <NoteField
            label="Special requests"
            placeholder="Any special requests for this room (e.g. high floor, connecting rooms)"
            minHeight={72}
            value={specialRequests}
            onChangeText={(typed) => onChange({ specialRequests: typed })}
          />
        </View>
        <View className="gap-2">
          <Text className="type-body-sm text-on-surface-variant">Allocated to</Text>
          {names.length > 0 ? (
            <View className="flex-row flex-wrap gap-2">
              {names.map((name) => (
                <Chip
                  key={name}
                  role="checkbox"
                  size="md"
                  label={name}
                  selected={allocatedTo.includes(name)}
                  onPress={() => toggle(name)}
                />
              ))}
            </View>
          ) : (
            <Text className="type-body-md text-caption">
              Name the travellers on Overview and they can be placed in a room here.
            </Text>
          )}
        </View>
        <TextField
          label="Room numbers (if assigned)"
          helper="Separate them with commas, e.g. 301, 302."
          autoCapitalize="characters"
          value={numbers}
          onChangeText={(typed) => {
            setNumbers(typed);
            onChange({ roomNumbers: splitList(typed) });
          }}
        />
      </View>
    </SheetField>
  );
}
