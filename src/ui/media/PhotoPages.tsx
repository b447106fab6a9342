/*
 * Lets the owner page through photos by index while SwipePages works with their keys. The owner
 * holds `current`; a swipe comes back as a key, is turned into an index and goes out through
 * `onChange`. Screen reader actions take the same way out, one photo forwards or back.
 */
import type { ReactNode } from 'react';
import type { AccessibilityProps } from 'react-native';
import { useSharedValue } from 'react-native-reanimated';

import { SwipePages } from '@/ui/tabs/SwipePages';

import type { PhotoSlide } from './PhotoSlide';

const STEPS = [
  { name: 'increment', label: 'Next photo' },
  { name: 'decrement', label: 'Previous photo' },
];

export type PhotoSteps = Pick<AccessibilityProps, 'accessibilityActions' | 'onAccessibilityAction'>;

export interface PhotoPagesProps {
  photos: readonly PhotoSlide[];
  current: number;
  onChange: (index: number) => void;
  width: number;
  height: number;
  enabled?: boolean;
  /** `steps` go to what a screen reader stops at: it can't swipe. */
  renderPhoto: (photo: PhotoSlide, index: number, steps: PhotoSteps) => ReactNode;
}

/** Photos side by side, one at a time. */
export function PhotoPages({ photos, current, onChange, width, height, enabled, renderPhoto }: PhotoPagesProps) {
  // Takes `current` as its first value; later renders don't reset it.
  const position = useSharedValue(current);
  const indexOf = (key: string) => photos.findIndex((photo) => photo.key === key);
  const steps: PhotoSteps = {
    accessibilityActions: STEPS,
    onAccessibilityAction: ({ nativeEvent: { actionName } }) => {
      const next = current + (actionName === 'increment' ? 1 : -1);
      // Past either end there is no photo, so a step back from index 0 looks up -1 and does
      // nothing.
      if (photos[next]) onChange(next);
    },
  };
  return (
    <SwipePages
      pages={photos.map(({ key }) => key)}
      value={photos[current]?.key ?? ''}
      onChange={(key) => onChange(indexOf(key))}
      position={position}
      width={width}
      minHeight={height}
      enabled={enabled}
      version={photos}
      renderPage={(key) => {
        const index = indexOf(key);
        const photo = photos[index];
        // A key that has left `photos` gives index -1 and no photo, so nothing is drawn for it.
        return photo && renderPhoto(photo, index, steps);
      }}
    />
  );
}
