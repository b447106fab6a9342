// Only the workbench shows it: photos to leaf through.
import { useState } from 'react';
import { Text, useWindowDimensions, View } from 'react-native';

import type { IconName } from '@/ui/icons/Icon';

import { Photo } from './Photo';
import { PhotoMark } from './PhotoMark';
import { PhotoPages } from './PhotoPages';
import { type PhotoSlide, photoLabel } from './PhotoSlide';

export interface PhotoPagerProps {
  photos: readonly PhotoSlide[];
  /** Stands in for a photo that can't be shown. */
  icon: IconName;
  /** Width by height. */
  aspect?: number;
}

/**
 * Applies when the caller gives no `aspect`: a window 400 wide then gets photos 300 high.
 */
const USUAL_ASPECT = 4 / 3;

/** Photos as wide as the screen, with a position and a caption. */
export function PhotoPager({ photos, icon, aspect = USUAL_ASPECT }: PhotoPagerProps) {
  const { width } = useWindowDimensions();
  const [page, setPage] = useState(0);
  // Follows the window, so turning the phone resizes the photos. The height is rounded to a whole
  // number: 390 / (4 / 3) = 292.5 becomes 293.
  const size = { width, height: Math.round(width / aspect) };
  // `page` can outlive a list that has become shorter: page 4 of 3 photos shows index 2. With no
  // photos this is -1, for which the lookup below finds no caption.
  const current = Math.min(page, photos.length - 1);
  const caption = photos[current]?.caption;
  // Comes after the hooks, which have to run in the same order in every render, even with an empty
  // list.
  if (photos.length === 0) return <Photo icon={icon} style={size} />;
  return (
    <View className="gap-2">
      <View>
        <PhotoPages
          photos={photos}
          current={current}
          onChange={setPage}
          {...size}
          renderPhoto={(photo, index, steps) => (
            <Photo
              uri={photo.uri}
              icon={icon}
              style={size}
              label={photoLabel(photo, index, photos.length)}
              {...steps}
            />
          )}
        />
        {photos.length > 1 && (
          <View pointerEvents="none" className="absolute right-3 bottom-3">
            <PhotoMark text={`${current + 1} / ${photos.length}`} />
          </View>
        )}
      </View>
      {!!caption && <Text className="type-body-sm px-4 text-caption">{caption}</Text>}
    </View>
  );
}
