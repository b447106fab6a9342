import { type AddOnCategory, CATEGORY_ORDER, takesDay } from '@/models/extras/addOnCategories';

export const NAME_EXAMPLES: Readonly<Record<AddOnCategory, string>> = {
  sightseeing: 'e.g. Periyar boat ride, Taj Mahal sunrise visit',
  meals: 'e.g. Candlelight dinner on the beach',
  services: 'e.g. English-speaking guide',
  permits: 'e.g. Bhutan entry permit, travel insurance',
  miscellaneous: 'e.g. Porter tips at the airport, green tax',
};

export const DURATION_EXAMPLE = 'e.g. Full day, 4 hours';

export const knownCategory = (category: string): AddOnCategory | undefined =>
  CATEGORY_ORDER.find((known) => known === category);

/** The one text that every item needs. */
export const titleField = (category: AddOnCategory) =>
  category === 'miscellaneous' ? { label: 'Description', maxLength: 500 } : { label: 'Name', maxLength: 200 };

/** What becomes of an item's fields in another category. */
export function categoryChange(
  { duration, dayNumber }: { duration: string; dayNumber: number | null },
  category: AddOnCategory,
) {
  return {
    category,
    mealType: '',
    serviceType: '',
    permitType: '',
    duration: category === 'services' ? duration : '',
    dayNumber: takesDay(category) ? dayNumber : null,
  };
}

const DAYS_WITHOUT_NIGHTS = 30;

/** The counter of an item's day, on which 0 is no day. A day after the trip stays within reach. */
export const dayCounter = (dayNumber: number | null, tripDays: number, onDay: (day: number | null) => void) => ({
  label: 'Day',
  value: dayNumber ?? 0,
  max: Math.max(tripDays || DAYS_WITHOUT_NIGHTS, dayNumber ?? 0),
  format: (day: number) => (day ? `Day ${day}` : 'Any day'),
  onChange: (day: number) => onDay(day || null),
});

const PLACES = [
  ['category', /category/i],
  ['name', /name|describe/i],
  ['type', /meal|service type|permit type/i],
  ['quantity', /quantity/i],
] as const;

export type ProblemPlace = (typeof PLACES)[number][0] | 'price';

/** The field that a problem speaks of. */
export const problemPlace = (problem: string): ProblemPlace =>
  PLACES.find(([, words]) => words.test(problem))?.[0] ?? 'price';
