import { round2 } from '@/core/money/moneyRounding';

/** The currency the agency buys in, with its price in the base currency. */
export type CostFx = { active: boolean; costCurrency: string; rate: number | null };

export type RateFx = {
  /** "blocked": nothing says what the rate card's currency is worth. */
  status: 'same' | 'convertible' | 'blocked';
  /** Base currency for one unit of the rate card's currency. */
  factor: number;
};

type Request = { rateCurrency?: string | null; docBaseCurrency?: string | null; costFx?: CostFx | null };

/** Whether a rate card's amounts can be used in the quotation's base currency. */
export function resolveRateFx({ rateCurrency, docBaseCurrency, costFx }: Request): RateFx {
  const from = rateCurrency?.toUpperCase();
  const to = docBaseCurrency?.toUpperCase();
  if (!from || !to || from === to) return { status: 'same', factor: 1 };

  const factor = Number(costFx?.rate);
  if (costFx?.active && costFx.costCurrency.toUpperCase() === from && factor > 0)
    return { status: 'convertible', factor };
  return { status: 'blocked', factor: 1 };
}

export type ToBase = (amount: unknown) => number;

/** Converts an amount of the rate card to the base currency; what is no amount is 0. */
export function makeToBase({ factor }: RateFx): ToBase {
  return (amount) => round2((Number(amount) || 0) * factor);
}
