import { isEmailAddress } from '@/core/contact/emailAddresses';
import { readDate } from '@/core/dates/dayKey';

import type { Amount, LeadForm } from './LeadForm';
import type { ComposerTab } from './leadComposerTabs';
import { countsOf, headCount, nightsOf, recordedAges } from './tripChanges';

export interface LeadIssue {
  field: keyof LeadForm;
  message: string;
  section: ComposerTab;
}

export interface LeadCheck {
  isValid: boolean;
  errors: LeadIssue[];
  /** Suggestions: they never stop a save. */
  warnings: LeadIssue[];
}

type Report = (field: keyof LeadForm, message: string) => void;
type Reports = { error: Report; suggest: Report };

const FEWEST_DIGITS = 8;
const MONTH = /^\d{4}-(0[1-9]|1[0-2])$/;

const isBlank = (text: string) => text.trim() === '';
const isBadEmail = (text: string) => !isBlank(text) && !isEmailAddress(text);
const isShortPhone = (text: string) => !isBlank(text) && text.replace(/\D/g, '').length < FEWEST_DIGITS;
const isNoNumber = (amount: Amount) => !Number.isFinite(Number(amount));

function checkContact(form: LeadForm, { error }: Reports) {
  if (isBlank(form.name)) error('name', 'A name is required — this is who the enquiry is from.');
  if (isBlank(form.email) && isBlank(form.phone)) {
    error('phone', 'Add a phone number or an email address — an enquiry needs at least one way to reach them.');
  }
  if (isBadEmail(form.email)) error('email', 'That email address is not a valid one.');
  if (isShortPhone(form.phone)) error('phone', 'That phone number looks too short to dial.');
  if (isBadEmail(form.alternateEmail)) error('alternateEmail', 'That alternate email address is not a valid one.');
  if (isShortPhone(form.alternatePhone))
    error('alternatePhone', 'That alternate phone number looks too short to dial.');
}

function checkTrip(form: LeadForm, { suggest }: Reports) {
  const counts = countsOf(form);
  if (isBlank(form.destination) && form.destinations.every(({ city }) => isBlank(city)))
    suggest('destination', 'Destination is not decided yet.');
  if (isBlank(form.travelType)) suggest('travelType', 'Add the kind of trip when it is known.');
  if (headCount(counts) < 1) suggest('paxCount', 'Party size is not known yet.');
  else if (counts.adults < 1) suggest('adults', 'This party has no adults in it. Check the traveller counts.');
}

function checkDates(form: LeadForm, { error, suggest }: Reports) {
  if (!form.travelStartDate) suggest('travelStartDate', 'Exact departure date is not decided yet.');
  else if (!readDate(form.travelStartDate)) error('travelStartDate', 'Enter a valid departure date.');
  if (form.datePrecision === 'month' && !MONTH.test(form.travelMonth)) {
    error('travelMonth', 'Choose a valid travel month.');
  }
  if (!form.travelEndDate) suggest('travelEndDate', 'No return date yet. Add one when they have decided.');
  else if (!readDate(form.travelEndDate)) error('travelEndDate', 'Enter a valid return date.');

  const nights = nightsOf(form);
  if (nights !== null && nights < 0) error('travelEndDate', 'The return date falls before the departure date.');
  if (nights === 0 && !form.flexibleDates) {
    suggest('travelEndDate', 'Departure and return are the same day — a day trip?');
  }
}

function checkGaps(form: LeadForm, { suggest }: Reports) {
  const ageless = form.children - recordedAges(form.childAges).length;
  if (form.partyKnown && ageless > 0) {
    suggest(
      'childAges',
      `${ageless} of the ${form.children} children have no age recorded — hotel child rates are banded by age.`,
    );
  }
  const nameless = form.destinations.filter(({ city }) => isBlank(city)).length;
  if (nameless > 0) {
    suggest('destinations', `${nameless} ${nameless === 1 ? 'stop has' : 'stops have'} no city and will not be saved.`);
  }
  if (form.servicesRequired.flightBooking && isBlank(form.departureCity)) {
    suggest('departureCity', 'Flights are to be quoted but no departure city is recorded.');
  }
}

function checkRange({ budgetMin, budgetMax }: LeadForm, { error, suggest }: Reports) {
  if (isNoNumber(budgetMin)) error('budgetMin', 'The lower end of the budget is not a number.');
  if (isNoNumber(budgetMax)) error('budgetMax', 'The upper end of the budget is not a number.');
  if (budgetMin !== '' && budgetMax !== '' && Number(budgetMin) > Number(budgetMax)) {
    error('budgetMax', 'The upper end of the budget is below the lower end.');
  }
  if (budgetMin === '' && budgetMax === '') {
    suggest('budgetMin', 'Budget is set as a range but neither end was entered.');
  }
}

function checkFigure({ budget }: LeadForm, { error, suggest }: Reports) {
  if (budget === '') suggest('budget', 'No budget recorded. Ask for a range on the next call.');
  else if (isNoNumber(budget)) error('budget', 'The budget is not a number.');
  else if (budget < 0) error('budget', 'The budget cannot be negative.');
  else if (budget === 0) suggest('budget', 'The budget is zero. Put the customer’s figure in if they gave one.');
}

/** Fields that are wrong only beside another. */
const JUDGED_BY: { [field in keyof LeadForm]?: keyof LeadForm } = {
  travelEndDate: 'travelStartDate',
  budgetMax: 'budgetMin',
};

/**
 * A name and one way to reach the enquirer are enough; whatever else is missing is only suggested. What was wrong with
 * a stored lead before anybody touched it is no reason to refuse its edit.
 */
export function validateLead(form: LeadForm, stored?: LeadForm): LeadCheck {
  const check = findIssues(form);
  if (!stored || check.errors.length === 0) return check;
  const before = findIssues(stored).errors;
  const isAsStored = (field: keyof LeadForm) => form[field] === stored[field];
  const errors = check.errors.filter(
    ({ field, message }) =>
      !isAsStored(field) ||
      !isAsStored(JUDGED_BY[field] ?? field) ||
      !before.some((old) => old.field === field && old.message === message),
  );
  return { ...check, isValid: errors.length === 0, errors };
}

function findIssues(form: LeadForm): LeadCheck {
  const errors: LeadIssue[] = [];
  const warnings: LeadIssue[] = [];
  const on = (section: ComposerTab): Reports => ({
    error: (field, message) => errors.push({ field, message, section }),
    suggest: (field, message) => warnings.push({ field, message, section }),
  });

  checkContact(form, on('basic'));
  const checkBudget = form.budgetMode === 'range' ? checkRange : checkFigure;
  for (const check of [checkTrip, checkDates, checkGaps, checkBudget]) check(form, on('travel'));
  if (isBlank(form.currency)) on('travel').error('currency', 'Pick the currency the budget is in.');
  if (isBlank(form.source)) {
    on('additional').suggest('source', 'No source recorded — this enquiry will not show in attribution.');
  }
  return { isValid: errors.length === 0, errors, warnings };
}

export function countErrorsByTab(issues: readonly LeadIssue[]): Record<ComposerTab, number> {
  const counts = { basic: 0, travel: 0, preferences: 0, additional: 0 };
  for (const { section } of issues) counts[section] += 1;
  return counts;
}
