/*
 * Edits the extra beds of one room: whether there are any, how many, and their cost and selling
 * price. It keeps no state, and each change goes out through onField as a single field of the
 * room. The count and the prices show only while the switch is on, and a separate pair of prices
 * for children shows when the room has a child charge.
 */
import { Text } from 'react-native';
import { toNumber } from '@/core/money/toNumber';
import { toNum } from '@/models/line/toNum';
import { isCatalogueRoom } from '@/models/stays/rooms/catalogueSelection';
import type { RoomLine } from '@/models/stays/rooms/RoomLine';
import { bedSplitNote } from '@/models/stays/rooms/roomNotes';
import { bedUnit, RoomRatePair } from '@/quotation/editors/stays/rooms/RoomRatePair';
import { Stepper } from '@/ui/editor/Stepper';
import { SwitchRow } from '@/ui/fields/SwitchRow';
import { SheetField } from '@/ui/sheet/SheetField';

export interface ExtraBedsBlockProps {
  room: RoomLine;
  currency: string;
  defaultMarkup: number | null;
  onField: <Field extends keyof RoomLine>(field: Field, value: RoomLine[Field]) => void;
}

/**
 * Used when the room names no limit of its own that can be read as a number.
 */
const USUAL_LIMIT = 4;

export function ExtraBedsBlock({ room, currency, defaultMarkup, onField }: ExtraBedsBlockProps) {
  // A limit of 0 is kept and not replaced by the usual one, since it means that the rate card
  // offers no extra bed. The stepper below still allows 1, so its maximum does not fall under its
  // minimum.
  const limit = toNumber((room.catalogCapacity ?? room._catalogCapacity)?.maxExtraBeds) ?? USUAL_LIMIT;
  const isOn = !!room.extraBedRequired;
  const count = toNum(room.extraBedCount);
  // Shared by both price pairs, so adult and child beds are charged on the same basis.
  const pair = { unit: bedUnit(room.extraBedPriceBasis), currency, defaultMarkup };
  const split = bedSplitNote(room);

  return (
    <SheetField
      label="Extra beds"
      hint={isCatalogueRoom(room) && limit === 0 ? 'The rate card offers no extra bed in this room.' : undefined}
    >
      <SwitchRow
        label="Extra bed"
        hint={isOn ? null : 'For a guest the room’s beds do not take.'}
        value={isOn}
        onChange={(on) => {
          // Switching off clears neither count nor prices, so switching on again brings them back.
          onField('extraBedRequired', on);
          // A count of 3 stays, while 0 becomes 1, the least the stepper takes. This is a second
          // call right after the first, so the receiver has to build on the change before it and
          // not on the room as last rendered.
          if (on && count <= 0) onField('extraBedCount', 1);
        }}
      />
      {isOn && (
        <>
          <Stepper
            label="Beds"
            min={1}
            max={Math.max(1, limit)}
            value={count}
            onChange={(beds) => onField('extraBedCount', beds)}
          />
          <RoomRatePair
            {...pair}
            cost={room.extraBedChargePerBed}
            sell={room._extraBedSellingPerBed}
            onCost={(cost) => onField('extraBedChargePerBed', cost)}
            onSell={(sell) => onField('_extraBedSellingPerBed', sell)}
          />
          {/* Also while its cost is empty, or the field would vanish under the finger that retypes it. */}
          {room.extraBedChildChargePerBed != null && (
            <>
              <Text className="type-title-sm pt-2 text-on-surface-variant">Child extra bed</Text>
              <RoomRatePair
                {...pair}
                cost={room.extraBedChildChargePerBed}
                sell={room.extraBedChildSellingPerBed}
                onCost={(cost) => onField('extraBedChildChargePerBed', cost)}
                onSell={(sell) => onField('extraBedChildSellingPerBed', sell)}
              />
            </>
          )}
          {!!split && <Text className="type-body-md text-on-surface-variant">{split}</Text>}
        </>
      )}
    </SheetField>
  );
}
