import { useState } from 'react';
import { Pressable, useWindowDimensions, View } from 'react-native';

import { Photo } from './Photo';
import { PhotoMark } from './PhotoMark';
import { PhotoPages } from './PhotoPages';
import type { PhotoSlide } from './PhotoSlide';

export interface PhotoHeroProps {
  /** At least one. */
  photos: readonly PhotoSlide[];
  /** What they show, such as a hotel. */
  name: string;
  /** With the index of the photo that was tapped. */
  onOpen: (index: number) => void;
}

/** The photo card of a group of rows. A tap opens the photos full screen. */
export function PhotoHero({ photos, name, onOpen }: PhotoHeroProps) {
  const width = useWindowDimensions().width - 32;
  const [page, setPage] = useState(0);
  const size = { width, height: Math.round(0.6 * width) };
  const current = Math.min(page, photos.length - 1);
  return (
    <View className="overflow-hidden rounded-sm" style={size}>
      <PhotoPages
        photos={photos}
        current={current}
        onChange={setPage}
        {...size}
        renderPhoto={({ uri }, index, steps) => (
          <Pressable
            role="button"
            className="active:opacity-90"
            aria-label={`Photo ${index + 1} of ${photos.length}, ${name}. Opens full screen`}
            onPress={() => onOpen(index)}
            {...steps}
          >
            <Photo uri={uri} icon="image-outline" style={size} />
          </Pressable>
        )}
      />
      <View pointerEvents="none" className="absolute right-3 bottom-3">
        <PhotoMark icon="photo-library" text={photos.length > 1 ? `${current + 1} / ${photos.length}` : '1 photo'} />
      </View>
    </View>
  );
}
