import type { UseQueryResult } from '@tanstack/react-query';
import { Text } from 'react-native';

import { plural } from '@/core/text/plural';
import type { CatalogueRoomType } from '@/models/hotels/CatalogueHotel';
import { EmptyTab } from '@/ui/detail/EmptyTab';
import { DetailPage } from '@/ui/detail/screen/DetailPage';
import type { PhotoSlide } from '@/ui/media/PhotoSlide';
import { Failed } from '@/ui/states/Failed';

import { Pending } from '../../entry/Pending';
import { RoomCard } from './RoomCard';

export interface RoomsTabProps {
  rooms: UseQueryResult<CatalogueRoomType[]>;
  currency: string;
  /** The photos of each room type, in the order of the rooms. */
  galleries: readonly (readonly PhotoSlide[])[];
  onOpenPhoto: (view: { photos: readonly PhotoSlide[]; start: number; title?: string }) => void;
}

export const RoomsTab = (props: RoomsTabProps) => (
  <DetailPage>
    <Rooms {...props} />
  </DetailPage>
);

function Rooms({ rooms, currency, galleries, onOpenPhoto }: RoomsTabProps) {
  if (rooms.isPending) return <Pending lines={4} />;
  if (rooms.isError) return <Failed what="the room types" error={rooms.error} onRetry={rooms.refetch} />;
  if (!rooms.data?.length) {
    return (
      <EmptyTab
        icon="bed"
        title="No room types yet"
        hint="Add room types on the web to quote this hotel. Each one is a rate card."
      />
    );
  }
  return (
    <>
      <Text className="type-body-sm px-1 text-caption">
        {plural(rooms.data.length, 'room type')} · tap a photo to see it full screen
      </Text>
      {rooms.data.map((room, place) => {
        const photos = galleries[place] ?? [];
        return (
          <RoomCard
            key={room._id ?? room.id}
            room={room}
            currency={currency}
            photos={photos}
            onOpenPhoto={(start) => onOpenPhoto({ photos, start, title: room.roomType ?? '' })}
          />
        );
      })}
    </>
  );
}
