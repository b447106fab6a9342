/*
 * Judges whether the travellers' papers are in order, from a summary of document counts and the
 * visa states of the active passengers. documentSection merges both into one set of counts, and
 * findingOf turns these into a status and a sentence. Problems such as rejected or expired papers
 * come before any progress, so a booking with all its requirements met can still be blocked.
 */
import { type DateValue, readDate } from '@/core/dates/dayKey';
import { plural } from '@/core/text/plural';
import type { Stored } from '@/core/values/Stored';
import { toNum } from '@/models/line/toNum';
import type { AnyBooking } from '../AnyBooking';
import { activePassengers } from '../resolvePartyCounts';
import { joinDetails, type ReadinessFinding, UNREAD } from './readinessStatus';

/** Counts of the booking's documents. Where a count of the travellers' documents is missing, that of all stands in. */
export type DocumentReadinessSummary = Stored<{
  total: number;
  verified: number;
  rejected: number;
  expired: number;
  required: number;
  requiredVerified: number;
  travellerTotal: number;
  travellerVerified: number;
  travellerRejected: number;
  travellerExpired: number;
  /** When the first of the travellers' documents runs out. */
  earliestTravellerExpiry: DateValue;
}>;

type DocumentCounts = {
  /** Required documents and visas. */
  obligations: number;
  met: number;
  /**
   * Never below zero, even where more is verified than was asked for.
   */
  outstanding: number;
  /** The travellers' documents. */
  onFile: number;
  onFileVerified: number;
  rejected: number;
  expired: number;
  visaRequired: number;
  visaCleared: number;
  visaRejected: number;
  /** A document runs out too soon after the return. */
  validityShortfall: boolean;
};

export type DocumentSection = ReadinessFinding & DocumentCounts;

/**
 * The counts for a summary that could not be read; the status is set beside them.
 */
export const NO_DOCUMENTS: DocumentCounts = {
  obligations: 0,
  met: 0,
  outstanding: 0,
  onFile: 0,
  onFileVerified: 0,
  rejected: 0,
  expired: 0,
  visaRequired: 0,
  visaCleared: 0,
  visaRejected: 0,
  validityShortfall: false,
};

/** Many countries let in only passports that are valid this long past the return. */
const PASSPORT_VALIDITY_MONTHS = 6;

/**
 * A trip that ends on 10 March needs papers valid to 10 September; an expiry equal to that moment
 * is enough. Where either date is missing nothing can be compared, and no shortfall is reported.
 */
function runsOutTooSoon(expiry: DateValue, returnDate: DateValue): boolean {
  const expires = readDate(expiry);
  const returns = readDate(returnDate);
  if (!expires || !returns) return false;
  // setMonth changes the date in place, so it works on a copy.
  const needed = new Date(returns);
  // A day that the target month lacks rolls over: 31 August plus six months lands in early March.
  needed.setMonth(needed.getMonth() + PASSPORT_VALIDITY_MONTHS);
  return expires < needed;
}

/**
 * The order of the checks sets the priority: problems, then bookings without obligations, then how
 * many obligations are met. documentsLeft may be negative, and is then left out of the detail.
 */
function findingOf(counts: DocumentCounts, documentsLeft: number): ReadinessFinding {
  const { obligations, met, outstanding, onFile, onFileVerified, rejected, expired, validityShortfall } = counts;
  const visasLeft = counts.visaRequired - counts.visaCleared;
  const problems = joinDetails([
    rejected > 0 && `${plural(rejected, 'document')} rejected`,
    expired > 0 && `${plural(expired, 'document')} expired`,
    counts.visaRejected > 0 && `${plural(counts.visaRejected, 'visa')} rejected`,
    validityShortfall && `passport validity short of ${PASSPORT_VALIDITY_MONTHS} months past return`,
  ]);
  // joinDetails gives an empty string where no problem applies, which counts as false here.
  if (problems) return { rawStatus: 'blocked', detail: problems };
  // Nothing is demanded, so the documents on file decide: with 3 on file and 1 verified, 2 of 3
  // await verification.
  if (obligations === 0) {
    if (onFile === 0) return { rawStatus: 'none', detail: 'No traveller documents required' };
    if (onFileVerified >= onFile) {
      return { rawStatus: 'ready', detail: `${plural(onFile, 'document')} on file, all verified` };
    }
    return { rawStatus: 'pending', detail: `${onFile - onFileVerified} of ${onFile} awaiting verification` };
  }
  if (outstanding === 0) return { rawStatus: 'ready', detail: `All ${plural(obligations, 'requirement')} met` };
  const detail = joinDetails([
    documentsLeft > 0 && `${plural(documentsLeft, 'document')} outstanding`,
    visasLeft > 0 && `${plural(visasLeft, 'visa')} not approved`,
  ]);
  return { rawStatus: met > 0 ? 'partial' : 'pending', detail };
}

/** Whether the travellers have the papers for the trip. */
export function documentSection(
  { tripDetails }: AnyBooking,
  summary: DocumentReadinessSummary | typeof UNREAD | null | undefined,
): DocumentSection {
  if (summary === UNREAD) return { ...NO_DOCUMENTS, rawStatus: 'pending', detail: 'Documents could not be checked' };
  // Only an explicit true makes a visa count, and a status of 'not_required' overrules even that.
  const visas = activePassengers(tripDetails?.passengers)
    .filter(({ visaRequired, visaStatus }) => visaRequired === true && visaStatus !== 'not_required')
    .map(({ visaStatus }) => visaStatus);
  const visaCleared = visas.filter((status) => status === 'approved').length;
  const required = toNum(summary?.required);
  const requiredVerified = toNum(summary?.requiredVerified);
  // With 4 documents required and 3 verified, and 2 visas of which 1 is approved, 4 of 6
  // obligations are met. Two are outstanding, so the status is 'partial'.
  const obligations = required + visas.length;
  const met = requiredVerified + visaCleared;
  const counts: DocumentCounts = {
    obligations,
    met,
    outstanding: Math.max(obligations - met, 0),
    onFile: toNum(summary?.travellerTotal ?? summary?.total),
    onFileVerified: toNum(summary?.travellerVerified ?? summary?.verified),
    rejected: toNum(summary?.travellerRejected ?? summary?.rejected),
    expired: toNum(summary?.travellerExpired ?? summary?.expired),
    visaRequired: visas.length,
    visaCleared,
    visaRejected: visas.filter((status) => status === 'rejected').length,
    validityShortfall: runsOutTooSoon(summary?.earliestTravellerExpiry, tripDetails?.endDate),
  };
  // The documents still missing are passed on their own, because the outstanding count mixes them
  // with visas.
  return { ...counts, ...findingOf(counts, required - requiredVerified) };
}
