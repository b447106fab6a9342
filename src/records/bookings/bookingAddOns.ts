import type { AddOnCategory } from '@/models/extras/addOnCategories';
import {
  type AdditionalItemsTotals,
  type FlatAddOn,
  ownMarkup,
  computeAdditionalItems as priceItems,
} from '@/quotation/pricing/addOnPrices';
import type { AddOn, PricingOption } from '@/quotation/pricing/PricingOption';

/** The category that an item takes from its list. */
const LIST_CATEGORIES = [
  ['sightseeing', 'sightseeing'],
  ['meals', 'meal'],
  ['services', 'service'],
  ['permits', 'permit'],
  ['miscellaneous', 'miscellaneous'],
] as const;

/** A list for each category, or one list. */
type StoredAddOns<Item> = { [category in AddOnCategory]?: readonly Item[] | null } | readonly Item[] | null | undefined;

/** One list of a booking's add-ons, each with the category it belongs to. Some are named by their description. */
export function flattenAdditionalItems<Item extends AddOn>(additionalItems: StoredAddOns<Item>): (Item & FlatAddOn)[] {
  const inCategory = (item: Item, category: string) => ({
    ...item,
    name: item.name || item.description,
    category,
    _categoryType: category,
  });
  if (Array.isArray(additionalItems)) {
    return (additionalItems as readonly Item[]).map((item) => inCategory(item, item.category || 'miscellaneous'));
  }
  const lists = (additionalItems ?? {}) as Record<string, unknown>;
  return LIST_CATEGORIES.flatMap(([list, category]) => {
    const items = lists[list];
    return Array.isArray(items) ? (items as Item[]).map((item) => inCategory(item, category)) : [];
  });
}

export function computeAdditionalItems(additionalItems: PricingOption['additionalItems']): AdditionalItemsTotals {
  return priceItems({ additionalItems: flattenAdditionalItems(additionalItems) }, (item) => ({
    mode: 'manual',
    adjustment: ownMarkup(item),
  }));
}
