/*
 * Turns a quotation draft and the planner's choices into the request for a stay plan. Hotel stays
 * become a sorted list of nights already taken, itinerary days become short plain text, and
 * optional fields are left out when they have no value. The functions share no state and leave the
 * draft unchanged, so a body can be built again from a later draft.
 */
import type { ItineraryDay } from '@/models/itinerary/ItineraryDay';
import type { HotelStay } from '@/models/stays/HotelStay';
import { costFxOf } from '@/models/stays/rates/costFxOf';
import { nightRange, stayNightsOf } from '@/models/stays/stayNights';
import type { PlanChoices, RouteLeg, StayPlanRequest } from '@/quotation/data/stays/StayPlan';
import { DEFAULT_PACKAGE_NAME } from '@/quotation/document/PackageOption';
import type { QuotationDraft } from '@/quotation/draft/QuotationDraft';

/** The planner plans for one package, the open one. */
export const PLAN_KEY = '1';

/** The markup never leaves the phone, which prices the hotels itself. */
export type PlanOverrides = PlanChoices & { route?: RouteLeg[]; markupPercent?: number };

/** Why the planner can't run yet. */
export function planBlocker({ startDate, nights, pax }: Pick<QuotationDraft, 'startDate' | 'nights' | 'pax'>) {
  // The checks run in this order and stop at the first gap, so a draft with neither date nor
  // nights asks for the date. Null means the planner can run.
  if (!startDate) return 'Set the departure date on Overview first.';
  if (nights < 1) return 'Set the trip length on Overview first.';
  return pax.adults > 0 ? null : 'Add at least one adult traveller on Overview first.';
}

/**
 * An id, a name that is more than spaces, or a single room is enough to make the stay count as
 * filled.
 */
export function isBlankAccommodation({ hotelId, hotelName, rooms }: HotelStay): boolean {
  return !hotelId && !hotelName.trim() && rooms.length === 0;
}

/** A blank stay only holds a place: its nights are still to be planned. */
export function coveredNightsOf(hotels: readonly HotelStay[]): number[] {
  // Overlapping stays share nights, hence the Set. Nights [10, 2, 2, 0] come out as [2, 10]: 0 is
  // below the first night, and without the number comparison the sort would go by text and put 10
  // before 2.
  const nights = hotels.filter((stay) => !isBlankAccommodation(stay)).flatMap(stayNightsOf);
  return [...new Set(nights)].filter((night) => night >= 1).sort((a, b) => a - b);
}

/**
 * Line and block ends turn into spaces before the other tags go, or "<p>Beach</p><p>Dinner</p>"
 * would read "BeachDinner". Entities other than these two stay as written.
 */
const plain = (html: string) =>
  html
    .replace(/<(br|\/p|\/div|\/li)[^>]*>/gi, ' ')
    .replace(/<[^>]*>/g, '')
    .replaceAll('&nbsp;', ' ')
    .replaceAll('&amp;', '&')
    .replace(/\s+/g, ' ')
    .trim();

/**
 * The day number comes from the position in the list. The description is cut after its tags are
 * gone, so markup doesn't use up the 1500 characters.
 */
const itineraryForPlanner = (days: readonly ItineraryDay[]) =>
  days.map(({ title, description, overnightStay }, index) => ({
    dayNumber: index + 1,
    title: (title ?? '').slice(0, 300),
    description: plain(description ?? '').slice(0, 1500),
    overnightCity: overnightStay?.city?.trim() ?? '',
  }));

/**
 * The markup is pulled out under a throwaway name so that the rest, sent as overrides, no longer
 * holds it.
 */
export function stayPlanBody(
  draft: QuotationDraft,
  base: string,
  { route = [], markupPercent: _, ...choices }: PlanOverrides,
  supersedes?: string,
): StayPlanRequest {
  const itineraryDays = itineraryForPlanner(draft.itinerary.days);
  const { costCurrency, rate } = costFxOf(draft, base);
  // An age that isn't a number parses to NaN, which fails the comparison and drops out; age 0
  // stays.
  const childAges = draft.childAges.map((age) => Number.parseInt(String(age), 10)).filter((age) => age >= 0);
  const name = draft.packageName.trim() || DEFAULT_PACKAGE_NAME;
  return {
    startDate: draft.startDate,
    totalNights: draft.nights,
    destinations: draft.destinations.filter(Boolean),
    overnightCities: nightRange(0, draft.nights).map((day) => itineraryDays[day]?.overnightCity ?? ''),
    itineraryDays,
    route: route.map(({ city, nights }) => ({ city: city.trim(), nights })).filter((leg) => leg.city && leg.nights > 0),
    party: { ...draft.pax, childAges },
    overrides: choices,
    currency: { base, ...(rate !== null && { costCurrency, costRate: rate }) },
    targets: [{ key: PLAN_KEY, name, coveredNights: coveredNightsOf(draft.hotels) }],
    ...(draft.leadId && { leadId: draft.leadId }),
    ...(draft.customer?.id && { customerId: draft.customer.id }),
    ...(supersedes && { supersedes }),
  };
}
