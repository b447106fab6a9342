/*
 * Turns a stored package option into the package that a draft works with: its lines, discount,
 * pricing and own policies. sliceOf puts it together from small readers, which supply defaults for
 * what the option lacks. Numbering is separate: optionIdOf reads the number of one option, while
 * numbered settles missing and doubled numbers across a whole list.
 */
import type { CalendarDayKey } from '@/core/dates/dayKey';
import { CATEGORY_ORDER } from '@/models/extras/addOnCategories';
import { extraFromStored } from '@/models/extras/ExtraLine';
import { flightFromStored } from '@/models/flights/FlightLine';
import { distinctIds } from '@/models/line/distinctIds';
import { lineKey } from '@/models/line/lineKey';
import { hotelFromStored } from '@/models/stays/storedStay';
import type { TransportationEntry } from '@/models/transport/TransportationEntry';
import { fromStored, startDayOf } from '@/models/transport/toEditorLine';
import { DEFAULT_PACKAGE_NAME, type PackageOption, type PackageOptionForm } from '../../document/PackageOption';
import { buildPackagePolicies } from '../../document/PackagePolicies';
import { ownPolicy } from '../../document/policySections';
import type { AgencyContext } from '../../draft/AgencyContext';
import { pricingFromStored } from '../../draft/pricingFromStored';
import type { DraftDiscount, DraftPackage } from '../../draft/QuotationDraft';
import { decimalText } from './storedParts';

/**
 * The text '2' is read as 2; a missing, zero or unreadable number becomes 1.
 */
export const optionIdOf = ({ optionId }: PackageOptionForm): number => Number(optionId) || 1;

/** With a free number for each option that has none, or one that an option before it has already. */
export function numbered(options: readonly PackageOptionForm[]): readonly PackageOptionForm[] {
  // Zero marks an option without a usable number, so the numbers 2, none and 2 give [2, 0, 2].
  const given = options.map(({ optionId }) => Number(optionId) || 0);
  const ids = distinctIds(given);
  // A single option has nothing to clash with, and optionIdOf reads its missing number as 1.
  if (options.length === 1) return options;
  return options.map((option, index) => (ids[index] === given[index] ? option : { ...option, optionId: ids[index] }));
}

function transportNotesOf(lines: readonly TransportationEntry[]): Record<string, string> {
  const notes: Record<string, string> = {};
  for (const line of lines) {
    const note = line.description?.trim();
    // The first note of a day wins: lines on day 3 with the notes 'A' and 'B' give { 3: 'A' }. A
    // blank note doesn't take the place of a later one.
    if (note) notes[startDayOf(line)] ??= note;
  }
  return notes;
}

function discountOf({ pricing }: PackageOptionForm): DraftDiscount {
  const { type, value, reason } = pricing?.discount ?? {};
  // An unknown or missing type becomes 'none' with an empty value, even if an amount is stored
  // beside it; the reason is kept.
  const given = type === 'percentage' || type === 'fixed' ? type : null;
  return { type: given ?? 'none', value: given ? decimalText(value) : '', reason: reason ?? '' };
}

function listsOf(option: PackageOptionForm): Pick<DraftPackage, 'lists'> {
  const lists = (['inclusions', 'exclusions'] as const).flatMap((side) => {
    const own = ownPolicy(option, side);
    return own ? [[side, own.formatted ?? '']] : [];
  });
  // Without a list of its own the package gets no lists key at all, whereas an own list without
  // text is kept as ''.
  return lists.length > 0 ? { lists: Object.fromEntries(lists) } : {};
}

/** In the form in which they are written, by which a new package is known again once it is stored. */
function ownTermsOf(option: PackageOptionForm): DraftPackage['ownTerms'] {
  const terms = (['termsAndConditions', 'cancellationPolicy', 'paymentSchedule'] as const).flatMap((section) => {
    const own = ownPolicy(option, section);
    return own ? [[section, own]] : [];
  });
  return terms.length > 0 ? buildPackagePolicies(Object.fromEntries(terms)) : null;
}

/** A hydrated option as a package of a draft. */
export function sliceOf(
  option: PackageOptionForm,
  startDate: CalendarDayKey,
  { taxSettings }: AgencyContext,
  isB2B: boolean,
): DraftPackage {
  // Hydrated, its amounts are texts and its add-ons are in their groups.
  const { accommodations = [], transportation = [], flights = [], additionalItems } = option as Partial<PackageOption>;
  // Add-ons follow CATEGORY_ORDER, so their stored order holds only within a category.
  return {
    optionId: optionIdOf(option),
    packageName: option.optionName || DEFAULT_PACKAGE_NAME,
    hotels: accommodations.map((stay) => hotelFromStored(stay, startDate)),
    transport: transportation.map(fromStored),
    transportNotes: transportNotesOf(transportation),
    flights: flights.map(flightFromStored),
    extras: CATEGORY_ORDER.flatMap((category) =>
      (additionalItems?.[category] ?? []).map((item) => extraFromStored(item, category, lineKey())),
    ),
    discount: discountOf(option),
    pricing: pricingFromStored(option, taxSettings, isB2B),
    ...listsOf(option),
    ownTerms: ownTermsOf(option),
  };
}
