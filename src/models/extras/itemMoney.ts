import { type MarginSummary, summariseMoney } from '../line/summariseMoney';
import type { AdditionalItem, ItemPrice } from './AdditionalItem';

/** `cost` and `sell` are the quantity times the unit prices. */
export type ItemMoney = MarginSummary & {
  quantity: number;
  unitCost: number;
  unitSell: number;
  cost: number;
  sell: number;
};
export type ItemTotals = { cost: number; sell: number };

/** The number that a typed text begins with, thousands commas allowed; null when it begins with none. */
export function typedAmount(value: unknown): number | null {
  const amount = Number.parseFloat(String(value ?? '').replaceAll(',', ''));
  return Number.isFinite(amount) ? amount : null;
}

/** An item's own price, else the one price of older items. A price of "0" is a price. */
export function ownPrice(price: ItemPrice | undefined, unitPrice: ItemPrice | undefined): ItemPrice | undefined {
  return price || unitPrice || price;
}

/** An item without a selling price sells at cost. */
export function itemMoney(item: AdditionalItem): ItemMoney {
  const quantity = typedAmount(item.quantity) ?? 0;
  const unitCost = typedAmount(ownPrice(item.costPrice, item.unitPrice)) ?? 0;
  const unitSell = typedAmount(ownPrice(item.sellingPrice, item.unitPrice) || item.costPrice) ?? 0;
  const cost = quantity * unitCost;
  const sell = quantity * unitSell;
  return { quantity, unitCost, unitSell, cost, sell, ...summariseMoney({ cost, sell }) };
}

export function itemTotals(items: readonly AdditionalItem[] = []): ItemTotals {
  const money = items.map(itemMoney);
  return {
    cost: money.reduce((total, { cost }) => total + cost, 0),
    sell: money.reduce((total, { sell }) => total + sell, 0),
  };
}
