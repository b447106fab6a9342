/*
 * Decides which fields of a quotation update may go through. judgeUpdate walks the sections of the
 * edit policy: a field of an open section is taken over, and a field of a closed one is refused
 * only if its value differs from the stored one. A form sent back whole is thus not refused for
 * its untouched parts. Nothing is written here; the caller gets the changes, the refusals and the
 * labels.
 */
import { DAY_MS } from '@/core/dates/dayKey';
import { toNumber } from '@/core/money/toNumber';
import { computeEditPolicy, EDIT_SECTION_FIELDS, EDIT_SECTIONS } from '@/quotation/data/editPolicy';

type Fields = Record<string, unknown>;

/** The service's own, whatever an update says of them. */
const BOOKKEEPING = new Set(['_id', 'id', '__v', 'createdAt', 'updatedAt']);

const isRecord = (value: unknown): value is Fields => typeof value === 'object' && value !== null;
/**
 * Arrays are records here too, so [], [''] and { name: '' } are blank, while 0 and false are not.
 * An object with $numberDecimal counts as a value whatever it holds.
 */
const isBlank = (value: unknown): boolean =>
  value === undefined ||
  value === null ||
  (typeof value === 'string' && value.trim() === '') ||
  (isRecord(value) && !('$numberDecimal' in value) && Object.values(value).every(isBlank));

const dateOf = (value: unknown) =>
  typeof value === 'string' && /^\s*\d{4}-\d{2}-\d{2}/.test(value) ? Date.parse(value) : Number.NaN;

/** Whether the sent value says nothing that differs from the stored one: "12.50" is 12.5, and a day is a day. */
function unchangedFromStored(sent: unknown, stored: unknown): boolean {
  if (isBlank(sent)) return true;
  const [day, storedDay] = [dateOf(sent), dateOf(stored)];
  // A bare day against 18:30 UTC of that day is 18.5 hours apart, so unchanged. Without a stored
  // date the difference is NaN, the comparison fails and the value counts as changed.
  if (!Number.isNaN(day)) return Math.abs(day - storedDay) < DAY_MS;
  const number = toNumber(sent);
  if (number !== null) return number === toNumber(stored);
  if (Array.isArray(sent)) {
    return (
      Array.isArray(stored) &&
      sent.length === stored.length &&
      sent.every((one, i) => unchangedFromStored(one, stored[i]))
    );
  }
  if (isRecord(sent)) {
    const old = isRecord(stored) ? stored : {};
    // Only the sent keys are compared, so a stored key that the update leaves out is no
    // difference.
    return Object.keys(sent).every((key) => BOOKKEEPING.has(key) || unchangedFromStored(sent[key], old[key]));
  }
  return typeof sent === 'string' && typeof stored === 'string' ? sent.trim() === stored.trim() : sent === stored;
}

const CONTENT_FIELD_LABELS: Record<(typeof EDIT_SECTION_FIELDS.content)[number], string> = {
  metadata: 'Quotation details',
  tripDetails: 'Trip details',
  currency: 'Currency',
  taxConfiguration: 'Taxes',
  packageOptions: 'Packages & pricing',
  selectedPackageId: 'Recommended package',
  itinerary: 'Itinerary',
  inclusionsExclusions: 'Inclusions & exclusions',
  termsAndConditions: 'Policy',
  paymentTerms: 'Policy',
  cancellationPolicy: 'Policy',
};

/** What an update changes, why it may not, and what the customer would see of it. */
export function judgeUpdate(stored: Fields, body: Fields) {
  const { sections } = computeEditPolicy(stored);
  const changes: Fields = {};
  const refusals: { section: string; field: string; message: string }[] = [];
  for (const section of EDIT_SECTIONS) {
    for (const field of EDIT_SECTION_FIELDS[section]) {
      // The workflow moves by its own steps.
      if (!(field in body) || field === 'workflow') continue;
      const { reason } = sections[section];
      if (reason === null) changes[field] = body[field];
      else if (!unchangedFromStored(body[field], stored[field])) refusals.push({ section, field, message: reason });
    }
  }
  const seen = EDIT_SECTION_FIELDS.content.filter((field) => field in changes);
  // Three fields share the label "Policy"; the Set names it once when several of them change.
  return { changes, refusals, seen: [...new Set(seen.map((field) => CONTENT_FIELD_LABELS[field]))] };
}
