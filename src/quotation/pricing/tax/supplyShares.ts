/*
 * Weighs each line of an option by its value and works out which fraction of every component is
 * supplied at home. Stays, transport, flights and add-ons all go through weigh and a country
 * lookup into two running totals, which are divided at the end. Add-ons are first brought into one
 * form, whether they are stored as a single list or as lists by category.
 */
import type { AddOnCategory } from '@/models/extras/addOnCategories';
import { type StoredAmount, toNum } from '@/models/line/toNum';
import type { AddOn, PricingOption } from '../PricingOption';
import { flightSupplyCountry, type SupplyContext, supplyCountryOf } from './supplyCountry';
import { ADDON_TAX_CATEGORIES, byComponent, type TaxableComponentKey } from './taxComponents';

/** The part of each component's value that is supplied in the home country, from 0 to 1. */
export type SupplyShares = Record<TaxableComponentKey, number>;

/** The add-ons of an option, each with the component it is taxed in. */
export function addOnsByComponent(
  additionalItems: PricingOption['additionalItems'],
): { component: AddOnCategory; item: AddOn }[] {
  const keys = ADDON_TAX_CATEGORIES.map(({ key }) => key);
  if (Array.isArray(additionalItems)) {
    // A category that equals no key goes to miscellaneous, so no item of a single list is dropped.
    return (additionalItems as readonly AddOn[]).map((item) => ({
      component: keys.find((key) => key === item.category) ?? 'miscellaneous',
      item,
    }));
  }
  const lists = (additionalItems ?? {}) as { [key in AddOnCategory]?: readonly AddOn[] | null };
  // Here the key of the list decides, not the item's category. A null list adds nothing.
  return keys.flatMap((component) => (lists[component] ?? []).map((item) => ({ component, item })));
}

function weigh(selling: StoredAmount, cost: StoredAmount, quantity: StoredAmount): number {
  // A missing quantity and a quantity of 0 both count as one unit, so the line keeps its weight.
  const units = toNum(quantity) || 1;
  const sold = units * toNum(selling);
  return sold > 0 ? sold : units * toNum(cost);
}

export function supplyShares(option?: PricingOption | null, context?: SupplyContext | null): SupplyShares | null {
  // Null means that shares play no part, which differs from shares of 0; hasOutOfScope answers
  // false for it.
  if (!context?.homeCountry) return null;
  const { homeCountry, tripCountry } = context;
  const totals = byComponent(() => 0);
  const domestic = byComponent(() => 0);
  const add = (component: TaxableComponentKey, weight: number, country: string) => {
    totals[component] += weight;
    if (country === homeCountry) domestic[component] += weight;
  };

  for (const stay of option?.accommodations ?? []) {
    add('accommodation', weigh(stay.sellingPrice, stay.costPrice, 1), supplyCountryOf(stay, context));
  }
  for (const line of option?.transportation ?? []) {
    add('transportation', weigh(line.sellingPrice, line.costPrice, line.quantity), supplyCountryOf(line, context));
  }
  for (const flight of option?.flights ?? []) {
    // The airports outrank the flight's own country, which is asked only when no airport is named.
    // A flight abroad adds to the totals but not to the domestic part.
    const country = flightSupplyCountry(flight, homeCountry) ?? supplyCountryOf(flight, context);
    add('flights', weigh(flight.sellingPrice, flight.costPrice, flight.quantity), country);
  }
  for (const { component, item } of addOnsByComponent(option?.additionalItems)) {
    // The unit price stands in only for a price that is absent. A selling price of 0 stays 0, and
    // weigh then turns to the cost.
    const weight = weigh(item.sellingPrice ?? item.unitPrice, item.costPrice ?? item.unitPrice, item.quantity);
    add(component, weight, supplyCountryOf(item, context));
  }

  // Spares a component without value the division of 0 by 0: it follows the trip, 1 at home and 0
  // abroad.
  const shareWithoutValue = (tripCountry ?? homeCountry) === homeCountry ? 1 : 0;
  return byComponent((key) => (totals[key] > 0 ? domestic[key] / totals[key] : shareWithoutValue));
}

/**
 * Components without lines count too, so a trip abroad gives true even for an empty option.
 */
export function hasOutOfScope(shares?: SupplyShares | null): boolean {
  return shares ? Object.values(shares).some((share) => share < 1) : false;
}
