/*
 * Words the messages of the room sheet from a room line's stored prices and dates. The functions
 * are pure and change nothing, so they can run on each render.
 */
import { formatDay } from '@/core/dates/formatDate';
import { formatMoney } from '@/core/money/formatMoney';
import { toNum } from '@/models/line/toNum';
import type { RoomSupplement } from '@/models/stays/rates/calculateSupplements';
import { roomLedger } from '@/models/stays/rates/roomLedger';
import { isCatalogueRoom } from '@/models/stays/rooms/catalogueSelection';
import type { RoomLine } from '@/models/stays/rooms/RoomLine';
import type { StaleRates } from '@/models/stays/rooms/staleRates';
import type { stayDays } from '@/models/stays/stayNights';
import { marginBases } from '@/quotation/pricing/margins';
import type { RowTone } from '@/ui/rows/rowTone';

/**
 * A flat amount above 0 wins over the percentage: with 500 flat and 10% stored, the text names 500
 * a night.
 */
export function rateCardMarkup(room: RoomLine, currency: string): string | undefined {
  if (!isCatalogueRoom(room) || !room.markupSource) return undefined;
  const flat = toNum(room.markupFlatPerNight);
  const markup = flat > 0 ? `+${formatMoney(flat, currency)} a night` : `${toNum(room.markupPercentage)}% markup`;
  return `Sold at ${markup} from the rate card. Type a price and it is yours.`;
}

/**
 * The stored days are cut to 10 characters, so a time after the day does not make equal days look
 * different.
 */
export function staleNotice(reason: StaleRates, room: RoomLine, { checkIn, checkOut }: ReturnType<typeof stayDays>) {
  const priced = room.pricedForCheckIn?.slice(0, 10);
  // If the check-in still matches, the check-out is named as the end that moved. If both moved,
  // the check-in is named.
  const [end, was, is] =
    priced === checkIn ? ['check-out', room.pricedForCheckOut?.slice(0, 10), checkOut] : ['check-in', priced, checkIn];
  const seasons = (day: string) => `Seasonal rates may differ for ${formatDay(day) || 'the new dates'}.`;
  // Typed by `StaleRates`, so a new reason fails to compile until it has a text here.
  const notices: Record<StaleRates, { title: string; detail: string }> = {
    dates: {
      title: 'The stay’s dates moved after these rates were added',
      detail: `Priced for ${end} ${formatDay(was)}. ${seasons(is)}`,
    },
    rate: {
      title: 'The purchase rate changed after these rates were added',
      detail: `They were converted at ${Number(room.rateCardFxRate)} for 1 ${room.rateCardCurrency}.`,
    },
    package: { title: 'These rates came with the saved package', detail: seasons(checkIn) },
  };
  return notices[reason];
}

/**
 * A percentage is printed as it is, since it is no sum of money. In other bases underscores become
 * spaces, so `per_night` reads "per night".
 */
export function chargeText({ includedInRate, basis = '', amount }: RoomSupplement, currency: string): string {
  if (includedInRate) return 'In the rate';
  return basis === 'percentage' ? `${amount}%` : `${formatMoney(amount, currency)} ${basis.replaceAll('_', ' ')}`;
}

/**
 * The tone is an error at cost as well as below it, so a margin of 0 can also show red.
 */
export function roomVerdict(room: RoomLine, currency: string): { text: string; tone: RowTone } {
  const { cost, sell, margin, sellsAtCost } = roomLedger(room);
  if (!sellsAtCost)
    return {
      text: `Margin ${formatMoney(margin, currency)} · ${marginBases(sell, cost)}`,
      tone: margin < 0 ? 'error' : 'muted',
    };
  // The sign is turned for the sentence: a margin of -200 reads as losing 200.
  return {
    text:
      margin < 0
        ? `Below cost: you lose ${formatMoney(-margin, currency)} on this room.`
        : 'Selling at cost: no margin on this room.',
    tone: 'error',
  };
}
