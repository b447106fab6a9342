import { MEAL_PLAN_LABELS } from '../package/stayForDay';

/** "CP (Breakfast) / AP (All Meals)"; a code without a label shows itself. */
export function mealPlanLabel(codes: readonly string[]): string {
  return codes.map((code) => MEAL_PLAN_LABELS[code] ?? code).join(' / ');
}
