/*
 * Reads one hotel by the id in the route and shows it as a screen with a photo head, a menu and
 * tabs. The outer component waits at a gate for the hotel; the inner one then reads rooms, seasons
 * and rate overrides and shares them among the tabs. Photos of the hotel and its rooms are
 * prepared together, and a single viewer, held in state here, opens over the screen for either.
 */
import { useLocalSearchParams } from 'expo-router';
import { useState } from 'react';
import { View } from 'react-native';

import { useBaseCurrency } from '@/core/settings/useMySettings';
import type { CatalogueHotel } from '@/models/hotels/CatalogueHotel';
import { hotelGallery, roomGallery } from '@/models/hotels/catalogueGallery';
import { useHotel, useHotelRateOverrides, useHotelRooms, useHotelSeasons } from '@/models/hotels/hotelQueries';
import { hotelGoogleReviews } from '@/models/hotels/hotelReviews';
import { hotelClassLabel, hotelPlace } from '@/models/hotels/hotelTexts';
import { Stars } from '@/models/hotels/Stars';
import { DetailGate } from '@/ui/detail/screen/DetailGate';
import { DetailScreen } from '@/ui/detail/screen/DetailScreen';
import { HeroBadge } from '@/ui/detail/screen/HeroBadge';
import { HeroFact, HeroHeading, HeroText } from '@/ui/detail/screen/HeroHeading';
import { PhotoViewer, type PhotoViewerProps } from '@/ui/media/PhotoViewer';
import { useLeave } from '@/ui/screen/useLeave';

import { slidesOf, useGalleries } from '../../entry/useGalleries';
import { PerformanceTab } from '../performance/PerformanceTab';
import { RatePlanTab } from '../rates/RatePlanTab';
import { SeasonsTab } from '../rates/SeasonsTab';
import { RoomsTab } from '../rooms/RoomsTab';
import { useHotelActions } from '../useHotelActions';
import { useHotelPermissions } from '../useHotelPermissions';
import { type HotelTab, VIEW_HOTEL_TABS } from './hotelTabs';
import { InfoTab } from './InfoTab';

/**
 * Both the parent of the gate and the place to go after the hotel is deleted.
 */
const LIST = '/more/hotels';

export function HotelDetailScreen() {
  const { id } = useLocalSearchParams<{ id: string }>();
  return (
    <DetailGate id={id} read={useHotel(id)} parent={LIST} title="Hotel">
      {(hotel) => <HotelDetail hotel={hotel} />}
    </DetailGate>
  );
}

/**
 * Mounted from the gate's child function, so its hooks can count on a hotel and its `_id`.
 */
function HotelDetail({ hotel }: { hotel: CatalogueHotel }) {
  const [tab, setTab] = useState<HotelTab>('info');
  // Null while closed. An open viewer also pauses the screen behind it.
  const [viewer, setViewer] = useState<Omit<PhotoViewerProps, 'onClose'> | null>(null);
  const { performance } = useHotelPermissions();
  const { items } = useHotelActions(hotel, { view: false, contact: false, onDeleted: useLeave(LIST) });
  // Read here and not inside the tabs: the info tab needs the counts, and the galleries below need
  // the rooms.
  const rooms = useHotelRooms(hotel._id);
  const seasons = useHotelSeasons();
  const overrides = useHotelRateOverrides(hotel._id);
  const reads = [rooms, seasons, overrides];
  const baseCurrency = useBaseCurrency();
  // With `||` an empty currency falls back to the base currency too, not just a missing one.
  const currency = hotel.currency || baseCurrency;

  const gallery = hotelGallery(hotel);
  // The hotel's gallery must stay first and the rooms must follow in the order of `rooms.data`,
  // since the next line takes the result apart by position. Until the rooms are read, the hotel's
  // gallery is the only one.
  const { photos, signed } = useGalleries([gallery, ...(rooms.data ?? []).map(roomGallery)]);
  const [hotelPhotos = [], ...roomPhotos] = photos;
  // The hero slides and the info tab's tiles both follow the order of the hotel's gallery, so an
  // index from either finds the same photo.
  const openPhoto = (start: number) => setViewer({ photos: hotelPhotos, start, title: hotel.name ?? '' });

  const renderPage = (key: HotelTab) => {
    switch (key) {
      case 'info':
        return (
          <InfoTab
            hotel={hotel}
            roomCount={rooms.data?.length ?? null}
            seasonCount={seasons.data?.length ?? null}
            photos={hotelPhotos}
            onOpenPhoto={openPhoto}
          />
        );
      case 'rooms':
        // `roomPhotos[0]` belongs to the first room of `rooms.data`, and so on; sorting one
        // without the other would mix up the photos. This tab fills the viewer itself, title
        // included.
        return <RoomsTab rooms={rooms} currency={currency} galleries={roomPhotos} onOpenPhoto={setViewer} />;
      case 'seasons':
        // Unread rooms arrive here as an empty list, whereas the seasons and overrides come with
        // their read status.
        return <SeasonsTab seasons={seasons} rooms={rooms.data ?? []} overrides={overrides} />;
      case 'rate-plan':
        return <RatePlanTab rooms={rooms} seasons={seasons} overrides={overrides} currency={currency} />;
      case 'performance':
        return <PerformanceTab hotelId={hotel._id} />;
    }
  };

  // `version` gathers what the pages draw from: the hotel, the currency, `signed`, and the data
  // and status of three reads, nine entries in all. A new source used in `renderPage` belongs
  // there as well.
  return (
    <DetailScreen
      head={{ slides: slidesOf(gallery), backdrop: 'property', onOpen: openPhoto }}
      badges={hotel.isActive === false && <HeroBadge label="Inactive" tone="warning" icon="pause-circle-outline" />}
      heading={<HotelHeading hotel={hotel} />}
      menu={{ items }}
      tabs={VIEW_HOTEL_TABS.filter(({ id }) => performance || id !== 'performance').map(({ id, label }) => ({
        key: id,
        label,
      }))}
      tab={tab}
      onTabChange={setTab}
      renderPage={renderPage}
      version={[hotel, currency, signed, ...reads.flatMap(({ data, status }) => [data, status])]}
      onRefresh={() => {
        // The refetches start together; none waits for another.
        for (const read of reads) void read.refetch();
      }}
      paused={viewer !== null}
    >
      {viewer && <PhotoViewer {...viewer} onClose={() => setViewer(null)} />}
    </DetailScreen>
  );
}

/**
 * Tests the rating against null, so a rating of 0 would still show, as 0.0. A whole 4 is written
 * 4.0.
 */
function HotelHeading({ hotel }: { hotel: CatalogueHotel }) {
  const rating = hotelGoogleReviews(hotel)?.rating ?? null;
  return (
    <HeroHeading overline={hotelClassLabel(hotel)} title={hotel.name ?? ''}>
      <HeroFact icon="location-outline" text={hotelPlace(hotel) || hotel.address?.country} />
      {rating !== null && (
        <View accessible aria-label={`Google rating ${rating} out of 5`} className="flex-row items-center gap-1">
          <HeroText className="type-label-lg font-semibold">{rating.toFixed(1)}</HeroText>
          <Stars rating={rating} size={13} onPhoto />
        </View>
      )}
    </HeroHeading>
  );
}
