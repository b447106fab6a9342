/*
 * Turns an add-on into the texts that a form edits, picks the title to show for such texts and
 * tells whether two sets of them differ. A miscellaneous item loses its name on the way in, so its
 * description carries the title. Missing texts become empty ones, and the comparison treats
 * missing and empty alike.
 */
import { type AdditionalItem, getItemCategoryType } from './AdditionalItem';
import { ownPrice } from './itemMoney';

/** One add-on as a form holds it: all texts but the day. */
export type AdditionalItemValues = {
  category: string;
  name: string;
  description: string;
  mealType: string;
  serviceType: string;
  permitType: string;
  duration: string;
  quantity: string;
  costPrice: string;
  sellingPrice: string;
  dayNumber?: number | string | null;
};

/** @public */
export function blankValues(category = ''): AdditionalItemValues {
  const blank = { name: '', description: '', mealType: '', serviceType: '', permitType: '', duration: '' };
  return { category, ...blank, quantity: '1', costPrice: '', sellingPrice: '' };
}

export function itemToValues(item: AdditionalItem): AdditionalItemValues {
  const category = getItemCategoryType(item);
  return {
    category,
    name: category === 'miscellaneous' ? '' : (item.name ?? ''),
    description: item.description ?? '',
    mealType: item.mealType ?? '',
    serviceType: item.serviceType ?? '',
    permitType: item.permitType ?? '',
    duration: item.duration ?? '',
    quantity: String(item.quantity ?? ''),
    costPrice: String(ownPrice(item.costPrice, item.unitPrice) ?? ''),
    sellingPrice: String(ownPrice(item.sellingPrice, item.unitPrice) ?? ''),
    dayNumber: item.dayNumber,
  };
}

type Named = Pick<AdditionalItemValues, 'category' | 'name' | 'description'>;

export function valuesDisplayName(values: Named | null | undefined): string {
  if (!values) return '';
  const { category, name, description } = values;
  // Nothing is trimmed here, so a miscellaneous description of spaces alone still wins over the
  // name.
  return category === 'miscellaneous' ? description || name : name || description;
}

type MaybeValues = Partial<AdditionalItemValues> | null | undefined;

/** @public */
export function valuesChanged(a: MaybeValues, b: MaybeValues): boolean {
  // Without both sides there is nothing to compare, which counts as no change.
  if (!a || !b) return false;
  const keys = Object.keys({ ...a, ...b }) as (keyof AdditionalItemValues)[];
  // Compared as texts, so day 3 equals day "3". The keys of both sides are joined above, so a
  // field that only one side holds is compared too.
  return keys.some((key) => String(a[key] ?? '') !== String(b[key] ?? ''));
}
