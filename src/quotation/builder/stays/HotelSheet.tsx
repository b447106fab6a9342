/*
 * Holds one hotel stay as a working copy and offers everything that can be changed on it: the
 * hotel, its nights, its rooms and its place in the list. Changes go into the copy, from which the
 * totals and notices are worked out, and reach the draft when the user saves, moves or duplicates.
 * The purchase rate is the exception and is passed on at once. One inner sheet at a time opens on
 * top for searching, picking stars, picking from the rate card or editing a room, and it writes
 * its result back into the copy.
 */
import { useState } from 'react';
import { formatMoney } from '@/core/money/formatMoney';
import { round2 } from '@/core/money/moneyRounding';
import { joined } from '@/core/text/joined';
import { plural } from '@/core/text/plural';
import type { CatalogueHotel } from '@/models/hotels/CatalogueHotel';
import { withLineAt, withoutLineAt } from '@/models/line/keyedLines';
import { toNum } from '@/models/line/toNum';
import type { HotelStay, StayStrategy } from '@/models/stays/HotelStay';
import { hotelIssues } from '@/models/stays/hotelIssues';
import { duplicateRoom } from '@/models/stays/newHotel';
import { costFxOf } from '@/models/stays/rates/costFxOf';
import { newCustomRoom, withCatalogueRoom, withCustomRoom } from '@/models/stays/rooming/seatRoom';
import type { RoomLine } from '@/models/stays/rooms/RoomLine';
import { roomParty } from '@/models/stays/rooms/roomNotes';
import { type StaleRates, staleRates } from '@/models/stays/rooms/staleRates';
import { hotelTotals, roomsBooked } from '@/models/stays/stayStats';
import { withCatalogueHotel } from '@/models/stays/withCatalogueHotel';
import { withStay } from '@/models/stays/withStay';
import { ArrangeLine } from '@/quotation/editors/lines/ArrangeLine';
import { HotelSearchSheet } from '@/quotation/editors/stays/catalogue/HotelSearchSheet';
import { RoomPickerSheet } from '@/quotation/editors/stays/catalogue/RoomPickerSheet';
import { confirmRoomLoss } from '@/quotation/editors/stays/confirmRoomLoss';
import { HotelGroup } from '@/quotation/editors/stays/HotelGroup';
import { HotelSheetFrame } from '@/quotation/editors/stays/HotelSheetFrame';
import { HotelTotalGroup } from '@/quotation/editors/stays/HotelTotalGroup';
import { STALE_RATES } from '@/quotation/editors/stays/hotelRowTexts';
import { mealPlanLabel } from '@/quotation/editors/stays/rooms/mealPlanLabel';
import { RoomRow, type RoomRowProps } from '@/quotation/editors/stays/rooms/RoomRow';
import { StarSheet } from '@/quotation/editors/stays/StarSheet';
import { marginBases } from '@/quotation/pricing/margins';
import { ThingsToCheck } from '@/ui/editor/ThingsToCheck';
import { ActionRow } from '@/ui/rows/ActionRow';
import { RowGroup } from '@/ui/rows/RowGroup';
import { useInnerSheet } from '@/ui/sheet/useInnerSheet';
import type { BuilderTabProps } from '../frame/BuilderTabProps';
import { RoomSheet } from './RoomSheet';
import { StayGroup } from './StayGroup';

export interface HotelSheetProps
  extends Pick<BuilderTabProps, 'draft' | 'baseCurrency' | 'markupPercentage' | 'defaultMarkup'> {
  /**
   * Read once, when the sheet opens; a later change of this prop does not reach the copy.
   */
  line: HotelStay;
  isNew: boolean;
  /**
   * Where the stay is in the list, and -1 while it is new. It is used just for arranging, which
   * new stays do not offer.
   */
  index: number;
  total: number;
  onSave: (stay: HotelStay) => void;
  onRemove: (key: string) => void;
  onDuplicate: (stay: HotelStay) => void;
  onMove: (key: string, step: -1 | 1) => void;
  /**
   * Acts on the whole quotation and not on the copy, so it stays in force when this sheet is
   * cancelled.
   */
  onSetPurchaseRate: (currency: string, rate: string) => void;
  onClose: () => void;
}

/**
 * The object form stands for one room. Its index is the line to replace or remove; for a new room
 * it is the place after the last.
 */
type InnerSheet = 'search' | 'stars' | 'picker' | { room: RoomLine; index: number; isNew: boolean };

/** Only a stay that goes to be typed by hand keeps its name and city. */
function inMode(stay: HotelStay, strategy: StayStrategy): HotelStay {
  const { hotelName, city } = stay;
  // Passing null drops the catalogue hotel. The strategy is set after that so that it wins, and
  // the name and city taken beforehand are put back last.
  return { ...withCatalogueHotel(stay, null), strategy, ...(strategy === 'custom' && { hotelName, city }) };
}

/** Edits a copy of one stay; the draft changes only when it is saved. */
export function HotelSheet(props: HotelSheetProps) {
  const { draft, line, isNew, index, total, baseCurrency: currency, markupPercentage, defaultMarkup } = props;
  const { onSave, onRemove, onDuplicate, onMove, onSetPurchaseRate, onClose } = props;
  const [stay, setStay] = useState(line);
  // A new stay from the catalogue has no hotel yet, so it starts with the search. One entered by
  // hand, or one that exists already, starts on the sheet itself.
  const { inner, openInner, openNext, closeInner } = useInnerSheet<InnerSheet>(
    isNew && line.strategy === 'catalog' ? 'search' : null,
  );
  const { startDate, destinations } = draft;
  const { rooms } = stay;
  const isCatalogue = stay.strategy === 'catalog';
  // Taken from the copy, so the total follows each edit before anything is saved.
  const { cost, sell } = hotelTotals(stay);
  const costFx = costFxOf(draft, currency);

  // Builds on the latest copy rather than the rendered one, so two changes in a row do not undo
  // each other. The other setters here do the same for that reason.
  const change = (fields: Partial<HotelStay>) => setStay((now) => ({ ...now, ...fields }));
  const changeRooms = (step: (rooms: RoomLine[]) => RoomLine[]) =>
    setStay((now) => ({ ...now, rooms: step(now.rooms) }));
  // Saving comes first, so that a move or a copy works on a draft that already has the edits. In
  // the other order the list would be arranged with the old version of the stay.
  const finish = (next: () => void) => {
    onSave(stay);
    next();
    onClose();
  };
  const switchMode = () => {
    const strategy = isCatalogue ? 'custom' : 'catalog';
    // The switch happens in the callback, so the stay and its rooms remain as they are when the
    // user decides to keep them.
    confirmRoomLoss(strategy, stay, () => setStay((now) => inMode(now, strategy)));
  };
  const pickHotel = (hotel: CatalogueHotel) => {
    // Picking the hotel that is already set changes nothing and must not cost the user its rooms.
    if (hotel._id === stay.hotelId) return;
    confirmRoomLoss('change', stay, () => {
      setStay((now) => withCatalogueHotel(now, hotel));
      // Rates depend on the day of check-in, so the room picker follows by itself only when the
      // trip has a start date.
      if (startDate) openNext('picker');
    });
  };
  // Made at the moment of the tap, so the room starts from the nights and the party as they are
  // then.
  const newRoom = () => ({ room: newCustomRoom(stay, draft), index: rooms.length, isNew: true });

  // Which add row shows depends on the stay: by hand it opens an empty room, with a catalogue
  // hotel the rate card, and without one the hotel search. New rooms go in through
  // withCatalogueRoom or withCustomRoom, which also get the draft, while an edited room just
  // replaces the line at its index. A duplicate goes to the end. The margin is rounded after
  // subtracting: 16203 less 13502.34 gives 2700.66.
  return (
    <HotelSheetFrame name={stay.hotelName} isNew={isNew} onSave={() => onSave(stay)} onClose={onClose}>
      {(wasTried) => (
        <>
          <ThingsToCheck issues={hotelIssues(stay, startDate)} occasion="before this quotation goes out" />
          <HotelGroup
            {...{ isCatalogue, destinations }}
            name={stay.hotelName}
            city={stay.city}
            stars={stay.starRating}
            wasTried={wasTried}
            onChange={change}
            onSearch={() => openInner('search')}
            onStars={() => openInner('stars')}
            onSwitchMode={switchMode}
          />
          <StayGroup
            {...{ stay, startDate }}
            tripNights={draft.nights}
            onChange={(fromNight, nights) => setStay((now) => withStay(now, fromNight, nights))}
          />
          <RowGroup title={rooms.length > 0 ? `Rooms · ${roomsBooked(rooms)}` : 'Rooms'}>
            {rooms.map((room, place) => (
              <StayRoomRow
                // biome-ignore lint/suspicious/noArrayIndexKey: room lines have no key, and their rows no state.
                key={place}
                {...{ room, currency }}
                stayNights={stay.nights}
                stale={staleRates(room, stay, startDate, costFx)}
                onPress={() => openInner({ room, index: place, isNew: false })}
              />
            ))}
            {!isCatalogue ? (
              <ActionRow icon="add" label="Add a room" onPress={() => openInner(newRoom())} />
            ) : stay.hotelId ? (
              <ActionRow icon="add" label="Add a room from the rate card" onPress={() => openInner('picker')} />
            ) : (
              <ActionRow icon="search" label="Choose the hotel to add rooms" onPress={() => openInner('search')} />
            )}
          </RowGroup>
          <HotelTotalGroup
            {...{ cost, sell, currency }}
            margin={`margin ${formatMoney(round2(sell - cost), currency)} · ${marginBases(sell, cost)}`}
          />
          {!isNew && (
            <ArrangeLine
              noun="hotel"
              {...{ index, total }}
              onMove={(step) => finish(() => onMove(stay.key, step))}
              onDuplicate={() => finish(() => onDuplicate(stay))}
              onRemove={() => {
                // Removal skips the saving that moving and duplicating do, so edits not yet saved
                // are dropped along with the hotel.
                onRemove(stay.key);
                onClose();
              }}
            />
          )}

          {inner === 'stars' && (
            <StarSheet stars={stay.starRating} onPick={(starRating) => change({ starRating })} onClose={closeInner} />
          )}
          {inner === 'search' && (
            <HotelSearchSheet
              destinations={destinations}
              currentId={stay.hotelId}
              baseCurrency={currency}
              onPick={pickHotel}
              onClose={closeInner}
            />
          )}
          {inner === 'picker' && (
            <RoomPickerSheet
              {...{ startDate, markupPercentage, onSetPurchaseRate }}
              hotel={stay}
              baseCurrency={currency}
              costFx={costFx}
              subject="quotation"
              onByHand={() => openNext(newRoom())}
              onAdd={(room, extra) => setStay((now) => withCatalogueRoom(now, room, extra, draft))}
              onClose={closeInner}
            />
          )}
          {inner && typeof inner === 'object' && (
            <RoomSheet
              {...inner}
              {...{ startDate, currency, costFx, markupPercentage, defaultMarkup }}
              hotel={stay}
              onSave={(room) =>
                inner.isNew
                  ? setStay((now) => withCustomRoom(now, room, draft))
                  : changeRooms((all) => withLineAt(all, inner.index, room))
              }
              onDuplicate={(room) => changeRooms((all) => [...all, duplicateRoom(room)])}
              onRemove={() => changeRooms((all) => withoutLineAt(all, inner.index))}
              onClose={closeInner}
            />
          )}
        </>
      )}
    </HotelSheetFrame>
  );
}

interface StayRoomRowProps extends Pick<RoomRowProps, 'currency' | 'onPress'> {
  room: RoomLine;
  /**
   * The length of the whole stay, against which the room's own nights are compared.
   */
  stayNights: number;
  /**
   * Null while the rates still fit. Otherwise it picks the warning text and adds “rates to
   * refresh” to what is spoken.
   */
  stale: StaleRates | null;
}

function StayRoomRow({ room, stayNights, stale, ...row }: StayRoomRowProps) {
  // A room without a list of nights, or with an empty one, is booked for the whole stay. In a stay
  // of 3 nights a room on nights 2 and 3 shows “2 nights”, while one booked for all 3 shows no
  // number.
  const nights = room.nights?.length || stayNights;
  return (
    <RoomRow
      {...row}
      type={room.roomType}
      placeholder="Unnamed room"
      count={toNum(room.roomCount)}
      details={[
        mealPlanLabel(room.mealPlan),
        roomParty(room),
        nights !== stayNights && plural(nights, 'night'),
        room.extraBedRequired && plural(toNum(room.extraBedCount), 'extra bed'),
      ]}
      warning={stale !== null && { icon: 'sync-problem', text: STALE_RATES[stale] }}
      spokenLabel={(said) => joined([said.room, said.price, stale && 'rates to refresh'])}
      sell={toNum(room.totalRoomSelling)}
    />
  );
}
