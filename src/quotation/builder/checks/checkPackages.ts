/*
 * Runs the checks for every package of a quotation and adds what they find to the list it is
 * given; nothing is returned. Facts about the trip, such as the party, its length and its dates,
 * are worked out once and shared by all packages. Each package adds its own path and name to them,
 * and this scope is handed to the checks for hotels, transport and flights. What concerns several
 * hotels at once, such as nights without one or with two, is checked here.
 */
import { DAY_MS } from '@/core/dates/dayKey';
import { plural } from '@/core/text/plural';
import { toNum } from '@/models/line/toNum';
import { analyseStayCoverage, hotelsBeforeDeparture, nightsText } from '@/models/stays/analyseStayCoverage';
import type { StayForm } from '../../document/PackageOption';
import type { QuotationFormState } from '../../document/QuotationFormState';
import { addDaysToKey, dayKey } from '../../document/schedule/scheduleDays';
import { checkFlight } from './checkFlight';
import { checkHotel } from './checkHotel';
import { checkTransport } from './checkTransport';
import { type Findings, type PackageScope, reportTo } from './ValidationIssue';

type Trip = NonNullable<QuotationFormState['tripDetails']>;

function tripScopeOf({ startDate, endDate, numberOfNights, travellerCount: count }: Trip) {
  const nights = toNum(numberOfNights);
  // A number of nights above 0 wins over the dates. Otherwise the dates decide: 10 to 13 May gives
  // 3. A missing date parses to NaN, which is not above 0, so the length below becomes null.
  const length = nights > 0 ? nights : Math.ceil((Date.parse(endDate ?? '') - Date.parse(startDate ?? '')) / DAY_MS);
  const first = dayKey(startDate);
  // The end date is used if there is one, and otherwise counted from the departure: 10 May and 3
  // nights give 13 May.
  const last = dayKey(endDate) || (nights > 0 ? addDaysToKey(first, nights) : '');
  // Null stands for unknown and makes the later checks skip instead of comparing with 0. Three
  // nights make 4 days, because the day of departure counts as well. The window needs both of its
  // ends.
  return {
    party: count
      ? {
          adults: toNum(count.adults),
          children: toNum(count.children),
          infants: toNum(count.infants),
        }
      : null,
    tripDays: length > 0 ? length + 1 : null,
    window: first && last ? { first, last } : null,
  };
}

function checkNights(stays: readonly StayForm[], trip: Trip, { findings, path, name }: PackageScope): void {
  const { warn } = reportTo(findings, 'Accommodations', `${path}.accommodations`, name);
  // Comes before the return below because it needs the departure but not the number of nights.
  for (const hotel of hotelsBeforeDeparture(stays, trip.startDate)) {
    warn(
      'ACCOMMODATION_BEFORE_TRIP',
      `[${hotel.index}].checkInDate`,
      `${hotel.name} checks in ${plural(hotel.daysEarly, 'day')} before the trip departs. The departure was probably moved after the hotel was dated — check its check-in.`,
    );
  }
  const tripNights = toNum(trip.numberOfNights);
  // With no nights there is nothing to cover. With no hotels at all the package is taken as one
  // without accommodation, so its nights are not reported as gaps.
  if (tripNights === 0 || stays.length === 0) return;

  // Sorts the nights into three lists, each with a warning of its own, so one package can bring
  // all three. On a trip of 4 nights with a hotel for the first three, night 4 is the gap. Their
  // paths point to the list of hotels as a whole, since no single hotel is to blame.
  const { gapNights, overlapNights, outsideNights } = analyseStayCoverage(stays, tripNights);
  if (gapNights.length > 0) {
    const those = gapNights.length === 1 ? 'that night' : 'those nights';
    warn(
      'ACCOMMODATION_GAP',
      '',
      `No hotel is booked for ${nightsText('night', gapNights)} of ${tripNights}. Add accommodation for ${those}, or confirm the traveller is arranging it themselves.`,
    );
  }
  if (overlapNights.length > 0) {
    warn(
      'ACCOMMODATION_OVERLAP',
      '',
      `Two hotels are booked on ${nightsText('night', overlapNights)}. The package is paying for both — check the check-in and check-out dates.`,
    );
  }
  if (outsideNights.length > 0) {
    warn(
      'ACCOMMODATION_OUTSIDE_TRIP',
      '',
      `${nightsText('Night', outsideNights)} fall outside the trip dates. A hotel is probably still pinned to an earlier itinerary.`,
    );
  }
}

export function checkPackages({ packageOptions: options, tripDetails }: QuotationFormState, findings: Findings): void {
  const { error, warn } = reportTo(findings, 'Pricing');
  if (!options?.length) {
    error(
      'PACKAGE_REQUIRED',
      'packageOptions',
      'At least one package option is required. Please add accommodations and pricing in the Accommodations and Pricing tabs.',
    );
    // Nothing below applies without a package, so this is the one finding in that case.
    return;
  }
  if (new Set(options.map(({ optionId }) => optionId)).size < options.length) {
    error(
      'DUPLICATE_PACKAGE_IDS',
      'packageOptions',
      'Two or more package options share the same name. Please give each package a unique name.',
    );
  }
  const trip = tripDetails ?? {};
  // checkNights says nothing when the nights are 0, so this warning takes its place. It is raised
  // once for the quotation, however many packages have hotels, and under Overview, where the
  // nights are set.
  if (toNum(trip.numberOfNights) === 0 && options.some(({ accommodations }) => accommodations?.length)) {
    const message = 'A hotel is booked, but the trip has no nights. Set them on Overview.';
    reportTo(findings, 'Overview').warn('TRIP_NIGHTS_MISSING', 'tripDetails.numberOfNights', message);
  }
  const tripScope = tripScopeOf(trip);
  for (const [index, { optionName, accommodations, transportation, flights }] of options.entries()) {
    const numbered = `Package ${index + 1}`;
    // A package without a name goes by its number in the labels of all its findings. The path is
    // what the nested checks extend, as in "packageOptions[0].flights[1]".
    const scope = { ...tripScope, findings, path: `packageOptions[${index}]`, name: optionName || numbered };
    if (!optionName?.trim()) {
      warn(
        'PACKAGE_NAME_RECOMMENDED',
        `${scope.path}.optionName`,
        `${numbered}: Adding a descriptive name (e.g., "Standard", "Deluxe", "Premium") helps customers compare options.`,
      );
    }
    // The order of these four lines is the order in which findings are added: single hotels, then
    // the nights across them, transport and flights. Missing lists count as empty, so a package
    // with just flights goes through as well.
    for (const [place, stay] of (accommodations ?? []).entries()) checkHotel(stay, place, scope);
    checkNights(accommodations ?? [], trip, scope);
    for (const [place, line] of (transportation ?? []).entries()) checkTransport(line, place, scope);
    for (const [place, flight] of (flights ?? []).entries()) checkFlight(flight, place, scope);
  }
}
