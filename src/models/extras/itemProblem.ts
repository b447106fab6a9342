/*
 * Checks form values in a fixed order and returns the message for the first fault only. The
 * category comes first because the later checks depend on it, and the name is known to be filled
 * in before it is compared with those of the other items.
 */
import { type AdditionalItem, getItemIdentifier, identifierOf } from './AdditionalItem';
import { type AdditionalItemValues, valuesDisplayName } from './AdditionalItemValues';
import { typedAmount } from './itemMoney';

/**
 * A text without a number counts as -1 and fails like a negative price, while 0 passes.
 */
const isPrice = (typed: string) => (typedAmount(typed) ?? -1) >= 0;

/** What to mend first before the item can be saved, or null. `itemId` is the item being edited, null for a new one. */
export function itemProblem(
  values: AdditionalItemValues,
  items: readonly AdditionalItem[],
  itemId: number | string | null = null,
): string | null {
  const { category } = values;
  if (!category.trim()) return 'Choose a category first';
  if (category === 'miscellaneous') {
    if (!values.description.trim()) return 'Describe the item';
  } else if (!values.name.trim()) return 'Give the item a name';

  if (category === 'meals' && !values.mealType) return 'Choose which meal';
  if (category === 'services' && !values.serviceType) return 'Choose the service type';
  if (category === 'permits' && !values.permitType) return 'Choose the permit type';

  if (!((typedAmount(values.quantity) ?? 0) > 0)) return 'Quantity must be at least 1';
  if (!isPrice(values.costPrice)) return 'Enter the unit cost';
  if (!isPrice(values.sellingPrice)) return 'Enter the unit selling price';

  const identifier = identifierOf(valuesDisplayName(values));
  // The ids are compared strictly, so 7 and "7" are two items. `itemId` must have the same type as
  // in the list, or an edited item clashes with itself.
  const isTaken = items.some((item) => item.itemId !== itemId && getItemIdentifier(item) === identifier);
  return isTaken ? 'This package already has an item with that name' : null;
}
