/*
 * Finds hotels for one open stay. The bookable hotels of the city, and of the states its hotels
 * lie in, are ordered by a distance from what was asked for; each is then tried for a room type
 * with the right meal plan that seats the party, and priced. The nearest that passes becomes the
 * pick, up to two more its alternatives, and if none passes the stay carries a gap with the
 * reason.
 */
import { solveRooming } from '@/models/stays/rooming/solveRooming';
import { stayDays } from '@/models/stays/stayNights';
import type { PlannedStay, StayPlanRequest, StaySuggestion } from '@/quotation/data/stays/StayPlan';
import { hotelsIn } from '@/quotation/editors/stays/catalogue/hotelsIn';
import { type SeededHotel, seedHotels } from '../hotels/hotelSeeds';
import { quoteRooms } from '../hotels/roomQuote';
import { recordsOf, type World } from '../World';

const LEVEL_STARS: Record<string, number> = { value: 3, standard: 4, premium: 5 };
const MOST_CANDIDATES = 3;
/** Weighs more than any difference in stars. */
const OUT_OF_TOWN = 10;

const hasRooms = (world: World, id: string) => recordsOf(world, seedHotels).rooms.some(({ hotelId }) => hotelId === id);

export const bookableHotels = (world: World) =>
  recordsOf(world, seedHotels).hotels.filter(({ isActive, deleted }) => isActive !== false && !deleted);

export const mealPlanIn = (city: string, { overrides }: StayPlanRequest) =>
  overrides.mealPlansByCity?.[city] ?? overrides.mealPlan ?? 'CP';

export const levelOf = (key: string, { overrides }: StayPlanRequest) => overrides.levels?.[key] ?? 'standard';

/** The hotel's simplest room type that has the meal plan and seats the party. */
function suggest(world: World, hotel: SeededHotel, stay: PlannedStay, request: StayPlanRequest): StaySuggestion[] {
  const mealPlan = mealPlanIn(stay.city, request);
  const { checkIn, checkOut } = stayDays({ fromNight: stay.startNight, nights: stay.nights }, request.startDate);
  // The first room type that fits ends the loop, so the order of the records decides between
  // several.
  for (const room of recordsOf(world, seedHotels).rooms) {
    if (room.hotelId !== hotel._id || !room.mealPlans?.some(({ plan }) => plan === mealPlan)) continue;
    const { roomType, rateType, capacity } = room;
    const childPolicy = { bandFrom: capacity?.childAgeRange?.from, bandTo: capacity?.childAgeRange?.to };
    const templateRooms = [{ roomType, rateType, childPolicy, catalogCapacity: capacity }];
    const seated = solveRooming({ templateRooms, party: request.party, preference: 'twoPerRoom' });
    if (seated.ask) continue;
    const lines = seated.lines.map(({ roomCount, occupancy, pax }) => ({
      roomId: room._id,
      roomCount,
      occupancy,
      pax,
    }));
    // One entry or none, so that `flatMap` in `suggestHotels` drops hotels without a fitting room.
    return [{ hotel, room, pricing: quoteRooms(world, hotel, [room], checkIn, checkOut), option: { mealPlan, lines } }];
  }
  return [];
}

/** The stay with the hotels of its place, then of its state: the kept one first, then by the level asked for. */
export function suggestHotels(world: World, stay: PlannedStay, key: string, request: StayPlanRequest): PlannedStay {
  if (!stay.city) return { ...stay, gap: 'The trip has no destination yet. Add one on Overview.' };
  // Found by the plan's key and the first night, so it no longer applies once the stretch starts
  // on another night.
  const kept = request.overrides.pins?.[key]?.[stay.startNight];
  const stars = LEVEL_STARS[levelOf(key, request)] ?? 4;
  const local = hotelsIn(bookableHotels(world), [stay.city]);
  const states = local.flatMap(({ address, _id }) => (hasRooms(world, _id) && address?.state) || []);
  // For level standard, 4 stars: a local hotel with 3 stars gets 1, one with 4 stars elsewhere in
  // the state 10, and the kept one -1, ahead of them all.
  const distance = (hotel: SeededHotel) =>
    hotel._id === kept ? -1 : Math.abs(Number(hotel.starRating) - stars) + (local.includes(hotel) ? 0 : OUT_OF_TOWN);
  // Cut to three after the rooms are tried, so a hotel without a fitting room doesn't use up a
  // place.
  const [pick, ...alternatives] = hotelsIn(bookableHotels(world), [stay.city, ...states])
    .sort((a, b) => distance(a) - distance(b))
    .flatMap((hotel) => suggest(world, hotel, stay, request))
    .slice(0, MOST_CANDIDATES);
  return pick
    ? { ...stay, pick, alternatives }
    : { ...stay, gap: `Your catalogue has no priced hotel in ${stay.city}.` };
}
