import type { HeroHeight } from './HeroSettings';

/** How the trip page draws its hero band. The service's page measures by the same figures. */
type HeroDevice = 'phone' | 'computer';

/** Windows from this width on get the computer layout, up to the other one the phone's. @public */
export const HERO_COMPUTER_MIN = 768;
/** @public */
export const HERO_PHONE_MAX = 767.98;

const HERO_HEIGHTS_PX: Readonly<Record<HeroDevice, Readonly<Record<HeroHeight, number>>>> = {
  phone: { small: 280, medium: 360, large: 460 },
  computer: { small: 340, medium: 460, large: 600 },
};

/** @public */
export const HERO_LARGE_COMPUTER_CSS = 'max(600px, 70vh)';

type Reference = { width: number; heights: Readonly<Record<HeroHeight, number>> };

/** The windows by which a band is judged. The large band of a computer grows with its window: 70 % of 900. */
const HERO_REFERENCE: Readonly<Record<HeroDevice, Reference>> = {
  phone: { width: 390, heights: HERO_HEIGHTS_PX.phone },
  computer: { width: 1440, heights: { ...HERO_HEIGHTS_PX.computer, large: 630 } },
};

/** The photo to ask for, and the narrowest that still serves. @public */
export const HERO_PHOTO_SPECS = {
  computer: { width: 2560, height: 1280, ratio: '2:1', shape: 'landscape', minWidth: 1600 },
  phone: { width: 1200, height: 1500, ratio: '4:5', shape: 'portrait', minWidth: 1080 },
} as const;

/** Width by height. */
export function bandRatio(device: string, height: string = 'medium'): number {
  const { width, heights } = HERO_REFERENCE[device === 'phone' ? 'phone' : 'computer'];
  return width / (heights[height as HeroHeight] ?? heights.medium);
}

export type Crop = { left: number; top: number; width: number; height: number };

/** The part of a photo that fills the band, in fractions of the photo. @public */
export function visibleCrop(
  photoRatio: number | null | undefined,
  bandRatio: number | null | undefined,
  focalX = 50,
  focalY = 50,
): Crop {
  const whole = { left: 0, top: 0, width: 1, height: 1 };
  if (!photoRatio || !bandRatio || photoRatio < 0 || bandRatio < 0) return whole;
  if (photoRatio > bandRatio) {
    const width = bandRatio / photoRatio;
    return { ...whole, width, left: ((1 - width) * focalX) / 100 };
  }
  const height = photoRatio / bandRatio;
  return { ...whole, height, top: ((1 - height) * focalY) / 100 };
}

const HERO_OVERLAY_MAX = 70;

const shade = (opacity: number) => `rgba(15,23,42,${opacity})`;

/** The dark layer over the photo, under the fade. */
export const overlayColour = (overlay: unknown): string =>
  shade(Math.min(Math.max(Number(overlay) || 0, 0), HERO_OVERLAY_MAX) / 100);

/** The fade that keeps the title readable, whatever the photo, from top to bottom. */
export const HERO_FADE = { colors: [shade(0.05), shade(0.18), shade(0.72)], locations: [0, 0.45, 1] } as const;

/** Both as the page's style sheet writes them. @public */
export const overlayLayer = (overlay: unknown): string =>
  `linear-gradient(${overlayColour(overlay)}, ${overlayColour(overlay)})`;

const FADE_STOPS = HERO_FADE.locations.map((at, stop) => `${HERO_FADE.colors[stop]} ${at * 100}%`);

/** @public */
export const HERO_SCRIM = `linear-gradient(180deg, ${FADE_STOPS.join(', ')})`;
