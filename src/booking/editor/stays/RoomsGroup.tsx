import { joined } from '@/core/text/joined';
import { plural } from '@/core/text/plural';
import { toNum } from '@/models/line/toNum';
import { roomParty } from '@/models/stays/rooms/roomNotes';
import { roomsBooked } from '@/models/stays/stayStats';
import { mealPlanLabel } from '@/quotation/editors/stays/rooms/mealPlanLabel';
import { RoomRow } from '@/quotation/editors/stays/rooms/RoomRow';
import { pricedRoomsOf } from '@/records/bookings/form/pricedRooms';
import { ActionRow } from '@/ui/rows/ActionRow';
import { NoticeRow } from '@/ui/rows/NoticeRow';
import { RowGroup } from '@/ui/rows/RowGroup';
import { isHotelChosen } from './bookingStays';
import { asRoomLine, type EditedRoom, type EditedStay } from './EditedStay';

export interface RoomsGroupProps {
  stay: EditedStay;
  currency: string;
  onOpen: (room: EditedRoom, index: number) => void;
  onAdd: () => void;
}

function whatComesFirst(stay: EditedStay): string | null {
  if (!isHotelChosen(stay))
    return stay.strategy === 'catalog'
      ? 'Choose the hotel first. Its room types and contracted rates come with it.'
      : 'Name the hotel first.';
  return stay.checkInDate && stay.checkOutDate
    ? null
    : 'Set the check-in and check-out, then add rooms for those nights.';
}

export function RoomsGroup({ stay, currency, onOpen, onAdd }: RoomsGroupProps) {
  const rooms = pricedRoomsOf(stay);
  const first = whatComesFirst(stay);
  return (
    <RowGroup
      title={rooms.length > 0 ? `Rooms · ${roomsBooked(rooms)} booked` : 'Rooms'}
      footer={rooms.length === 0 && !first && 'Nothing on this hotel is priced until at least one room is added.'}
    >
      {!!first && <NoticeRow icon="arrow-upward" text={first} />}
      {rooms.map((room, index) => {
        const nights = room.nights.length;
        return (
          <RoomRow
            // biome-ignore lint/suspicious/noArrayIndexKey: room lines have no key, and their rows no state.
            key={index}
            type={room.roomType}
            placeholder="Room configuration"
            count={toNum(room.roomCount)}
            details={[
              mealPlanLabel(room.mealPlan),
              roomParty(asRoomLine(room)),
              nights > 0 && plural(nights, 'night'),
              room.extraBedRequired && plural(toNum(room.extraBedCount), 'extra bed'),
              (room._fromCatalog || room.roomTypeId) && 'rate card',
            ]}
            warning={nights === 0 && { icon: 'warning-amber', text: 'No nights selected' }}
            spokenLabel={(said) => joined([said.room, nights === 0 && 'no nights selected', said.price])}
            sell={toNum(room.totalRoomSelling)}
            currency={currency}
            onPress={() => onOpen(room, index)}
          />
        );
      })}
      {!first && (
        <ActionRow
          icon="add"
          label={stay.strategy === 'catalog' ? 'Add a room from the rate card' : 'Add a room'}
          onPress={onAdd}
        />
      )}
    </RowGroup>
  );
}
