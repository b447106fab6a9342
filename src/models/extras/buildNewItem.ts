/*
 * Makes stored add-ons from form values, and copies of stored ones. New items and updates share
 * the fields that a form fills in. A new item also gets an id, a unit and, for sightseeing, a
 * kind; an update leaves the id and the kind to the stored item it is laid over.
 */
import { toNum } from '../line/toNum';
import { type AdditionalItem, getItemCategoryType } from './AdditionalItem';
import { type AdditionalItemValues, valuesDisplayName } from './AdditionalItemValues';
import { chargedPerPersonByDefault, takesDay, takesName } from './addOnCategories';
import { ownPrice, typedAmount } from './itemMoney';
import { typeFields } from './typeFields';

/** The part of an item that a form fills in, whatever the category. */
function enteredFields(values: AdditionalItemValues): AdditionalItem {
  const { category, description, dayNumber } = values;
  const title = valuesDisplayName(values).trim();
  // An amount that cannot be read becomes 0 without an error, so `itemProblem` has to catch it
  // beforehand.
  return {
    quantity: typedAmount(values.quantity) ?? 0,
    costPrice: String(typedAmount(values.costPrice) ?? 0),
    sellingPrice: String(typedAmount(values.sellingPrice) ?? 0),
    ...(takesName(category) ? { name: title, description: description.trim() || undefined } : { description: title }),
    ...typeFields(category, values),
    ...(takesDay(category) && { dayNumber: toNum(dayNumber) || undefined }),
  };
}

/** @public */
export function buildNewItem(values: AdditionalItemValues, itemId: number | string = Date.now()): AdditionalItem {
  const { category, serviceType } = values;
  // The `category` written here is the kind of sightseeing. The add-on's own category is not
  // stored in the item, so the caller has to keep track of it.
  return {
    itemId,
    ...enteredFields(values),
    ...(category === 'sightseeing' && { category: 'other' }),
    unitType: chargedPerPersonByDefault(category, serviceType) ? 'per_person' : 'per_booking',
  };
}

/** What an edit lays over the stored item. A field that is undefined here is cleared. */
export function buildItemUpdate(values: AdditionalItemValues): AdditionalItem {
  // A land package is charged per person whatever unit was stored; other updates carry no unit.
  const isLandPackage = values.category === 'services' && values.serviceType === 'land_package';
  return { ...enteredFields(values), ...(isLandPackage && { unitType: 'per_person' }) };
}

/** @public */
export function copyOfItem(item: AdditionalItem, itemId: number | string = Date.now() + Math.random()): AdditionalItem {
  // The default id adds a random fraction to the clock, so copies made within one millisecond
  // hardly ever share one.
  const category = getItemCategoryType(item);
  // Fields are picked one by one, so one that is not listed, such as `addOnId`, does not reach the
  // copy.
  return {
    itemId,
    quantity: item.quantity || 1,
    costPrice: String(ownPrice(item.costPrice, item.unitPrice) ?? '0'),
    sellingPrice: String(ownPrice(item.sellingPrice, item.unitPrice) ?? '0'),
    unitType: item.unitType || 'per_booking',
    ...(takesName(category) && { name: item.name || undefined }),
    description: item.description || undefined,
    ...(category === 'sightseeing' && { category: item.category || 'other', isOptional: item.isOptional ?? false }),
    ...typeFields(category, item),
    ...(takesDay(category) && { dayNumber: item.dayNumber || undefined }),
  };
}
