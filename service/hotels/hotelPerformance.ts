/*
 * Works out how a hotel has performed, from stays that are computed and not read from booking
 * records. `staysAt` derives them from the hotel's place in the list and the world's date, so the
 * same world gives the same figures on each call. `performanceOf` cuts them to the asked range,
 * splits them into past and upcoming, and sums up money, nights and payments in rupees. Stays run
 * from newest to oldest, and several steps depend on that order.
 */
import { addDaysKey, type CalendarDayKey, todayKey } from '@/core/dates/dayKey';
import type { HotelPerformance, HotelStayRecord } from '@/models/hotels/HotelPerformance';
import { idOf } from '../ids';
import { recordsOf, type World } from '../World';
import { FURTHER_HOTELS } from './furtherHotels';
import { RUPEES } from './hotelRows';
import { type SeededHotel, seedHotels } from './hotelSeeds';

type Stay = Required<HotelStayRecord> &
  Record<'checkIn' | 'roomType', string> &
  Record<'nights' | 'rooms' | 'revenue' | 'profit', number>;

/** Who travels with BK-1004 to BK-1008. */
const GUESTS = ['Ananya Rao', 'Imran Qureshi', 'Neha Kulkarni', 'Revathi Subramanian', 'Joseph Fernandes'];
/**
 * How many stays are listed in full; `bookingCount` still gives the number of all in the range.
 */
const LATEST = 5;

/** What the agency's bookings made of a hotel: the popular ones more, the newest none. */
function staysAt(world: World, hotel: SeededHotel): Stay[] {
  const { hotels, rooms } = recordsOf(world, seedHotels);
  // Compares by identity, so the hotel has to be the stored object and not a copy; a copy gets the
  // place -1 and no stays.
  const place = hotels.indexOf(hotel);
  // A room without meal plans has no price to reckon with. If no room is left, the length below is
  // 0 and the hotel has no stays.
  const offered = rooms.filter(({ hotelId, mealPlans }) => hotelId === hotel._id && mealPlans?.length);
  const today = todayKey(world.now());
  // The product spreads 0 to 8 stays over the hotels: places 0, 1, 2 and 3 get 0, 5, 1 and 6, and
  // the pattern repeats after nine.
  return Array.from({ length: offered.length && (place * 5) % 9 }, (_, i): Stay => {
    const room = offered[i % offered.length];
    const nights = 2 + (i % 3);
    // Only the first stay lies ahead, by 25 days; the next began 36 days ago, then 97, each 61
    // days earlier.
    const checkIn = addDaysKey(today, 25 - i * 61);
    const rate = Number(room?.mealPlans?.[0]?.basePrice) * (RUPEES[hotel.currency ?? ''] ?? 1);
    const cost = rate * nights;
    // The fourth stay is sold at a loss, so that negative profits occur. At a cost of 10000 it
    // brings 9500, the others 11800.
    const revenue = Math.round(cost * (i === 3 ? 0.95 : 1.18));
    // Uses the same remainder as the guest below, which keeps a booking number and its guest
    // together: BK-1004 goes with the first of `GUESTS`. Reordering that list breaks the match.
    const number = 4 + ((place + i) % 5);
    return {
      bookingId: idOf('booking', number),
      bookingNumber: `BK-${1000 + number}`,
      guest: GUESTS[(place + i) % GUESTS.length] ?? '',
      checkIn,
      checkOut: addDaysKey(checkIn, nights),
      nights,
      rooms: 1,
      status: checkIn > today ? 'confirmed' : 'completed',
      supplierStatus: checkIn > today ? 'requested' : 'confirmed',
      revenue,
      profit: revenue - cost,
      margin: ((revenue - cost) / revenue) * 100,
      roomType: room?.roomType ?? '',
    };
  });
}

/**
 * Day keys compare as text. On 2026-12-01, 'year' starts at 2026-01-01 and 'all' has no lower
 * bound; any other range reaches back 365 days, to 2025-12-01.
 */
function firstDay(range: string, today: CalendarDayKey): CalendarDayKey {
  if (range === 'year') return `${today.slice(0, 4)}-01-01`;
  return range === 'all' ? '' : addDaysKey(today, -365);
}

export function performanceOf(world: World, hotel: SeededHotel, range: string): HotelPerformance {
  const today = todayKey(world.now());
  // There is no upper bound, so upcoming stays are part of every range.
  const booked = staysAt(world, hotel).filter(({ checkIn }) => checkIn >= firstDay(range, today));
  const upcoming = booked.filter(({ checkIn }) => checkIn > today);
  // A stay that begins today counts as past, so each one falls on exactly one side.
  const stays = booked.filter(({ checkIn }) => checkIn <= today);
  const sum = (amountOf: (stay: Stay) => number, of = stays) => of.reduce((total, stay) => total + amountOf(stay), 0);

  const revenue = sum((stay) => stay.revenue);
  const profit = sum((stay) => stay.profit);
  const cost = revenue - profit;
  const roomNights = sum((stay) => stay.nights * stay.rooms);
  const costOf = (stay: Stay) => stay.revenue - stay.profit;
  const isOwed = FURTHER_HOTELS.some((row) => row.isOwed && row.name === hotel.name);
  // Just the cost of the latest past stay is left unpaid. With a past cost of 30000, 8000 of it
  // overdue, and 10000 ahead, 40000 is due, 22000 paid and 18000 outstanding.
  const overdue = isOwed ? sum(costOf, stays.slice(0, 1)) : 0;
  const ahead = sum(costOf, upcoming);
  // The last of the upcoming is the nearest, as the newest come first. Without any, `nextDue` is
  // left undefined.
  const nextStay = upcoming.at(-1);
  const roomTypes = [...new Set(stays.map(({ roomType }) => roomType))];
  // Ratios are null where the divisor would be zero, so that no NaN gets out. Three quotations are
  // assumed for each booking, hence the fixed rate of a third.
  return {
    currency: 'INR',
    totals: {
      stays: stays.length,
      roomNights,
      revenue,
      cost,
      profit,
      margin: revenue > 0 ? (profit / revenue) * 100 : null,
      avgSellPerRoomNight: roomNights > 0 ? revenue / roomNights : null,
      avgCostPerRoomNight: roomNights > 0 ? cost / roomNights : null,
      upcomingRevenue: sum((stay) => stay.revenue, upcoming),
    },
    payments: {
      due: cost + ahead,
      paid: cost - overdue,
      outstanding: ahead + overdue,
      overdue,
      nextDue: nextStay && { date: addDaysKey(nextStay.checkIn, -7), amount: ahead },
    },
    quotations: {
      quoted: booked.length * 3,
      converted: booked.length,
      conversionRate: booked.length > 0 ? 100 / 3 : null,
    },
    roomTypes: roomTypes.map((name) => ({
      name,
      roomNights: sum(
        (stay) => stay.nights,
        stays.filter(({ roomType }) => roomType === name),
      ),
    })),
    bookings: booked.slice(0, LATEST),
    bookingCount: booked.length,
    notes: { excludedOtherCurrency: isOwed ? 1 : 0 },
  };
}
