import { Text, useWindowDimensions, View } from 'react-native';

import { plural } from '@/core/text/plural';
import { EmptyTab } from '@/ui/detail/EmptyTab';
import { OverviewCard } from '@/ui/detail/OverviewCard';
import { DetailPage } from '@/ui/detail/screen/DetailPage';
import type { PhotoSlide } from '@/ui/media/PhotoSlide';

import { PhotoTile } from '../../entry/PhotoTile';

export interface GalleryTabProps {
  photos: readonly PhotoSlide[];
  onOpenPhoto: (index: number) => void;
}

/** The margins of page, card and grid, and the gap between two tiles. */
const BESIDE_TILES = 80;

export function GalleryTab({ photos, onOpenPhoto }: GalleryTabProps) {
  const width = Math.floor((useWindowDimensions().width - BESIDE_TILES) / 2);
  if (photos.length === 0) {
    return (
      <EmptyTab
        icon="photo-library"
        title="No photos yet"
        hint="Photos added on the web appear here and on the quotation."
      />
    );
  }
  return (
    <DetailPage>
      <OverviewCard title="Gallery" subtitle={`${plural(photos.length, 'photo')} · tap one to see it full screen`}>
        <View className="flex-row flex-wrap gap-2 pl-1">
          {photos.map((photo, index) => (
            <PhotoTile
              key={photo.key}
              photo={photo}
              index={index}
              width={width}
              height={Math.round(0.75 * width)}
              onOpen={onOpenPhoto}
            >
              {!!photo.caption && (
                <Text numberOfLines={1} className="type-body-sm text-caption">
                  {photo.caption}
                </Text>
              )}
            </PhotoTile>
          ))}
        </View>
      </OverviewCard>
    </DetailPage>
  );
}
