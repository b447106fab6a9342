import { dayKeyToIso } from '@/core/dates/dayKey';
import { joined } from '@/core/text/joined';
import type { PathIn, ValueIn } from '@/core/values/setIn';
import type { CustomerDocument } from '@/records/customers/Customer';

export const EMPTY_ADDRESS = { street: '', city: '', state: '', postalCode: '', country: '' };
export const EMPTY_EMERGENCY_CONTACT = { name: '', relationship: '', mobile: '' };
export const EMPTY_PRIMARY_CONTACT = { name: '', designation: '', mobile: '', email: '' };
export const EMPTY_TRAVEL_PREFERENCES = {
  travelStyles: [] as readonly string[],
  mealPreference: '',
  seatPreference: '',
  preferredHotelCategory: '',
  specialRequirements: '',
};

type Address = typeof EMPTY_ADDRESS;

export interface PersonSide {
  firstName: string;
  lastName: string;
  /** Days stay as they were stored until another is picked. */
  dateOfBirth: string | null;
  anniversary: string | null;
  nationality: string;
  address: Address;
  emergencyContact: typeof EMPTY_EMERGENCY_CONTACT;
  travelPreferences: typeof EMPTY_TRAVEL_PREFERENCES;
}

export interface CompanySide {
  companyName: string;
  website: string;
  businessType: string;
  businessAddress: Address;
  primaryContact: typeof EMPTY_PRIMARY_CONTACT;
  /** The stored number, or the text that was typed. 0 and the empty text mean no limit. */
  creditLimit: number | string;
  paymentTerms: string;
  commissionRate: number | string;
  customPaymentTerms: string;
}

export interface BothSides {
  mobile: string;
  email: string;
}

/** Holds a person's side and a company's, so that switching the type loses nothing. Only one is checked and sent. */
export interface CustomerDetails extends BothSides, PersonSide, CompanySide {}

export interface CustomerForm {
  customerType: 'b2c' | 'b2b';
  customerTier: string;
  preferredCommunication: string;
  /** Empty stands for the agency's currency. */
  defaultCurrency: string;
  leadSource: string;
  tags: readonly string[];
  agentNotes: string;
  customerDetails: CustomerDetails;
  /** Whole, with whatever else the service stores on them. */
  identificationDocuments: readonly CustomerDocument[];
  billingAddress: Address;
}

export type FormPath = PathIn<CustomerForm>;

/** The paths at which such a value may be written. */
export type PathFor<Value> = { [Path in FormPath]: Value extends ValueIn<CustomerForm, Path> ? Path : never }[FormPath];

export const blankCustomerForm = (): CustomerForm => ({
  customerType: 'b2c',
  customerTier: 'regular',
  preferredCommunication: 'email',
  defaultCurrency: '',
  leadSource: '',
  tags: [],
  agentNotes: '',
  customerDetails: {
    mobile: '',
    email: '',
    firstName: '',
    lastName: '',
    dateOfBirth: null,
    anniversary: null,
    nationality: '',
    address: EMPTY_ADDRESS,
    emergencyContact: EMPTY_EMERGENCY_CONTACT,
    travelPreferences: EMPTY_TRAVEL_PREFERENCES,
    companyName: '',
    website: '',
    businessType: '',
    businessAddress: EMPTY_ADDRESS,
    primaryContact: EMPTY_PRIMARY_CONTACT,
    creditLimit: 0,
    paymentTerms: 'net30',
    commissionRate: '',
    customPaymentTerms: '',
  },
  identificationDocuments: [],
  billingAddress: EMPTY_ADDRESS,
});

/** Empty until a name is typed. */
export const formName = ({
  customerType,
  customerDetails: { companyName, firstName, lastName },
}: CustomerForm): string => (customerType === 'b2b' ? companyName.trim() : joined([firstName, lastName], ' '));

/** The tags, and after them those of a text with commas that are new in any letter case. */
export function addTags(tags: readonly string[], typed: string): string[] {
  const all = [...tags];
  for (const tag of typed.split(',').map((piece) => piece.trim())) {
    if (tag && !all.some((other) => other.toLowerCase() === tag.toLowerCase())) all.push(tag);
  }
  return all;
}

/** A picked day as the service stores it: this phone's midnight. */
export const storedDay = (day: string): string | null => (day ? dayKeyToIso(day) : null);

export const phoneCharacters = (text: string): string => text.replace(/[^\d+]/g, '');
