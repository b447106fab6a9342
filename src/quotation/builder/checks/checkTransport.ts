/*
 * Checks one transport line of a package and adds what it finds to the findings in the package's
 * scope. The service days and the stored values are checked on every line. Then the path splits: a
 * line with a cost or selling price above zero goes through the price checks and is done, while
 * one without is reported as unpriced, and also as empty if it is a cab that nobody named. No
 * problem stops the checks before that split, so one line can collect several issues.
 */
import { plural } from '@/core/text/plural';
import { seatedPax } from '@/models/line/PartyCounts';
import { countOr1 } from '@/models/line/storedValues';
import { toNum } from '@/models/line/toNum';
import type { TransportForm } from '../../document/PackageOption';
import { collectTransportValueErrors } from './collectTransportValueErrors';
import { type PackageScope, type Report, reportTo } from './ValidationIssue';

function checkDays(start: number, end: number, tripDays: number | null, { error, warn }: Report): void {
  if (end < start) {
    error(
      'TRANSPORT_VALIDITY_INVALID',
      '.validity',
      `Service end day (Day ${end}) cannot be before start day (Day ${start}). Please correct the service period.`,
    );
  }
  if (start < 1) error('TRANSPORT_START_DAY_INVALID', '.validity.startDay', 'Start day must be Day 1 or later.');
  if (end < 1) error('TRANSPORT_END_DAY_INVALID', '.validity.endDay', 'End day must be Day 1 or later.');
  // A trip of unknown length, null or 0 days, skips this. A trip of 5 nights has 6 days, so an end
  // on Day 6 passes and one on Day 7 warns.
  if (tripDays && end > tripDays) {
    warn(
      'TRANSPORT_EXCEEDS_TRIP',
      '.validity',
      `Transport ends on Day ${end} but the trip is only ${tripDays} days. Please verify the service period.`,
    );
  }
}

/**
 * Expects a cost or a selling price above zero, as its caller ensures. A line with neither would
 * otherwise be told that it makes 100% margin.
 */
function checkPrice(line: TransportForm, seated: number, { warn }: Report): void {
  const cost = toNum(line.costPrice);
  const sell = toNum(line.sellingPrice);
  // Without a selling price a transfer is sold for nothing, not at cost.
  if (cost > sell) {
    warn(
      'TRANSPORT_SELLING_BELOW_COST',
      '.sellingPrice',
      `Selling price (${sell}) is below cost (${cost}) — this line loses money on every unit.`,
    );
  } else if (cost === 0) {
    warn(
      'TRANSPORT_NO_COST',
      '.costPrice',
      'No cost recorded, so this line reports 100% margin and will overstate the package profit.',
    );
  }
  const quantity = countOr1(line.quantity);
  // A party of 0, which is also passed when the package has no party, can't be compared. With 2
  // adults and 1 child, a line without a quantity counts as 1 against 3 and warns.
  if (line.pricingBasis === 'per_person' && seated > 0 && seated !== quantity) {
    warn(
      'TRANSPORT_PAX_MISMATCH',
      '.quantity',
      `Priced per person for ${plural(quantity, 'person', 'people')}, but the party is ${seated} (infants excluded). Confirm this is intentional.`,
    );
  }
  if (line.strategy === 'service_based' && !line.selectedService?.serviceId) {
    warn(
      'TRANSPORT_SERVICE_MISSING',
      '.selectedService',
      'Priced from the catalogue but no service is selected, so the rate cannot be refreshed if the dates move.',
    );
  }
}

/** "Vehicle" is the type that a cab is written with when it has none. */
const isNamelessCab = ({ transportMode, vehicleId, vehicleName, vehicleType }: TransportForm) =>
  (transportMode || 'cab') === 'cab' &&
  !vehicleId &&
  !vehicleName?.trim() &&
  (!vehicleType?.trim() || vehicleType === 'Vehicle');

export function checkTransport(line: TransportForm, index: number, scope: PackageScope): void {
  const numbered = `Transport ${index + 1}`;
  // The path stays the same whatever the label, so an issue points to its line even where the
  // label is only a number.
  const reportAs = (label: string) =>
    reportTo(scope.findings, 'Transportation', `${scope.path}.transportation[${index}]`, `${scope.name} > ${label}`);
  const report = reportAs(line.vehicleName || line.vehicleType || numbered);

  if (!line.vehicleType?.trim()) {
    reportAs(numbered).error(
      'VEHICLE_TYPE_REQUIRED',
      '.vehicleType',
      'Vehicle type is required (e.g., "Sedan", "SUV", "Tempo Traveller").',
    );
  }
  // Only a missing day becomes Day 1. An end day that was cleared to blank text reads as 0, so
  // with a start on Day 2 it brings both the period error and the end day error.
  const start = toNum(line.validity?.startDay ?? 1);
  checkDays(start, toNum(line.validity?.endDay ?? 1), scope.tripDays, report);
  for (const { code, field, message } of collectTransportValueErrors(line)) report.error(code, `.${field}`, message);

  if (toNum(line.costPrice) > 0 || toNum(line.sellingPrice) > 0) {
    checkPrice(line, scope.party ? seatedPax(scope.party) : 0, report);
    return;
  }
  // The day is added to the label because such a line has no name to find it by. The unpriced
  // warning below follows as well.
  if (isNamelessCab(line)) {
    reportAs(`Day ${start}, ${numbered}`).error(
      'TRANSPORT_LINE_EMPTY',
      '.vehicleId',
      'This cab line is empty — pick a vehicle or name one and price it, or remove the line.',
    );
  }
  report.warn(
    'TRANSPORT_UNPRICED',
    '.sellingPrice',
    "This line has no price. Either price it or remove it — it currently adds nothing to the package but appears on the customer's transport list.",
  );
}
