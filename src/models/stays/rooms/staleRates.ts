import type { CalendarDayKey } from '@/core/dates/dayKey';
import type { HotelStay } from '../HotelStay';
import { isAgentRate } from '../rates/isAgentRate';
import type { CostFx } from '../rates/resolveRateFx';
import { stayDays } from '../stayNights';
import type { RoomLine } from './RoomLine';

/**
 * The stay's dates moved, or the rate at which the quotation buys the rate card's currency, or a saved package brought
 * rates without saying for which days.
 */
export type StaleRates = 'dates' | 'rate' | 'package';

/** What the quotation now pays for the currency that the line was converted from; null where it names no rate. */
export function purchaseRateOf({ rateCardCurrency }: RoomLine, { active, costCurrency, rate }: CostFx): number | null {
  return active && rateCardCurrency?.toUpperCase() === costCurrency.toUpperCase() ? rate : null;
}

/** Why a catalogue room has to be priced again; null where its price still holds. */
export function staleRates(
  line: RoomLine,
  stay: HotelStay,
  startDate: CalendarDayKey,
  costFx: CostFx,
): StaleRates | null {
  if (isForOtherDates(line, stay, startDate)) return 'dates';
  const [was, rate] = [Number(line.rateCardFxRate), purchaseRateOf(line, costFx)];
  if (was > 0 && rate && rate !== was && startDate && !isAgentRate(line, stay)) return 'rate';
  return line._fromSavedPackage && !line.pricedForCheckIn && startDate && isOfRateCard(line) ? 'package' : null;
}

/** The first reason among the stay's rooms; what has changed since goes before what a package brought. */
export function staleRoomOf(stay: HotelStay, startDate: CalendarDayKey, costFx: CostFx): StaleRates | null {
  const reasons = stay.rooms.flatMap((room) => staleRates(room, stay, startDate, costFx) ?? []);
  return reasons.find((reason) => reason !== 'package') ?? reasons[0] ?? null;
}

const isOfRateCard = ({ catalogRoomId, roomTypeId }: RoomLine) => Boolean(catalogRoomId || roomTypeId);

function isForOtherDates(line: RoomLine, stay: HotelStay, startDate: CalendarDayKey): boolean {
  if (!isOfRateCard(line) || !line.pricedForCheckIn || !startDate) return false;
  const { checkIn, checkOut } = stayDays(stay, startDate);
  const isDay = (stored: string | null | undefined, day: CalendarDayKey) => (stored ?? '').slice(0, 10) === day;
  return !isDay(line.pricedForCheckIn, checkIn) || !isDay(line.pricedForCheckOut, checkOut);
}
