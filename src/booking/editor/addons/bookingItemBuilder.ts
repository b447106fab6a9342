import { type AddOnCategory, takesName } from '@/models/extras/addOnCategories';
import { buildItemUpdate } from '@/models/extras/buildNewItem';
import { amountText } from '@/models/line/storedValues';
import { toNum } from '@/models/line/toNum';
import { ownMarkup } from '@/quotation/pricing/addOnPrices';
import type { FormAddOn } from '@/records/bookings/form/FormPackage';

import { isSupplierEngaged } from '../frame/supplierBadge';

export type BookingAddOnItem = FormAddOn;

type Text = 'name' | 'description' | 'mealType' | 'serviceType' | 'permitType' | 'duration' | 'provider';

/** An add-on as its sheet edits it. The prices are for one unit, as typed. */
export type BookingAddOnValues = Record<Text | 'costPrice' | 'sellingPrice', string> & {
  /** Empty until one is chosen. */
  category: AddOnCategory | '';
  dayNumber: number | null;
  quantity: number;
};

/** On a booking this follows from the category alone, whatever unit type an item is stored with. */
export const isPerPersonCategory = (category: string): boolean =>
  ['sightseeing', 'meals', 'permits'].includes(category);

export function valuesOf(item: BookingAddOnItem): BookingAddOnValues {
  const isNamed = takesName(item.category);
  return {
    category: item.category,
    name: (isNamed && item.name) || '',
    // An older miscellaneous item may have its one text as its name.
    description: item.description || (!isNamed && item.name) || '',
    mealType: item.mealType ?? '',
    serviceType: item.serviceType ?? '',
    permitType: item.permitType ?? '',
    duration: item.duration ?? '',
    provider: item.provider ?? '',
    dayNumber: toNum(item.dayNumber) > 0 ? toNum(item.dayNumber) : null,
    quantity: Math.max(1, toNum(item.quantity)),
    costPrice: amountText(item.costPrice),
    sellingPrice: amountText(item.sellingPrice),
  };
}

/** What an edit lays over the stored item. A field that is undefined here is removed. */
export function bookingItemUpdate(values: BookingAddOnValues, stored?: BookingAddOnItem): Partial<BookingAddOnItem> {
  const { unitType: _, ...entered } = buildItemUpdate({ ...values, quantity: String(values.quantity) });
  const isNowFree = toNum(stored?.sellingPrice) > 0 && toNum(entered.sellingPrice) === 0;
  return {
    ...(entered as Partial<BookingAddOnItem>),
    // The web's markup isn't seen here, and would still be charged.
    ...(isNowFree && ownMarkup(stored ?? {}) !== 0 && { markup: { mode: 'calculated', value: '0' } }),
    ...(!isSupplierEngaged(stored) && { provider: values.provider.trim() || undefined }),
  };
}

export const buildBookingItem = (values: BookingAddOnValues): BookingAddOnItem => ({
  quantity: values.quantity,
  costPrice: values.costPrice,
  sellingPrice: values.sellingPrice,
  ...bookingItemUpdate(values),
  category: values.category || 'miscellaneous',
  supplierStatus: 'draft',
  unitType: isPerPersonCategory(values.category) ? 'per_person' : 'per_booking',
});
