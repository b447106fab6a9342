/*
 * Shows one stretch of nights without a hotel, with the candidate chosen for it and chips to
 * choose another or none. The choice is a rank into the options and is owned by the caller: a chip
 * reports its rank, and the card follows when the new rank comes in. Keeping a hotel is a separate
 * request that goes by the hotel's id, because a rank means nothing outside this list.
 */
import { Text, View } from 'react-native';
import { formatMoney } from '@/core/money/formatMoney';
import { joined } from '@/core/text/joined';
import type { HotelStay } from '@/models/stays/HotelStay';
import { contractWarning } from '@/models/stays/rooms/catalogueSelection';
import { nightsLabel } from '@/models/stays/stayNights';
import { hotelTotals } from '@/models/stays/stayStats';
import { hotelsIn } from '@/quotation/editors/stays/catalogue/hotelsIn';
import { QuietButton } from '@/ui/buttons/QuietButton';
import { Chip } from '@/ui/chips/Chip';
import { Notice } from '@/ui/editor/Notice';
import { RowBody } from '@/ui/rows/RowBody';
import { NO_HOTEL, type StayOption } from './buildStay';

export interface PlannedStayCardProps extends StayOption {
  rank: number;
  isKept: boolean;
  currency: string;
  onChoose: (rank: number) => void;
  /** Null lets the kept hotel go. */
  onKeep: (hotelId: string | null) => void;
}

/**
 * A missing count is taken as 1, and 1 is not printed: two Deluxe and one Suite read '2 × Deluxe +
 * Suite'.
 */
const roomsText = ({ rooms }: HotelStay) =>
  rooms.map(({ roomCount = 1, roomType }) => `${roomCount > 1 ? `${roomCount} × ` : ''}${roomType}`).join(' + ');

/** One stretch of open nights: the hotel chosen for it, and the others on offer. */
export function PlannedStayCard({ stay, options, rank, isKept, currency, onChoose, onKeep }: PlannedStayCardProps) {
  // A negative rank, or one past the end of the list, finds no option. The empty object then
  // leaves all three values undefined, and the card shows the text for nights without a hotel
  // instead of failing.
  const { accommodation, suggestion, error } = options[rank] ?? {};
  // Taken from the suggestion and not from the accommodation, so the button to keep the hotel
  // depends on a hotel with an id and not on there being a stay to add.
  const hotelId = suggestion?.hotel?._id;
  // Asked only when there is an accommodation, since without one no contract is in play.
  const warning = accommodation && contractWarning(suggestion?.pricing);
  // Where a town has no hotel of the catalogue, the planner proposes one elsewhere.
  const isElsewhere = suggestion?.hotel && hotelsIn([suggestion.hotel], [stay.city]).length === 0;
  // The headline price and the chips share this function, so the same option can't show two
  // different amounts.
  const price = (priced: HotelStay) => formatMoney(hotelTotals(priced).sell, currency);
  // Also names the radio group, which tells a screen reader which nights the chips belong to.
  const heading = joined([nightsLabel({ fromNight: stay.startNight, nights: stay.nights }), stay.city], ' · ');

  // An option without an accommodation keeps its chip, so the ranks still match the list, but
  // can't be pressed. If its hotel has no name it is labelled by place, counted from 1: the option
  // at index 1 becomes 'Option 2'. The chip for no hotel appears only beside other options and is
  // selected for any negative rank.
  return (
    <View className="gap-3 rounded-2xl border border-outline-variant p-4">
      <View className="gap-1">
        <Text role="heading" className="type-label-lg text-on-surface-variant">
          {heading}
        </Text>
        {accommodation ? (
          <View className="flex-row">
            <RowBody trailing={<Text className="type-title-md text-on-surface">{price(accommodation)}</Text>}>
              <Text className="type-title-md text-on-surface">
                {`${accommodation.hotelName}${accommodation.starRating ? `  ${accommodation.starRating}★` : ''}`}
              </Text>
              <Text className="type-body-md text-on-surface-variant">
                {joined(
                  [isElsewhere && accommodation.city, roomsText(accommodation), suggestion?.option?.mealPlan],
                  ' · ',
                )}
              </Text>
            </RowBody>
          </View>
        ) : (
          <Text className="type-body-md text-on-surface">
            {stay.gap || 'No hotel for these nights. Add one by hand after accepting.'}
          </Text>
        )}
      </View>
      {!!warning && <Notice tone="warning" icon="calendar-outline" title={warning} />}
      {options.length > 0 && (
        <View role="radiogroup" aria-label={heading} className="flex-row flex-wrap gap-2">
          {options.map((option, place) => (
            <Chip
              // biome-ignore lint/suspicious/noArrayIndexKey: a candidate is known by its rank.
              key={place}
              role="radio"
              size="md"
              label={joined(
                [
                  option.suggestion.hotel?.name || `Option ${place + 1}`,
                  option.accommodation && price(option.accommodation),
                ],
                ' · ',
              )}
              selected={place === rank}
              disabled={!option.accommodation}
              onPress={() => onChoose(place)}
            />
          ))}
          <Chip role="radio" size="md" label="No hotel" selected={rank < 0} onPress={() => onChoose(NO_HOTEL)} />
        </View>
      )}
      {!!error && <Text className="type-body-md text-error">{error}</Text>}
      {!!hotelId && (
        <QuietButton
          material="push-pin"
          label={isKept ? 'Stop keeping this hotel' : 'Keep this hotel and re-plan the rest'}
          onPress={() => onKeep(isKept ? null : hotelId)}
        />
      )}
    </View>
  );
}
