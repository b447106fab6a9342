import type { AddOnCategory } from '@/models/extras/addOnCategories';
import { type StoredAmount, toNum } from '@/models/line/toNum';
import type { MarkupMode } from './componentTotals';
import type { AddOn, PricingOption } from './PricingOption';
import { ADDON_TAX_CATEGORIES } from './tax/taxComponents';

/** An add-on taken out of its category's list. */
export type FlatAddOn = AddOn & {
  category: string;
  /** What it is within its category: "dinner", "guide", "monument". */
  _categoryType: string;
};

export type ItemMarkup = { mode: MarkupMode; adjustment: StoredAmount };
export const DEFAULT_ITEM_MARKUP: Readonly<ItemMarkup> = { mode: 'calculated', adjustment: 0 };

/** What the web has put on top of an add-on's price. */
export const ownMarkup = ({ markup }: Pick<AddOn, 'markup'>): number =>
  markup?.mode === 'manual' ? toNum(markup.value) : 0;

export type PricedAddOn = Pick<FlatAddOn, 'itemId' | 'name' | 'description' | 'category' | '_categoryType'> & {
  quantity: number;
  unitCost: number;
  unitSelling: number;
  costPrice: number;
  sellingPrice: number;
  baseProfit: number;
  markupAdjustment: number;
  finalPrice: number;
  profit: number;
  isAdjusted: boolean;
};

/** Plain sums over the items, not rounded. */
export type AdditionalItemsTotals = {
  items: PricedAddOn[];
  totalCost: number;
  totalSelling: number;
  totalFinal: number;
  /** The same as `totalFinal`. */
  total: number;
  totalProfit: number;
  totalMarkupAdjustment: number;
};

/** One list of all add-ons. The editors flatten them by other rules, in the add-on model. */
function flattenAdditionalItems(additionalItems: PricingOption['additionalItems']): FlatAddOn[] {
  if (!additionalItems || typeof additionalItems !== 'object') return [];
  if (Array.isArray(additionalItems)) {
    return (additionalItems as readonly AddOn[]).map((item) => {
      const category = item.category || 'miscellaneous';
      return { ...item, category, _categoryType: category };
    });
  }
  return Object.entries(additionalItems).flatMap(([category, items]: [string, unknown]) =>
    (Array.isArray(items) ? (items as AddOn[]) : []).map((item) => ({
      ...item,
      category,
      _categoryType: item.mealType || item.serviceType || item.permitType || item.category || category,
    })),
  );
}

function priceAddOn(item: FlatAddOn, markup: ItemMarkup): PricedAddOn {
  // The number 0 says that no price was entered, the text "0" is a price.
  const unitCost = toNum(item.costPrice || item.unitPrice);
  const unitSelling = toNum(item.sellingPrice || item.unitPrice);
  const quantity = toNum(item.quantity, 1);
  const costPrice = unitCost * quantity;
  const sellingPrice = unitSelling * quantity;
  const baseProfit = sellingPrice - costPrice;
  const markupAdjustment = markup.mode === 'manual' ? toNum(markup.adjustment) : 0;
  return {
    itemId: item.itemId,
    name: item.name,
    description: item.description,
    category: item.category,
    _categoryType: item._categoryType,
    quantity,
    unitCost,
    unitSelling,
    costPrice,
    sellingPrice,
    baseProfit,
    markupAdjustment,
    finalPrice: sellingPrice + markupAdjustment,
    profit: baseProfit + markupAdjustment,
    isAdjusted: markupAdjustment !== 0,
  };
}

export function computeAdditionalItems(
  option?: PricingOption | null,
  markupFor?: (item: FlatAddOn) => ItemMarkup | null | undefined,
): AdditionalItemsTotals {
  const items = flattenAdditionalItems(option?.additionalItems).map((item) =>
    priceAddOn(item, markupFor?.(item) ?? DEFAULT_ITEM_MARKUP),
  );
  const sum = (amountOf: (item: PricedAddOn) => number) => items.reduce((total, item) => total + amountOf(item), 0);
  const totalFinal = sum((item) => item.finalPrice);
  return {
    items,
    totalCost: sum((item) => item.costPrice),
    totalSelling: sum((item) => item.sellingPrice),
    totalFinal,
    total: totalFinal,
    totalProfit: sum((item) => item.profit),
    totalMarkupAdjustment: sum((item) => item.markupAdjustment),
  };
}

/** What the add-ons of each tax category sell for; one of an unknown category is in none. */
export function amountsByCategory(items: readonly PricedAddOn[]): Record<AddOnCategory, number> {
  const amounts: Record<AddOnCategory, number> = {
    services: 0,
    sightseeing: 0,
    meals: 0,
    permits: 0,
    miscellaneous: 0,
  };
  for (const { category, finalPrice } of items) {
    const taxedIn = ADDON_TAX_CATEGORIES.find(({ match }) => match(category));
    if (taxedIn) amounts[taxedIn.key] += finalPrice;
  }
  return amounts;
}
