import { type CalendarDayKey, todayKey } from '@/core/dates/dayKey';

import type { ChangeCategory } from '../amendment/amendmentVocabulary';

export const INTENTS = [
  {
    key: 'dates',
    title: 'Travel dates',
    hint: 'The trip moves — hotels, itinerary, flights and payment dates follow',
    icon: 'event',
  },
  { key: 'travellers', title: 'Travellers', hint: 'Someone joins the trip, or drops out', icon: 'group' },
  {
    key: 'add',
    title: 'Add a service',
    hint: 'A tour, a transfer, a meal, a night — a real line on the trip',
    icon: 'add-circle-outline',
  },
  {
    key: 'remove',
    title: 'Remove a service',
    hint: 'Take a line off the trip; usually a credit',
    icon: 'remove-circle-outline',
  },
  {
    key: 'grade',
    title: 'Upgrade or downgrade',
    hint: 'A better room, a bigger car — or the other way',
    icon: 'swap-vert',
  },
  {
    key: 'supplier',
    title: 'Supplier change',
    hint: 'Same service, a different hotel or operator',
    icon: 'swap-horiz',
  },
  {
    key: 'other',
    title: 'Extra charge or credit',
    hint: 'An emergency expense, a fee, a goodwill credit',
    icon: 'receipt-long',
  },
] as const;

export type Intent = (typeof INTENTS)[number]['key'];

/** The kinds of line that a change adds or takes off, what each is taxed as, and what quotations tax it as. */
export const ITEM_TYPES = [
  { value: 'sightseeing', label: 'Sightseeing', category: 'additional_service', quotedAs: 'sightseeing' },
  { value: 'service', label: 'Service', category: 'additional_service', quotedAs: 'services' },
  { value: 'meal', label: 'Meal', category: 'additional_service', quotedAs: 'meals' },
  { value: 'permit', label: 'Permit', category: 'additional_service', quotedAs: 'permits' },
  { value: 'transportation', label: 'Transfer', category: 'transportation', quotedAs: 'transportation' },
  { value: 'accommodation', label: 'Accommodation', category: 'accommodation', quotedAs: 'accommodation' },
  { value: 'miscellaneous', label: 'Other', category: 'miscellaneous', quotedAs: 'miscellaneous' },
] as const;

export type ItemType = (typeof ITEM_TYPES)[number]['value'];

export type Joiner = { fullName: string; ageCategory: 'adult' | 'child' | 'infant' };

/** What a change may touch besides the money. */
export type ApplyFlags = {
  shiftDependentDates: boolean;
  addToItinerary: boolean;
  createSupplierWorkOrder: boolean;
  updateManifest: boolean;
  reissueVouchers: 'flag_stale' | 'reissue' | 'none';
};

export type AmendmentForm = {
  intent: Intent;
  grade: 'service_upgrade' | 'service_downgrade';
  otherKind: 'other' | 'emergency_expense';
  /** Null while it follows from the intent. */
  category: ChangeCategory | null;
  newStartDate: CalendarDayKey;
  newEndDate: CalendarDayKey;
  travellerMode: 'add' | 'remove';
  joining: readonly Joiner[];
  leavingIds: readonly string[];
  serviceAction: 'add' | 'remove';
  itemType: ItemType;
  removeItemId: string;
  serviceName: string;
  provider: string;
  serviceDetails: string;
  dayNumber: string;
  description: string;
  reason: string;
  effectiveDate: CalendarDayKey;
  source: 'customer' | 'agent' | 'supplier';
  requesterName: string;
  requesterContact: string;
  /** Prices are typed positive and for one unit: this gives them their sign. */
  direction: 'charge' | 'credit' | 'none';
  quantity: number;
  sellingPrice: string;
  costPrice: string;
  approvalRequired: boolean;
  noticeMode: 'none' | 'inform' | 'request_acceptance';
  apply: ApplyFlags;
};

export const NEW_JOINER: Joiner = { fullName: '', ageCategory: 'adult' };

export const APPLY_ALL: ApplyFlags = {
  shiftDependentDates: true,
  addToItinerary: true,
  createSupplierWorkOrder: true,
  updateManifest: true,
  reissueVouchers: 'flag_stale',
};

const FIRST_DIRECTION: Partial<Record<Intent, AmendmentForm['direction']>> = {
  remove: 'credit',
  dates: 'none',
  travellers: 'none',
};

export const emptyForm = (intent: Intent, requesterName = ''): AmendmentForm => ({
  intent,
  grade: 'service_upgrade',
  otherKind: 'other',
  category: null,
  newStartDate: '',
  newEndDate: '',
  travellerMode: 'add',
  joining: [NEW_JOINER],
  leavingIds: [],
  serviceAction: intent === 'remove' ? 'remove' : 'add',
  itemType: 'sightseeing',
  removeItemId: '',
  serviceName: '',
  provider: '',
  serviceDetails: '',
  dayNumber: '',
  description: '',
  reason: '',
  effectiveDate: todayKey(),
  source: 'customer',
  requesterName,
  requesterContact: '',
  direction: FIRST_DIRECTION[intent] ?? 'charge',
  quantity: 1,
  sellingPrice: '',
  costPrice: '',
  approvalRequired: false,
  noticeMode: 'none',
  apply: APPLY_ALL,
});

export const typeOf = ({ intent, grade, otherKind }: AmendmentForm): string =>
  ({
    dates: 'date_change',
    travellers: 'passenger_change',
    add: 'service_addition',
    remove: 'service_removal',
    grade,
    supplier: 'supplier_change',
    other: otherKind,
  })[intent];

export const isServiceIntent = ({ intent }: AmendmentForm): boolean => ['add', 'remove', 'grade'].includes(intent);

export const itemTypeOf = ({ itemType }: AmendmentForm) =>
  ITEM_TYPES.find(({ value }) => value === itemType) ?? ITEM_TYPES[0];

export function categoryOf(form: AmendmentForm): ChangeCategory {
  if (form.category) return form.category;
  if (isServiceIntent(form)) return itemTypeOf(form).category;
  return form.intent === 'other' ? 'miscellaneous' : 'accommodation';
}

export const namedJoiners = ({ joining }: AmendmentForm): Joiner[] =>
  joining.map((joiner) => ({ ...joiner, fullName: joiner.fullName.trim() })).filter(({ fullName }) => fullName);
