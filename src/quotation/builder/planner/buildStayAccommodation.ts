/*
 * Turns one suggested hotel into a stay that can go into the draft, or into an error message that
 * says why it has no price. It first settles what all rooms share, which is the exchange rate, the
 * dates and the nights, and then builds one priced room line after another from the matching rate
 * card. A single line that fails rejects the whole candidate, so a stay is never returned with
 * part of its rooms.
 */
import type { CalendarDayKey } from '@/core/dates/dayKey';
import type { HotelStay } from '@/models/stays/HotelStay';
import { priceCatalogSelection } from '@/models/stays/rates/priceCatalogSelection';
import { type CostFx, makeToBase, resolveRateFx } from '@/models/stays/rates/resolveRateFx';
import { resolveRoomMarkup } from '@/models/stays/rates/resolveRoomMarkup';
import { seatedLines } from '@/models/stays/rooming/seatRoom';
import { buildCatalogRoomLine } from '@/models/stays/rooms/buildCatalogRoomLine';
import { withOccupancy } from '@/models/stays/rooms/withOccupancy';
import { stayDays, stayNightsOf } from '@/models/stays/stayNights';
import { withCatalogueHotel } from '@/models/stays/withCatalogueHotel';
import type { PlannedStay, StaySuggestion, SuggestedLine } from '@/quotation/data/stays/StayPlan';

export type PlanPricing = { startDate: CalendarDayKey; markupPercent: number; baseCurrency: string; costFx: CostFx };

/** A candidate as the stay it would become, or why it can't be priced. */
export type PricedCandidate = { accommodation: HotelStay; error?: never } | { accommodation?: never; error: string };

const UNREADABLE = 'The rate card for this room could not be read.';

/** Prices a suggested hotel from the rate card that came with it, as the room picker would. */
export function buildStayAccommodation(
  { hotel, room, rooms, pricing, option }: StaySuggestion,
  planned: PlannedStay,
  { startDate, markupPercent, baseCurrency, costFx }: PlanPricing,
): PricedCandidate {
  const quoted = pricing?.rooms ?? [];
  const [first] = quoted;
  if (!hotel || !room || !first || !option) return { error: UNREADABLE };

  // The first card's currency stands for the whole hotel. An empty one becomes null.
  const rateCurrency = first.currency || null;
  const rateFx = resolveRateFx({ rateCurrency, docBaseCurrency: baseCurrency, costFx });
  if (rateFx.status === 'blocked')
    return { error: `Contracted in ${rateCurrency}, and this quotation has no ${rateCurrency} rate.` };

  const span = { fromNight: planned.startNight, nights: planned.nights };
  // The negated test also catches a first night that is missing or NaN, which `< 1` would let
  // through.
  if (!startDate || !(span.fromNight >= 1)) return { error: 'The trip has no departure date.' };
  const { checkIn, checkOut } = stayDays(span, startDate);
  const nights = stayNightsOf(span);
  const toBase = makeToBase(rateFx);

  // A line that names no room takes the first card. Ids are compared as strings, so a difference
  // in type alone does not hide a match.
  const cardOf = ({ roomId }: SuggestedLine) =>
    roomId ? quoted.find((card) => String(card.roomId) === String(roomId)) : first;
  const lines = option.lines ?? [];
  if (!lines.every(cardOf)) return { error: 'The rate card for one of these rooms could not be read.' };

  const priced = lines.map((line) => {
    // The check above has found a card for each line, so `first` is here only to satisfy the type
    // checker.
    const { roomId, pricingOverride } = cardOf(line) ?? first;
    const type = rooms?.[roomId] ?? room;
    // An override on the rate card wins as it is, while one on the room type counts only if it is
    // enabled.
    const commission = pricingOverride ?? (type.pricingOverride?.enabled ? type.pricingOverride : null);
    // A meal plan that the room type does not list is passed on by name alone.
    const selectedPlan = type.mealPlans?.find(({ plan }) => plan === option.mealPlan) ?? { plan: option.mealPlan };
    const pick = {
      ...{ roomId, toBase },
      roomCount: line.roomCount,
      pricingData: pricing,
      selectedNights: nights,
      effectiveMarkup: resolveRoomMarkup(commission, hotel.defaultPricing, markupPercent),
    };
    const built = buildCatalogRoomLine({
      ...pick,
      ...{ selectedPlan, rateCurrency, rateFx },
      selectedRoom: type,
      pricingCalculation: priceCatalogSelection({ ...pick, mealPlan: option.mealPlan, stayNights: nights }),
      checkInDate: checkIn,
      checkOutDate: checkOut,
    });
    // The null is kept in the list so that the check after the loop can reject the candidate.
    if (!built) return null;
    const party = { ...line.pax, childAges: line.pax?.childAges ?? [] };
    // Occupancy comes from the suggestion, then from the built line, then falls back to double,
    // and has to be set before the party is seated.
    return seatedLines(withOccupancy(built, line.occupancy ?? built.occupancy ?? 'double'), party);
  });
  // A line without a price would put a free room on the quotation.
  if (!priced.every((line) => line !== null)) return { error: UNREADABLE };

  // The empty key is a placeholder: `acceptStay` gives the stay a fresh one when it enters the
  // package.
  const blank = { key: '', strategy: 'catalog', hotelId: null, hotelName: '', city: '', starRating: null } as const;
  const cancellationSchedule = pricing?.cancellationSchedule;
  return {
    accommodation: {
      ...withCatalogueHotel({ ...blank, ...span, rooms: [] }, hotel),
      rooms: priced.flat(),
      ...(cancellationSchedule && { cancellationSchedule }),
    },
  };
}
