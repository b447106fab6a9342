/*
 * Draws one picture centred in the window and lets gestures scale and move it. The pinch and the
 * pan both write `zoom`, with the limits computed in `zoom.ts`, and the animated style reads it
 * without a React render. React state holds just what the tree depends on: whether the pan is on,
 * and whether the address failed to load.
 */
import { Image } from 'expo-image';
import { useState } from 'react';
import { View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle, useSharedValue } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';

import { PAPER } from '@/core/theme/palette';
import { Icon } from '@/ui/icons/Icon';

import type { PhotoSteps } from './PhotoPages';
import { type Area, moved, pinched, released, WHOLE } from './zoom';

export interface ZoomablePhotoProps extends PhotoSteps {
  uri: string;
  label: string;
  window: Area;
  /** The room that the bars leave to the picture. */
  picture: Area;
  onZoom: (isZoomed: boolean) => void;
}

/** A whole picture that two fingers enlarge and one finger then moves. */
export function ZoomablePhoto({ uri, label, window, picture, onZoom, ...steps }: ZoomablePhotoProps) {
  const [isZoomed, setZoomed] = useState(false);
  // Holds the address and not a flag, so a new `uri` is tried again without a reset.
  const [failedUri, setFailedUri] = useState<string | null>(null);
  const zoom = useSharedValue(WHOLE);
  const start = useSharedValue(WHOLE);
  const spot = useSharedValue({ x: 0, y: 0 });

  // Tells this component, which switches the pan, and the owner. The gesture callbacks run on the
  // UI thread and reach it through `scheduleOnRN`.
  const report = (value: boolean) => {
    setZoomed(value);
    onZoom(value);
  };

  const pinch = Gesture.Pinch()
    .onStart(({ focalX, focalY }) => {
      // `scale` in the updates counts from the start of the pinch, so each update is computed from
      // this snapshot. Applied to the running zoom, the factors would pile up.
      start.set(zoom.get());
      spot.set({ x: focalX, y: focalY });
      // Reported before anything has grown, so the owner knows of the zoom from the first moment
      // of the pinch.
      scheduleOnRN(report, true);
    })
    .onUpdate(({ scale, focalX, focalY, numberOfPointers }) => {
      // The last finger to leave would drag the picture along.
      if (numberOfPointers < 2) return;
      zoom.set(pinched(start.get(), scale, spot.get(), { x: focalX, y: focalY }, picture, window));
    })
    .onEnd(() => {
      // Let go at 1.03, the picture snaps back to scale 1 and false is reported; at 1.2 it stays
      // and the pan remains on.
      const end = released(zoom.get());
      zoom.set(end);
      scheduleOnRN(report, end.scale > 1);
    });
  // Off at normal size, which leaves one finger to the pages. The changes count from the previous
  // event, so they add to the current zoom and need no snapshot.
  const pan = Gesture.Pan()
    .enabled(isZoomed)
    .maxPointers(1)
    .onChange(({ changeX, changeY }) => {
      zoom.set(moved(zoom.get(), { x: changeX, y: changeY }, picture, window));
    });

  const style = useAnimatedStyle(() => {
    const { scale, x, y } = zoom.get();
    // The scale stands last, so `x` and `y` remain distances in the window; placed first, it would
    // multiply them.
    return { transform: [{ translateX: x }, { translateY: y }, { scale }] };
  });

  return (
    <GestureDetector gesture={Gesture.Simultaneous(pinch, pan)}>
      <Animated.View className="items-center justify-center" style={window}>
        <Animated.View accessible role="img" aria-label={label} {...steps} style={[picture, style]}>
          {uri === failedUri ? (
            <View className="flex-1 items-center justify-center opacity-75">
              <Icon name="image-outline" size={48} color={PAPER.onImage} />
            </View>
          ) : (
            <Image
              source={uri}
              accessibilityLabel=""
              contentFit="contain"
              transition={150}
              cachePolicy="memory-disk"
              style={picture}
              onError={() => setFailedUri(uri)}
            />
          )}
        </Animated.View>
      </Animated.View>
    </GestureDetector>
  );
}
