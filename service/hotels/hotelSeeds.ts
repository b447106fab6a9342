/*
 * Turns the hotel rows into a catalogue of hotels, room types, seasonal prices and supplements.
 * For each row `seedHotels` builds the hotel, then its rooms, then one override for each room and
 * season on sale, so an override starts from base prices that are already rounded. What varies
 * between hotels follows from the row or its index, and dates follow from the world's clock, so
 * the same rows at the same time give the same records.
 */
import { addDaysKey, dayKeyToIso, todayKey } from '@/core/dates/dayKey';
import type { CatalogueHotel, CatalogueMealPlan, CatalogueRoomType } from '@/models/hotels/CatalogueHotel';
import type { RateOverride } from '@/models/hotels/seasonRates';
import type { RoomSupplement } from '@/models/stays/rates/calculateSupplements';
import type { CatalogCapacity } from '@/models/stays/rates/RoomRateQuote';
import type { RateType } from '@/models/stays/rooms/RoomLine';
import { idOf } from '../ids';
import { recordsOf, type World } from '../World';
import { FURTHER_HOTELS } from './furtherHotels';
import { HOTEL_ROWS, type HotelRow, percentage } from './hotelRows';
import { seedSeasons } from './seasons';

/**
 * The order counts, as a hotel takes them from the front: two stars get the first four, five stars
 * all seven.
 */
const AMENITIES = ['Free Wi-Fi', 'Breakfast room', 'Airport transfer', 'Laundry', 'Swimming pool', 'Spa', 'Gym'];
const VIEWS = ['From the road', 'The pool', 'Lobby', 'Restaurant'];
/**
 * Shares of the room's price without meals. The order of the keys matters as well: two-star hotels
 * keep only the second plan, and rows with `seasonalRates` get seasonal prices for the first two.
 */
const PLANS = { EP: 1, CP: 1.1, MAP: 1.32, AP: 1.5 };

/** Prices end on what hotels print: 50 rupees, 5 dollars. */
const priceIn = (currency: string, amount: number) => {
  // Baht go by 50 too, since only USD has a step of its own. 3600 × 1.1 = 3960 rupees becomes
  // 3950, and 110 × 1.1 = 121 dollars becomes 120.
  const step = currency === 'USD' ? 5 : 50;
  return Math.round(amount / step) * step;
};

export type SeededHotel = CatalogueHotel & { createdAt: string };
export type SeededRoom = CatalogueRoomType & {
  _id: string;
  hotelId: string;
  currency: string;
  rateType: RateType;
  roomType?: string;
  capacity?: CatalogCapacity;
  mealPlans?: readonly CatalogueMealPlan[];
};

export type Catalogue = {
  hotels: SeededHotel[];
  rooms: SeededRoom[];
  /**
   * One entry for a room in a season, with a price per meal plan. `quoteRooms` looks entries up by
   * room and season, and falls back on the base price where a plan is not among the rates.
   */
  overrides: (RateOverride & { hotelId: string; roomId: string; seasonId: string })[];
  /** The properties' own charges, by hotel. */
  supplements: Map<string, RoomSupplement[]>;
};

/** Hotels that hang together with the agency's seasons. Their pictures are those of the storage. */
export function seedHotels(world: World): Catalogue {
  const catalogue: Catalogue = { hotels: [], rooms: [], overrides: [], supplements: new Map() };
  // A season closed to sale gets no overrides, in line with `seasonOn`, which never picks one.
  const seasons = recordsOf(world, seedSeasons).filter(({ stayRules }) => !stayRules.stopSell);
  // The index runs on through both lists, so hotels added to `HOTEL_ROWS` also shift the ids of
  // those in `FURTHER_HOTELS`.
  for (const [i, row] of [...HOTEL_ROWS, ...FURTHER_HOTELS].entries()) {
    const hotel = hotelOf(world, row, i);
    // Ten numbers are set aside for each hotel: the second hotel's third room is 1 × 10 + 2 + 1 =
    // 13. An eleventh room type would take the id of the next hotel's first.
    const rooms = row.rooms.map(([name, factor], room) => roomOf(row, hotel._id, name, factor, i * 10 + room + 1));
    // Has to come before the seasons, because meal plans replaced here are the ones the overrides
    // are worked out from. For a hotel without room types the fields land on an object that is
    // thrown away.
    Object.assign(rooms.at(-1) ?? {}, row.lastRoom);
    catalogue.hotels.push(hotel);
    catalogue.rooms.push(...rooms);
    catalogue.supplements.set(hotel._id, row.supplements ?? []);
    for (const season of seasons) {
      // The priority doubles as the surcharge: 5 gives 1.25, 8 gives 1.4 and 10 gives 1.5. The
      // monsoon is recognised by its name, and under another name its priority of 5 would raise
      // prices by a quarter.
      const factor = season.name === 'Monsoon offer' ? 0.8 : 1 + season.priority / 20;
      const isPartial = row.seasonalRates === 'some';
      // Only the monsoon has a factor below 1, so this leaves such hotels at their base prices
      // then.
      if (isPartial && factor < 1) continue;
      for (const { _id, mealPlans = [], currency } of isPartial ? rooms.slice(0, 1) : rooms) {
        const rates = (isPartial ? mealPlans.slice(0, 2) : mealPlans).map(({ plan, basePrice }) => ({
          plan,
          price: priceIn(currency, Number(basePrice) * factor),
        }));
        catalogue.overrides.push({ hotelId: hotel._id, seasonId: season._id, roomId: _id, rates });
      }
    }
  }
  return catalogue;
}

function hotelOf(world: World, row: HotelRow, i: number): SeededHotel {
  const [street, city, state, postcode, country = 'India'] = row.address;
  const today = todayKey(world.now());
  const instantIn = (days: number) => dayKeyToIso(addDaysKey(today, days));
  // Each row is 20 days older than the one before: the first hotel was created 20 days ago, the
  // second 40. Sorting by newest therefore keeps the order of the rows.
  const named = { _id: idOf('hotel', i + 1), name: row.name, createdAt: instantIn(-20 * (i + 1)) };
  // Leaves out even currency, address and stars, so readers of a hotel have to cope without them.
  // The row's room types are still made by `seedHotels`.
  if (row.isBare) return { ...named, isActive: true };
  return {
    ...named,
    starRating: row.stars,
    address: { street, city, state, postcode, country },
    currency: row.currency ?? 'INR',
    isActive: true,
    deleted: false,
    defaultPricing: row.commission ?? null,
    timings: { checkIn: '14:00', checkOut: row.stars > 3 ? '12:00' : '11:00' },
    amenities: AMENITIES.slice(0, row.stars + 2),
    contact: {
      firstName: ['Anil', 'Sunita', 'Joseph', 'Farah'][i % 4],
      lastName: ['Menon', 'Rathore', 'Fernandes', 'Khan'][i % 4],
      phone: `+91 98470 2${String(i).padStart(2, '0')}18`,
      email: `reservations@${row.name.toLowerCase().replace(/[^a-z]+/g, '-')}.example`,
    },
    supplierInfo: {
      supplierType: row.currency ? 'third_party' : 'direct_contract',
      supplierName: row.currency ? 'Monsoon Holidays DMC' : row.name,
      contractNumber: `HC-${2100 + i}`,
      contractValidFrom: row.contractEnds === undefined ? null : instantIn(row.contractEnds - 365),
      contractValidTo: row.contractEnds === undefined ? null : instantIn(row.contractEnds),
      creditTerms: i % 2 ? 'advance' : 'credit_15',
      paymentTerms: i % 2 ? 'Full payment seven days before arrival.' : '',
      confirmationProcess: i % 3 ? 'email_required' : 'instant',
      ...row.reservations,
    },
    policies: {
      childPolicy: {
        childAge: { from: 5, to: 11 },
        infantAge: { from: 0, to: 4 },
        infantFree: true,
        policyNote: 'Children share the parents’ beds unless an extra bed is booked.',
      },
    },
    googleReviews: row.rating && {
      rating: row.rating[0],
      reviewCount: row.rating[1],
      url: row.stars > 3 ? `https://maps.google.com/?cid=${7_700_100 + i}` : '',
      recordedAt: instantIn(-row.rating[2]),
      showOnQuotation: true,
    },
    images: VIEWS.map((caption, view) => ({
      assetId: idOf('photo', i * 10 + view + 1),
      caption,
      displayOrder: view,
      isFeatured: view === i % 3,
    })),
    ...row.more,
  };
}

function roomOf(row: HotelRow, hotelId: string, name: string, factor: number, number: number): SeededRoom {
  const { currency = 'INR', rateType = 'per_room_night' } = row;
  // From a factor of 1.6 a room sleeps four, otherwise three, and adults may fill all places but
  // one. A factor of 1.45 thus allows two adults and three people in all.
  const sleeps = factor >= 1.6 ? 4 : 3;
  const mealPlans = Object.entries(PLANS).map(([plan, share]): CatalogueMealPlan => {
    // Rounded before anything else is derived from it, so the single price and the seasonal prices
    // are shares of the printed figure.
    const basePrice = priceIn(currency, row.rate * factor * share);
    // Spreading `false` adds nothing, so below five stars the field is missing. At a base of 8700
    // a single pays 7395, rounded to 7400.
    return {
      plan,
      basePrice,
      ...(row.stars === 5 && { occupancyRates: { single: priceIn(currency, basePrice * 0.85) } }),
    };
  });
  // Charges for extra beds and for children without a bed come from the hotel's rate without the
  // factor, so they are equal for all its room types. The limits on the factor differ: a suite
  // starts at 1.9, while the pricing override needs more than 2, so a villa at exactly 2 has none.
  return {
    _id: idOf('room', number),
    hotelId,
    roomType: name,
    category: factor >= 1.9 ? ['Suite'] : ['Room'],
    rateType,
    currency,
    capacity: {
      maxAdults: sleeps - 1,
      maxChildren: 2,
      maxTotalOccupancy: sleeps,
      maxExtraBeds: 1,
      childAgeRange: { from: 5, to: 11 },
      infantsAllowed: true,
      maxInfants: 1,
    },
    // A room type that the hotel sells with breakfast only has a price for nothing else.
    mealPlans: row.stars === 2 ? mealPlans.slice(1, 2) : mealPlans,
    extraBedPrice: {
      available: true,
      adult: priceIn(currency, row.rate * 0.3),
      child: priceIn(currency, row.rate * 0.2),
      priceBasis: 'per_night',
    },
    childPolicy: {
      noBedChargeType: 'amount',
      noBedAmount: priceIn(currency, row.rate * 0.1),
      chargeBasis: 'per_night',
    },
    singleSupplement: rateType === 'per_room_night' ? null : { type: 'percentage', value: 40 },
    pricingOverride: factor > 2 ? { enabled: true, ...percentage(20) } : null,
    amenities: ['Air conditioning', 'Tea and coffee', 'Safe'],
    images: [
      { assetId: idOf('photo', 1000 + number * 2), caption: name, displayOrder: 0, isFeatured: true },
      { blobName: `rooms/${number}-bath.jpg`, caption: 'Bathroom', displayOrder: 1, isFeatured: false },
    ],
  };
}
