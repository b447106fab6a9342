/*
 * Checks the trip as a whole: destinations, dates, length, party and the list of travellers.
 * Without trip details it reports that single error and stops, since everything else is read from
 * them. Otherwise each check runs whatever the others found, and all write through one reporter,
 * so their fields start with the same path. Errors are kept for what a quotation can't do without
 * or what contradicts itself; advice and doubtful cases are warnings.
 */
import { isPastCalendarDay } from '@/core/dates/calendarDays';
import { toNumber } from '@/core/money/toNumber';
import { plural } from '@/core/text/plural';
import type { PartyCounts } from '@/models/line/PartyCounts';
import { toNum } from '@/models/line/toNum';
import { tripDayCount } from '@/models/line/tripDays';
import type { QuotationFormState, TravellerForm } from '../../document/QuotationFormState';
import { type Findings, type Report, reportTo } from './ValidationIssue';

/**
 * Pairs the plural key of a count in the party with the singular category that a listed traveller
 * carries, so that the two can be compared.
 */
const CATEGORY_OF_COUNT = [
  ['adults', 'adult'],
  ['children', 'child'],
  ['infants', 'infant'],
] as const;

type Party = PartyCounts | null | undefined;

function checkParty(party: Party, { error }: Report): void {
  if (!party) {
    error(
      'TRAVELLER_COUNT_REQUIRED',
      '.travellerCount',
      'Traveller count is required. Please specify the number of adults, children, and infants.',
    );
    return;
  }
  if (toNum(party.adults) < 1) {
    error(
      'MIN_ADULT_REQUIRED',
      '.travellerCount.adults',
      'At least one adult traveller is required. A quotation cannot be created for zero adults.',
    );
  }
  if (toNum(party.children) < 0) {
    error('NEGATIVE_CHILDREN', '.travellerCount.children', 'Children count cannot be negative.');
  }
  if (toNum(party.infants) < 0) {
    error('NEGATIVE_INFANTS', '.travellerCount.infants', 'Infants count cannot be negative.');
  }
}

function checkTravellers(travellers: readonly TravellerForm[], party: Party, { warn }: Report): void {
  for (const [index, { ageCategory, age, dateOfBirth }] of travellers.entries()) {
    // An age of 0 is an age and passes, which is why the number is compared with null and not
    // tested for truth. A date of birth does as well as an age.
    if ((ageCategory !== 'child' && ageCategory !== 'infant') || toNumber(age) !== null || dateOfBirth) continue;
    warn(
      'CHILD_AGE_RECOMMENDED',
      `.travellers[${index}].age`,
      `Traveller ${index + 1} (${ageCategory}): Providing the age helps calculate accurate hotel and activity pricing.`,
    );
  }
  // A missing party has already been reported by checkParty, and an empty list can't exceed any
  // count.
  if (!party || travellers.length === 0) return;
  // Only a surplus is reported, as travellers may be listed bit by bit. One infant listed against
  // a count of 0 gives "1 infants listed but count says 0"; a category that fits returns an empty
  // array, which flatMap drops.
  const clauses = CATEGORY_OF_COUNT.flatMap(([group, category]) => {
    const listed = travellers.filter(({ ageCategory }) => ageCategory === category).length;
    const count = toNum(party[group]);
    return listed > count ? `${listed} ${group} listed but count says ${count}` : [];
  });
  if (clauses.length === 0) return;
  warn(
    'TRAVELLER_COUNT_MISMATCH',
    '.travellers',
    `Traveller list exceeds the specified count: ${clauses.join('; ')}. Please update the traveller count or remove extra entries.`,
  );
}

export function checkTrip({ tripDetails: trip, itinerary }: QuotationFormState, findings: Findings, now: Date): void {
  const report = reportTo(findings, 'Overview', 'tripDetails');
  const { error, warn } = report;
  if (!trip) {
    error(
      'TRIP_DETAILS_REQUIRED',
      '',
      'Trip details are required. Please fill in the departure date, destinations, and traveller count in the Overview tab.',
    );
    return;
  }
  // Blank names don't count, so a list of empty rows warns just as a missing list does.
  if (!trip.destinations?.some((place) => place?.trim())) {
    warn(
      'DESTINATIONS_RECOMMENDED',
      '.destinations',
      'Adding at least one destination helps organize the itinerary and appears on the quotation PDF.',
    );
  }
  if (!trip.startDate) {
    error(
      'TRIP_START_REQUIRED',
      '.startDate',
      'Set the departure date in the Overview tab. Hotel nights, itinerary days and payment due dates are all counted from it.',
    );
  } else if (isPastCalendarDay(trip.startDate, now)) {
    warn(
      'TRIP_START_IN_PAST',
      '.startDate',
      'The departure date has already passed. That is right for recording a trip that is booked or under way — otherwise move the dates.',
    );
  }
  // An unreadable date parses to NaN, and any comparison with NaN is false, so this error needs
  // two readable dates.
  if (Date.parse(trip.endDate ?? '') < Date.parse(trip.startDate ?? '')) {
    error(
      'TRIP_END_BEFORE_START',
      '.endDate',
      'The trip return date cannot be before the departure date. Please correct the dates.',
    );
  }
  const tripDays = tripDayCount(toNum(trip.numberOfNights));
  const late = (itinerary?.days?.length ?? 0) - tripDays;
  // Five nights make 6 days: a programme of 6 days passes and one of 7 has 1 day too many. Without
  // the test for tripDays, every day of the programme would count as late on a trip whose length
  // isn't set.
  if (tripDays > 0 && late > 0) {
    warn(
      'ITINERARY_EXCEEDS_TRIP',
      '.numberOfNights',
      `The programme has ${plural(late, 'day')} after the trip ends. Remove ${late === 1 ? 'it' : 'them'}, or lengthen the trip.`,
    );
  }
  checkParty(trip.travellerCount, report);
  checkTravellers(trip.travellers ?? [], trip.travellerCount, report);
}
