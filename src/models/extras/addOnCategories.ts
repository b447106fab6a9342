/*
 * Fixes the categories of add-ons with their order, wording, icons and type choices, and holds the
 * rules that depend on the category. The lookup tables are keyed by the category type, so a
 * category added there does not compile until each table has an entry for it. The rule functions
 * take any text, because a line may have no category yet; for the empty text they answer null or
 * false.
 */
import type { ChoiceOption } from '@/ui/fields/ChoiceOption';
import type { IconName } from '@/ui/icons/Icon';
import type { MaterialIconName } from '@/ui/icons/MaterialIcon';

export type AddOnCategory = 'services' | 'sightseeing' | 'meals' | 'permits' | 'miscellaneous';

/**
 * Sets the order of the menu and the list of categories that are counted. `satisfies` rejects a
 * text that is no category but does not notice a missing one, so a new category must be added here
 * by hand.
 */
export const CATEGORY_ORDER = [
  'sightseeing',
  'meals',
  'services',
  'permits',
  'miscellaneous',
] as const satisfies readonly AddOnCategory[];

export type CategoryInfo = { label: string; description: string; icon: MaterialIconName };

export const CATEGORIES: Readonly<Record<AddOnCategory, CategoryInfo>> = {
  sightseeing: { label: 'Sightseeing', description: 'Monuments, museums, attractions, guided tours', icon: 'tour' },
  meals: { label: 'Meals', description: 'Breakfast, lunch, dinner, special dining', icon: 'restaurant' },
  services: {
    label: 'Services',
    description: 'People: guides, escorts, photographers, meet & assist, porters',
    icon: 'support-agent',
  },
  permits: {
    label: 'Permits & Visas',
    description: 'Visas, entry permits, special passes — and travel insurance',
    icon: 'badge',
  },
  miscellaneous: { label: 'Miscellaneous', description: 'Other items and services', icon: 'category' },
};

/**
 * The menu takes its wording from here, so a label changed in `CATEGORIES` does not reach
 * `CATEGORY_OPTIONS`.
 */
export const CATEGORY_MENU_LABEL: Readonly<Record<AddOnCategory, string>> = {
  sightseeing: 'Sightseeing & Activities',
  meals: 'Meals',
  services: 'Services',
  permits: 'Permits, Visas & Insurance',
  miscellaneous: 'Miscellaneous',
};

/** @public */
export const CATEGORY_OPTIONS: readonly ChoiceOption<AddOnCategory>[] = CATEGORY_ORDER.map((category) => ({
  label: CATEGORY_MENU_LABEL[category],
  value: category,
}));

export const CATEGORY_ICON: Readonly<Record<AddOnCategory, IconName>> = {
  sightseeing: 'camera-outline',
  meals: 'restaurant-outline',
  services: 'people-outline',
  permits: 'id-card-outline',
  miscellaneous: 'pricetag-outline',
};

/**
 * These differ from the icons in `CATEGORIES`: sightseeing is "photo-camera" here and "tour"
 * there.
 */
export const CATEGORY_GLYPH: Readonly<Record<AddOnCategory, MaterialIconName>> = {
  sightseeing: 'photo-camera',
  meals: 'restaurant',
  services: 'support-agent',
  permits: 'badge',
  miscellaneous: 'sell',
};

/**
 * The values are what an item stores and the labels only what is shown, so a changed value would
 * part stored items from their option. `typeFields` falls back to "dinner", which must therefore
 * stay in the list.
 */
const MEAL_TYPE_OPTIONS: readonly ChoiceOption[] = [
  { value: 'breakfast', label: 'Breakfast' },
  { value: 'lunch', label: 'Lunch' },
  { value: 'dinner', label: 'Dinner' },
  { value: 'snacks', label: 'Snacks' },
];

/**
 * "land_package" is also compared by its text in `chargedPerPersonByDefault`, and "other" is the
 * fallback of `typeFields`; renaming either here alone would break those rules.
 */
const SERVICE_TYPE_OPTIONS: readonly ChoiceOption[] = [
  { value: 'guide', label: 'Guide' },
  { value: 'escort', label: 'Escort' },
  { value: 'photographer', label: 'Photographer' },
  { value: 'meet_assist', label: 'Meet & Assist' },
  { value: 'land_package', label: 'Land package (DMC)' },
  { value: 'porter', label: 'Porter' },
  { value: 'other', label: 'Other' },
];

const PERMIT_TYPE_OPTIONS: readonly ChoiceOption[] = [
  { value: 'visa', label: 'Visa' },
  { value: 'permit', label: 'Permit' },
  { value: 'insurance', label: 'Insurance' },
  { value: 'other', label: 'Other' },
];

export type TypeField = {
  /**
   * Form values and stored items hold the type under the same key, so one name serves for both.
   */
  field: 'mealType' | 'serviceType' | 'permitType';
  label: string;
  options: readonly ChoiceOption[];
};

/** The field that says which meal, service or permit an add-on is; the other categories have none. */
export function typeFieldOf(category: string): TypeField | null {
  if (category === 'meals') return { field: 'mealType', label: 'Meal', options: MEAL_TYPE_OPTIONS };
  if (category === 'services') return { field: 'serviceType', label: 'Service type', options: SERVICE_TYPE_OPTIONS };
  if (category === 'permits') return { field: 'permitType', label: 'Permit type', options: PERMIT_TYPE_OPTIONS };
  return null;
}

/**
 * Among the services only a land package counts persons, so a service whose type is not chosen yet
 * gives false.
 */
export function chargedPerPersonByDefault(category: string, serviceType = ''): boolean {
  if (category === 'services') return serviceType === 'land_package';
  return category === 'sightseeing' || category === 'meals' || category === 'permits';
}

/** Whether an add-on of the category can belong to a day of the trip. */
export function takesDay(category: string): boolean {
  // `buildNewItem` leaves the day out for the other categories, even when the form still holds
  // one.
  return category === 'sightseeing' || category === 'meals' || category === 'services';
}

/** A miscellaneous add-on has a description only. */
export function takesName(category: string): boolean {
  // With no category the answer is false too, and `buildNewItem` then stores the title as the
  // description.
  return category !== '' && category !== 'miscellaneous';
}
