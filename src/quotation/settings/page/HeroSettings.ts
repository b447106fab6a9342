import type { IconName } from '@/ui/icons/Icon';

export type HeroLayout = 'auto' | 'image' | 'cover' | 'plain';
export type HeroFit = 'cover' | 'contain';
export type HeroHeight = 'small' | 'medium' | 'large';

/** The band at the top of a customer's trip page, behind the title. */
export type HeroSettings = {
  mode: HeroLayout;
  /** The photo of the layout "image". */
  imageAssetId?: string | null;
  /** Phones show it instead. It is set on the web; the app leaves it alone. */
  mobileImageAssetId?: string | null;
  fit: HeroFit;
  /** The point that a trimmed photo keeps in view, in per cent from the left and from the top. */
  focalX: number;
  focalY: number;
  height: HeroHeight;
  /** How much the photo is darkened under the title, in per cent. */
  overlay: number;
};

export const withHero = (hero: HeroSettings, changes: Partial<HeroSettings>): HeroSettings => ({ ...hero, ...changes });

export const HERO_LAYOUTS: readonly { value: HeroLayout; icon: IconName; label: string; support: string }[] = [
  { value: 'auto', icon: 'sparkles-outline', label: 'Automatic', support: 'A photo from the trip' },
  { value: 'image', icon: 'image-outline', label: 'Your photo', support: 'Behind the title' },
  { value: 'cover', icon: 'document-outline', label: 'PDF cover', support: 'Shown whole, as designed' },
  { value: 'plain', icon: 'color-fill-outline', label: 'Plain colour', support: 'No photo' },
];

/** The controls that a layout has a use for. */
export const heroUses = (layout: HeroLayout) => ({
  photo: layout === 'image',
  framing: layout === 'image',
  height: layout !== 'cover',
  overlay: layout === 'auto' || layout === 'image',
});

export const HERO_FITS: readonly { value: HeroFit; label: string; hint: string }[] = [
  {
    value: 'cover',
    label: 'Fill',
    hint: 'Fills the header. The edges are trimmed around the position you set.',
  },
  {
    value: 'contain',
    label: 'Fit',
    hint: 'Shows the whole photo. A soft copy of it fills the space around it.',
  },
];

export const HERO_HEIGHTS: readonly { value: HeroHeight; label: string; hint: string }[] = [
  { value: 'small', label: 'Small', hint: 'A slim band, so the trip starts higher up the page.' },
  { value: 'medium', label: 'Medium', hint: 'The standard header.' },
  { value: 'large', label: 'Large', hint: 'A tall header that leads with the photo.' },
];

/** The focal points to choose from, as a pad of three rows. */
export const HERO_POSITIONS: readonly { x: number; y: number; label: string }[] = [
  { x: 0, y: 0, label: 'Top left' },
  { x: 50, y: 0, label: 'Top' },
  { x: 100, y: 0, label: 'Top right' },
  { x: 0, y: 50, label: 'Left' },
  { x: 50, y: 50, label: 'Centre' },
  { x: 100, y: 50, label: 'Right' },
  { x: 0, y: 100, label: 'Bottom left' },
  { x: 50, y: 100, label: 'Bottom' },
  { x: 100, y: 100, label: 'Bottom right' },
];

export const OVERLAY_STEPS: readonly number[] = [0, 10, 25, 40, 55, 70];
export const HERO_OVERLAY_DEFAULT = 25;

/** The band in effect: older settings have none, or only a part of one. */
export const heroOf = (hero: Partial<HeroSettings> | null | undefined): HeroSettings => ({
  ...hero,
  mode: hero?.mode ?? 'auto',
  fit: hero?.fit ?? 'cover',
  focalX: hero?.focalX ?? 50,
  focalY: hero?.focalY ?? 50,
  height: hero?.height ?? 'medium',
  overlay: hero?.overlay ?? HERO_OVERLAY_DEFAULT,
});
