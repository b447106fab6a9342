import type { AdditionalItem } from './AdditionalItem';

type Typed = Pick<AdditionalItem, 'mealType' | 'serviceType' | 'permitType' | 'duration'>;

/** What only items of the category have, with the usual type where none was chosen. */
export function typeFields(category: string, from: Typed): Typed {
  if (category === 'meals') return { mealType: from.mealType || 'dinner' };
  if (category === 'services')
    return { serviceType: from.serviceType || 'other', duration: from.duration || undefined };
  if (category === 'permits') return { permitType: from.permitType || 'other' };
  return {};
}
