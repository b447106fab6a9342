// The app does not use it yet: the customer on the web application's booking card; the phone's is `src/booking/list/BookingCard.tsx`.
import { personName } from '@/core/text/personName';
import { userName as nameOfUser, type UserRecord } from '@/quotation/settings/userSummary';

import type { AnyBooking } from '../AnyBooking';
import type { BookingCustomer } from '../Booking';
import { readOr } from '../readOr';

/** `phone` is missing where only the name of a traveller is known. */
export type CardCustomer = { name: string; email: string; phone?: string; initials: string };

export type CustomerProfile = { avatar: string; name: string; email: string; mobile: string };

/** Of the first two words; "CU" for a customer without a name. */
function initialsOf(name: string): string {
  const letters = name.split(' ').map((word) => word.charAt(0));
  return letters.filter(Boolean).slice(0, 2).join('').toUpperCase() || 'CU';
}

/** Null for a customer of whom only the id is known. */
export function formatCustomerRecord(customer: string | BookingCustomer | null | undefined): CustomerProfile | null {
  if (!customer || typeof customer === 'string' || !customer.customerDetails) return null;
  const { customerType, customerDetails: details } = customer;
  const isBusiness = customerType === 'corporate' || customerType === 'b2b';
  const name = isBusiness ? (details.companyName ?? '') : personName(details).trim();
  return {
    avatar: initialsOf(name),
    name: name || 'Customer',
    email: details.email ?? '',
    mobile: details.mobile ?? '',
  };
}

/** Who the card is headed with: the lead traveller, else the customer, else the first traveller of the quotation. */
export function getCustomerFromSnapshot(booking: AnyBooking): CardCustomer {
  const unknown: CardCustomer = { name: 'Customer', email: '', initials: 'CU' };
  return readOr(unknown, 'Error in getCustomerFromSnapshot:', booking, () => {
    const lead = booking.metadata?.leadTraveller;
    if (lead?.name) {
      return { name: lead.name, email: lead.email ?? '', phone: lead.phone ?? '', initials: initialsOf(lead.name) };
    }
    const profile = formatCustomerRecord(booking.metadata?.customerId);
    if (profile) {
      return { name: profile.name, email: profile.email, phone: profile.mobile, initials: profile.avatar };
    }
    const name = booking.quotationSnapshot?.overview?.travellers?.[0]?.name;
    return name ? { name, email: '', initials: initialsOf(name) } : unknown;
  });
}

/** The name of a member of staff, else the e-mail address; empty where only the id is known. */
export const userName = (user: string | UserRecord | null | undefined): string => nameOfUser(user) ?? '';
