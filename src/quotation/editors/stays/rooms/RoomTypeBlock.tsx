/*
 * Edits a room's type and how many of it are booked. A type set by the rate card is shown as plain
 * text with its hint; otherwise it can be typed or picked from suggestions, both of which report
 * through onType. The stepper for the count is there in either case.
 */
import { Text, View } from 'react-native';
import { ROOM_TYPE_SUGGESTIONS } from '@/quotation/draft/optionTables';
import { Badge } from '@/ui/badges/Badge';
import { Stepper } from '@/ui/editor/Stepper';
import { Suggestions } from '@/ui/editor/Suggestions';
import { TextField } from '@/ui/fields/TextField';
import { SheetField } from '@/ui/sheet/SheetField';

/**
 * Upper end of the count's stepper. The lower end is 1, so a room is not taken away by counting
 * down.
 */
export const MOST_ROOMS = 20;

export interface RoomTypeBlockProps {
  type: string;
  count: number;
  /** Of a room whose type is the rate card's. */
  fixed?: { hint: string; tag?: string } | false;
  /** The rate is for a person, and so for the same party in each room. */
  perPerson: boolean;
  /**
   * Holds back the error on an empty type until a save has been tried, so a new room does not open
   * with a complaint. A name of only spaces counts as empty, and a fixed type shows no error.
   */
  wasTried: boolean;
  onType: (type: string) => void;
  onCount: (count: number) => void;
}

export const RoomTypeBlock = ({ type, count, fixed, perPerson, wasTried, onType, onCount }: RoomTypeBlockProps) => (
  <SheetField label="Room">
    {fixed ? (
      <View className="gap-0.5">
        <View className="flex-row items-center gap-2">
          <Text className="type-title-md shrink text-on-surface">{type}</Text>
          {!!fixed.tag && <Badge label={fixed.tag} tone="accent" align="center" />}
        </View>
        <Text className="type-body-sm text-caption">{fixed.hint}</Text>
      </View>
    ) : (
      <View className="gap-1 pt-1">
        <TextField
          label="Room type"
          autoCapitalize="words"
          value={type}
          error={wasTried && !type.trim() ? 'Name the room, for example “Deluxe”.' : null}
          onChangeText={onType}
        />
        <Suggestions values={ROOM_TYPE_SUGGESTIONS} current={type} onPick={onType} />
      </View>
    )}
    <Stepper
      label="Rooms"
      hint={perPerson ? 'Of this type, with the same party in each' : 'The party below is shared among them.'}
      min={1}
      max={MOST_ROOMS}
      value={count}
      onChange={onCount}
    />
  </SheetField>
);
