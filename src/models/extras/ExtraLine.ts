import { isGiven } from '@/core/values/isGiven';
import { toNum } from '../line/toNum';
import type { AdditionalItem } from './AdditionalItem';
import { type AddOnLibraryItem, addOnToItem } from './AddOnLibraryItem';
import { ownPrice } from './itemMoney';

/** One add-on of a package while it is edited. Its prices are for one unit, as typed. */
export type ExtraLine = {
  key: string;
  /** Empty until one is chosen. */
  category: string;
  /** The library add-on that it was taken from. */
  addOnId?: string;
  name: string;
  /** Always empty on a miscellaneous line, whose only text is its name. */
  note: string;
  mealType: string;
  serviceType: string;
  permitType: string;
  duration: string;
  /** The kind of sightseeing, such as "monument"; stored as "other" without one. */
  sightseeingType?: string;
  dayNumber: number | null;
  /** The quantity counts persons. */
  perPerson: boolean;
  quantity: number;
  cost: string;
  /** Empty sells at cost. */
  sell: string;
  /** What the stored item holds and a line does not, to be written back unchanged. */
  stored?: Record<string, unknown>;
};

export function extraFromStored(item: AdditionalItem, category: string, key: string): ExtraLine {
  const {
    _categoryType,
    addOnId,
    name,
    description,
    category: kind,
    mealType,
    serviceType,
    permitType,
    duration,
    dayNumber,
    unitType,
    quantity,
    costPrice,
    sellingPrice,
    // Not carried on: beside an edited price, the one price of an older item would be another.
    unitPrice,
    ...stored
  } = item;
  const isMiscellaneous = category === 'miscellaneous';
  const day = toNum(dayNumber);
  return {
    key,
    category,
    ...(addOnId && { addOnId: String(addOnId) }),
    name: (isMiscellaneous ? description : name) ?? '',
    note: (!isMiscellaneous && description) || '',
    mealType: mealType ?? '',
    serviceType: serviceType ?? '',
    permitType: permitType ?? '',
    duration: duration ?? '',
    ...(category === 'sightseeing' && kind && { sightseeingType: kind }),
    dayNumber: day > 0 ? day : null,
    perPerson: unitType === 'per_person',
    quantity: Math.max(1, toNum(quantity)),
    cost: String(ownPrice(costPrice, unitPrice) ?? ''),
    sell: String(ownPrice(sellingPrice, unitPrice) ?? ''),
    ...(Object.keys(stored).length > 0 && { stored }),
  };
}

/** For a party of this size. What the library has no selling price for is still to be priced, not free. */
export function extraFromAddOn(addOn: AddOnLibraryItem, key: string, party: number): ExtraLine {
  const line = extraFromStored(addOnToItem(addOn), addOn.category, key);
  return {
    ...line,
    ...(line.perPerson && { quantity: party }),
    ...(!isGiven(addOn.sellingPrice) && { sell: '' }),
  };
}

/** The line as an item of one flat list, which is what the item rules work on. */
export function toWebItem(line: ExtraLine): AdditionalItem {
  const { category, name, note, mealType, serviceType, permitType, duration } = line;
  const isMiscellaneous = category === 'miscellaneous';
  const forAll = category === 'meals' ? 'per_group' : 'per_booking';
  return {
    itemId: line.key,
    _categoryType: category || undefined,
    addOnId: line.addOnId,
    name: isMiscellaneous ? '' : name,
    description: isMiscellaneous ? name : note,
    mealType,
    serviceType,
    permitType,
    duration,
    category: category === 'sightseeing' ? line.sightseeingType || 'other' : undefined,
    dayNumber: line.dayNumber ?? undefined,
    unitType: line.perPerson ? 'per_person' : forAll,
    quantity: line.quantity,
    costPrice: line.cost,
    sellingPrice: line.sell,
  };
}
