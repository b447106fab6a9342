import type { MaterialIconName } from '@/ui/icons/MaterialIcon';
import type { BackdropKind } from '@/ui/media/HeroBackdrop';
import type { HeroSlide } from '@/ui/media/HeroCarousel';

export type Hero =
  /** Photos, or without any the backdrop. */
  | { slides: readonly HeroSlide[]; backdrop: BackdropKind; onOpen?: (index: number) => void }
  /** The gradient with a large faint icon. */
  | { emblem: MaterialIconName };

/** A hero under the status bar, or a fixed bar in which this title fades in as the heading scrolls away. */
export type DetailHead = Hero | { barTitle: string };

/** So far before the tabs reach the status bar, it gets its band and its own colours. */
export const PIN_LEAD = 24;

/** The height of a hero below the status bar, and so the offset from which the tabs are pinned. */
export function heroHeight(hero: Hero, width: number): number {
  if ('emblem' in hero) return Math.round(Math.min(0.56 * width, 224));
  return Math.round(hero.backdrop === 'trip' ? Math.min(0.62 * width, 260) : Math.min(0.68 * width, 300));
}
