/*
 * Turns the codes that quotations carry into the words and badge tones the user sees, and lists
 * the options offered in forms and filters. The arrays keep the order of their options, while the
 * records are looked up by code. The two channel records accept any string and may answer
 * undefined, so a reader needs a fallback: the detail cards show the raw code. `ACCEPT_CHANNEL` is
 * built from `ACCEPTANCE_CHANNELS`, so an option added there gets its label in both.
 */
import type { BadgeTone } from '@/ui/badges/badgeTones';

/**
 * Not the values that the list is asked for: the filter labelled Won sends `accepted` and Booked
 * sends `converted`, so a stage cannot stand in for a status.
 */
export type QuotationStage = 'draft' | 'sent' | 'opened' | 'negotiating' | 'won' | 'booked' | 'lost' | 'lapsed';

/**
 * Typed over the whole union, so a new stage does not compile until it has a label and a tone
 * here.
 */
export const STAGE: Readonly<Record<QuotationStage, { label: string; tone: BadgeTone }>> = {
  draft: { label: 'Draft', tone: 'neutral' },
  sent: { label: 'Sent', tone: 'info' },
  opened: { label: 'Opened', tone: 'accent' },
  negotiating: { label: 'Negotiating', tone: 'warning' },
  won: { label: 'Won', tone: 'success' },
  booked: { label: 'Booked', tone: 'success' },
  lost: { label: 'Lost', tone: 'danger' },
  lapsed: { label: 'Lapsed', tone: 'neutral' },
};

/** The value is the status that the list is asked for. */
export const QUOTATION_FILTERS = [
  { value: '', label: 'All' },
  { value: 'draft', label: 'Drafts' },
  { value: 'sent', label: 'Sent' },
  { value: 'accepted', label: 'Won' },
  { value: 'converted', label: 'Booked' },
  { value: 'declined', label: 'Lost' },
  { value: 'expired', label: 'Expired' },
] as const;

/**
 * The chosen value is sent as `outcome`, a plain string in `FollowUpBody`, so the compiler does
 * not notice when a value here changes.
 */
export const FOLLOW_UP_OUTCOMES = [
  { value: 'no_response', label: 'No response' },
  { value: 'reached', label: 'Spoke to them' },
  { value: 'callback', label: 'Callback asked for' },
  { value: 'other', label: 'Other' },
] as const;

/** How the customer told the agency that they accept. */
export const ACCEPTANCE_CHANNELS = [
  { value: 'whatsapp', label: 'WhatsApp' },
  { value: 'phone', label: 'Phone call' },
  { value: 'email', label: 'Email' },
  { value: 'in_person', label: 'In person' },
  { value: 'other', label: 'Other' },
] as const;

/**
 * Follows the list above: adding an option there widens this union.
 */
export type AcceptanceChannel = (typeof ACCEPTANCE_CHANNELS)[number]['value'];

export const DECLINE_REASONS = [
  { value: 'price_too_high', label: 'Price too high' },
  { value: 'competitor_chosen', label: 'Went with a competitor' },
  { value: 'itinerary_mismatch', label: 'Itinerary did not fit' },
  { value: 'budget_constraints', label: 'Budget' },
  { value: 'timing_issues', label: 'Timing' },
  { value: 'change_of_plans', label: 'Change of plans' },
  { value: 'no_response', label: 'No response' },
  { value: 'other', label: 'Other' },
] as const;

/** Follows "sent" in a sentence. */
export const DELIVERY_CHANNEL_LABEL: Readonly<Partial<Record<string, string>>> = {
  email: 'by email',
  whatsapp: 'by WhatsApp',
  link: 'by customer link',
  pdf: 'by PDF',
  in_person: 'in person',
  other: 'by another channel',
};

/** The channel of an acceptance on record; the customer's own page is one of them. */
export const ACCEPT_CHANNEL: Readonly<Partial<Record<string, string>>> = {
  online: 'Online (customer link)',
  ...Object.fromEntries(ACCEPTANCE_CHANNELS.map(({ value, label }) => [value, label])),
};

export const MEAL_PLAN = {
  EP: 'Room only',
  CP: 'Breakfast',
  MAP: 'Breakfast and dinner',
  AP: 'All meals',
} as const;

/** @public */
export const CABIN = {
  economy: 'Economy',
  premium_economy: 'Premium economy',
  business: 'Business',
  first: 'First',
} as const;
