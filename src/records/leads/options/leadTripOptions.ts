import type { ChoiceOption } from '@/ui/fields/ChoiceOption';

import { byValue } from './byValue';

export const TRAVEL_TYPES: readonly { value: string; icon: string }[] = [
  { value: 'Honeymoon Package', icon: 'favorite' },
  { value: 'Family Holiday', icon: 'family_restroom' },
  { value: 'Group Tour', icon: 'groups' },
  { value: 'Corporate Event', icon: 'business_center' },
  { value: 'Leisure', icon: 'beach_access' },
  { value: 'Adventure', icon: 'hiking' },
  { value: 'Beach Holiday', icon: 'waves' },
  { value: 'Pilgrimage', icon: 'temple_hindu' },
  { value: 'Educational Tour', icon: 'school' },
  { value: 'MICE', icon: 'co_present' },
  { value: 'Destination Wedding', icon: 'celebration' },
  { value: 'Senior Citizen Tour', icon: 'elderly' },
  { value: 'Solo Travel', icon: 'person' },
  { value: 'Backpacking', icon: 'backpack' },
  { value: 'Cruise', icon: 'directions_boat' },
  { value: 'Safari', icon: 'pets' },
  { value: 'Other', icon: 'more_horiz' },
];

/** @public */
export const TRAVEL_TYPE_BY_VALUE = byValue(TRAVEL_TYPES);

// Of these lists each entry is both what a lead stores and what it reads as.
export const HOTEL_CATEGORIES: readonly string[] = [
  'Budget',
  '2 Star',
  '3 Star',
  '3-4 Star',
  '4 Star',
  '4-5 Star',
  '5 Star',
  '5 Star Deluxe',
  'Luxury',
  'Boutique',
  'Resort',
  'Heritage',
];
export const MEAL_PLANS: readonly string[] = [
  'Room Only',
  'Breakfast',
  'CP (Continental Plan)',
  'MAP (Breakfast + Dinner)',
  'AP (All Meals)',
  'All Inclusive',
];
export const ROOM_TYPES: readonly string[] = [
  'Standard',
  'Deluxe',
  'Suite',
  'Family Room',
  'Connecting Rooms',
  'Villa',
  'Cottage',
];
export const DIETARY_REQUIREMENTS: readonly string[] = [
  'None',
  'Vegetarian',
  'Vegan',
  'Jain',
  'Halal',
  'Kosher',
  'Gluten-Free',
  'Other',
];
export const INTERESTS: readonly string[] = [
  'Sightseeing',
  'Adventure Sports',
  'Beach Activities',
  'Wildlife',
  'Culture & Heritage',
  'Shopping',
  'Nightlife',
  'Photography',
  'Spa & Wellness',
  'Food Tours',
  'Water Sports',
  'Trekking',
  'Skiing',
  'Scuba Diving',
  'Religious Sites',
  'Museums',
  'Theme Parks',
  'Local Experiences',
];

/** The keys of a lead's `servicesRequired`. */
export const SERVICES_REQUIRED: readonly { key: string; label: string; icon: string }[] = [
  { key: 'flightBooking', label: 'Flight booking', icon: 'flight' },
  { key: 'visaAssistance', label: 'Visa assistance', icon: 'badge' },
  { key: 'travelInsurance', label: 'Travel insurance', icon: 'health_and_safety' },
  { key: 'forexAssistance', label: 'Forex', icon: 'currency_exchange' },
  { key: 'airportTransfers', label: 'Airport transfers', icon: 'airport_shuttle' },
  { key: 'tourGuide', label: 'Tour guide', icon: 'tour' },
  { key: 'photographyService', label: 'Photography', icon: 'photo_camera' },
];

export const BUDGET_TYPES: readonly ChoiceOption[] = [
  { value: 'total', label: 'Total for the group' },
  { value: 'per_person', label: 'Per person' },
  { value: 'approximate', label: 'Approximate' },
];

export const BUDGET_FLEXIBILITY: readonly ChoiceOption[] = [
  { value: 'strict', label: 'Fixed — no movement' },
  { value: 'flexible_10', label: 'Up to 10% over' },
  { value: 'flexible_20', label: 'Up to 20% over' },
  { value: 'flexible_30', label: 'Up to 30% over' },
];

export const DATE_FLEXIBILITY: readonly ChoiceOption[] = [
  { value: 'exact', label: 'Exact dates' },
  { value: 'plus_minus_1_day', label: '± 1 day' },
  { value: 'plus_minus_3_days', label: '± 3 days' },
  { value: 'plus_minus_week', label: '± a week' },
  { value: 'any_time', label: 'Any time' },
];
