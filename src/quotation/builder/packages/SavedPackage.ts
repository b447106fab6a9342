import { plural } from '@/core/text/plural';
import type { TemplateRoom } from '@/models/stays/rooms/templateRoomToQuotationRoom';
import type { QuotationRecord } from '../../data/QuotationRecord';
import type { PackageOptionForm, StayForm } from '../../document/PackageOption';
import type { QuotationDraft } from '../../draft/QuotationDraft';

/** A quotation without customer and dates that the agency keeps, as it is listed. */
export type SavedPackage = {
  templateId?: string | number;
  _id?: string;
  name?: string;
  destinations?: string[];
  nights?: number;
  duration?: { nights?: number };
  packageOptions?: readonly unknown[];
  options?: readonly unknown[];
};

export type PackageSuggestion = SavedPackage & { whyItFits?: string[] };

/** The party that a package was built for. */
export type TargetParty = { minAdults?: number | null; maxAdults?: number | null; childrenAllowed?: boolean | null };

export type SavedStay = Omit<StayForm, 'rooms'> & {
  rooms?: readonly TemplateRoom[] | null;
  defaultRooms?: readonly TemplateRoom[] | null;
};

/** A saved package in full, for a quotation to start from. */
export type PackageDocument = Partial<Omit<QuotationRecord, 'packageOptions'>> & {
  packageOptions?:
    | readonly (Omit<PackageOptionForm, 'accommodations'> & { accommodations?: readonly SavedStay[] | null })[]
    | null;
  _templateName?: string;
  _targetTravellerConfig?: TargetParty | null;
};

export const packageIdOf = ({ templateId, _id }: SavedPackage): string => String(templateId || _id || '');

/** "Goa, Kochi · 5 nights · 2 options". */
export function packageMeta(saved: SavedPackage): string {
  const nights = saved.nights ?? saved.duration?.nights;
  const options = (saved.packageOptions ?? saved.options ?? []).length;
  const places = (saved.destinations ?? []).filter(Boolean).join(', ');
  return [places, nights && plural(nights, 'night'), options > 1 && `${options} options`].filter(Boolean).join(' · ');
}

/** What is known of a trip, for the service to find packages that fit it. */
export type SuggestCriteria = {
  destinations: string[];
  nights: number | null;
  adults: number | null;
  children: number | null;
  /** From 1. */
  month: number | null;
};

export function suggestCriteria({
  destinations,
  nights,
  pax,
  startDate,
}: Pick<QuotationDraft, 'destinations' | 'nights' | 'pax' | 'startDate'>): SuggestCriteria {
  return {
    destinations: destinations.map((place) => place.trim()).filter(Boolean),
    nights: nights || null,
    adults: pax.adults || null,
    children: pax.children || null,
    month: Number(startDate.slice(5, 7)) || null,
  };
}
