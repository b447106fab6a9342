/*
 * Turns the stored extras of a package into groups by category, and into the texts and sums shown
 * for them. `groupItems` is the way in: it reads either stored shape through `itemsIn` and returns
 * filled groups in the order of `CATEGORY_ORDER`. The other functions take items or groups and
 * return plain text or earnings, with an empty string where there is nothing to say. Whatever
 * depends on the quantity reads it through `itemQuantity`, so descriptions and sums agree.
 */
import { plural } from '@/core/text/plural';
import { type AddOnCategory, CATEGORY_ORDER } from '@/models/extras/addOnCategories';
import { entriesOf } from '@/models/line/entriesOf';
import { toNum } from '@/models/line/toNum';
import { describeDaySpan } from '@/models/transport/daySpan';
import type { MaterialIconName } from '@/ui/icons/MaterialIcon';

import { dotted } from '../lines/dotted';
import { type Earnings, earningsOf, sumOver } from '../lines/lineMoney';
import type { StoredList, ViewedAddOn, ViewedAddOns } from '../lines/ViewedPackage';

/**
 * The `Record` type demands an entry for each `AddOnCategory`, so a newly added category won't
 * compile until it has a title and an icon here.
 */
const CATEGORIES: Readonly<Record<AddOnCategory, { title: string; icon: MaterialIconName }>> = {
  sightseeing: { title: 'Sightseeing & activities', icon: 'photo-camera' },
  meals: { title: 'Meals & dining', icon: 'restaurant' },
  services: { title: 'Services', icon: 'support-agent' },
  permits: { title: 'Permits & insurance', icon: 'verified' },
  miscellaneous: { title: 'Miscellaneous', icon: 'more-horiz' },
};

export type AdditionalItemGroup = { key: AddOnCategory; title: string; icon: MaterialIconName; items: ViewedAddOn[] };

/** In one flat list an item's `category` names its group; in the list of sightseeing it names its kind. */
export function itemsIn(stored: ViewedAddOns, key: AddOnCategory): ViewedAddOn[] {
  // Anything but an array is read as an object with one list per category. The optional chaining
  // lets a missing package through, which ends in no items.
  if (!Array.isArray(stored)) {
    return entriesOf((stored as Partial<Record<AddOnCategory, StoredList<ViewedAddOn>>> | null | undefined)?.[key]);
  }
  // An unknown or absent category falls back to miscellaneous, so no item of a flat list drops out
  // of the totals.
  const groupOf = ({ category }: ViewedAddOn) => CATEGORY_ORDER.find((known) => known === category) ?? 'miscellaneous';
  return entriesOf<ViewedAddOn>(stored).filter((item) => groupOf(item) === key);
}

export function groupItems(stored: ViewedAddOns): AdditionalItemGroup[] {
  // A flat list is filtered once per category, and since `groupOf` gives a single key, no item
  // lands in two groups.
  const groups = CATEGORY_ORDER.map((key) => ({ key, ...CATEGORIES[key], items: itemsIn(stored, key) }));
  return groups.filter(({ items }) => items.length > 0);
}

/** A miscellaneous item goes by its description. */
export function itemName({ name, description }: ViewedAddOn, category: AddOnCategory): string {
  // Each blank text falls through to the next choice. For a miscellaneous item the name is passed
  // over even when it is filled: "Boat ride" with the description "At sunset" is called "At
  // sunset".
  return (category !== 'miscellaneous' && name?.trim()) || description?.trim() || 'Item';
}

/** Nothing where it would repeat the name. */
export function itemDescription(item: ViewedAddOn, category: AddOnCategory): string {
  // Trimmed before comparing, as `itemName` trims too; otherwise "At sunset " would be shown below
  // "At sunset".
  const description = item.description?.trim() ?? '';
  return description === itemName(item, category) ? '' : description;
}

/** "per_person" reads "per person". */
export const inWords = (code: string | null | undefined): string => code?.replaceAll('_', ' ') ?? '';

/**
 * A day of 0 gives no text, just like a missing one.
 */
export const itemDay = ({ dayNumber }: ViewedAddOn): string => (dayNumber ? `Day ${dayNumber}` : '');

/**
 * A quantity of 0 becomes 1, so an item saved without a count still adds its price to the sums.
 */
export const itemQuantity = ({ quantity }: ViewedAddOn): number => toNum(quantity) || 1;

/** "boat ride · 2 × per person · 2 hours · Lake Tours". */
export function describeItem(item: ViewedAddOn, category: AddOnCategory): string {
  // The kind of an item sits in a different field depending on what it is; the first filled one is
  // used.
  const type = item.category || item.mealType || item.serviceType || item.permitType;
  const quantity = itemQuantity(item);
  const unit = inWords(item.unitType);
  // With a quantity above 1 the text is "2 × per person", or "2 units" without a unit. For a
  // single one the unit stands alone, or nothing does.
  const counted = unit ? `${quantity} × ${unit}` : `${quantity} units`;
  return dotted(
    type !== 'other' && inWords(type),
    quantity > 1 ? counted : unit,
    String(item.duration || ''),
    category !== 'miscellaneous' && item.provider,
  );
}

/**
 * Without a formatter the amount is written as a bare number, since `money` defaults to `String`.
 */
export function markupText({ markup }: ViewedAddOn, money: (amount: number) => string = String): string {
  const value = toNum(markup?.value);
  // Zero and negative markups are left unsaid. Above that, a percentage of 10 reads "10% markup",
  // and any other type is taken as an amount of money.
  if (value <= 0) return '';
  return markup?.type === 'percentage' ? `${value}% markup` : `+${money(value)} markup`;
}

/** The quantity already counts the persons or groups. */
export function addOnEarnings(items: readonly ViewedAddOn[]): Earnings {
  // The price is multiplied item by item before summing, since quantities differ between items.
  const total = (price: 'costPrice' | 'sellingPrice') =>
    sumOver(items, (item) => toNum(item[price]) * itemQuantity(item));
  return earningsOf(total('costPrice'), total('sellingPrice'));
}

/** "6 items across 3 categories". */
export function describeAddOns(groups: readonly AdditionalItemGroup[]): string {
  // Counts entries, not quantities: one item with a quantity of 2 is still one item.
  const count = sumOver(groups, ({ items }) => items.length);
  return `${plural(count, 'item')} across ${plural(groups.length, 'category', 'categories')}`;
}

/** "3 items · Days 1–4 · 1 optional". */
export function describeCategory(items: readonly ViewedAddOn[]): string {
  // Days are turned into numbers so that "1" and 4 can be compared, and those not above 0 are
  // dropped. The length check further down is needed because `Math.min` of no values is Infinity.
  const days = items.map(({ dayNumber }) => toNum(dayNumber)).filter((day) => day > 0);
  const optional = items.filter(({ isOptional }) => isOptional).length;
  return dotted(
    plural(items.length, 'item'),
    days.length > 0 && describeDaySpan(Math.min(...days), Math.max(...days)),
    optional > 0 && `${optional} optional`,
  );
}
