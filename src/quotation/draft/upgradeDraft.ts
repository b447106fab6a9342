/*
 * Brings a saved draft into today's form. `upgradeDraft` rejects what can't be read, fills gaps
 * from a blank draft, then runs `upgradePackage` over the fields of the package being edited and
 * over each entry of `packages`. Stays, transport lines, extras and pricing each go through an
 * upgrade of their own, and null entries of lists are dropped on the way.
 */
import type { ExtraLine } from '@/models/extras/ExtraLine';
import { entriesOf } from '@/models/line/entriesOf';
import { lineKey } from '@/models/line/lineKey';
import { splitParty } from '@/models/line/splitParty';
import { type OldStay, upgradeHotel } from '@/models/stays/upgradeHotel';
import { type SavedTransport, upgradeTransport } from '@/models/transport/upgradeTransport';
import { type SavedPricing, upgradePricing } from './DraftPricing';
import { blankDraft, type PackageFields, type QuotationDraft } from './QuotationDraft';

type Saved<T> = { [field in keyof T]?: T[field] | null };
type SavedPackage = Saved<Omit<PackageFields, 'hotels' | 'transport' | 'extras' | 'pricing' | 'lists'>> & {
  lists?: PackageFields['lists'];
  hotels?: readonly (PackageFields['hotels'][number] | OldStay)[] | null;
  transport?: readonly SavedTransport[] | null;
  extras?: readonly Partial<ExtraLine>[] | null;
  pricing?: SavedPricing | null;
};
/** A draft as any version of the app saved it. */
export type SavedDraft = Saved<Omit<QuotationDraft, keyof PackageFields | 'packages'>> &
  SavedPackage & { packages?: readonly (SavedPackage & { optionId: number })[] | null };

export function upgradeExtra(saved: Partial<ExtraLine>): ExtraLine {
  // The saved fields come last, so a saved `key` wins over the new one and defaults fill only what
  // is absent.
  const line = {
    key: lineKey(),
    category: 'sightseeing',
    dayNumber: null,
    perPerson: true,
    quantity: 1,
    name: '',
    cost: '',
    sell: '',
    ...saved,
  };
  return {
    ...line,
    note: saved.note ?? '',
    mealType: saved.mealType ?? '',
    serviceType: saved.serviceType ?? '',
    permitType: saved.permitType ?? '',
    duration: saved.duration ?? '',
  };
}

function upgradePackage(saved: SavedPackage, blank: PackageFields, party: Pick<QuotationDraft, 'pax' | 'childAges'>) {
  // A copy, because notes are added below and the saved draft must stay as it was.
  const transportNotes = { ...saved.transportNotes };
  const transport = entriesOf(saved.transport).map((stored) => {
    const { line, note } = upgradeTransport(stored);
    // The first text for a day wins: a note already saved, or one from an earlier line, isn't
    // overwritten, but an empty one is.
    if (note) transportNotes[note.day] ||= note.text;
    return line;
  });
  return {
    packageName: saved.packageName ?? blank.packageName,
    hotels: entriesOf(saved.hotels).map((stay) => upgradeHotel(stay, party, splitParty)),
    transport,
    transportNotes,
    flights: entriesOf(saved.flights),
    extras: entriesOf(saved.extras).map(upgradeExtra),
    discount: { ...blank.discount, ...saved.discount },
    pricing: upgradePricing(saved.pricing),
    ownTerms: saved.ownTerms ?? null,
  };
}

/** A draft of any version of the app in today's form; null when there is none, or its lists are no lists. */
export function upgradeDraft(saved: SavedDraft | null | undefined, now: Date = new Date()): QuotationDraft | null {
  if (!saved) return null;
  const { hotels, transport, extras, packages } = saved;
  // A missing or null list passes as empty; a text or an object in its place makes the whole draft
  // unreadable.
  if (![hotels, transport, extras, packages].every((list) => Array.isArray(list ?? []))) return null;
  const blank = blankDraft(now);
  // What may be null is null in a blank draft already.
  const held = Object.fromEntries(Object.entries(saved).filter(([, value]) => value !== null));
  // Nulls were taken out first, since a spread null would otherwise replace the blank draft's
  // default.
  const draft: QuotationDraft = { ...blank, ...held };
  // The order matters: `draft` still carries the lists as saved, and the upgraded ones must
  // overwrite them. Spreading `slice` first likewise keeps its `optionId` and `lists`, which
  // `upgradePackage` doesn't return. Every package splits its stays by the one party of the draft.
  return {
    ...draft,
    ...upgradePackage(saved, blank, draft),
    packages: entriesOf(saved.packages).map((slice) => ({ ...slice, ...upgradePackage(slice, blank, draft) })),
    currency: { ...blank.currency, ...saved.currency },
    destinations: entriesOf(saved.destinations),
    itinerary: { ...blank.itinerary, ...saved.itinerary, days: entriesOf(saved.itinerary?.days) },
  };
}
