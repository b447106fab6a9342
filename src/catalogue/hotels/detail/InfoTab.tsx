/*
 * Lays out the first page of a hotel: contact buttons, warnings, key figures, rating, photos,
 * policies, amenities, contract and address. It reads nothing over the network itself; the hotel,
 * the counts and the signed photos come from the screen. Parts without content are left out or
 * show their own empty line. Pressing a photo sends its index back up, where the viewer is opened.
 */
import { Text, useWindowDimensions, View } from 'react-native';

import { callUrl, emailUrl, whatsappUrl } from '@/core/contact/contactLinks';
import { openLink } from '@/core/contact/openLink';
import { joined } from '@/core/text/joined';
import { plural } from '@/core/text/plural';
import { recordedLabel } from '@/models/gallery/googleReviews';
import type { CatalogueHotel } from '@/models/hotels/CatalogueHotel';
import { GoogleRatingRow } from '@/models/hotels/GoogleRatingRow';
import { hotelMap } from '@/models/hotels/hotelMap';
import { hotelGoogleReviews, reviewsVisibilityLabel } from '@/models/hotels/hotelReviews';
import { hotelSignal } from '@/models/hotels/hotelSignal';
import { contactPhone } from '@/models/hotels/hotelTexts';
import { entriesOf } from '@/models/line/entriesOf';
import { ActionButton } from '@/ui/chips/ActionButton';
import { ContactBar, ContactButton } from '@/ui/detail/ContactBar';
import { FactRow } from '@/ui/detail/FactRow';
import { FigureGrid } from '@/ui/detail/FigureGrid';
import { OverviewCard } from '@/ui/detail/OverviewCard';
import { DetailPage } from '@/ui/detail/screen/DetailPage';
import type { PhotoSlide } from '@/ui/media/PhotoSlide';

import { figure } from '../../entry/figure';
import { Notice } from '../../entry/Notice';
import { PhotoTile } from '../../entry/PhotoTile';
import { Amenities } from '../Amenities';
import { AddressCard } from './AddressCard';
import { ContractCard } from './ContractCard';
import { PoliciesCard } from './PoliciesCard';

export interface InfoTabProps {
  hotel: CatalogueHotel;
  /** Null until they have been read. */
  roomCount: number | null;
  /**
   * Null and 0 look alike on the page, since `figure` turns both into a muted dash.
   */
  seasonCount: number | null;
  /**
   * In the order of the viewer's photos, because a tile reports just its position.
   */
  photos: readonly PhotoSlide[];
  onOpenPhoto: (index: number) => void;
}

/**
 * Three rows of three. Further photos are counted on the last tile and reached through the viewer.
 */
const MOST_TILES = 9;
/** The margins of page and card, and the gaps between three tiles. */
const BESIDE_TILES = 84;

export function InfoTab({ hotel, roomCount, seasonCount, photos, onOpenPhoto }: InfoTabProps) {
  // One number serves both the call and the WhatsApp button.
  const phone = contactPhone(hotel.contact);
  // Without a map the Directions button stays in the bar but is disabled.
  const map = hotelMap(hotel);
  // A neutral signal is not shown here. Of the others, danger gets the `event-busy` icon and the
  // rest get `event`; the tone itself passes straight to the notice.
  const signal = hotelSignal(hotel);
  // Cleaned once, so the figure, the subtitle and the test for showing the card go by the same
  // list. The badges get no limit there, so no "+" count appears.
  const amenities = entriesOf(hotel.amenities);
  // The inactive notice needs `isActive` to be exactly false; a hotel without the field counts as
  // active. Missing supplier info is passed on as an empty object, which makes the contract card
  // say that nothing is recorded.
  return (
    <DetailPage footer="Rooms, seasons and rates are edited on the web.">
      <ContactBar>
        <ContactButton way="call" link={callUrl(phone)} />
        <ContactButton way="whatsapp" link={whatsappUrl(phone)} />
        <ContactButton way="email" link={emailUrl(hotel.contact?.email)} />
        <ActionButton
          material="directions"
          label="Directions"
          disabled={!map}
          onPress={() => openLink(map?.directionsUrl)}
        />
      </ContactBar>
      {hotel.isActive === false && (
        <Notice
          icon="pause-circle-outline"
          tone="neutral"
          text="Inactive. New quotations don’t offer this hotel; the quotations and bookings that use it keep it."
        />
      )}
      {signal && signal.tone !== 'neutral' && (
        <Notice
          icon={signal.tone === 'danger' ? 'event-busy' : 'event'}
          tone={signal.tone}
          text={`${signal.text}. Rates on file may no longer stand; confirm them with the property before quoting.`}
        />
      )}
      <OverviewCard title="At a glance">
        <FigureGrid
          figures={[
            figure('Room types', roomCount, 'On the Rooms tab'),
            figure('Seasons', seasonCount, 'Defined for your agency'),
            figure('Amenities', amenities.length),
            figure('Currency', hotel.currency, 'For contracted rates'),
          ]}
        />
      </OverviewCard>
      <RatingCard hotel={hotel} />
      {photos.length > 0 && <PhotosCard photos={photos} onOpenPhoto={onOpenPhoto} />}
      <PoliciesCard hotel={hotel} />
      {amenities.length > 0 && (
        <OverviewCard title="Amenities" subtitle={plural(amenities.length, 'amenity', 'amenities')}>
          <Amenities amenities={amenities} />
        </OverviewCard>
      )}
      <ContractCard contract={hotel.supplierInfo ?? {}} />
      <AddressCard hotel={hotel} />
    </DetailPage>
  );
}

/**
 * Needs a rating, not just a reviews record. The row that opens the reviews is left out when the
 * address is an empty string, but the rating still shows.
 */
function RatingCard({ hotel }: { hotel: CatalogueHotel }) {
  const reviews = hotelGoogleReviews(hotel);
  if (!reviews || reviews.rating === null) return null;
  return (
    <OverviewCard title="Google rating">
      <View className="gap-1">
        <GoogleRatingRow reviews={reviews} compact={false} />
        <Text className="type-body-sm text-caption">
          {joined([reviewsVisibilityLabel(reviews), recordedLabel(reviews.recordedAt)], ' · ')}
        </Text>
      </View>
      {reviews.url !== '' && (
        <FactRow
          icon="logo-google"
          label="Opens Google Maps"
          value="Read the reviews"
          onPress={() => openLink(reviews.url)}
        />
      )}
    </OverviewCard>
  );
}

function PhotosCard({ photos, onOpenPhoto }: Pick<InfoTabProps, 'photos' | 'onOpenPhoto'>) {
  // Rounded down so that three tiles never outgrow the row: a window 412 wide leaves 328, which
  // gives tiles of 109 and a total of 327. Rounding up to 110 would need 330 and push the third
  // tile onto the next line. The window hook makes the tiles follow a rotation.
  const side = Math.floor((useWindowDimensions().width - BESIDE_TILES) / 3);
  return (
    <OverviewCard title="Photos" subtitle={plural(photos.length, 'photo')}>
      <View className="flex-row flex-wrap gap-2.5">
        {photos.slice(0, MOST_TILES).map((photo, index) => {
          // Above zero on the ninth tile alone, and just when there are more than nine photos.
          // With 12 photos, index 8 gets 12 - 9 = 3 and shows "+3" over the ninth photo; with
          // exactly nine it gets 0 and stays plain. The tile still opens its own photo, from where
          // the others follow.
          const more = index === MOST_TILES - 1 ? photos.length - MOST_TILES : 0;
          return (
            <PhotoTile
              key={photo.key}
              photo={photo}
              index={index}
              width={side}
              height={side}
              label={more > 0 ? plural(more, 'more photo') : undefined}
              onOpen={onOpenPhoto}
            >
              {more > 0 && (
                <View className="absolute inset-0 items-center justify-center rounded-xl bg-scrim/55">
                  <Text className="type-title-lg text-on-primary">+{more}</Text>
                </View>
              )}
            </PhotoTile>
          );
        })}
      </View>
    </OverviewCard>
  );
}
