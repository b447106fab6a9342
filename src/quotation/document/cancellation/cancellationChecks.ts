/*
 * Judges a policy in two ways: validatePolicy lists errors, and policyWarnings lists oddities that
 * need not stop a save. Both go through chargingRules, so a non-refundable policy yields neither.
 * Errors are found on the normalised rules in their given order, so band numbers match the list
 * being edited, while warnings work on the sorted bands, which leave out incomplete rules.
 */
import { plural } from '@/core/text/plural';
import {
  bandsOf,
  type CancellationTerms,
  chargingRules,
  MAX_BANDS,
  MAX_DAYS,
  normaliseRule,
  strictestCharge,
} from './cancellationBands';

const isWithin = (number: number | null, highest: number) => number !== null && number >= 0 && number <= highest;

/** What keeps a policy from being saved. */
export function validatePolicy(policy?: CancellationTerms | null): string[] {
  const rules = chargingRules(policy).map(normaliseRule);
  const errors: string[] = [];
  if (rules.length > MAX_BANDS) errors.push(`A cancellation policy can have at most ${MAX_BANDS} charge bands.`);

  // Only starts that passed the range check go in, so an out-of-range value repeated in two rules
  // gives two range errors and no clash.
  const starts = new Set<number>();
  for (const [index, { daysBeforeDeparture: days, cancellationCharge }] of rules.entries()) {
    const name = `Band ${index + 1}`;
    if (days === null || !isWithin(days, MAX_DAYS)) {
      errors.push(`${name}: the days before departure must be a whole number from 0 to ${MAX_DAYS}.`);
    } else if (starts.has(days)) {
      errors.push(`Two bands start ${plural(days, 'day')} before departure. Each band needs its own starting point.`);
    } else {
      starts.add(days);
    }
    if (!isWithin(cancellationCharge, 100)) {
      errors.push(`${name}: the charge must be between 0% and 100% of the package cost.`);
    }
  }
  return errors;
}

/** What is odd about a policy that may be saved all the same. */
export function policyWarnings(policy?: CancellationTerms | null): string[] {
  const rules = chargingRules(policy);
  const bands = bandsOf(rules);
  const warnings: string[] = [];
  const uncovered = bands.at(-1)?.fromDays ?? 0;
  if (uncovered > 0) {
    warnings.push(
      `Cancellations less than ${plural(uncovered, 'day')} before departure, and no-shows, are not covered by any band — the highest charge (${strictestCharge(rules)}%) would apply.`,
    );
  }
  for (const [index, band] of bands.entries()) {
    const earlier = bands[index - 1];
    // Bands run from the earliest cancellation to the latest, so the previous one lies further
    // from departure. Equal charges pass; 50% from 30 days followed by 25% from 15 days gives a
    // warning.
    if (!earlier || band.charge >= earlier.charge) continue;
    warnings.push(
      `Cancelling ${plural(band.fromDays, 'day')} before departure costs less (${band.charge}%) than cancelling ${plural(earlier.fromDays, 'day')} before (${earlier.charge}%). Charges usually rise as departure gets closer.`,
    );
  }
  return warnings;
}
