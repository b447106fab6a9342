import type { CalendarDayKey } from '@/core/dates/dayKey';
import { deepCopy } from '@/core/values/deepCopy';
import { SERVICES_REQUIRED } from '@/records/leads/options/leadTripOptions';

export interface Stop {
  city: string;
  country: string;
  nights: number | null;
}

export type Amount = number | '';

/** A lead while it is edited. An option that is not chosen is the empty text. */
export interface LeadForm {
  name: string;
  email: string;
  phone: string;
  alternatePhone: string;
  alternateEmail: string;
  preferredContactMethod: string;
  preferredContactTime: string;
  preferredLanguage: string;
  address: { street: string; city: string; state: string; country: string; pincode: string };
  destination: string;
  destinations: readonly Stop[];
  departureCity: string;
  travelType: string;
  datePrecision: string;
  /** "YYYY-MM". */
  travelMonth: string;
  partyKnown: boolean;
  paxCount: number | null;
  adults: number | null;
  children: number;
  infants: number;
  /** One for each child; null where it is not recorded. */
  childAges: readonly (number | null)[];
  travelStartDate: CalendarDayKey;
  travelEndDate: CalendarDayKey;
  /** Such as "5N/6D". */
  duration: string;
  flexibleDates: boolean;
  dateFlexibility: string;
  /** Never sent: it decides which of the three amounts are. */
  budgetMode: 'point' | 'range';
  budget: Amount;
  budgetMin: Amount;
  budgetMax: Amount;
  currency: string;
  budgetType: string;
  budgetFlexibility: string;
  preferredHotelCategory: string;
  mealPlan: string;
  roomType: string;
  specialRequests: string;
  dietaryRequirements: string;
  accessibilityNeeds: string;
  /** Of a new lead only; empty for whoever captures it. */
  assignedTo?: string;
  source: string;
  priority: string;
  servicesRequired: Readonly<Record<string, boolean>>;
  interests: readonly string[];
  labels: readonly string[];
  tags: readonly string[];
  notes: string;
}

export const EMPTY_LEAD: Readonly<LeadForm> = {
  name: '',
  email: '',
  phone: '',
  alternatePhone: '',
  alternateEmail: '',
  preferredContactMethod: '',
  preferredContactTime: '',
  preferredLanguage: '',
  address: { street: '', city: '', state: '', country: '', pincode: '' },
  destination: '',
  destinations: [],
  departureCity: '',
  travelType: '',
  datePrecision: 'unknown',
  travelMonth: '',
  partyKnown: false,
  paxCount: null,
  adults: null,
  children: 0,
  infants: 0,
  childAges: [],
  travelStartDate: '',
  travelEndDate: '',
  duration: '',
  flexibleDates: false,
  dateFlexibility: '',
  budgetMode: 'point',
  budget: '',
  budgetMin: '',
  budgetMax: '',
  currency: 'INR',
  budgetType: 'total',
  budgetFlexibility: 'flexible_10',
  preferredHotelCategory: '',
  mealPlan: '',
  roomType: '',
  specialRequests: '',
  dietaryRequirements: 'None',
  accessibilityNeeds: '',
  assignedTo: '',
  source: 'Website',
  priority: 'warm',
  servicesRequired: Object.fromEntries(SERVICES_REQUIRED.map(({ key }) => [key, false])),
  interests: [],
  labels: [],
  tags: [],
  notes: '',
};

export function blankLead(currency?: string | null): LeadForm {
  const code = (currency ?? '').trim().toUpperCase();
  return { ...deepCopy(EMPTY_LEAD), ...(/^[A-Z]{3}$/.test(code) && { currency: code }) };
}
