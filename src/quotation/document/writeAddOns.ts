/*
 * Writes the add-ons of a package option as five lists, one for each category. `writeAddOns` first
 * finds the items of a category, whether they come as separate lists or as the single list of
 * older options, then passes each to that category's writer. The writers build new objects from
 * named fields, so a field must be listed there to be stored.
 */
import { isGiven } from '@/core/values/isGiven';
import type { AddOnCategory } from '@/models/extras/addOnCategories';
import { amountText, countOr1 } from '@/models/line/storedValues';
import type { AddOnForm, PackageAddOn, PackageOption, PackageOptionForm } from './PackageOption';

function markupOf({ markup }: AddOnForm): PackageAddOn['markup'] {
  // Without a value there is no markup, whatever its type or mode says.
  if (!markup || !isGiven(markup.value)) return undefined;
  return {
    type: markup.type === 'percentage' ? 'percentage' : 'fixed',
    value: amountText(markup.value),
    mode: markup.mode === 'manual' ? 'manual' : 'calculated',
  };
}

/** What every add-on holds. Older items have one price for both cost and sale. */
function commonFields(item: AddOnForm, defaultUnit: string): PackageAddOn {
  // Each price falls back on the others in its own order: cost tries the selling price before the
  // unit price, selling tries the unit price before the cost. With just a unit price of 500, both
  // become 500. The text '0' counts as a price here, while the number 0 falls through to the next.
  const { costPrice, sellingPrice, unitPrice } = item;
  return {
    itemId: item.itemId || undefined,
    addOnId: item.addOnId || undefined,
    supplyCountry: item.supplyCountry || undefined,
    unitType: item.unitType || defaultUnit,
    quantity: countOr1(item.quantity),
    costPrice: amountText(costPrice || sellingPrice || unitPrice || '0'),
    sellingPrice: amountText(sellingPrice || unitPrice || costPrice || '0'),
    markup: markupOf(item),
  };
}

const namesOf = (item: AddOnForm) => ({ name: item.name || '', description: item.description || undefined });
const dayOf = (item: AddOnForm) => ({ dayNumber: item.dayNumber || undefined });

/** An item keeps only the fields of the list that it stands in. */
const WRITERS: Record<AddOnCategory, (item: AddOnForm) => PackageAddOn> = {
  // `category` is the kind within the list, such as a museum, and not the name of the list itself.
  sightseeing: (item) => ({
    ...commonFields(item, 'per_person'),
    ...namesOf(item),
    ...dayOf(item),
    category: item.category || 'other',
    isOptional: item.isOptional || false,
  }),
  meals: (item) => ({
    ...commonFields(item, 'per_person'),
    ...namesOf(item),
    ...dayOf(item),
    mealType: item.mealType || undefined,
  }),
  services: (item) => ({
    ...commonFields(item, 'per_booking'),
    ...namesOf(item),
    ...dayOf(item),
    serviceType: item.serviceType || 'other',
    duration: item.duration || undefined,
  }),
  // Permits are written without a day number.
  permits: (item) => ({
    ...commonFields(item, 'per_person'),
    ...namesOf(item),
    permitType: item.permitType || 'other',
  }),
  // This list has no separate name, so a name fills in when the description is empty.
  miscellaneous: (item) => ({
    ...commonFields(item, 'per_booking'),
    description: item.description || item.name || '',
  }),
};

/** The categories of the one list that older options keep. */
const OLD_CATEGORIES: Record<AddOnCategory, readonly string[]> = {
  sightseeing: ['sightseeing', 'monument', 'museum', 'activity', 'experience', 'tour'],
  meals: ['meals', 'meal'],
  services: ['services', 'service'],
  permits: ['permits', 'permit'],
  miscellaneous: ['', 'misc', 'miscellaneous'],
};

export function writeAddOns(items: PackageOptionForm['additionalItems']): PackageOption['additionalItems'] {
  const given = (category: AddOnCategory): readonly AddOnForm[] => {
    // An older single list is sorted out by each item's own category. No word stands under two
    // categories in `OLD_CATEGORIES`, so an item can't be written twice; one without a category
    // goes to `miscellaneous`.
    if (Array.isArray(items)) {
      const names = OLD_CATEGORIES[category];
      return (items as readonly AddOnForm[]).filter((item) => names.includes(item.category || ''));
    }
    // A missing list, or a value that is not a list, counts as empty, so the result has its five
    // lists even for null.
    const list = (items as { [key in AddOnCategory]?: unknown } | null | undefined)?.[category];
    return Array.isArray(list) ? list : [];
  };
  const write = (category: AddOnCategory) => given(category).map(WRITERS[category]);
  return {
    sightseeing: write('sightseeing'),
    meals: write('meals'),
    services: write('services'),
    permits: write('permits'),
    miscellaneous: write('miscellaneous'),
  };
}
