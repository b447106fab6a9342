import { addDaysKey, dayKeyToIso, todayKey } from '@/core/dates/dayKey';
import type { CatalogueVehicle, VehicleService } from '@/models/vehicles/CatalogueVehicle';
import type { VehicleSeasonalPrice } from '@/models/vehicles/seasonalPrices';
import type { VehicleCommitment } from '@/models/vehicles/vehicleQueries';
import { seedSeasons } from '../hotels/seasons';
import { idOf } from '../ids';
import { recordsOf, type World } from '../World';

type Row = {
  make: string;
  model: string;
  name?: string;
  type: string;
  year: number;
  seats: number;
  bags: number;
  base: string;
  /** What a kilometre costs. */
  perKm: number;
  /** Whose it is, where it isn't the agency's own. */
  supplier?: string;
  /** Days from now to the end of insurance and permit. */
  papers?: [insurance: number, permit: number];
  more?: Partial<CatalogueVehicle>;
};

const ROWS: readonly Row[] = [
  {
    make: 'Toyota',
    model: 'Innova Crysta',
    type: 'MPV',
    year: 2023,
    seats: 7,
    bags: 4,
    base: 'Kochi',
    perKm: 14,
    papers: [210, 320],
  },
  {
    make: 'Maruti Suzuki',
    model: 'Dzire',
    type: 'Sedan',
    year: 2022,
    seats: 4,
    bags: 2,
    base: 'Kochi',
    perKm: 10,
    papers: [9, 150],
  },
  {
    make: 'Force',
    model: 'Traveller',
    name: 'Tempo Traveller 12',
    type: 'Minibus',
    year: 2021,
    seats: 12,
    bags: 10,
    base: 'Jaipur',
    perKm: 20,
    papers: [120, -3],
  },
  {
    make: 'Force',
    model: 'Urbania',
    type: 'Minibus',
    year: 2024,
    seats: 16,
    bags: 12,
    base: 'Delhi',
    perKm: 26,
    papers: [300, 300],
  },
  {
    make: 'Toyota',
    model: 'Fortuner',
    type: 'SUV',
    year: 2023,
    seats: 6,
    bags: 4,
    base: 'Manali',
    perKm: 22,
    papers: [90, 90],
    more: { available: false },
  },
  {
    make: 'Mahindra',
    model: 'Scorpio',
    type: 'SUV',
    year: 2020,
    seats: 6,
    bags: 3,
    base: 'Manali',
    perKm: 16,
    more: { active: false },
  },
  {
    make: 'Volvo',
    model: '9400',
    name: 'Volvo coach',
    type: 'Coach',
    year: 2019,
    seats: 43,
    bags: 45,
    base: 'Delhi',
    perKm: 55,
    supplier: 'Northern Coachlines',
  },
  {
    make: 'Mercedes-Benz',
    model: 'E-Class',
    type: 'Luxury sedan',
    year: 2022,
    seats: 4,
    bags: 2,
    base: 'Udaipur',
    perKm: 45,
    supplier: 'Aravalli Chauffeurs',
  },
  {
    make: 'Toyota',
    model: 'Hiace',
    type: 'Van',
    year: 2021,
    seats: 10,
    bags: 8,
    base: 'Denpasar',
    perKm: 32,
    supplier: 'Monsoon Holidays DMC',
  },
  {
    make: 'Toyota',
    model: 'Etios',
    type: 'Sedan',
    year: 2016,
    seats: 4,
    bags: 2,
    base: 'Goa',
    perKm: 9,
    more: { archived: true, active: false },
  },
];

const SERVICES = [
  ['Airport transfer', 40, 2],
  ['Half-day city tour', 40, 4],
  ['Full-day sightseeing', 80, 8],
] as const;

const marked = (cost: number, share = 1.2) => Math.round((cost * share) / 10) * 10;

export type SeededVehicle = CatalogueVehicle & { createdAt: string };
export type SeededPrice = VehicleSeasonalPrice & { vehicleId: string; seasonId: string };
type Commitment = Required<VehicleCommitment> & { vehicleId: string; kind: 'bookings' | 'quotations' };

export type Fleet = { vehicles: SeededVehicle[]; prices: SeededPrice[]; commitments: Commitment[] };

/** A fleet that hangs together with the agency's seasons. Its pictures are those of the storage. */
export function seedVehicles(world: World): Fleet {
  const today = todayKey(world.now());
  const vehicles = ROWS.map((row, i) => vehicleOf(world, row, i));
  const seasons = recordsOf(world, seedSeasons).filter(
    ({ priority, stayRules }) => priority > 5 && !stayRules.stopSell,
  );
  return {
    vehicles,
    prices: vehicles.flatMap((vehicle, i) =>
      seasons.map((season, number) => seasonalPriceOf(vehicle, season._id, idOf('price', i * 10 + number + 1))),
    ),
    commitments: [
      ['bookings', 0, 4, 'BK-1004', 'Ananya Rao', 3, 7],
      ['bookings', 2, 6, 'BK-1006', 'Neha Kulkarni', -1, 2],
      ['quotations', 0, 1, 'QT-2001', 'Karan Malhotra', 12, 18],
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

function vehicleOf(world: World, row: Row, i: number): SeededVehicle {
  const { make, model, perKm, supplier, papers } = row;
  const instantIn = (days: number) => dayKeyToIso(addDaysKey(todayKey(world.now()), days));
  return {
    _id: idOf('vehicle', i + 1),
    name: row.name ?? `${make} ${model}`,
    make,
    model,
    year: row.year,
    type: row.type,
    category: row.seats > 8 ? 'Group' : 'Private',
    regNumber: `KL 07 C${'ABCDEFGHJK'[i]} ${4100 + i * 37}`,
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
      ? { name: supplier, contactName: 'Dispatch desk', phone: `+91 98110 4${i}120`, costPrice: perKm }
      : undefined,
    driver: supplier ? undefined : { name: ['Biju Thomas', 'Ramesh Yadav'][i % 2], phone: `+91 94470 3${i}455` },
    archived: false,
    active: true,
    available: true,
    compliance: papers && {
      insuranceExpiry: instantIn(papers[0]),
      permitExpiry: instantIn(papers[1]),
      fitnessExpiry: instantIn(papers[0] + 200),
    },
    pricing: {
      currency: 'INR',
      taxRate: 5,
      services: SERVICES.map(([name, maxKm, maxHours], service): VehicleService => {
        const costPrice = marked(perKm * maxKm * 1.5, 1);
        const _id = idOf('trip', i * 10 + service + 1);
        return { _id, name, costPrice, sellingPrice: marked(costPrice), active: true, limits: { maxKm, maxHours } };
      }),
      operationalRates: {
        distanceRate: { costPerKm: perKm, sellingPerKm: Math.round(perKm * 1.2) },
        timeRate: { costPerHour: perKm * 10, sellingPerHour: marked(perKm * 10) },
        driverAllowance: { costPerDay: 400, sellingPerDay: 500 },
        nightHalt: { costPerNight: 350, sellingPerNight: 450 },
        minKmPerDay: 250,
      },
    },
    images: ['Side', 'Seats', 'Boot'].map((caption, view) => ({
      assetId: idOf('photo', 5000 + i * 10 + view),
      caption,
      displayOrder: view,
    })),
    createdAt: instantIn(-30 * (i + 1)),
    updatedAt: instantIn(-i),
    ...row.more,
  };
}

function seasonalPriceOf({ _id, pricing }: SeededVehicle, seasonId: string, id: string): SeededPrice {
  const perDay = Number(pricing?.operationalRates?.distanceRate?.costPerKm) * 250 * 1.15;
  return {
    _id: id,
    vehicleId: _id,
    seasonId,
    currency: 'INR',
    perDay: { costPrice: marked(perDay, 1), sellingPrice: marked(perDay), minKmPerDay: 250 },
    serviceOverrides: (pricing?.services ?? []).slice(0, 2).map((service) => {
      const costPrice = marked(Number(service.costPrice), 1.25);
      return { serviceId: service._id, serviceName: service.name, costPrice, sellingPrice: marked(costPrice) };
    }),
  };
}
