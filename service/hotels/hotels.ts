/*
 * Answers the requests for hotels, their rooms, seasons and prices from the seeded catalogue. A
 * request passes the permission check first, then `hotelOf` finds the hotel, and `describe` adds
 * figures computed from its rooms at that moment. Changes are written straight into the hotel's
 * record, while stay prices and performance are left to `quoteRooms` and `performanceOf`.
 */
import { dayKey } from '@/core/dates/dayKey';
import { PERMISSIONS } from '@/core/roles/roles';

import { answer, answerPage, found, need, refuse } from '../answers';
import { matches } from '../search';
import { type Area, type Call, recordsOf } from '../World';
import { performanceOf } from './hotelPerformance';
import { type SeededHotel, seedHotels } from './hotelSeeds';
import { quoteRooms } from './roomQuote';
import { byStart, seedSeasons } from './seasons';

const catalogueOf = (c: Call) => recordsOf(c.get('world'), seedHotels);

/** Deleted hotels can still be read: quotations and bookings that use them show them. */
const hotelOf = (c: Call, id = c.req.param('id')) =>
  found(
    catalogueOf(c).hotels.find((hotel) => hotel._id === id),
    'Hotel',
  );

/** The hotel as it is now, with what its room types say about it. */
function describe(c: Call, hotel: SeededHotel) {
  const rooms = catalogueOf(c).rooms.filter(({ hotelId }) => hotelId === hotel._id);
  const prices = rooms.flatMap(({ mealPlans = [] }) => mealPlans.map(({ basePrice }) => Number(basePrice)));
  // Without prices `Math.min` would give Infinity, so a hotel without room types shows 0. The
  // lowest price covers all rooms and meal plans, in the hotel's own currency.
  return { ...hotel, roomCount: rooms.length, minRoomPrice: prices.length > 0 ? Math.min(...prices) : 0 };
}

function listed(c: Call): SeededHotel[] {
  // These arrive as text or not at all. A missing filter lets everything through, and a hotel
  // without stars counts as 0, so any `minStars` above that drops it.
  const { q, minStars, isActive, sort } = c.req.query();
  const { hotels: all, rooms } = catalogueOf(c);
  const hotels = all.filter(({ _id, deleted, name, address, starRating, amenities, isActive: active }) => {
    const roomTypes = rooms.filter(({ hotelId }) => hotelId === _id).map(({ roomType }) => roomType);
    const texts = [name, address?.city, address?.state, address?.country, ...roomTypes, ...(amenities ?? [])];
    const hasStatus = isActive === undefined || String(active) === isActive;
    return !deleted && hasStatus && Number(starRating ?? 0) >= Number(minStars ?? 0) && matches(q, texts);
  });
  // `filter` has made a new array, so sorting in place leaves the catalogue's order alone. Any
  // other `sort` value keeps that order.
  return sort === '-createdAt' ? hotels.sort((a, b) => b.createdAt.localeCompare(a.createdAt)) : hotels;
}

export const hotels: Area = (app) => {
  app.use('/hotels/*', (c, next) => {
    // Reading and changing need different permissions, chosen by method alone. A new route that
    // changes something under GET would ask only for the right to read.
    need(c, c.req.method === 'GET' ? PERMISSIONS.CATALOG_READ : PERMISSIONS.CATALOG_MANAGE);
    return next();
  });

  app.get('/hotels', (c) =>
    answerPage(
      c,
      listed(c).map((hotel) => describe(c, hotel)),
    ),
  );

  app.get('/hotels/seasons', (c) => {
    const seasons = byStart(recordsOf(c.get('world'), seedSeasons));
    return answerPage(c, c.req.query('active') === 'true' ? seasons.filter(({ active }) => active) : seasons);
  });

  app.get('/hotels/price-overrides', (c) => {
    const { _id } = hotelOf(c, c.req.query('hotelId'));
    return answerPage(
      c,
      catalogueOf(c).overrides.filter(({ hotelId }) => hotelId === _id),
    );
  });

  app.get('/hotels/rooms', (c) => {
    const { _id } = hotelOf(c, c.req.query('hotelId'));
    return answerPage(
      c,
      catalogueOf(c).rooms.filter(({ hotelId }) => hotelId === _id),
    );
  });

  app.get('/hotels/rooms/pricing', (c) => {
    const { hotelId, checkInDate, checkOutDate, roomIds } = c.req.query();
    const hotel = hotelOf(c, hotelId);
    const checkIn = dayKey(checkInDate);
    // Without a check-out the check-in day stands in for it, which `quoteRooms` counts as one
    // night.
    const checkOut = dayKey(checkOutDate) || checkIn;
    if (!checkIn || checkOut < checkIn) refuse(422, 'Give the days of check-in and check-out.');
    // Without `roomIds` all the hotel's rooms are quoted. Ids that belong to other hotels are
    // passed over silently.
    const asked = roomIds?.split(',');
    const rooms = catalogueOf(c).rooms.filter(
      (room) => room.hotelId === hotel._id && (!asked || asked.includes(room._id)),
    );
    return answer(c, quoteRooms(c.get('world'), hotel, rooms, checkIn, checkOut));
  });

  // Stands below the fixed paths such as `/hotels/seasons`, which could otherwise be taken for an
  // id.
  app.get('/hotels/:id', (c) => answer(c, describe(c, hotelOf(c))));

  app.patch('/hotels/:id/status', async (c) => {
    const { status } = await c.req.json();
    if (status !== 'active' && status !== 'inactive') refuse(422, 'The status is "active" or "inactive".');
    return answer(c, describe(c, Object.assign(hotelOf(c), { isActive: status === 'active' })));
  });

  // Only sets a mark. `listed` then leaves the hotel out, but `hotelOf` still finds it, and
  // restoring depends on that.
  app.delete('/hotels/:id', (c) => answer(c, Object.assign(hotelOf(c), { deleted: true })));

  app.post('/hotels/:id/restore', (c) => answer(c, Object.assign(hotelOf(c), { deleted: false })));

  app.get('/analytics/hotels/:id/performance', (c) => {
    // This path lies outside `/hotels/`, so the check above does not cover it and it asks for its
    // own permission.
    need(c, PERMISSIONS.FINANCE_REPORT);
    return answer(c, performanceOf(c.get('world'), hotelOf(c), c.req.query('range') ?? '12m'));
  });
};
