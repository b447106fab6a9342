import type { BadgeTone } from '@/ui/badges/badgeTones';
import type { ChoiceOption } from '@/ui/fields/ChoiceOption';

/** What a stored key reads as, in the order in which the editor offers the keys. */
export type LabelTable = Readonly<Record<string, string>>;

export const optionsOf = (table: LabelTable): ChoiceOption[] =>
  Object.entries(table).map(([value, label]) => ({ value, label }));

/** A key that the table lacks reads as it is stored. */
export const labelOf = (table: LabelTable, key: string | null | undefined): string => table[key ?? ''] ?? key ?? '';

/** The chip of a tier that stands out; regular customers have none. */
export const TIER: Readonly<Record<string, { label: string; tone: BadgeTone }>> = {
  vip: { label: 'VIP', tone: 'accent' },
  repeat: { label: 'Repeat', tone: 'success' },
  occasional: { label: 'Occasional', tone: 'neutral' },
};

export const TIER_LABEL: LabelTable = {
  regular: 'Regular',
  vip: 'VIP',
  repeat: 'Repeat',
  occasional: 'Occasional',
};

export const PAYMENT_TERMS: LabelTable = {
  immediate: 'Immediate',
  net15: 'Net 15',
  net30: 'Net 30',
  net45: 'Net 45',
  net60: 'Net 60',
  net90: 'Net 90',
  custom: 'Custom',
};

export const BUSINESS_TYPES: LabelTable = {
  travel_agency: 'Travel agency',
  tour_operator: 'Tour operator',
  dmc: 'DMC',
  corporate: 'Corporate',
  mice: 'MICE',
  ota: 'OTA',
  other: 'Other',
};

export const TRAVEL_STYLES: LabelTable = {
  luxury: 'Luxury',
  budget: 'Budget',
  adventure: 'Adventure',
  family: 'Family',
  honeymoon: 'Honeymoon',
  business: 'Business',
  group: 'Group',
  solo: 'Solo',
  pilgrimage: 'Pilgrimage',
};

export const MEAL_PREFERENCES: LabelTable = {
  vegetarian: 'Vegetarian',
  non_vegetarian: 'Non-vegetarian',
  vegan: 'Vegan',
  jain: 'Jain',
  halal: 'Halal',
  kosher: 'Kosher',
  gluten_free: 'Gluten-free',
  no_preference: 'No preference',
};

/** Customers store these keys; a lead's table of the same name has the labels themselves. */
export const HOTEL_CATEGORIES: LabelTable = {
  budget: 'Budget',
  '3_star': '3 star',
  '4_star': '4 star',
  '5_star': '5 star',
  luxury: 'Luxury',
  any: 'Any',
};

export const SEAT_PREFERENCES: LabelTable = { window: 'Window', aisle: 'Aisle', no_preference: 'No preference' };

export const PREFERRED_COMMUNICATION: LabelTable = { whatsapp: 'WhatsApp', email: 'Email', phone: 'Phone', sms: 'SMS' };

/** How the customer first came to the agency; enquiries have sources of their own. */
export const LEAD_SOURCES: LabelTable = {
  referral: 'Referral',
  website: 'Website',
  social_media: 'Social media',
  walk_in: 'Walk-in',
  advertisement: 'Advertisement',
  repeat_customer: 'Repeat customer',
  partner: 'Partner',
  other: 'Other',
};

/** Stored as they read; `customerDocuments` knows the older spellings. */
export const DOCUMENT_TYPE_CHOICES: readonly string[] = [
  'Passport',
  'Visa',
  'GST',
  'VAT',
  'PAN',
  'EIN',
  'TRN',
  'Business License',
  'Trade License',
  'Tax ID',
  'Other',
];

export const CUSTOMER_CURRENCIES: readonly string[] = ['USD', 'EUR', 'GBP', 'INR', 'AED', 'SGD', 'AUD', 'CAD'];

export type CustomerFilter = 'all' | 'b2c' | 'b2b' | 'vip' | 'archived';

export const CUSTOMER_FILTERS: readonly ChoiceOption<CustomerFilter>[] = [
  { value: 'all', label: 'All' },
  { value: 'b2c', label: 'Individuals' },
  { value: 'b2b', label: 'Businesses' },
  { value: 'vip', label: 'VIP' },
  { value: 'archived', label: 'Archived' },
];
