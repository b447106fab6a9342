import { capitalised } from '@/core/text/capitalised';

import { typeFieldOf } from './addOnCategories';

type Text = string | null;
/** A decimal text; older items may hold a number. */
export type ItemPrice = string | number | null;
type UnitType = 'per_person' | 'per_booking' | 'per_group';

/** An add-on as a package option stores it, in the list of its category. Keys not listed here stay on it. */
export type AdditionalItem = {
  /** Identity within the package. */
  itemId?: number | string | null;
  /** The category, where items of all of them stand in one list. */
  _categoryType?: string;
  /** The library add-on that it was taken from. */
  addOnId?: Text;
  name?: Text;
  /** The only text of a miscellaneous item. */
  description?: Text;
  /** The kind of sightseeing, such as "monument". */
  category?: Text;
  mealType?: Text;
  serviceType?: Text;
  permitType?: Text;
  duration?: Text;
  dayNumber?: number | string | null;
  /** Says what the quantity counts. The price is quantity times unit price, whatever stands here. */
  unitType?: UnitType | (string & {}) | null;
  quantity?: number | string | null;
  costPrice?: ItemPrice;
  sellingPrice?: ItemPrice;
  /** The one price of older items, read where a cost or selling price is missing. */
  unitPrice?: ItemPrice;
  isOptional?: boolean | null;
};

type MaybeItem = AdditionalItem | null | undefined;

/** The category of an item that may stand outside its list: as marked, else as its fields tell. */
export function getItemCategoryType(item: MaybeItem): string {
  if (item?._categoryType) return item._categoryType;
  if (item?.mealType) return 'meals';
  if (item?.serviceType) return 'services';
  if (item?.permitType) return 'permits';
  return item?.name ? 'sightseeing' : 'miscellaneous';
}

function getItemDisplayName(item: MaybeItem): string {
  if (getItemCategoryType(item) === 'miscellaneous') return item?.description ?? '';
  return item?.name || item?.description || '';
}

/** Two items with the same identifier are the same item to the user. */
export function getItemIdentifier(item: MaybeItem): string {
  return identifierOf(getItemDisplayName(item));
}

export function identifierOf(name: string): string {
  return name.toLowerCase().trim();
}

/** One list of a package's add-ons, each marked with its category. Pricing flattens them by rules of its own. */
export function flattenAdditionalItems(items: unknown): AdditionalItem[] {
  if (Array.isArray(items)) {
    return (items as AdditionalItem[]).map((item) => ({ ...item, _categoryType: getItemCategoryType(item) }));
  }
  if (typeof items !== 'object' || items === null) return [];
  return Object.entries(items).flatMap(([category, list]: [string, unknown]) =>
    Array.isArray(list) ? (list as AdditionalItem[]).map((item) => ({ ...item, _categoryType: category })) : [],
  );
}

export type CategoryCounts<Category extends string> = Record<'all' | Category, number>;

/** Items of a category that isn't asked for are counted too. */
export function countByCategory<Category extends string = never>(
  items: readonly AdditionalItem[] = [],
  categories: readonly Category[] = [],
): CategoryCounts<Category> {
  const counts: Record<string, number> = { all: items.length };
  for (const category of categories) counts[category] = 0;
  for (const item of items) {
    const category = getItemCategoryType(item);
    counts[category] = (counts[category] ?? 0) + 1;
  }
  return counts as CategoryCounts<Category>;
}

/** "meet_assist" reads "Meet assist". */
export function humanise(value: unknown): string {
  const words = String(value ?? '')
    .replaceAll('_', ' ')
    .trim();
  return capitalised(words);
}

/** What the item is within its category: "Dinner", "Guide", "Monument". */
export function itemTypeLabel(item: MaybeItem): string {
  const category = getItemCategoryType(item);
  if (category === 'sightseeing') return item?.category === 'other' ? '' : humanise(item?.category);
  const type = typeFieldOf(category);
  return type ? humanise(item?.[type.field]) : '';
}
