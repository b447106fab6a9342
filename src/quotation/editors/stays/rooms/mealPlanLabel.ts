import { MEAL_PLANS } from '@/quotation/draft/optionTables';

/** A code that is none of the usual four stands for itself. */
export function mealPlanLabel(code: string | null | undefined): string {
  return MEAL_PLANS.find(({ value }) => value === code)?.label ?? code ?? '';
}

/** "CP · ₹4,000", with a star where the rate follows the seasons. */
export function pricedPlanLabel(plan: string, price: string, isSeasonal: boolean | undefined): string {
  return `${plan} · ${price}${isSeasonal ? ' ✦' : ''}`;
}
