import type { CatalogueVehicle } from '@/models/vehicles/CatalogueVehicle';

export type VehicleRow = {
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
  /** Of its prices, where it isn't the rupee. */
  currency?: string;
  /** Nothing but `more` was entered. */
  isBare?: boolean;
  more?: Partial<CatalogueVehicle>;
};

/** Only its registration is known. */
const BARE_VEHICLE_PLATE = 'KA 05 MX 1902';
/** A supplier's, priced in dollars, with notes and a fixed rate in its seasons. */
export const FOREIGN_VEHICLE = 'Colombo airport van';

/** Out on four bookings at once, 22 and 23 days from now. */
export const OVERBOOKED_VEHICLE = 'Force Urbania';

const PLAIN: readonly [make: string, model: string, type: string, seats: number, base: string, perKm: number][] = [
  ['Maruti Suzuki', 'Ertiga', 'MPV', 6, 'Varanasi', 12],
  ['Kia', 'Carens', 'MPV', 6, 'Mysuru', 13],
  ['Honda', 'City', 'Sedan', 4, 'Chennai', 12],
  ['Hyundai', 'Aura', 'Sedan', 4, 'Pune', 10],
  ['Tata', 'Winger', 'Van', 12, 'Guwahati', 18],
  ['Mahindra', 'Thar', 'SUV', 3, 'Leh', 24],
  ['Mahindra', 'Bolero', 'SUV', 6, 'Gangtok', 15],
  ['Tata', 'Nexon', 'SUV', 4, 'Ooty', 13],
  ['Eicher', 'Skyline', 'Coach', 27, 'Bengaluru', 38],
  ['Kia', 'Carnival', 'MPV', 7, 'Mumbai', 30],
];

/** The vehicles as an agency would list them; `seedVehicles` makes whole records of them. */
export const VEHICLE_ROWS: readonly VehicleRow[] = [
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
  {
    make: 'Nissan',
    model: 'Caravan',
    name: FOREIGN_VEHICLE,
    type: 'Van',
    year: 2022,
    seats: 9,
    bags: 8,
    base: 'Colombo',
    perKm: 1,
    supplier: 'Serendib Wheels',
    currency: 'USD',
    more: { internalNotes: '<p>Ask for Nuwan: he waits for late flights at no charge.</p>' },
  },
  ...PLAIN.map(
    ([make, model, type, seats, base, perKm]): VehicleRow => ({
      make,
      model,
      type,
      year: 2023,
      seats,
      bags: seats - 2,
      base,
      perKm,
      papers: [200, 260],
    }),
  ),
  {
    make: '',
    model: '',
    type: '',
    year: 0,
    seats: 0,
    bags: 0,
    base: '',
    perKm: 0,
    isBare: true,
    more: { regNumber: BARE_VEHICLE_PLATE },
  },
];
