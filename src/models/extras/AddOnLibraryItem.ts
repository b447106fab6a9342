import { toNum } from '../line/toNum';
import { type AdditionalItem, getItemCategoryType, type ItemPrice } from './AdditionalItem';
import { takesName } from './addOnCategories';
import { ownPrice } from './itemMoney';
import { typeFields } from './typeFields';

/** An add-on of the agency's library, as it is saved. */
export type AddOnPayload = {
  category: string;
  name?: string;
  /** The only text of a miscellaneous add-on. */
  description?: string;
  sightseeingCategory?: string;
  mealType?: string;
  serviceType?: string;
  permitType?: string;
  duration?: string;
  unitType?: string;
  defaultQuantity?: number;
  costPrice?: ItemPrice;
  sellingPrice?: ItemPrice;
};

export type AddOnLibraryItem = AddOnPayload & {
  id?: string;
  _id?: string;
  /** Further words to find it by. */
  tags?: readonly string[];
};

export function addOnName({ category, name, description }: AddOnLibraryItem): string {
  return ((category !== 'miscellaneous' && name) || description || '').trim();
}

/** A new item of a package, made from the library. */
export function addOnToItem(addOn: AddOnLibraryItem): AdditionalItem {
  const { category, name, description, unitType } = addOn;
  const common = {
    addOnId: String(addOn._id || addOn.id || '') || undefined,
    quantity: toNum(addOn.defaultQuantity) || 1,
    costPrice: String(addOn.costPrice ?? '0'),
    sellingPrice: String(addOn.sellingPrice ?? '0'),
  };
  if (!takesName(category)) {
    return { ...common, description: (description || name || '').trim(), unitType: unitType || 'per_booking' };
  }
  return {
    ...common,
    name: (name || description || '').trim(),
    description: description?.trim() || undefined,
    ...(category === 'sightseeing' && { category: addOn.sightseeingCategory || 'monument' }),
    ...typeFields(category, addOn),
    unitType: unitType || (category === 'services' ? 'per_booking' : 'per_person'),
  };
}

/** The item as the library takes it. */
export function itemToAddOnPayload(item: AdditionalItem): AddOnPayload {
  const category = getItemCategoryType(item);
  return {
    category,
    ...(category !== 'miscellaneous' && { name: item.name ?? '' }),
    description: item.description ?? '',
    unitType: item.unitType || 'per_booking',
    defaultQuantity: toNum(item.quantity) || 1,
    costPrice: String(ownPrice(item.costPrice, item.unitPrice) ?? '0'),
    sellingPrice: String(ownPrice(item.sellingPrice, item.unitPrice) ?? '0'),
    ...(item.mealType && { mealType: item.mealType }),
    ...(item.serviceType && { serviceType: item.serviceType }),
    ...(item.permitType && { permitType: item.permitType }),
    ...(item.duration && { duration: item.duration }),
    ...(category === 'sightseeing' && item.category && { sightseeingCategory: item.category }),
  };
}
