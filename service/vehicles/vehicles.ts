import { addDaysKey, type CalendarDayKey, dayKey, daysBetweenKeys } from '@/core/dates/dayKey';
import type { MoneyAmount } from '@/core/money/toNumber';
import { PERMISSIONS } from '@/core/roles/roles';
import type { VehiclePricingQuote } from '@/models/transport/VehicleRateCard';

import { answer, answerPage, found, need, refuse } from '../answers';
import { byStart, seasonOn, seedSeasons } from '../hotels/seasons';
import { matches } from '../search';
import { type Area, type Call, nowOf, recordsOf } from '../World';
import { type Fleet, type SeededVehicle, seedVehicles } from './vehicleSeeds';

const fleetOf = (c: Call): Fleet => recordsOf(c.get('world'), seedVehicles);

const vehicleOf = (c: Call, id = c.req.param('id')) =>
  found(
    fleetOf(c).vehicles.find((vehicle) => vehicle._id === id),
    'Vehicle',
  );

function listed(c: Call): SeededVehicle[] {
  const { q, active, available, ownershipType, sort } = c.req.query();
  const is = (flag: boolean | null | undefined, asked: string | undefined) =>
    asked === undefined || String(flag) === asked;
  const vehicles = fleetOf(c).vehicles.filter(
    (vehicle) =>
      !vehicle.archived &&
      is(vehicle.active, active) &&
      is(vehicle.available, available) &&
      (!ownershipType || vehicle.ownershipType === ownershipType) &&
      matches(q, [vehicle.name, vehicle.make, vehicle.model, vehicle.type, vehicle.regNumber, vehicle.baseLocation]),
  );
  return sort === '-createdAt' ? vehicles.sort((a, b) => b.createdAt.localeCompare(a.createdAt)) : vehicles;
}

/** The days asked about, both included. */
function spanOf(asked: { startDate?: string; endDate?: string }): [CalendarDayKey, CalendarDayKey] {
  const start = dayKey(asked.startDate);
  const end = dayKey(asked.endDate) || start;
  if (!start || end < start) refuse(422, 'Give the first and the last day.');
  return [start, end];
}

/** The season's prices for the vehicle on a day, where it has any. */
function seasonalPrice(c: Call, vehicle: SeededVehicle, day: CalendarDayKey) {
  const season = seasonOn(recordsOf(c.get('world'), seedSeasons), day);
  const price = fleetOf(c).prices.find(
    ({ vehicleId, seasonId }) => vehicleId === vehicle._id && seasonId === season?._id,
  );
  return price && { ...price, season };
}

/** What a kilometre costs on a trip that touches a season, as a share of the vehicle's own rate. */
const IN_SEASON = 1.15;

function quoteOf(c: Call, vehicle: SeededVehicle, start: CalendarDayKey, end: CalendarDayKey): VehiclePricingQuote {
  const days = Array.from({ length: daysBetweenKeys(start, end) + 1 }, (_, day) => addDaysKey(start, day));
  const seasonal = days.flatMap((day) => seasonalPrice(c, vehicle, day) ?? []);
  const rates = vehicle.pricing?.operationalRates;
  const perKm = (rate: MoneyAmount | null | undefined) =>
    seasonal.length > 0 ? Math.round(Number(rate) * IN_SEASON) : (rate ?? undefined);
  return {
    quotationReady: {
      customRates: {
        costPricePerKm: perKm(rates?.distanceRate?.costPerKm),
        sellingPricePerKm: perKm(rates?.distanceRate?.sellingPerKm),
        minKmPerDay: rates?.minKmPerDay ?? undefined,
      },
      perDay: {
        costPrice: seasonal[0]?.perDay?.costPrice ?? 0,
        sellingPrice: seasonal[0]?.perDay?.sellingPrice ?? 0,
      },
    },
    effectivePricing: {
      summary: { seasonalDays: seasonal.length, totalDays: days.length },
      seasons: [...new Set(seasonal.map(({ season }) => season))].map((season) => ({ name: season?.name })),
    },
    basePricing: { services: [...(vehicle.pricing?.services ?? [])] },
  };
}

export const vehicles: Area = (app) => {
  for (const path of ['/vehicles/*', '/seasons', '/seasonal-pricing/*', '/vehicle-pricing/*']) {
    app.use(path, (c, next) => {
      const changes = c.req.method === 'PUT' || c.req.method === 'DELETE';
      need(c, changes ? PERMISSIONS.CATALOG_MANAGE : PERMISSIONS.CATALOG_READ);
      return next();
    });
  }

  app.get('/vehicles', (c) => {
    const fleet = listed(c);
    const ownCount = fleet.filter(({ ownershipType }) => ownershipType === 'own').length;
    return answerPage(c, fleet, 20, { ownCount, supplierCount: fleet.length - ownCount });
  });

  app.get('/vehicles/:id', (c) => answer(c, vehicleOf(c)));

  app.get('/vehicles/:id/availability', (c) => {
    const { _id } = vehicleOf(c);
    const [start, end] = spanOf(c.req.query());
    const using = (wanted: 'bookings' | 'quotations') =>
      fleetOf(c)
        .commitments.filter(
          ({ vehicleId, kind, startDate, endDate }) =>
            vehicleId === _id && kind === wanted && startDate <= end && endDate >= start,
        )
        .map(({ vehicleId: _vehicle, kind: _kind, ...commitment }) => commitment);
    const bookings = using('bookings');
    return answer(c, { hasConflict: bookings.length > 0, bookings, quotations: using('quotations') });
  });

  app.put('/vehicles/:id', async (c) => {
    const vehicle = vehicleOf(c);
    if (vehicle.archived) refuse(409, 'This vehicle is archived.');
    return answer(c, Object.assign(vehicle, await c.req.json(), { _id: vehicle._id, updatedAt: nowOf(c) }));
  });

  app.delete('/vehicles/:id', (c) => answer(c, Object.assign(vehicleOf(c), { archived: true, active: false })));

  app.get('/seasons', (c) => answerPage(c, byStart(recordsOf(c.get('world'), seedSeasons))));

  app.get('/seasonal-pricing/vehicle/:id', (c) => {
    const { _id } = vehicleOf(c);
    return answer(
      c,
      fleetOf(c).prices.filter(({ vehicleId }) => vehicleId === _id),
    );
  });

  app.get('/vehicle-pricing/calculate', (c) => {
    const vehicle = vehicleOf(c, c.req.query('vehicleId'));
    return answer(c, quoteOf(c, vehicle, ...spanOf(c.req.query())));
  });

  /** One service of the vehicle, at the price of the season in which the trip starts. */
  app.post('/vehicle-pricing/calculate-trip', async (c) => {
    const asked = await c.req.json<{ vehicleId: string; serviceId: string; startDate: string; endDate?: string }>();
    const vehicle = vehicleOf(c, asked.vehicleId);
    const [start] = spanOf(asked);
    const service = found(
      vehicle.pricing?.services?.find(({ _id }) => _id === asked.serviceId),
      'Service',
    );
    const override = seasonalPrice(c, vehicle, start)?.serviceOverrides?.find(
      ({ serviceId }) => serviceId === service._id,
    );
    const { costPrice, sellingPrice } = override ?? service;
    return answer(c, { pricing: { costPrice, sellingPrice } });
  });
};
