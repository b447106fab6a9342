import type { MoneyAmount } from '@/core/money/toNumber';
import type { Stored } from '@/core/values/Stored';
import type { Reference } from '@/records/invoices/Invoice';

/** An ISO date-time. */
type DateTime = string;
/** A day key, or a date-time whose day is meant. */
type Day = string;

/** A stop of the trip; older leads hold its name alone. */
export type LeadStop = string | Stored<{ city: string; country: string; nights: number; order: number }>;

export type LeadQuotation = Stored<{
  quotationId: string;
  quotationRef: string;
  /** In the lead's currency. */
  amount: MoneyAmount;
  sentAt: DateTime;
  isAccepted: boolean;
}>;

type LeadHistory = Stored<{
  statusHistory: readonly Stored<{
    status: string;
    changedAt: DateTime;
    changedByName: string;
    reason: string;
    notes: string;
  }>[];
  internalNotes: readonly Stored<{ note: string; isImportant: boolean; addedAt: DateTime; addedByName: string }>[];
  followUpHistory: readonly Stored<{
    setAt: DateTime;
    setByName: string;
    reason: string;
    completedAt: DateTime;
    completedByName: string;
    outcome: string;
    note: string;
  }>[];
  assignmentHistory: readonly Stored<{
    at: DateTime;
    /** None when the lead went back to the pool. */
    toUserName: string;
    fromUserName: string;
    byUserName: string;
    /** "fallback" when the service found an owner by itself. */
    method: string;
    reason: string;
  }>[];
}>;

type LeadTrip = Stored<{
  /** Older leads name one place here. */
  destination: string;
  destinations: readonly LeadStop[];
  departureCity: string;
  travelType: string;
  datePrecision: 'unknown' | 'month' | 'exact' | 'range' | 'flexible' | (string & {});
  /** "YYYY-MM", where no more than the month is known. */
  travelMonth: string;
  travelStartDate: Day;
  travelEndDate: Day;
  duration: string;
  flexibleDates: boolean;
  dateFlexibility: string;
  partyKnown: boolean;
  /** All that is known of some parties. */
  paxCount: number;
  adults: number;
  children: number;
  infants: number;
  childAges: readonly number[];
  /** The middle of the range where a range is given. */
  budget: number;
  budgetMin: number;
  budgetMax: number;
  currency: string;
  budgetType: string;
  budgetFlexibility: string;
  preferredHotelCategory: string;
  mealPlan: string;
  roomType: string;
  dietaryRequirements: string;
  specialRequests: string;
  accessibilityNeeds: string;
  servicesRequired: Readonly<Record<string, boolean>>;
  interests: readonly string[];
}>;

type LeadDesk = Stored<{
  status: string;
  currentStatusSince: DateTime;
  priority: string;
  leadQuality: string;
  leadScore: number;
  isQualified: boolean;
  qualifiedAt: DateTime;
  qualificationCriteria: Readonly<Record<string, boolean>>;
  lostReason: string;
  reengageAt: DateTime;
  convertedToBookingRef: string;
  assignedTo: Reference;
  assignedToName: string;
  lastContactedAt: DateTime;
  firstRespondedAt: DateTime;
  firstResponseMinutes: number;
  contactAttempts: number;
  communicationCount: number;
  followUpDate: Day;
  followUpTime: string;
  followUpReason: string;
  followUpCompleted: boolean;
  quotationsCount: number;
  quotations: readonly LeadQuotation[];
  /** Past the deadline of the first response, and still unanswered. */
  _slaBreached: boolean;
  _followUpOverdue: boolean;
  /** None when no contact was ever logged. */
  _daysSinceContact: number;
}>;

/** An enquiry as the service sends one. */
export type Lead = LeadTrip &
  LeadDesk &
  LeadHistory &
  Stored<{
    _id: string;
    /** The number that the agency knows the lead by. */
    leadId: string;
    name: string;
    email: string;
    phone: string;
    /** The international form of `phone`. */
    phoneNormalized: string;
    alternatePhone: string;
    alternateEmail: string;
    preferredContactMethod: string;
    preferredContactTime: string;
    preferredLanguage: string;
    address: Stored<{ street: string; city: string; state: string; country: string; pincode: string }>;
    labels: readonly string[];
    tags: readonly string[];
    notes: string;
    source: string;
    /** The channel by which the enquiry came in. */
    leadSource: string;
    referralSource: string;
    referredBy: Stored<{ customerName: string }>;
    campaignName: string;
    utmCampaign: string;
    customerId: Reference;
    customerName: string;
    createdAt: DateTime;
    updatedAt: DateTime;
    createdByName: string;
  }>;

/** A logged contact or a recorded message. */
export type LeadActivityEntry = Stored<{
  _id: string;
  /** "message", or a contact. */
  entryKind: string;
  /** The channel. */
  type: string;
  direction: 'outbound' | 'inbound' | (string & {});
  subject: string;
  description: string;
  outcome: string;
  communicationDate: DateTime;
  createdAt: DateTime;
  loggedByName: string;
  createdByName: string;
  loggedBy: Stored<{ firstName: string; lastName: string }>;
}>;
