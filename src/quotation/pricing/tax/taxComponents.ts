/*
 * Fixes the set of components that a package is taxed by, and their order, and derives the labels
 * and rates from it. The package components come first and the add-on categories after them;
 * byComponent walks that one list to build a record with every key. The list has to be defined
 * above the constants that are built from it, because they are computed as the module loads.
 */
import type { TaxSetting } from '@/core/settings/MySettings';
import type { AddOnCategory } from '@/models/extras/addOnCategories';
import { type StoredAmount, toNum } from '@/models/line/toNum';

export type PackageTaxComponent = 'accommodation' | 'transportation' | 'flights';
export type TaxableComponentKey = PackageTaxComponent | AddOnCategory;

type AddonTaxCategory = {
  key: AddOnCategory;
  label: string;
  /** Whether an add-on of this `category` is taxed here. */
  match: (category?: string | null) => boolean;
};

/**
 * Names are compared exactly, case included. A missing category is tested as the empty string,
 * which only miscellaneous lists.
 */
const oneOf =
  (...names: string[]) =>
  (category?: string | null) =>
    names.includes(category ?? '');

export const PACKAGE_TAX_COMPONENTS: readonly { key: PackageTaxComponent; label: string }[] = [
  { key: 'accommodation', label: 'Accommodation' },
  { key: 'transportation', label: 'Transportation' },
  { key: 'flights', label: 'Flights' },
];

export const ADDON_TAX_CATEGORIES: readonly AddonTaxCategory[] = [
  { key: 'services', label: 'Services', match: oneOf('services', 'service') },
  { key: 'sightseeing', label: 'Sightseeing', match: oneOf('sightseeing') },
  { key: 'meals', label: 'Meals', match: oneOf('meals', 'meal') },
  { key: 'permits', label: 'Permits', match: oneOf('permits', 'permit') },
  { key: 'miscellaneous', label: 'Miscellaneous', match: oneOf('', 'misc', 'miscellaneous') },
];

/**
 * This order becomes the key order of each record from byComponent, and callers that read such a
 * record with Object.values rely on it.
 */
const COMPONENTS = [...PACKAGE_TAX_COMPONENTS, ...ADDON_TAX_CATEGORIES];

export const TAXABLE_COMPONENT_KEYS: readonly TaxableComponentKey[] = COMPONENTS.map(({ key }) => key);

/** A record with a value for each taxable component, in their order. */
export function byComponent<T>(valueFor: (key: TaxableComponentKey) => T): Record<TaxableComponentKey, T> {
  // valueFor runs anew for each key. The cast restores the key type that Object.fromEntries loses,
  // and it holds because the list covers every component.
  return Object.fromEntries(TAXABLE_COMPONENT_KEYS.map((key) => [key, valueFor(key)])) as Record<
    TaxableComponentKey,
    T
  >;
}

export const TAX_COMPONENT_LABELS: Readonly<Record<TaxableComponentKey, string>> = byComponent(
  (key) => COMPONENTS.find((component) => component.key === key)?.label ?? key,
);

/** In per cent. */
export type GstRates = Record<TaxableComponentKey, number>;

/**
 * The type demands a rate for each component, so a new add-on category does not compile until it
 * has one here.
 */
export const DEFAULT_TAX_COMPONENT_RATES: Readonly<GstRates> = {
  accommodation: 12,
  transportation: 5,
  flights: 5,
  services: 18,
  sightseeing: 0,
  meals: 0,
  permits: 0,
  miscellaneous: 0,
};

/** The agency's main tax; without `enabled` it is on. */
export type PrimaryTaxSettings = TaxSetting & { components?: { [key in TaxableComponentKey]?: StoredAmount } | null };

export function taxRatesFromSettings(settings?: PrimaryTaxSettings | null): GstRates {
  // Only a null or absent rate takes the default. A stored 0 is kept, so an agency can leave
  // services untaxed despite the default of 18.
  return byComponent((key) => toNum(settings?.components?.[key] ?? DEFAULT_TAX_COMPONENT_RATES[key]));
}
