/*
 * Adds a room to a catalogue stay in dependent steps: room types are read for the hotel, a rate
 * card for the chosen room and the stay's dates, and a selection is worked out from the card, the
 * meal plan, the nights and the number of rooms. Only the user's choices are state; the room, plan
 * and price in force are derived on each render. The selection feeds the notices, the price and
 * the line that is added. Where a step has nothing to work with, the sheet shows why, and in
 * several cases a way to add the room by hand.
 */
import { type ReactNode, useState } from 'react';
import { ActivityIndicator, Text, View } from 'react-native';
import { apiErrorMessage } from '@/core/api/apiErrors';
import type { CalendarDayKey } from '@/core/dates/dayKey';
import { plural } from '@/core/text/plural';
import { useTheme } from '@/core/theme/useTheme';
import type { CatalogueRoomType } from '@/models/hotels/CatalogueHotel';
import type { HotelStay } from '@/models/stays/HotelStay';
import { catalogueSelection, roomIdOf } from '@/models/stays/rooms/catalogueSelection';
import { isPerPerson, type RoomLine } from '@/models/stays/rooms/RoomLine';
import { stayDays, stayNightsOf } from '@/models/stays/stayNights';
import { useCatalogueRooms, useRoomPricing } from '@/quotation/data/stays/catalogueQueries';
import { Button } from '@/ui/buttons/Button';
import { Notice } from '@/ui/editor/Notice';
import { Stepper } from '@/ui/editor/Stepper';
import { ChoiceChips } from '@/ui/fields/ChoiceChips';
import { MaterialIcon } from '@/ui/icons/MaterialIcon';
import { PickerRow } from '@/ui/picker/PickerRow';
import { Sheet } from '@/ui/sheet/Sheet';
import { SheetField } from '@/ui/sheet/SheetField';
import { pricedPlanLabel } from '../rooms/mealPlanLabel';
import { RoomNights } from '../rooms/RoomNights';
import { MOST_ROOMS } from '../rooms/RoomTypeBlock';
import { ContractCurrency, type ContractCurrencyProps } from './ContractCurrency';
import { PickedPrice, rateText } from './PickedPrice';

/**
 * The parts of a stay that the picker needs, so a caller can pass them without a complete stay.
 */
export type PickerStay = Pick<HotelStay, 'hotelId' | 'hotelName' | 'fromNight' | 'nights' | 'defaultPricing'>;

export interface RoomPickerSheetProps extends Omit<ContractCurrencyProps, 'selection' | 'byHand'> {
  hotel: PickerStay;
  /** The day of the trip's first night; empty while it has none. */
  startDate: CalendarDayKey;
  /** For a room without a commission of its own or of its property. */
  markupPercentage: number;
  /** The line is priced for one person where its rate is per person: whoever seats the party works out its totals. */
  onAdd: (room: RoomLine, extra: Pick<HotelStay, 'cancellationSchedule'>) => void;
  /** For a room that the rate card can't price. The picker closes. */
  onByHand: () => void;
  onClose: () => void;
}

/** Adds a room to a catalogue hotel's stay, priced from the rate card for the stay's own dates. */
export function RoomPickerSheet(props: RoomPickerSheetProps) {
  const {
    hotel,
    startDate,
    baseCurrency,
    costFx,
    markupPercentage,
    subject,
    onSetPurchaseRate,
    onAdd,
    onByHand,
    onClose,
  } = props;
  // The nights of the whole stay. They are the range offered for the room and also its starting
  // choice.
  const stayNights = stayNightsOf(hotel);
  // Empty until the user picks something; the room and plan in force are worked out below.
  const [chosenRoom, setChosenRoom] = useState('');
  const [chosenPlan, setChosenPlan] = useState('');
  // Starts with all nights of the stay, and the user can then leave some out for this room.
  const [nights, setNights] = useState(stayNights);
  const [roomCount, setRoomCount] = useState(1);

  const types = useCatalogueRooms(hotel.hotelId);
  const rooms = types.data ?? [];
  // Until a room is picked the first one stands. As this is derived, it takes effect as soon as
  // the room types arrive, with no effect needed to set it.
  const roomId = chosenRoom || roomIdOf(rooms[0]);
  // Asks for the dates of the whole stay, not for the chosen nights, so changing those reprices
  // the room from the same card.
  const card = useRoomPricing({ hotelId: hotel.hotelId, ...stayDays(hotel, startDate), roomId });
  // Shared by both calls below, which may differ only in the plan.
  const request = {
    ...{ hotel, nights, roomCount, baseCurrency, costFx, markupPercentage, startDate },
    room: rooms.find((room) => roomIdOf(room) === roomId) ?? null,
    pricingData: card.data,
  };
  // The first pass only finds out which plans this card prices. The plan can't be settled before
  // that, as the one chosen earlier may not be priced for another room.
  const { priced, unpriced } = catalogueSelection({ ...request, plan: chosenPlan });
  // With B chosen and only A and C priced, A is used. The choice of B is kept in state, so it
  // applies again on a room that prices it. With nothing priced the plan is empty, and the notice
  // below takes the place of the chips.
  const plan = (priced.find((offer) => offer.plan === chosenPlan) ?? priced[0])?.plan ?? '';
  // The second pass works with the settled plan. Prices, warnings and the added line have to come
  // from this one, or they could belong to a plan that the chips don't show as selected.
  const selection = catalogueSelection({ ...request, plan });

  const add = () => {
    const line = selection.build();
    // Without a line nothing is reported and the sheet stays open.
    if (!line) return;
    const cancellationSchedule = card.data?.cancellationSchedule;
    // The key is left out when the card has no schedule. Passed as undefined, it would overwrite
    // an existing schedule in a caller that spreads these fields into the stay.
    onAdd(line, cancellationSchedule ? { cancellationSchedule } : {});
    onClose();
  };
  // One button for three dead ends: no room types on file, a currency that can't be converted or
  // given a rate, and a room without a priced plan.
  const byHand = (
    <Button
      variant="outlined"
      label="Add the room by hand"
      onPress={() => {
        onByHand();
        onClose();
      }}
    />
  );
  // Without a start date or room types there is nothing to price, so the sheet has no main button
  // at all. Once both are there the button appears, but stays disabled until a card is read and
  // the selection can be added.
  const isReady = !!startDate && rooms.length > 0;

  return (
    <Sheet
      visible
      title={`Add a room · ${hotel.hotelName}`}
      onClose={onClose}
      primary={isReady ? { label: 'Add room', disabled: !card.data || !selection.canAdd, onPress: add } : undefined}
    >
      {isReady ? (
        <RoomTypes rooms={rooms} roomId={roomId} onPick={setChosenRoom} />
      ) : (
        <NoRoomTypes {...{ types, byHand }} isDated={!!startDate} />
      )}
      {isReady && !card.data && <NoRateCard card={card} nights={hotel.nights} />}
      {isReady && card.data && (
        <>
          <ContractCurrency {...{ selection, baseCurrency, costFx, subject, byHand, onSetPurchaseRate }} />
          {!!selection.contractWarning && (
            <Notice tone="warning" icon="calendar-outline" title={selection.contractWarning} />
          )}
          <SheetField
            label="Meal plan"
            hint={unpriced.length > 0 ? `Not priced on this rate card: ${unpriced.join(', ')}.` : undefined}
          >
            {plan ? (
              <ChoiceChips
                value={plan}
                onChange={setChosenPlan}
                options={priced.map((offer) => ({
                  value: offer.plan,
                  label: pricedPlanLabel(offer.plan, rateText(selection, baseCurrency, offer.price), offer.seasonal),
                }))}
              />
            ) : (
              <Notice
                tone="warning"
                icon="warning-outline"
                title="No meal plan on this room is priced for these dates"
                detail={`Adding it would put a free stay on the ${subject}. Price it in the catalogue, or add the room by hand.`}
              >
                {byHand}
              </Notice>
            )}
          </SheetField>
          <SheetField label="Rooms and nights">
            <Stepper label="Rooms" min={1} max={MOST_ROOMS} value={roomCount} onChange={setRoomCount} />
            <RoomNights stayNights={stayNights} nights={nights} tripStart={startDate} onChange={setNights} />
          </SheetField>
          {selection.calc.totalCost > 0 && (
            <PickedPrice
              {...{ selection, roomCount, nights, baseCurrency }}
              isPerPerson={isPerPerson(card.data.rooms?.find((quoted) => quoted.roomId === roomId) ?? {})}
            />
          )}
        </>
      )}
    </Sheet>
  );
}

/**
 * `roomId` is the room in force, which may be the first one by default, so one is marked before
 * the user has picked any.
 */
interface RoomTypesProps {
  rooms: readonly CatalogueRoomType[];
  roomId: string;
  onPick: (roomId: string) => void;
}

function RoomTypes({ rooms, roomId, onPick }: RoomTypesProps) {
  const { primaryStrong, onSurfaceVariant } = useTheme();
  return (
    <SheetField label="Room type">
      <View role="radiogroup" aria-label="Room type" className="gap-0.5">
        {rooms.map((room) => {
          const id = roomIdOf(room);
          // A missing or zero occupancy leaves the detail out.
          const sleeps = room.capacity?.maxTotalOccupancy;
          return (
            <PickerRow
              key={id}
              role="radio"
              title={room.roomType ?? ''}
              titleLines={2}
              detail={sleeps ? `Sleeps up to ${sleeps}` : null}
              selected={id === roomId}
              leading={
                id === roomId ? (
                  <MaterialIcon name="radio-button-checked" color={primaryStrong} />
                ) : (
                  <MaterialIcon name="radio-button-unchecked" color={onSurfaceVariant} />
                )
              }
              onPress={() => onPick(id)}
            />
          );
        })}
      </View>
    </SheetField>
  );
}

/**
 * The few fields that the loading and error views use, so the reads of room types and of the rate
 * card can share them.
 */
type Read = { data: unknown; error: unknown; isFetching: boolean; refetch: () => unknown };

/**
 * Trying again repeats the same read. Its promise is discarded here, because the outcome comes
 * back through the fields of `read`.
 */
const Unread = ({ title, detail, read }: { title: string; detail?: string; read: Read }) => (
  <Notice tone="error" icon="alert-circle-outline" title={title} detail={detail}>
    <Button variant="outlined" label="Try again" onPress={() => void read.refetch()} />
  </Notice>
);

/**
 * The live region lets a screen reader announce the wait without moving the focus to it.
 */
function Reading({ text, size }: { text: string; size: 'small' | 'large' }) {
  const { primary } = useTheme();
  return (
    <View aria-live="polite" className={`items-center gap-3 ${size === 'large' ? 'py-16' : 'flex-row'}`}>
      <ActivityIndicator size={size} color={primary} />
      <Text className="type-body-md shrink text-on-surface-variant">{text}</Text>
    </View>
  );
}

/**
 * Stands in for the room list and finds the first reason that applies: no start date, still
 * loading, failed, or really empty. The order matters, since a list that is still loading or has
 * failed is empty too and would otherwise be reported as a property without rooms.
 */
function NoRoomTypes({ isDated, types, byHand }: { isDated: boolean; types: Read; byHand: ReactNode }) {
  if (!isDated)
    return (
      <Notice
        tone="info"
        icon="calendar-outline"
        title="Set the trip’s dates first"
        detail="Rates are read for the stay’s own dates, so the trip needs its start date on Overview."
      />
    );
  // Checked before the error, so that a retry shows the loading text instead of the old failure.
  if (types.isFetching) return <Reading size="large" text="Loading this property’s room types…" />;
  if (types.error) return <Unread title="The room types could not be loaded" read={types} />;
  return (
    <Notice
      tone="info"
      icon="bed-outline"
      title="This property has no room types on file"
      detail="Add them in the hotel catalogue on the web and they arrive here with their rates, or close this and add a room by hand."
    >
      {byHand}
    </Notice>
  );
}

/**
 * An error counts only while nothing is being fetched, so a retry goes back to the reading text.
 * That text also covers the time before the first answer.
 */
const NoRateCard = ({ card, nights }: { card: Read; nights: number }) =>
  card.error && !card.isFetching ? (
    <Unread title="The rate card could not be read" detail={apiErrorMessage(card.error, '')} read={card} />
  ) : (
    <Reading size="small" text={`Reading the rate card for ${plural(nights, 'night')}…`} />
  );
