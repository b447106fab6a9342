import { usePhotoUrls } from '@/core/photos/usePhotoUrls';
import { hotelGallery, roomGallery } from '@/models/hotels/catalogueGallery';
import { useHotel, useHotelRooms } from '@/models/hotels/hotelQueries';

import { ownPicture, shownPhotos } from '../lines/shownPhotos';
import type { ViewedStay } from '../lines/ViewedPackage';
import { stayRef } from './stayViewHelpers';

/** What the catalogue adds to a stay. While it loads, or when it can't be read, the stay shows what it holds itself. */
export function useStayCatalogue(stay: ViewedStay) {
  const hotelId = String(stay.hotelId ?? '');
  const { data: hotel } = useHotel(hotelId);
  const { data: roomTypes } = useHotelRooms(hotelId);
  const hotelRefs = [stayRef(stay), ...hotelGallery(hotel)];
  const roomRefs = (stay.rooms ?? []).map((room) => [
    ownPicture(room, room.roomImage),
    ...roomGallery(roomTypes?.find(({ _id }) => String(_id) === String(room.roomTypeId))),
  ]);
  const { urls } = usePhotoUrls([...hotelRefs, ...roomRefs.flat()]);
  return { hotel, photos: shownPhotos(hotelRefs, urls), roomPhotos: roomRefs.map((refs) => shownPhotos(refs, urls)) };
}
