/*
 * Draws one stay of a quotation as a group of rows: hotel header, dates, rooms, wishes,
 * cancellation bands, total and, where the caller allows it, a link for sharing with the hotel.
 * The stay's own record comes first, and the catalogue hotel fills in what it lacks or adds photos
 * and reviews. Header and rooms share a single photo viewer, which is rendered beside the group
 * and opened through `openPhotos`. The texts are worked out before the markup, so that a row can
 * be dropped when its text is empty.
 */
import { Text } from 'react-native';
import { typeset } from '@/core/text/typeset';

import { GoogleRatingRow } from '@/models/hotels/GoogleRatingRow';
import { hotelGoogleReviews } from '@/models/hotels/hotelReviews';
import { hotelPlace } from '@/models/hotels/hotelTexts';
import { stayNightCount } from '@/records/bookings/stayNightCount';
import { describeRoomCount } from '@/records/bookings/stayTexts';
import { LinkRow } from '@/ui/rows/LinkRow';
import { RowGroup } from '@/ui/rows/RowGroup';
import { ValueRow } from '@/ui/rows/ValueRow';

import { dotted } from '../lines/dotted';
import { LineHeader } from '../lines/LineHeader';
import { LineStates } from '../lines/LineStates';
import { lineStates } from '../lines/lineChips';
import { formatLineDay } from '../lines/lineDates';
import type { MoneyText } from '../lines/lineMoney';
import { usePhotoViewer } from '../lines/usePhotoViewer';
import type { ViewedStay } from '../lines/ViewedPackage';
import { DatesRow } from './DatesRow';
import { describeCancellationRules } from './describeCancellationRules';
import { RoomRow } from './RoomRow';
import { costText, hotelNameOf, nightsText, shareBlocker, stars, stayCaption } from './stayViewHelpers';
import { useStayCatalogue } from './useStayCatalogue';

export interface StayGroupProps {
  stay: ViewedStay;
  /** Its place, from 1, among `count` stays. */
  n: number;
  /**
   * Above 1 the title carries the number, as in "Stay 2"; a lone stay is titled plain "Stay".
   */
  count: number;
  money: MoneyText;
  /**
   * Leaving it out removes the share row altogether, whereas a stay that can't be shared yet keeps
   * the row, disabled and with the reason as its hint.
   */
  onShareWithHotel?: (workOrderId: string, hotelName: string) => void;
}

/**
 * Shown as the group's footer only when at least one cancellation band is listed.
 */
const DEADLINES = 'Cancellation deadlines as recorded when this quotation was priced, counted back from check-in.';

export function StayGroup({ stay, n, count, money, onShareWithHotel }: StayGroupProps) {
  // `roomPhotos` runs parallel to `stay.rooms`: entry 0 holds the photos of room 0. The rooms
  // below are matched to it by index, so filtering or reordering them here would put photos on the
  // wrong room.
  const { hotel, photos, roomPhotos } = useStayCatalogue(stay);
  const { viewer, openPhotos } = usePhotoViewer();
  const name = hotelNameOf(stay);
  // The city stored on the stay wins. The hotel's place is only a fallback, so a stay without a
  // city shows none until the catalogue hotel has been read.
  const city = stay.city || (hotel ? hotelPlace(hotel) : '');
  // Undefined until the hotel is read. Even then the rating row is drawn only if the reviews are
  // marked visible to customers.
  const reviews = hotel && hotelGoogleReviews(hotel);
  // Only an explicit `false` on the hotel counts as photos being withheld. A hotel that hasn't
  // loaded, or has no such setting, is described as sharing them.
  const caption = stayCaption(stay, photos.length, hotel?.sharePhotosOnLink !== false);
  const rooms = stay.rooms ?? [];
  // Passing the present check-in makes the deadlines follow a stay that was moved: a 14-day band
  // on a check-in of 20 March ends on 6 March, whatever date was stored with the rule.
  const bands = describeCancellationRules(stay.cancellationSchedule, { money, checkIn: stay.checkInDate });
  // Null means the stay has a work order. Any text both disables the share row and replaces its
  // hint, so the id turned into a string on press is a real one.
  const blocker = shareBlocker(stay);
  // Only the first band's label starts with "Cancellation ·"; those after it carry just their
  // window and read as a continuation. The room count is left out of the total's label when the
  // stay lists no rooms.
  return (
    <>
      <RowGroup title={dotted(count > 1 ? `Stay ${n}` : 'Stay', city)} footer={bands.length > 0 && DEADLINES}>
        <LineHeader title={name} photos={photos} icon="hotel" onOpenPhotos={openPhotos}>
          <StarsAndCity rating={stay.starRating} city={city} />
          <LineStates states={lineStates(stay)} />
          {reviews?.visibleToCustomers && <GoogleRatingRow reviews={reviews} />}
          {!!caption && <Text className="type-body-sm text-caption">{typeset(caption)}</Text>}
        </LineHeader>
        <DatesRow stay={stay} />
        {rooms.map((room, index) => (
          <RoomRow
            // biome-ignore lint/suspicious/noArrayIndexKey: room lines have no identity.
            key={index}
            room={room}
            stay={stay}
            photos={roomPhotos[index] ?? []}
            money={money}
            onOpenPhotos={() => openPhotos({ photos: roomPhotos[index] ?? [], title: room.roomType || name })}
          />
        ))}
        <StayWishes stay={stay} />
        {bands.map(({ when, charge, deadline }, index) => (
          <ValueRow
            // biome-ignore lint/suspicious/noArrayIndexKey: two bands may read alike, and the rows keep no state.
            key={index}
            icon="event-busy"
            label={index === 0 ? `Cancellation · ${when}` : when}
            value={charge}
            supporting={deadline && `Until ${formatLineDay(deadline)}`.trim()}
          />
        ))}
        <ValueRow
          icon="receipt-long"
          label={dotted(
            'Stay total',
            rooms.length > 0 && describeRoomCount(stay),
            nightsText(stayNightCount(stay)),
            'excl. taxes',
          )}
          value={money(stay.sellingPrice)}
          placeholder="Not priced yet"
          supporting={costText(stay.costPrice, money)}
        />
        {onShareWithHotel && (
          <LinkRow
            icon="forward-to-inbox"
            title="Share with hotel"
            hint={blocker ?? 'Email or WhatsApp the reservation request to the hotel’s desk'}
            disabled={blocker !== null}
            onPress={() => onShareWithHotel(String(stay.supplierManagementId), name)}
          />
        )}
      </RowGroup>
      {viewer}
    </>
  );
}

/**
 * Shows the stars and the city on one line, with the dot between them only when both exist. The
 * label gives screen readers the rating in words in place of a run of star characters.
 */
function StarsAndCity({ rating, city }: { rating: ViewedStay['starRating']; city: string }) {
  const drawn = stars(rating);
  // A rating that rounds to zero draws no stars, so without a city there would be an empty line of
  // text in the header.
  if (!drawn && !city) return null;
  return (
    <Text aria-label={dotted(drawn && `${rating}-star`, city)} className="type-body-md text-on-surface-variant">
      {!!drawn && <Text className="text-warning">{drawn}</Text>}
      {drawn && city ? `  ·  ${city}` : city}
    </Text>
  );
}

/**
 * Free text taken from the stay, each in a row that vanishes when it has nothing to say. The
 * hotel's terms are trimmed for that test, so terms made of spaces alone give no row, but they are
 * shown as stored.
 */
function StayWishes({ stay: { specialRequests, paxConfiguration, hotelCancellationPolicy } }: { stay: ViewedStay }) {
  return (
    <>
      {!!specialRequests && (
        <ValueRow icon="chat-bubble-outline" label="Special requests" value={specialRequests} valueLines={6} />
      )}
      {!!paxConfiguration && (
        <ValueRow icon="people-outline" label="Guest arrangement" value={paxConfiguration} valueLines={6} />
      )}
      {!!hotelCancellationPolicy?.trim() && (
        <ValueRow icon="policy" label="Hotel cancellation terms" value={hotelCancellationPolicy} valueLines={8} />
      )}
    </>
  );
}
