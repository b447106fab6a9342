import { hasReviews, type PageReviews } from './reviewClusters';
import type { PageAppearance, StoredWebSettings, WebChoices } from './WebSettings';
import { filledEntries, webSettingsOf } from './webSettingsOf';

/** The agency's own trip-page settings. */
export type LinkPageSettings = Omit<StoredWebSettings, 'reviews'> & { reviews?: PageReviews | null };

export type EffectiveLink = LinkPageSettings & { appearance: PageAppearance };

const given = <T extends object>(settings: T): Partial<T> =>
  Object.fromEntries(
    Object.entries(settings).filter(([, value]) => value !== null && value !== undefined),
  ) as Partial<T>;

/** Lays one record of settings over another; what it leaves open stays as it was. */
export function effectiveLinkSettings(
  base: LinkPageSettings | null | undefined,
  overrides: LinkPageSettings,
): EffectiveLink {
  const { appearance, reviews, ...others } = overrides;
  return {
    ...base,
    ...given(others),
    appearance: { ...base?.appearance, ...filledEntries(appearance ?? {}) },
    ...(reviews && { reviews: hasReviews(reviews) ? reviews : null }),
  };
}

/** The page as the customer of this quotation gets it. */
export const effectiveLink = (settings: LinkPageSettings | null | undefined, choices: WebChoices = {}): EffectiveLink =>
  effectiveLinkSettings(settings, webSettingsOf(choices));

/** Everything on a trip page shows until it is switched off. */
export const isOn = <Flag extends string>(
  settings: { readonly [flag in Flag]?: boolean | null } | null | undefined,
  flag: Flag,
): boolean => settings?.[flag] !== false;
