/*
 * Turns a customer record into the short texts, contacts, links and figures by which it is shown.
 * `isBusiness` is the switch that several functions share: it decides whose name, address, phone
 * and email are used. Records may lack any part, so each function falls back step by step to
 * another field, a placeholder, an empty text or null. Nothing here changes the record.
 */
import { e164 } from '@/core/contact/contactLinks';
import { startOfLocalDay } from '@/core/dates/calendarDays';
import type { DateValue } from '@/core/dates/dayKey';
import { toNumber } from '@/core/money/toNumber';
import { joined } from '@/core/text/joined';
import { toNum } from '@/models/line/toNum';

import type { Customer, CustomerAddress, CustomerSummary } from './Customer';
import { BUSINESS_TYPES, PAYMENT_TERMS, TIER_LABEL } from './customerOptions';

type Text = string | null | undefined;

/** Anything but a business is a person. */
export const isBusiness = ({ customerType }: Customer): boolean => customerType === 'b2b';

/**
 * Names are trimmed before the fallback, so one of spaces only counts as missing. A business
 * without a company name gets the placeholder even if it has a first name.
 */
export function customerName(customer: Customer): string {
  const { companyName, firstName, lastName } = customer.customerDetails ?? {};
  if (isBusiness(customer)) return companyName?.trim() || 'Unnamed company';
  return joined([firstName, lastName], ' ') || 'Unnamed customer';
}

const homeAddress = (customer: Customer): CustomerAddress | null | undefined =>
  isBusiness(customer) ? customer.customerDetails?.businessAddress : customer.customerDetails?.address;

/** An empty home address stays empty; only a missing one gives way to the billing address. */
export function customerPlace(customer: Customer): string {
  const { city, state, country } = homeAddress(customer) ?? customer.billingAddress ?? {};
  // The country appears only when there is neither a city nor a state.
  return joined([city, state], ', ') || (country?.trim() ?? '');
}

/**
 * An individual is described by place, a business by its contact and kind of business. A type
 * without a label is left out.
 */
export function customerSubtitle(customer: Customer): string {
  if (!isBusiness(customer)) return customerPlace(customer);
  const { primaryContact, businessType } = customer.customerDetails ?? {};
  return joined([primaryContact?.name, BUSINESS_TYPES[businessType ?? '']], ' · ');
}

export function supportingLine(customer: Customer, { tier = true } = {}): string {
  const { customerId, customerTier } = customer;
  // An unknown or missing tier has no label and drops out of the line, as "regular" does on
  // purpose.
  const tierLabel = tier && customerTier !== 'regular' ? TIER_LABEL[customerTier ?? ''] : '';
  return joined([customerId, isBusiness(customer) ? 'Business' : 'Individual', tierLabel], ' · ');
}

/** Whom to ring: of a business the person to ask for. */
export function customerPhone(customer: Customer): string | undefined {
  const { primaryContact, mobile, mobileNormalized } = customer.customerDetails ?? {};
  // False for an individual, so the chain below moves on to the customer's own numbers.
  const contact = isBusiness(customer) && primaryContact?.mobile;
  // The contact's mobile is returned as typed. The customer's own number is preferred in
  // international form, and as typed only if the normalized one can't be converted.
  return contact || e164(mobileNormalized) || mobile || undefined;
}

/** Chats go to the customer's own number, never to a person in the business. */
export function customerWhatsapp({ customerDetails }: Customer): string | null {
  // Unlike the phone, this has no fallback to a number as typed: if neither field converts, the
  // result is null.
  return e164(customerDetails?.mobileNormalized) ?? e164(customerDetails?.mobile);
}

/**
 * The order is the reverse of the phone's: the customer's own address comes first, and the
 * contact's only stands in for a business without one.
 */
export function customerEmail(customer: Customer): string | undefined {
  const { primaryContact, email } = customer.customerDetails ?? {};
  return email || (isBusiness(customer) && primaryContact?.email) || undefined;
}

/** Null without a limit. */
export function creditLimitOf({ customerDetails }: Customer): number | null {
  const limit = toNumber(customerDetails?.creditLimit);
  // Zero or less means that no limit was agreed, not that nothing may be owed.
  return limit !== null && limit > 0 ? limit : null;
}

/**
 * An empty currency falls back as well as a missing one.
 */
export const amountCurrency = ({ defaultCurrency }: Customer, fallback: string): string => defaultCurrency || fallback;

/** The balance is in the agency's currency: a limit in another one can't be held against it. */
export function overCreditLimit(
  customer: Customer,
  summary: CustomerSummary | null | undefined,
  baseCurrency: string,
): boolean {
  const limit = creditLimitOf(customer);
  if (limit === null || amountCurrency(customer, baseCurrency) !== baseCurrency) return false;
  // Strictly greater: with a limit of 50,000 a balance of 50,000 is still within it, and 50,001 is
  // over.
  return toNum(summary?.outstandingBalance) > limit;
}

/** "7.5%", or nothing without a rate. */
export function commissionLabel(rate: number | string | null | undefined): string {
  // Trimming makes a text of spaces count as no rate. The test for null, rather than for a falsy
  // value, keeps a rate of 0 as "0%".
  const percent = toNumber(typeof rate === 'string' ? rate.trim() : rate);
  return percent === null ? '' : `${percent}%`;
}

export function paymentTermsLabel({ customerDetails }: Customer): string {
  const { paymentTerms, customPaymentTerms } = customerDetails ?? {};
  // The customer's own wording counts only while the terms are "custom"; text left over from
  // earlier doesn't override "net30".
  const own = paymentTerms === 'custom' && customPaymentTerms?.trim();
  return own || PAYMENT_TERMS[paymentTerms ?? ''] || paymentTerms || '';
}

export function formatAddress(address: CustomerAddress | null | undefined): string {
  const { street, city, state, postalCode, country } = address ?? {};
  return joined([street, city, state, postalCode, country], ', ');
}

/** Whole years on that day; null for a birthday still to come. */
export function ageOn(birthday: DateValue, on: Date = new Date()): number | null {
  const born = startOfLocalDay(birthday);
  if (!born) return null;
  // Counts calendar months, then takes one off if the day of the month hasn't been reached. Born
  // on 11 March 1990, on 10 March 2026: 36 × 12 + 0 = 432, less one is 431, and 431 / 12 rounds
  // down to 35.
  const months = (on.getFullYear() - born.getFullYear()) * 12 + on.getMonth() - born.getMonth();
  const years = Math.floor((on.getDate() < born.getDate() ? months - 1 : months) / 12);
  // Rounding down turns even one month short into -1, so a birthday later this month gives null
  // rather than 0.
  return years < 0 ? null : years;
}

/**
 * Has no `g` flag, so `test` keeps no position between calls and the pattern can be shared.
 */
const SCHEME = /^https?:\/\//i;

export function websiteHref(website: Text): string | null {
  const text = website?.trim();
  if (!text) return null;
  return SCHEME.test(text) ? text : `https://${text}`;
}

/** "kesmora.com" for "https://www.kesmora.com/". */
export const websiteLabel = (website: Text): string =>
  (website ?? '')
    .trim()
    .replace(SCHEME, '')
    .replace(/^www\./i, '')
    .replace(/\/$/, '');
