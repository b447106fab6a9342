/*
 * Draws one room of a stay as a panel: its photo, type and facts above, its prices below. The room
 * and its stay go together through the stay helpers, which give the facts line and the nightly
 * rates, while the caller supplies the photos and the money formatter. The row keeps no state: a
 * press on the photo only calls back, and the owner of the full-screen viewer decides what opens.
 */
import { Pressable, Text, View } from 'react-native';

import { plural } from '@/core/text/plural';
import { typeset } from '@/core/text/typeset';
import { ToneBadge } from '@/ui/badges/ToneBadge';
import { Photo } from '@/ui/media/Photo';
import { PhotoMark } from '@/ui/media/PhotoMark';
import type { PhotoSlide } from '@/ui/media/PhotoSlide';
import { RowPanel } from '@/ui/rows/RowPanel';

import { dotted } from '../lines/dotted';
import type { MoneyText } from '../lines/lineMoney';
import { PricedItem } from '../lines/PricedItem';
import type { ViewedRoom, ViewedStay } from '../lines/ViewedPackage';
import { nightlyRates, roomFacts } from './stayViewHelpers';

export interface RoomRowProps {
  room: ViewedRoom;
  stay: ViewedStay;
  /**
   * The first one becomes the thumbnail. An empty list leaves a bare icon tile that can't be
   * pressed, so `onOpenPhotos` is then never called.
   */
  photos: readonly PhotoSlide[];
  money: MoneyText;
  onOpenPhotos: () => void;
}

export function RoomRow({ room, stay, photos, money, onOpenPhotos }: RoomRowProps) {
  const facts = roomFacts(room, stay);
  const rates = nightlyRates(room, stay);
  // Empty text when there is no cost to show; the small line under the selling total then reads
  // "total" in place of "cost …".
  const totalCost = money(room.totalRoomCost);
  // Built once because it is drawn in either of two places: bare, or inside the pressable. With no
  // photos the `uri` is undefined and the bed icon is what remains to show.
  const tile = <Photo uri={photos[0]?.uri} icon="bed-outline" className="size-18 rounded-xl" />;
  // The count mark appears from two photos up and ignores touches, so a press on it still reaches
  // the photo. Below, a null nightly selling rate reads as "Rate not recorded", while a null
  // nightly cost is just left out.
  return (
    <RowPanel className="gap-3">
      <View className="flex-row items-start gap-4">
        {photos.length === 0 ? (
          tile
        ) : (
          <Pressable
            role="button"
            aria-label={`${plural(photos.length, 'photo')} of ${room.roomType || 'this room'}. Opens full screen`}
            className="active:opacity-90"
            onPress={onOpenPhotos}
          >
            {tile}
            {photos.length > 1 && (
              <View pointerEvents="none" className="absolute right-1 bottom-1">
                <PhotoMark icon="photo-library" text={String(photos.length)} />
              </View>
            )}
          </Pressable>
        )}
        <View className="flex-1 gap-0.5">
          <Text className="type-body-sm text-on-surface-variant">Room</Text>
          <Text className="type-body-lg text-on-surface">{room.roomType || 'Room type not recorded'}</Text>
          {!!facts && <Text className="type-body-sm text-on-surface-variant">{typeset(facts)}</Text>}
          {!!room.specialRequests && <Text className="type-body-sm text-caption">Request: {room.specialRequests}</Text>}
          {room.mealPlan === 'EP' && <ToneBadge label="No meals" tone="neutral" size="sm" />}
        </View>
      </View>
      <View accessible className="flex-row border-outline-variant border-t pt-3">
        <PricedItem
          amounts={
            <>
              <Text className="type-title-sm text-on-surface tabular-nums">{money(room.totalRoomSelling) || '—'}</Text>
              <Text className="type-body-sm text-caption tabular-nums">
                {totalCost ? `cost ${totalCost}` : 'total'}
              </Text>
            </>
          }
        >
          <Text className="type-body-md text-on-surface tabular-nums">
            {rates.selling === null ? 'Rate not recorded' : `${money(rates.selling)} a night`}
          </Text>
          <Text className="type-body-sm text-caption tabular-nums">
            {dotted(`per ${rates.basis}`, rates.cost !== null && `cost ${money(rates.cost)}`)}
          </Text>
        </PricedItem>
      </View>
    </RowPanel>
  );
}
