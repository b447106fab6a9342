import { isEmailAddress } from '@/core/contact/emailAddresses';
import { WEBSITE_RE } from '@/core/contact/websiteAddress';
import { readDate } from '@/core/dates/dayKey';
import { toNumber } from '@/core/money/toNumber';
import { getIn } from '@/core/values/getIn';

import type { CustomerDetails, CustomerForm, FormPath } from './CustomerForm';

/** A message for each field that fails, in the order of the checks: the first decides which tab opens. */
export type FieldErrors = Partial<Record<FormPath, string>>;

type Findings = Partial<Record<FormPath, string | false>>;

const NOTES_LENGTH = 5000;

/** Takes shorter numbers than the builder's quick form does. */
const PHONE_RE = /^\+?[1-9]\d{1,14}$/;

const breaks = (pattern: RegExp, text: string) => text.trim() !== '' && !pattern.test(text.trim());

const isBadEmail = (text: string) => text.trim() !== '' && !isEmailAddress(text);

const nameProblem = (what: string, name: string, most: number) =>
  name.trim() ? name.length > most && `${what} cannot exceed ${most} characters` : `${what} is required`;

function isAhead(day: string | null, now: Date): boolean {
  const date = readDate(day);
  return date !== null && date >= now;
}

function limitProblem(value: number | string) {
  const limit = value === '' ? 0 : toNumber(value);
  return limit === null ? 'Credit limit must be a valid number' : limit < 0 && 'Credit limit cannot be negative';
}

function commissionProblem(value: number | string) {
  const rate = value === '' ? 0 : toNumber(value);
  if (rate === null) return 'Commission rate must be a valid number';
  return (rate < 0 || rate > 100) && 'Commission rate must be between 0 and 100';
}

const personFindings = (details: CustomerDetails, now: Date): Findings => ({
  'customerDetails.firstName': nameProblem('First name', details.firstName, 100),
  'customerDetails.lastName': nameProblem('Last name', details.lastName, 100),
  'customerDetails.dateOfBirth': isAhead(details.dateOfBirth, now) && 'Date of birth cannot be in the future',
  'customerDetails.anniversary': isAhead(details.anniversary, now) && 'Anniversary cannot be in the future',
  'customerDetails.emergencyContact.mobile':
    breaks(PHONE_RE, details.emergencyContact.mobile) && 'Invalid phone format for emergency contact',
});

const companyFindings = (details: CustomerDetails): Findings => ({
  'customerDetails.companyName': nameProblem('Company name', details.companyName, 200),
  'customerDetails.website': breaks(WEBSITE_RE, details.website) && 'Invalid website URL format',
  'customerDetails.creditLimit': limitProblem(details.creditLimit),
  'customerDetails.commissionRate': commissionProblem(details.commissionRate),
  'customerDetails.primaryContact.mobile':
    breaks(PHONE_RE, details.primaryContact.mobile) && 'Invalid phone format for primary contact',
  'customerDetails.primaryContact.email':
    isBadEmail(details.primaryContact.email) && 'Invalid email format for primary contact',
});

/**
 * Checks the side of the form's type alone. Documents are checked by their sheet. What still reads as it is stored is
 * no error: nobody should have to invent a surname to add a note.
 */
export function validateCustomerForm(form: CustomerForm, stored?: CustomerForm, now: Date = new Date()): FieldErrors {
  const details = form.customerDetails;
  const findings: Findings = {
    'customerDetails.mobile': details.mobile.trim()
      ? breaks(PHONE_RE, details.mobile) && 'Start with the country code, e.g. +91 98470 12345.'
      : 'Mobile number is required',
    'customerDetails.email': isBadEmail(details.email) && 'Invalid email format',
    ...(form.customerType === 'b2b' ? companyFindings(details) : personFindings(details, now)),
    agentNotes: form.agentNotes.length > NOTES_LENGTH && `Agent notes cannot exceed ${NOTES_LENGTH} characters`,
  };
  const isTyped = (path: FormPath) => !stored || getIn(form, path) !== getIn(stored, path);
  return Object.fromEntries(Object.entries(findings).filter(([path, message]) => message && isTyped(path as FormPath)));
}
