import { humanise } from '@/models/extras/AdditionalItem';
import { valuesDisplayName } from '@/models/extras/AdditionalItemValues';
import { type AddOnCategory, takesName, typeFieldOf } from '@/models/extras/addOnCategories';
import { typedAmount } from '@/models/extras/itemMoney';
import { itemProblem } from '@/models/extras/itemProblem';
import { amountText } from '@/models/line/storedValues';
import { summariseMoney } from '@/models/line/summariseMoney';
import { categoryChange } from '@/quotation/editors/addons/itemForm';
import type { BookingForm } from '@/records/bookings/form/BookingForm';

import {
  type BookingAddOnItem,
  type BookingAddOnValues,
  bookingItemUpdate,
  buildBookingItem,
  isPerPersonCategory,
  valuesOf,
} from './bookingItemBuilder';

export type BookingAddOnRow = { key: string; item: BookingAddOnItem };

type Rows = readonly BookingAddOnRow[];

/** An item without an id of its own is known by its place. */
export function rowsFromForm({ selectedPackage: { additionalItems } }: Pick<BookingForm, 'selectedPackage'>): Rows {
  const ids = additionalItems.map(({ itemId }) => String(itemId || ''));
  return additionalItems.map((item, place) => {
    const id = ids[place];
    return { key: id && ids.indexOf(id) === place ? id : `row-${place}`, item };
  });
}

export const itemsOf = (rows: Rows): BookingAddOnItem[] => rows.map(({ item }) => item);

const withoutAbsent = (item: BookingAddOnItem) =>
  Object.fromEntries(Object.entries(item).filter(([, value]) => value !== undefined)) as BookingAddOnItem;

export function addExtra(rows: Rows, values: BookingAddOnValues, now = Date.now()): Rows {
  const key = `item_${now}_${Math.random().toString(36).slice(2, 11)}`;
  return [...rows, { key, item: withoutAbsent({ ...buildBookingItem(values), itemId: key }) }];
}

export function editExtra(rows: Rows, key: string, values: BookingAddOnValues): Rows {
  return rows.map((row) =>
    row.key === key ? { key, item: withoutAbsent({ ...row.item, ...bookingItemUpdate(values, row.item) }) } : row,
  );
}

const startingQuantity = (category: string, party: number) => (isPerPersonCategory(category) ? Math.max(1, party) : 1);

export const blankValues = (category: BookingAddOnValues['category'] = '', party = 1): BookingAddOnValues => ({
  category,
  name: '',
  description: '',
  mealType: '',
  serviceType: '',
  permitType: '',
  dayNumber: null,
  duration: '',
  provider: '',
  quantity: startingQuantity(category, party),
  costPrice: '',
  sellingPrice: '',
});

/** A miscellaneous item has its title in the description, so the typed title moves across. */
export function withCategory(values: BookingAddOnValues, category: AddOnCategory, party: number): BookingAddOnValues {
  const moved = { ...values, ...categoryChange(values, category), quantity: startingQuantity(category, party) };
  if (!values.category || takesName(values.category) === takesName(category)) return moved;
  return takesName(category)
    ? { ...moved, name: values.description, description: '' }
    : { ...moved, name: '', description: values.name };
}

/** What to mend first, or null. `key` is of the row being edited. */
export function extraProblem(values: BookingAddOnValues, rows: Rows, key: string | null): string | null {
  const titles = rows.map((row) => ({ itemId: row.key, name: extraTitle(row.item) }));
  const problem = itemProblem({ ...values, quantity: String(values.quantity) }, titles, key);
  return problem?.replace('This package already has', 'This booking already has') ?? null;
}

export const extraTitle = (item: BookingAddOnItem): string => valuesDisplayName(valuesOf(item)).trim();

/** "Dinner", "Meet assist"; sightseeing has none here. */
export function extraType(item: BookingAddOnItem): string {
  const type = typeFieldOf(item.category);
  return type ? humanise(item[type.field]) : '';
}

function withMargin(cost: number, sell: number) {
  const { margin, marginPct } = summariseMoney({ cost, sell });
  return { cost, sell, margin, marginPct, losing: margin < 0 };
}

export type AddOnMoney = ReturnType<typeof withMargin>;

/** Without a selling price a booking's add-on sells for nothing, not at cost. */
export function moneyOf(line: Pick<BookingAddOnItem, 'quantity' | 'costPrice' | 'sellingPrice'>) {
  const quantity = typedAmount(line.quantity) || 1;
  const unitCost = typedAmount(amountText(line.costPrice)) ?? 0;
  const unitSell = typedAmount(amountText(line.sellingPrice)) ?? 0;
  return { quantity, unitCost, unitSell, ...withMargin(unitCost * quantity, unitSell * quantity) };
}

export function moneyOfRows(rows: Rows): AddOnMoney {
  const sum = (side: 'cost' | 'sell') => rows.reduce((total, { item }) => total + moneyOf(item)[side], 0);
  return withMargin(sum('cost'), sum('sell'));
}
