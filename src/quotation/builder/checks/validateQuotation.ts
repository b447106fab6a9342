/*
 * Decides whether a quotation may be created by running a fixed list of checks over the form.
 * Every check gets the same form, the same findings and the same moment as now, and adds its
 * errors and warnings to the findings instead of returning them. A check deals with a missing
 * section itself, so the others still run and the user sees all problems at once. Only errors make
 * the quotation invalid.
 */
import { toNum } from '@/models/line/toNum';
import type { QuotationFormState } from '../../document/QuotationFormState';
import { scheduleFromTerms } from '../../document/schedule/scheduleFromTerms';
import { GREETING_MAX, WELCOME_MAX } from '../../settings/page/pageGreeting';
import { checkPackages } from './checkPackages';
import { checkTrip } from './checkTrip';
import { type Findings, reportTo } from './ValidationIssue';
import { validityProblem } from './validityWindow';

type Check = (form: QuotationFormState, findings: Findings, now: Date) => void;

const MAX_REVIEWS = 12;

/**
 * Without metadata there is one error and no more, since the fields below can't be read.
 */
const checkDetails: Check = ({ metadata }, findings) => {
  const { error, warn } = reportTo(findings, 'Overview', 'metadata');
  if (!metadata) {
    error('METADATA_REQUIRED', '', 'Quotation details are missing. Please fill in the Overview section.');
    return;
  }
  if (!metadata.customerId) {
    error('CUSTOMER_REQUIRED', '.customerId', 'Customer is required. Please select a customer from the Overview tab.');
  }
  // A name of blanks counts as missing. It is only a warning, so a partner's quotation can be
  // created before the guest is known.
  if (metadata.quotationType === 'b2b' && !metadata.leadTraveller?.name?.trim()) {
    warn(
      'B2B_GUEST_MISSING',
      '.leadTraveller.name',
      "The lead guest is not named yet. Add the partner's client before this becomes a booking — the name is printed on every voucher.",
    );
  }
  if (!metadata.subject?.trim()) {
    warn(
      'SUBJECT_RECOMMENDED',
      '.subject',
      'Adding a subject/title (e.g., "5N/6D Bali Honeymoon") helps identify this quotation quickly.',
    );
  }
};

const checkValidity: Check = ({ validityPeriod: period }, findings, now) => {
  const { error } = reportTo(findings, 'Overview', 'validityPeriod');
  if (!period) {
    error(
      'VALIDITY_REQUIRED',
      '',
      'Quotation validity period is required. Please set the issue and expiry dates in the Overview tab.',
    );
    return;
  }
  if (!period.endDate) {
    error(
      'VALIDITY_END_DATE_REQUIRED',
      '.endDate',
      'Quotation expiry date (Valid Until) is required. This tells the customer how long the pricing is valid.',
    );
    return;
  }
  const end = Date.parse(period.endDate);
  // Without an issue date the expiry is measured from now, so one in the past gets this error and
  // the next. With an issue date of 1 March, an expiry of 10 March and today the 20th, only the
  // next one applies.
  if (end <= (period.startDate ? Date.parse(period.startDate) : now.getTime())) {
    error(
      'VALIDITY_END_BEFORE_START',
      '.endDate',
      'The expiry date must be after the issue date. Please select a later date.',
    );
  }
  if (end < now.getTime()) {
    error(
      'VALIDITY_EXPIRED',
      '.endDate',
      'The expiry date is in the past. Please select a future date so the customer has time to respond.',
    );
  }
};

/**
 * Separate from checkValidity because it weighs the expiry against the trip and the payment
 * schedule. Any of these may be missing, and a problem is only a warning.
 */
const checkValidityWindow: Check = ({ validityPeriod, tripDetails, paymentTerms }, findings, now) => {
  const problem = validityProblem({
    validUntil: validityPeriod?.endDate,
    startDate: tripDetails?.startDate,
    endDate: tripDetails?.endDate,
    schedule: scheduleFromTerms(paymentTerms),
    now,
  });
  // This reporter has no path of its own, so the field is given in full.
  if (problem) reportTo(findings, 'Overview').warn(problem.code, 'validityPeriod.endDate', problem.message);
};

const checkCurrency: Check = ({ currency }, findings) => {
  const { error } = reportTo(findings, 'Overview', 'currency');
  const base = currency?.baseCurrency ?? '';
  // Three letters in either case will do. Without a base there is nothing to compare the other
  // currencies with, so the check ends here.
  if (!currency || !/^[a-z]{3}$/i.test(base)) {
    error(
      'BASE_CURRENCY_REQUIRED',
      '.baseCurrency',
      'Base currency is not set. Please configure your organization’s base currency on the Settings page before creating a quotation.',
    );
    return;
  }
  // Expects a code in capitals, as both callers pass it: with a base of "inr", a customer currency
  // of "INR" needs no rate. A missing rate counts as 0 and is refused like a negative one.
  const lacksRate = (code: string | undefined, rate: unknown) =>
    code && code !== base.toUpperCase() && toNum(rate) <= 0;
  const quotedIn = currency.customerCurrency?.toUpperCase();
  if (lacksRate(quotedIn, currency.exchangeRate)) {
    error(
      'EXCHANGE_RATE_REQUIRED',
      '.exchangeRate',
      `Exchange rate is required when quoting in ${quotedIn} (your base currency is ${base}). Please enter the exchange rate.`,
    );
  }
  const boughtIn = currency.costCurrency?.toUpperCase();
  if (lacksRate(boughtIn, currency.costExchangeRate)) {
    // Reported under Pricing, where the rate is entered, and not under Overview like the rest of
    // this check.
    reportTo(findings, 'Pricing').error(
      'COST_EXCHANGE_RATE_REQUIRED',
      'currency.costExchangeRate',
      `You are buying this package in ${boughtIn} but no exchange rate is set. Enter the rate in the Pricing tab so supplier costs convert to ${base}.`,
    );
  }
};

/**
 * Counts a run of white space as one character and ignores it at both ends, so padding doesn't use
 * up the limit.
 */
const readLength = (text: string | undefined) => (text ?? '').replace(/\s+/g, ' ').trim().length;

const checkTripPage: Check = ({ webSettings }, findings) => {
  const { error } = reportTo(findings, 'Web Settings', 'webSettings');
  const { welcomeMessage, greeting, hero, reviews } = webSettings ?? {};
  // Only the text that the customer reads should count. Tags and hard spaces become spaces, which
  // readLength then merges, and any other entity becomes a single character: "<p>a&amp;</p>"
  // counts as 2.
  const welcome = welcomeMessage?.replace(/<[^>]*>|&nbsp;/gi, ' ').replace(/&[a-z\d#]+;/gi, '&');
  if (readLength(welcome) > WELCOME_MAX) {
    error(
      'WEB_WELCOME_TOO_LONG',
      '.welcomeMessage',
      `The customer page welcome message is too long. Keep it under ${WELCOME_MAX} characters.`,
    );
  }
  if (readLength(greeting) > GREETING_MAX) {
    error(
      'WEB_GREETING_TOO_LONG',
      '.greeting',
      `The customer page greeting is too long. Keep it under ${GREETING_MAX} characters.`,
    );
  }
  if (hero?.mode === 'image' && !hero.imageAssetId) {
    error(
      'WEB_HERO_NO_PHOTO',
      '.heroImage',
      'Choose a photo for the customer page header, or pick another header layout.',
    );
  }
  // Set on the web only.
  const limit = (reviews as { limit?: number | null } | undefined)?.limit ?? MAX_REVIEWS;
  // A limit that isn't set has become 12 and passes. Text such as "5" fails, because
  // Number.isInteger doesn't convert it.
  if (!Number.isInteger(limit) || limit < 1 || limit > MAX_REVIEWS) {
    error('WEB_REVIEWS_LIMIT', '.reviewLimit', `Show between 1 and ${MAX_REVIEWS} reviews on the customer page.`);
  }
};

/**
 * The order here is the order of the issues in the result, which the tests compare.
 */
const CHECKS = [
  checkDetails,
  checkValidity,
  checkTrip,
  checkValidityWindow,
  checkPackages,
  checkCurrency,
  checkTripPage,
];

/** Whether a quotation may be created. Whatever is missing from it is an issue, never a failure. */
export function validateQuotation(form: QuotationFormState, now: Date = new Date()): Findings & { isValid: boolean } {
  const findings: Findings = { errors: [], warnings: [] };
  // The checks share one now, so they can't disagree about what is past if the clock moves on
  // between them.
  for (const check of CHECKS) check(form, findings, now);
  return { isValid: findings.errors.length === 0, ...findings };
}
