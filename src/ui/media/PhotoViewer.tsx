/*
 * Shows the photos that have an address in a modal window, with a close button, title and position
 * above and a caption below. The page index lives here and goes down to PhotoPages, which reports
 * swipes and screen reader steps back. Each ZoomablePhoto reports whether it is enlarged, and that
 * switches paging off, so that one finger moves the picture instead of turning the page.
 */
import { StatusBar } from 'expo-status-bar';
import { useState } from 'react';
import { Pressable, Text, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { PAPER } from '@/core/theme/palette';
import { MaterialIcon } from '@/ui/icons/MaterialIcon';
import { ModalWindow } from '@/ui/overlay/ModalWindow';

import { PhotoPages } from './PhotoPages';
import { type PhotoSlide, photoLabel } from './PhotoSlide';
import { ZoomablePhoto } from './ZoomablePhoto';

/** What the bar above and the caption below take from the picture. */
const BARS = 112;

export interface PhotoViewerProps {
  photos: readonly PhotoSlide[];
  /** The index of the photo to open with. */
  start?: number;
  /** What the photos show, such as a hotel. */
  title?: string;
  onClose: () => void;
}

/** Photos full screen. The owner mounts it while it is open. */
export function PhotoViewer({ photos, start = 0, title, onClose }: PhotoViewerProps) {
  const window = useWindowDimensions();
  const { top, bottom } = useSafeAreaInsets();
  // From here on, indexes and counts refer to this list and not to `photos`.
  const usable = photos.filter(({ uri }) => uri !== '');
  // `start` counts in `photos`, so it is translated by key: of a, b and c, where b has no address,
  // start 2 is c and becomes index 1. A start at b, or outside the list, finds -1 and opens the
  // first photo. The function runs at mount alone, so a later change of `start` has no effect.
  const [page, setPage] = useState(() =>
    Math.max(
      0,
      usable.findIndex(({ key }) => key === photos[start]?.key),
    ),
  );
  // Kept here as well as in the photo, because the pages around it have to stop swiping.
  const [isZoomed, setZoomed] = useState(false);
  // Stays inside the list when it gets shorter; -1 when it is empty, which the return below
  // catches after all hooks have run.
  const current = Math.min(page, usable.length - 1);
  const caption = usable[current]?.caption?.trim();
  if (usable.length === 0) return null;

  const size = { width: window.width, height: window.height };
  // A window 800 high with insets of 24 and 16 leaves 800 - 24 - 16 - 112 = 648 for the picture.
  // The page itself keeps the full height.
  const picture = { width: size.width, height: size.height - top - bottom - BARS };
  return (
    <ModalWindow visible title={title || 'Photos'} animation="fade" transparent onRequestClose={onClose}>
      <StatusBar style="light" />
      <View className="flex-1 bg-scrim">
        <PhotoPages
          photos={usable}
          current={current}
          onChange={setPage}
          {...size}
          enabled={!isZoomed}
          renderPhoto={(photo, index, steps) => (
            <ZoomablePhoto
              uri={photo.uri}
              label={photoLabel(photo, index, usable.length, title)}
              window={size}
              picture={picture}
              onZoom={setZoomed}
              {...steps}
            />
          )}
        />
        <View
          pointerEvents="box-none"
          className="absolute inset-x-0 flex-row items-center gap-1 px-1"
          style={{ top: top + 4 }}
        >
          <Pressable
            role="button"
            aria-label="Close photos"
            hitSlop={8}
            className="size-12 items-center justify-center rounded-full active:bg-on-primary/10"
            onPress={onClose}
          >
            <MaterialIcon name="close" color={PAPER.onImage} />
          </Pressable>
          <View className="flex-1 pr-4">
            {!!title && (
              <Text numberOfLines={1} className="type-title-md" style={{ color: PAPER.onImage }}>
                {title}
              </Text>
            )}
            {usable.length > 1 && (
              <Text className="type-body-sm opacity-75" style={{ color: PAPER.onImage }}>
                {current + 1} of {usable.length}
              </Text>
            )}
          </View>
        </View>
        {!!caption && (
          <View
            pointerEvents="none"
            className="absolute inset-x-0 bottom-0 bg-scrim/45 px-4 pt-4"
            style={{ paddingBottom: bottom + 16 }}
          >
            <Text className="type-body-md" style={{ color: PAPER.onImage }}>
              {caption}
            </Text>
          </View>
        )}
      </View>
    </ModalWindow>
  );
}
