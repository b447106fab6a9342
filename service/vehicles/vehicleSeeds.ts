import { addDaysKey, dayKeyToIso, todayKey } from '@/core/dates/dayKey';
import type { CatalogueVehicle, VehicleService } from '@/models/vehicles/CatalogueVehicle';
import type { VehicleSeasonalPrice } from '@/models/vehicles/seasonalPrices';
import type { VehicleCommitment } from '@/models/vehicles/vehicleQueries';
import { seedSeasons } from '../hotels/seasons';
import { idOf } from '../ids';
import { recordsOf, type World } from '../World';
import { VEHICLE_ROWS, type VehicleRow } from './vehicleRows';

const SERVICES = [
  ['Airport transfer', 40, 2],
  ['Half-day city tour', 40, 4],
  ['Full-day sightseeing', 80, 8],
] as const;

const marked = (cost: number, share = 1.2) => Math.round((cost * share) / 10) * 10;

export type SeededVehicle = CatalogueVehicle & { createdAt: string };
type SeededPrice = VehicleSeasonalPrice & { vehicleId: string; seasonId: string };
type Commitment = Required<VehicleCommitment> & { vehicleId: string; kind: 'bookings' | 'quotations' };

export type Fleet = { vehicles: SeededVehicle[]; prices: SeededPrice[]; commitments: Commitment[] };

/** A fleet that hangs together with the agency's seasons. Its pictures are those of the storage. */
export function seedVehicles(world: World): Fleet {
  const today = todayKey(world.now());
  const vehicles = VEHICLE_ROWS.map((row, i) => vehicleOf(world, row, i));
  const seasons = recordsOf(world, seedSeasons).filter(
    ({ priority, stayRules }) => priority > 5 && !stayRules.stopSell,
  );
  return {
    vehicles,
    prices: vehicles.flatMap((vehicle, i) =>
      (vehicle.pricing ? seasons : []).map((season, number) =>
        seasonalPriceOf(vehicle, season._id, idOf('price', i * 10 + number + 1)),
      ),
    ),
    commitments: [
      ['bookings', 0, 4, 'BK-1004', 'Ananya Rao', 3, 7],
      ['bookings', 2, 6, 'BK-1006', 'Neha Kulkarni', -1, 2],
      ['quotations', 0, 1, 'QT-2001', 'Karan Malhotra', 12, 18],
      ['bookings', 3, 1, 'BK-1001', 'Karan Malhotra', 20, 23],
      ['bookings', 3, 2, 'BK-1002', 'Sunita Deshpande', 21, 24],
      ['bookings', 3, 3, 'BK-1003', 'Nikhil Joshi', 22, 25],
      ['bookings', 3, 5, 'BK-1005', 'Imran Qureshi', 22, 27],
    ].map(([kind, vehicle, number, reference, customer, from, to]) => ({
      kind: kind as Commitment['kind'],
      vehicleId: vehicles[Number(vehicle)]?._id ?? '',
      id: idOf(kind === 'bookings' ? 'booking' : 'quotation', Number(number)),
      reference: String(reference),
      customer: String(customer),
      startDate: addDaysKey(today, Number(from)),
      endDate: addDaysKey(today, Number(to)),
    })),
  };
}

function vehicleOf(world: World, row: VehicleRow, i: number): SeededVehicle {
  const { make, model, perKm, supplier, papers } = row;
  const instantIn = (days: number) => dayKeyToIso(addDaysKey(todayKey(world.now()), days));
  const added = { _id: idOf('vehicle', i + 1), createdAt: instantIn(-30 * (i + 1)) };
  if (row.isBare)
    return { ...added, ownershipType: 'own', active: true, available: true, ...row.more, createdAt: added.createdAt };
  return {
    ...added,
    name: row.name ?? `${make} ${model}`,
    make,
    model,
    year: row.year,
    type: row.type,
    category: row.seats > 8 ? 'Group' : 'Private',
    regNumber: `KL 07 C${'ABCDEFGHJK'[i % 10]} ${4100 + i * 37}`,
    capacity: row.seats,
    luggage: row.bags,
    ac: true,
    fuelType: 'Diesel',
    transmission: i % 3 ? 'Manual' : 'Automatic',
    features: ['Bottled water', 'Phone charger', ...(row.seats > 8 ? ['Reclining seats', 'Microphone'] : [])],
    description: `<p>${row.seats} seats, with a driver who knows the road.</p>`,
    baseLocation: row.base,
    ownershipType: supplier ? 'supplier' : 'own',
    supplier: supplier
      ? {
          name: supplier,
          contactName: 'Dispatch desk',
          phone: `+91 98110 4${i % 10}120`,
          email: `dispatch@${supplier.split(' ')[0]?.toLowerCase()}.example`,
          costPrice: perKm,
        }
      : undefined,
    driver: supplier ? undefined : { name: ['Biju Thomas', 'Ramesh Yadav'][i % 2], phone: `+91 94470 3${i % 10}455` },
    archived: false,
    active: true,
    available: true,
    compliance: papers && {
      insuranceExpiry: instantIn(papers[0]),
      permitExpiry: instantIn(papers[1]),
      fitnessExpiry: instantIn(papers[0] + 200),
    },
    pricing: {
      currency: row.currency ?? 'INR',
      taxRate: 5,
      services: SERVICES.map(([name, maxKm, maxHours], service): VehicleService => {
        const costPrice = marked(perKm * maxKm * 1.5, 1);
        const _id = idOf('trip', i * 10 + service + 1);
        return { _id, name, costPrice, sellingPrice: marked(costPrice), active: true, limits: { maxKm, maxHours } };
      }),
      operationalRates: {
        distanceRate: { costPerKm: perKm, sellingPerKm: Math.round(perKm * 1.2) },
        timeRate: { costPerHour: perKm * 10, sellingPerHour: marked(perKm * 10) },
        driverAllowance: row.currency ? undefined : { costPerDay: 400, sellingPerDay: 500 },
        nightHalt: row.currency ? undefined : { costPerNight: 350, sellingPerNight: 450 },
        minKmPerDay: 250,
      },
    },
    images: ['Side', 'Seats', 'Boot'].map((caption, view) => ({
      assetId: idOf('photo', 5000 + i * 10 + view),
      caption,
      displayOrder: view,
    })),
    updatedAt: instantIn(-i),
    ...row.more,
    createdAt: added.createdAt,
  };
}

function seasonalPriceOf({ _id, pricing }: SeededVehicle, seasonId: string, id: string): SeededPrice {
  const perDay = Number(pricing?.operationalRates?.distanceRate?.costPerKm) * 250 * 1.15;
  return {
    _id: id,
    vehicleId: _id,
    seasonId,
    currency: pricing?.currency,
    ...(pricing?.currency === 'USD' && {
      fixedRate: { costPrice: 900, sellingPrice: 1100, notes: 'The island round trip, up to five days' },
    }),
    perDay: { costPrice: marked(perDay, 1), sellingPrice: marked(perDay), minKmPerDay: 250 },
    serviceOverrides: (pricing?.services ?? []).slice(0, 2).map((service) => {
      const costPrice = marked(Number(service.costPrice), 1.25);
      return { serviceId: service._id, serviceName: service.name, costPrice, sellingPrice: marked(costPrice) };
    }),
  };
}
