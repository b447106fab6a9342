/*
 * Works out who a booking is for and how to reach them. Three sources overlap: the customer
 * record, the lead traveller stored in the booking's metadata, and the passenger list. splitLead
 * finds the lead among the passengers, namedLead decides whether the stored details are about that
 * person, and bookingParties merges customer and lead when they are one. Facts are built as short
 * lists, so a missing value simply vanishes when they are spread together.
 */
import { callUrl, e164, emailUrl, whatsappUrl } from '@/core/contact/contactLinks';
import { formatDay } from '@/core/dates/formatDate';
import { joined } from '@/core/text/joined';
import { personName } from '@/core/text/personName';
import type { Booking, BookingPassenger } from '@/records/bookings/Booking';
import { customerOf } from '@/records/bookings/bookingTexts';
import { activePassengers } from '@/records/bookings/resolvePartyCounts';
import { codeWords } from './bookingWords';

export type PartyFactKind = 'contact' | 'email' | 'phone' | 'whatsapp' | 'nationality' | 'passport';
type PartyFact = { kind: PartyFactKind; label: string; value: string };
/** Somebody whom the booking is for; `kind` says who they are to it. */
export type PartyEntry = { kind: string; name: string; facts: PartyFact[] };

type Text = string | null | undefined;

/**
 * Ignores case and outer spaces, so " asha rao" equals "Asha Rao". Two blank names don't match;
 * otherwise nameless people would be taken for one another.
 */
const sameName = (a: Text, b: Text) => !!a?.trim() && a.trim().toLowerCase() === b?.trim().toLowerCase();
/**
 * Returns a list of one or none, which lets callers spread it without testing the value.
 */
const fact = (kind: PartyFactKind, label: string, value: Text): PartyFact[] => (value ? [{ kind, label, value }] : []);
const expiryOf = ({ passportExpiry }: BookingPassenger) => passportExpiry && `expires ${formatDay(passportExpiry)}`;

/**
 * The type on the booking wins over the one on the customer record. With neither, the booking
 * counts as private.
 */
export const isBusinessBooking = (booking: Booking): boolean =>
  (booking.metadata?.customerType || customerOf(booking)?.customerType)?.toLowerCase() === 'b2b';

/** The lead traveller, by their mark or else by the name on the booking, and everybody else who still travels. */
export function splitLead({ tripDetails, metadata }: Booking): {
  lead: BookingPassenger | null;
  others: BookingPassenger[];
} {
  // Withdrawn passengers are removed first, so a mark left on one of them can't make them the
  // lead.
  const passengers = activePassengers(tripDetails?.passengers);
  const lead =
    passengers.find(({ isLeadTraveller }) => isLeadTraveller) ??
    passengers.find(({ fullName }) => sameName(metadata?.leadTraveller?.name, fullName)) ??
    null;
  // Compares the object and not the name, so a namesake of the lead stays among the others.
  // Without a lead, everybody is in others.
  return { lead, others: passengers.filter((passenger) => passenger !== lead) };
}

function customerEntry(booking: Booking): PartyEntry {
  const details = customerOf(booking)?.customerDetails;
  const contact = details?.primaryContact;
  // A person's name comes before the company, and the company before its contact. The contact gets
  // a row of their own only beside a company name.
  return {
    kind: isBusinessBooking(booking) ? 'Business' : 'Customer',
    name: personName(details).trim() || details?.companyName || contact?.name || '',
    facts: [
      ...fact('contact', 'Contact', details?.companyName && contact?.name),
      ...fact('email', 'Email', details?.email || contact?.email),
      ...fact('phone', 'Phone', details?.mobile || contact?.mobile),
    ],
  };
}

/** The booking's own entry of its lead traveller. Somebody else may have been marked since: then it is about another. */
function namedLead(booking: Booking) {
  const stored = booking.metadata?.leadTraveller;
  const { lead, others } = splitLead(booking);
  // Both halves are needed. A lead spelt differently, such as "Asha Venkat Rao" for "Asha Rao",
  // keeps the stored details as long as no other traveller bears the stored name.
  const isOfAnother =
    !sameName(lead?.fullName, stored?.name) && others.some(({ fullName }) => sameName(fullName, stored?.name));
  return isOfAnother ? null : stored;
}

function leadEntry(booking: Booking): PartyEntry {
  const { lead } = splitLead(booking);
  const named = namedLead(booking);
  // Contact details prefer the stored entry and fall back to the passenger, except WhatsApp, which
  // is read from the stored entry alone. Nationality and passport come from the passenger.
  return {
    kind: 'Lead traveller',
    name: named?.name || lead?.fullName || '',
    facts: [
      ...fact('email', 'Email', named?.email || lead?.email),
      ...fact('phone', 'Phone', named?.phone || lead?.phone),
      ...fact('whatsapp', 'WhatsApp', named?.whatsapp),
      ...fact('nationality', 'Nationality', lead?.nationality),
      ...fact('passport', 'Passport', lead?.passportNumber && joined([lead.passportNumber, expiryOf(lead)], ' · ')),
    ],
  };
}

/** The customer and the lead traveller; one entry where they are the same person. */
export function bookingParties(booking: Booking): PartyEntry[] {
  const customer = customerEntry(booking);
  const lead = leadEntry(booking);
  // A business is never merged, even with a lead of the same name.
  if (!isBusinessBooking(booking) && sameName(customer.name, lead.name)) {
    // Messages go to the booking's own contact first.
    const named = namedLead(booking);
    const own = [...fact('email', 'Email', named?.email), ...fact('phone', 'Phone', named?.phone)];
    // Swaps values in place, so the customer's order of facts is kept: a customer phone gives way
    // to the lead's stored one, and other kinds stay.
    const used = customer.facts.map((one) => own.find(({ kind }) => kind === one.kind) ?? one);
    // Adds only kinds the customer lacks, so no kind is listed twice. This is also how a
    // passenger's own phone yields to the customer's.
    const more = lead.facts.filter(({ kind }) => !customer.facts.some((taken) => taken.kind === kind));
    return [{ kind: 'Customer · Lead traveller', name: customer.name, facts: [...used, ...more] }];
  }
  // Drops an entry that has neither name nor facts, so an empty booking gives an empty list. One
  // with facts alone gets a dash for its name.
  return [customer, lead]
    .filter(({ name, facts }) => name || facts.length > 0)
    .map((entry) => ({ ...entry, name: entry.name || '—' }));
}

export function travellerMeta(passenger: BookingPassenger): string {
  const { gender, nationality, passportNumber } = passenger;
  // The expiry is a part of its own, so it shows even when the passport number is missing.
  return joined(
    [gender && codeWords(gender), nationality, passportNumber && `Passport ${passportNumber}`, expiryOf(passenger)],
    ' · ',
  );
}

/** A call takes the first number there is, WhatsApp the first that has its country code. */
export function contactLinksOf(booking: Booking) {
  const lead = booking.metadata?.leadTraveller;
  const customer = customerOf(booking)?.customerDetails;
  // The call picks one number before building its link, so an unusable first number isn't replaced
  // by the next. WhatsApp builds a link from each candidate in turn and keeps the first that
  // works, or undefined when none does.
  return {
    call: callUrl(lead?.phone || e164(customer?.mobileNormalized) || customer?.mobile),
    whatsapp: [lead?.whatsapp, lead?.phone, customer?.mobileNormalized, customer?.mobile]
      .map(whatsappUrl)
      .find(Boolean),
    email: emailUrl(lead?.email || customer?.email),
  };
}
