/*
 * Constant lists that the builder's fields offer as choices: pairs of value and label where the
 * two differ, plain texts or numbers where the choice is its own label. Nothing here depends on a
 * draft; each list is made once as the module loads and is typed as read-only. Where a union types
 * the values, the compiler rejects a value outside it but doesn't notice one that is left out.
 */
import type { AddOnCategory } from '@/models/extras/addOnCategories';
import type { AgeCategory, Occupancy } from '@/models/line/PartyCounts';
import type { ChoiceOption } from '@/ui/fields/ChoiceOption';
import type { IconName } from '@/ui/icons/Icon';
import { MEAL_PLAN } from '../data/quotationVocabulary';

type MealPlanCode = keyof typeof MEAL_PLAN;

/**
 * The options follow the key order of `MEAL_PLAN`, so a plan added there appears here by itself.
 * `Object.keys` is typed as plain strings, hence the cast.
 */
export const MEAL_PLANS: readonly ChoiceOption<MealPlanCode>[] = (Object.keys(MEAL_PLAN) as MealPlanCode[]).map(
  (value) => ({ value, label: MEAL_PLAN[value] }),
);

export const OCCUPANCIES: readonly ChoiceOption<Occupancy | 'sharing'>[] = [
  { value: 'single', label: 'Single' },
  { value: 'double', label: 'Double' },
  { value: 'triple', label: 'Triple' },
  { value: 'quad', label: 'Quad' },
  { value: 'sharing', label: 'Sharing' },
];

export const ROOM_TYPE_SUGGESTIONS: readonly string[] = [
  'Standard',
  'Deluxe',
  'Premium',
  'Suite',
  'Family Room',
  'Villa',
];

export const VEHICLE_SUGGESTIONS: readonly string[] = [
  'Sedan',
  'SUV',
  'Innova Crysta',
  'Tempo Traveller',
  'Mini coach',
  'Coach',
];

/** In per cent of the cost. */
export const MARKUP_STEPS: readonly number[] = [10, 15, 20];

/**
 * Values are texts, so '3' gives the label '3★', and '0' is a real choice, not a blank.
 */
export const STAR_OPTIONS: readonly ChoiceOption[] = [
  { value: '0', label: 'Unrated' },
  ...['1', '2', '3', '4', '5'].map((value) => ({ value, label: `${value}★` })),
];

/**
 * Two spread rows make one flat list of 24 codes.
 */
export const CURRENCY_OPTIONS: readonly string[] = [
  ...['INR', 'USD', 'EUR', 'GBP', 'AUD', 'CAD', 'SGD', 'AED', 'CHF', 'JPY', 'CNY', 'HKD'],
  ...['NZD', 'SEK', 'NOK', 'DKK', 'MYR', 'THB', 'IDR', 'PHP', 'KRW', 'TWD', 'ZAR', 'BRL'],
];

/**
 * The bands meet without a gap: 1 is an infant, 2 a child, 11 a child and 12 an adult. The labels
 * only word these limits.
 */
export const TRAVELLER_TYPES: readonly ChoiceOption<AgeCategory>[] = [
  { value: 'adult', label: 'Adult 12+' },
  { value: 'child', label: 'Child 2–11' },
  { value: 'infant', label: 'Infant 0–1' },
];

/** Add-ons as the builder names them; `one` stands in a sentence. */
export const EXTRA_CATEGORIES: readonly (ChoiceOption<AddOnCategory> & { one: string; icon: IconName })[] = [
  { value: 'sightseeing', label: 'Sightseeing', one: 'sightseeing', icon: 'camera-outline' },
  { value: 'meals', label: 'Meal', one: 'meal', icon: 'restaurant-outline' },
  { value: 'services', label: 'Service', one: 'service', icon: 'person-outline' },
  { value: 'permits', label: 'Visa or permit', one: 'visa or permit', icon: 'document-outline' },
  { value: 'miscellaneous', label: 'Other', one: 'item', icon: 'pricetag-outline' },
];
