import { useState } from 'react';
import { Text } from 'react-native';
import type { CalendarDayKey } from '@/core/dates/dayKey';
import { formatMoney } from '@/core/money/formatMoney';
import { round2 } from '@/core/money/moneyRounding';
import { isPerPerson } from '@/models/stays/rooms/RoomLine';
import { MEAL_PLANS, OCCUPANCIES } from '@/quotation/draft/optionTables';
import { mealPlanLabel } from '@/quotation/editors/stays/rooms/mealPlanLabel';
import { RoomLedgerBlock } from '@/quotation/editors/stays/rooms/RoomLedgerBlock';
import { RoomNights } from '@/quotation/editors/stays/rooms/RoomNights';
import { RoomPartyBlock } from '@/quotation/editors/stays/rooms/RoomPartyBlock';
import { RoomSheetFrame, type RoomSheetFrameProps } from '@/quotation/editors/stays/rooms/RoomSheetFrame';
import { RoomTypeBlock } from '@/quotation/editors/stays/rooms/RoomTypeBlock';
import { ChoiceChips } from '@/ui/fields/ChoiceChips';
import { SheetField } from '@/ui/sheet/SheetField';
import { roomSums, seedRoomForEditing, withChildAge, withRoomFields, withRoomPax } from './bookingRooms';
import { asRoomLine, type EditedRoom } from './EditedStay';
import { ForTheHotel } from './ForTheHotel';
import { ExtraBedsBlock, NightlyRateBlock } from './RoomRateBlocks';

export interface RoomSheetProps extends Pick<RoomSheetFrameProps, 'index' | 'isNew' | 'onRemove' | 'onClose'> {
  room: EditedRoom;
  stayNights: readonly number[];
  /** The day of night 1; empty while there is none. */
  tripStart: CalendarDayKey;
  currency: string;
  /** Their names, to place them in the room. */
  travellers: readonly string[];
  onSave: (room: EditedRoom) => void;
  onDuplicate: (room: EditedRoom) => void;
}

const FROM_RATE_CARD = {
  hint: 'From the property’s rate card. Add another room to change the type or the meal plan.',
  tag: 'Catalogue',
};

const isAnotherType = (before: string, now: string): boolean => {
  const [one, other] = [before.trim().toLowerCase(), now.trim().toLowerCase()];
  return !one.includes(other) && !other.includes(one);
};

/** Under another name it is no longer the room of the rate card, whose photo would stand for it. */
const withoutOldType = (room: EditedRoom): EditedRoom => ({
  ...room,
  ...{ roomTypeId: '', imageAssetId: '', imageBlobName: '', roomImage: undefined },
});

/** Edits a copy of one room line and hands it back to the sheet of its stay. */
export function RoomSheet(props: RoomSheetProps) {
  const { index, isNew, stayNights, tripStart, currency, travellers, onRemove, onClose } = props;
  const stayLength = stayNights.length;
  const [held, setHeld] = useState(props.room);
  // Rates found in a stored room's totals are shown at once, but join the room only when it is priced anew.
  const room = seedRoomForEditing(held, stayLength);
  const change = (fields: Partial<EditedRoom>) => setHeld((now) => withRoomFields(now, fields, stayLength));
  const finished = isAnotherType(props.room.roomType, held.roomType) ? withoutOldType(held) : held;
  const line = asRoomLine(room);
  const ledger = roomSums(room);
  const profit = round2(ledger.sell - ledger.cost);

  return (
    <RoomSheetFrame
      {...{ index, isNew, onRemove, onClose }}
      hasType={!!room.roomType.trim()}
      onSave={() => props.onSave(finished)}
      onDuplicate={() => props.onDuplicate(finished)}
    >
      {(wasTried) => (
        <>
          <RoomTypeBlock
            type={room.roomType}
            count={Number(room.roomCount) || 1}
            fixed={room._fromCatalog && FROM_RATE_CARD}
            perPerson={isPerPerson(room)}
            wasTried={wasTried}
            onType={(roomType) => change({ roomType })}
            onCount={(roomCount) => change({ roomCount })}
          />
          <SheetField label="Meal plan">
            {room._fromCatalog ? (
              <Text className="type-body-lg text-on-surface">{mealPlanLabel(room.mealPlan) || 'EP'}</Text>
            ) : (
              <ChoiceChips
                options={MEAL_PLANS}
                value={room.mealPlan || 'EP'}
                onChange={(mealPlan) => change({ mealPlan })}
              />
            )}
          </SheetField>
          <SheetField label="Occupancy">
            <ChoiceChips
              options={OCCUPANCIES}
              value={room.occupancy || 'double'}
              onChange={(occupancy) => change({ occupancy })}
            />
          </SheetField>
          <RoomPartyBlock
            party={line.paxDistribution}
            onCount={(kind, count) => setHeld((now) => withRoomPax(now, kind, count, stayLength))}
            onAge={(child, age) => setHeld((now) => withChildAge(now, child, age, stayLength))}
          />
          <SheetField label="Nights">
            <RoomNights {...{ stayNights, tripStart }} nights={room.nights} onChange={(nights) => change({ nights })} />
          </SheetField>
          <NightlyRateBlock {...{ room, stayLength, currency }} onChange={change} />
          <ExtraBedsBlock {...{ room, currency }} onChange={change} />
          <RoomLedgerBlock
            {...{ ledger, currency }}
            verdict={{
              text: `${profit < 0 ? 'Loss' : 'Profit'} ${formatMoney(Math.abs(profit), currency)}`,
              tone: profit < 0 ? 'error' : 'success',
            }}
          />
          <ForTheHotel {...{ room, travellers }} onChange={change} />
        </>
      )}
    </RoomSheetFrame>
  );
}
