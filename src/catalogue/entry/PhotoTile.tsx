/*
 * Draws one pressable photo with optional content under or over it, and reports its index when
 * pressed.
 */
import type { PropsWithChildren } from 'react';
import { Pressable } from 'react-native';

import { Photo } from '@/ui/media/Photo';
import type { PhotoSlide } from '@/ui/media/PhotoSlide';

export interface PhotoTileProps extends PropsWithChildren {
  photo: PhotoSlide;
  /**
   * Zero-based and handed back through `onOpen`, so it must be the photo's place in the list being
   * opened. Spoken one higher: index 0 reads "Photo 1".
   */
  index: number;
  width: number;
  height: number;
  /** Spoken in place of the caption. */
  label?: string;
  onOpen: (index: number) => void;
}

/** One photo of a grid. */
export const PhotoTile = ({ photo, index, width, height, label, onOpen, children }: PhotoTileProps) => (
  <Pressable
    role="button"
    aria-label={`${label || photo.caption || `Photo ${index + 1}`}. Opens full screen`}
    className="gap-1 active:opacity-80"
    style={{ width }}
    onPress={() => onOpen(index)}
  >
    <Photo uri={photo.uri} icon="image-outline" className="rounded-xl" style={{ width, height }} />
    {children}
  </Pressable>
);
