// The app does not use it yet: for editing a hotel's photos, which the web application does so far.
import { groupDigits } from '@/core/money/formatNumber';

/** The most photos a gallery holds. @public */
export const HOTEL_MEDIA_LIMITS = { hotel: 20, room: 12 } as const;

/** The longest caption, in characters. @public */
export const CAPTION_MAX = 140;

/** In pixels. */
export type PhotoSize = { width: number; height: number };

export type PhotoSpec = {
  noun: string;
  aspect: string;
  aspectLabel: string;
  orientation: 'landscape' | 'portrait';
  recommended: PhotoSize;
  minimum?: PhotoSize;
};

export const HOTEL_PHOTO_SPEC: PhotoSpec = {
  noun: 'hotel',
  aspect: '3 / 2',
  aspectLabel: '3:2 landscape',
  orientation: 'landscape',
  recommended: { width: 1920, height: 1280 },
  minimum: { width: 1280, height: 853 },
};

/** @public */
export const ROOM_PHOTO_SPEC: PhotoSpec = {
  noun: 'room',
  aspect: '4 / 3',
  aspectLabel: '4:3 landscape',
  orientation: 'landscape',
  recommended: { width: 1920, height: 1440 },
  minimum: { width: 1200, height: 900 },
};

export type PhotoQualityNote = { kind: 'low_resolution' | 'portrait'; label: string; detail: string };

/** A size for reading: "1,920 × 1,280 px". */
export function dimensions({ width, height }: PhotoSize): string {
  const [across, down] = [width, height].map((pixels) => groupDigits(pixels, 'en-US', 0, 0));
  return `${across} × ${down} px`;
}

/** What the customer would see of a photo that is too small or stands upright; null when it is fine or its size unknown. */
export function photoQuality(size: { width?: unknown; height?: unknown }, spec: PhotoSpec): PhotoQualityNote | null {
  const width = Number(size.width) || 0;
  const height = Number(size.height) || 0;
  const { minimum } = spec;
  if (!width || !height || !minimum) return null;

  const measured = `${width} × ${height} px`;
  if (width < minimum.width || height < minimum.height) {
    return {
      kind: 'low_resolution',
      label: 'Low resolution',
      detail: `${measured}. Photos smaller than ${minimum.width} × ${minimum.height} px look soft on the customer's page.`,
    };
  }
  if (spec.orientation === 'landscape' && height > width) {
    return {
      kind: 'portrait',
      label: 'Portrait',
      detail: `${measured}. Every frame on the customer's page is landscape, so the top and bottom of this photo will be cut off.`,
    };
  }
  return null;
}
