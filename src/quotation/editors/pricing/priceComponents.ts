/*
 * Turns the flat figures of a pricing result into a list of components, each with its cost,
 * selling price and total, and adds such a list up. The table of components fixes their order and
 * ties each one to the result fields it is read from.
 */
import { round2 } from '@/core/money/moneyRounding';
import { plural } from '@/core/text/plural';
import { markupPercent } from '@/quotation/pricing/margins';
import type { PackagePricingResult } from '@/quotation/pricing/PackagePricingResult';
import type { PackageTaxComponent } from '@/quotation/pricing/tax/taxComponents';
import type { MaterialIconName } from '@/ui/icons/MaterialIcon';

export const COMPONENT_GLYPH = {
  accommodation: 'hotel',
  transportation: 'directions-car',
  flights: 'flight',
} as const satisfies Record<PackageTaxComponent, MaterialIconName>;

/**
 * `prefix` and `key` are parts of field names: "acc" reads accCostPrice, while the total comes
 * from accommodationSubtotal. `as const` keeps them literal, so that ComponentFigures can be built
 * from them and the lookups are checked by type.
 */
const COMPONENTS = [
  {
    key: 'accommodation',
    prefix: 'acc',
    label: 'Accommodation',
    tab: 'Accommodations',
    noun: 'hotel',
    lines: 'hotels',
  },
  {
    key: 'transportation',
    prefix: 'trans',
    label: 'Transportation',
    tab: 'Transportation',
    noun: 'service',
    lines: 'transport',
  },
  { key: 'flights', prefix: 'flight', label: 'Flights', tab: 'Flights', noun: 'flight', lines: 'flights' },
] as const;

type Component = (typeof COMPONENTS)[number];

/** What the engines of quotation and booking both tell of the three components. */
export type ComponentFigures = Pick<
  PackagePricingResult,
  `${Component['prefix']}${'CostPrice' | 'SellingPrice' | 'IsAdjusted'}` | `${PackageTaxComponent}Subtotal`
>;

export type PriceComponent = Pick<Component, 'key' | 'label' | 'tab'> & {
  present: boolean;
  /** "2 hotels", or that there are none. */
  meta: string;
  cost: number;
  /** What its lines sell for; `total` has the adjustment. */
  sell: number;
  total: number;
  adjusted: boolean;
};

export function priceComponents(
  result: ComponentFigures,
  counts: Record<PackageTaxComponent, number>,
  document: 'package' | 'booking',
): PriceComponent[] {
  // A component without lines stays in the list with `present` false, so callers get the same
  // entries in the same order.
  return COMPONENTS.map(({ key, prefix, label, tab, noun, lines }) => ({
    ...{ key, label, tab },
    present: counts[key] > 0,
    meta: counts[key] > 0 ? plural(counts[key], noun) : `No ${lines} on this ${document}`,
    cost: result[`${prefix}CostPrice`],
    sell: result[`${prefix}SellingPrice`],
    total: result[`${key}Subtotal`],
    adjusted: result[`${prefix}IsAdjusted`],
  }));
}

export function componentSums(components: readonly PriceComponent[]) {
  // Rounds once, after adding, so that small errors do not pile up. An empty list gives 0.
  const sum = (figure: (component: PriceComponent) => number) =>
    round2(components.reduce((all, one) => all + figure(one), 0));
  return {
    total: sum(({ total }) => total),
    margin: sum(({ total, cost }) => total - cost),
    adjustments: sum(({ total, sell, adjusted }) => (adjusted ? total - sell : 0)),
  };
}

/**
 * Null where there is no price above 0 to measure. Cost comes first here, but markupPercent takes
 * the price first.
 */
export const marginOnCost = (cost: number, price: number): number | null =>
  price > 0 ? markupPercent(price, cost) : null;
