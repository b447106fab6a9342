import type { BookingStatus } from '@/records/bookings/bookingStatus';

type TripRow = {
  title: string;
  country: string;
  /** By the names of the catalogue. */
  stays: [hotel: string, nights: number][];
  /** Place of the vehicle in the fleet, from 0. */
  vehicle: number;
  route: [from: string, to: string];
  /** There and back. */
  flight?: [airline: string, code: string, from: [code: string, city: string], to: [code: string, city: string]];
  sight: string;
};

const TRIP_ROWS = {
  kerala: {
    title: 'Kerala hills and backwaters',
    country: 'IN',
    stays: [
      ['Fort Lantern House', 1],
      ['Tea Ridge Bungalows', 2],
      ['Heron Backwater Resort', 1],
    ],
    vehicle: 0,
    route: ['Kochi airport', 'Kumarakom'],
    sight: 'Periyar boat ride',
  },
  rajasthan: {
    title: 'Palaces of Rajasthan',
    country: 'IN',
    stays: [
      ['Amber Gate Palace', 2],
      ['Pichola Lake Pavilion', 1],
    ],
    vehicle: 2,
    route: ['Jaipur', 'Udaipur'],
    sight: 'Amber Fort by jeep',
  },
  triangle: {
    title: 'Delhi, Agra and Jaipur',
    country: 'IN',
    stays: [
      ['Janpath Corner Hotel', 2],
      ['Yamuna Gate Hotel', 1],
      ['Amber Gate Palace', 2],
    ],
    vehicle: 3,
    route: ['Delhi airport', 'Jaipur'],
    sight: 'Taj Mahal at sunrise',
  },
  goa: {
    title: 'A week by the sea in Goa',
    country: 'IN',
    stays: [['Palm Cove Beach Resort', 6]],
    vehicle: 1,
    route: ['Goa airport', 'Candolim'],
    flight: ['Konkan Air', 'KN', ['BOM', 'Mumbai'], ['GOI', 'Goa']],
    sight: 'Spice farm with lunch',
  },
  manali: {
    title: 'Snow in Manali',
    country: 'IN',
    stays: [['Deodar Hill Lodge', 4]],
    vehicle: 4,
    route: ['Chandigarh', 'Manali'],
    sight: 'Solang valley',
  },
  bali: {
    title: 'Bali for two',
    country: 'ID',
    stays: [['Ubud Terrace Villas', 5]],
    vehicle: 8,
    route: ['Denpasar airport', 'Ubud'],
    flight: ['Archipelago Air', 'AR', ['DEL', 'Delhi'], ['DPS', 'Denpasar']],
    sight: 'Tegallalang rice terraces',
  },
  maldives: {
    title: 'Maldives water villa',
    country: 'MV',
    stays: [['Coral Atoll Water Villas', 4]],
    vehicle: 8,
    route: ['Malé', 'Bodumagu'],
    flight: ['Atoll Airways', 'AT', ['COK', 'Kochi'], ['MLE', 'Malé']],
    sight: 'Reef snorkelling',
  },
} satisfies Record<string, TripRow>;

export const TRIPS: Readonly<Record<keyof typeof TRIP_ROWS, TripRow>> = TRIP_ROWS;

export type BookingRow = {
  trip: keyof typeof TRIP_ROWS;
  status: BookingStatus;
  /** Days from today to the first day of the trip. */
  starts: number;
  party: [adults: number, children: number, infants: number];
  /** How many of the three installments are paid; a half is part of one. */
  paid: number;
  /** Its stays leave a night open, and hold totals that their rates do not explain. */
  unevenStays?: true;
  /** What it shows on the editor's overview. */
  overview?: 'empty' | 'foreignRate';
  /** What approved amendments have done to it since the sale. */
  amended?: 'throughout' | 'flightsRemoved';
  /** What it shows of the desks for suppliers, changes and payments. */
  desk?: 'suppliers' | 'changes' | 'mixedPayments' | 'noSchedule' | 'settled';
  /** What it shows of the customer's papers. */
  papers?: 'vouchers' | 'readyToConfirm';
  /** What is odd about its money: too much paid, a ledger that is behind, or neither price nor customer. */
  odd?: 'overpaid' | 'staleLedger' | 'bare';
};

const row = (
  trip: BookingRow['trip'],
  status: BookingStatus,
  starts: number,
  party: BookingRow['party'],
  paid: number,
): BookingRow => ({ trip, status, starts, party, paid });

/** The bookings from BK-1001 on; `seedBookings` makes whole records of them. */
export const BOOKING_ROWS: readonly BookingRow[] = [
  row('goa', 'confirmed', 21, [2, 1, 0], 2),
  row('bali', 'pending', 48, [2, 0, 0], 1),
  row('rajasthan', 'confirmed', 9, [4, 2, 0], 2.5),
  row('kerala', 'confirmed', 3, [2, 0, 1], 2),
  row('manali', 'on_hold', 35, [5, 1, 0], 1),
  row('rajasthan', 'ongoing', -1, [6, 0, 0], 3),
  row('triangle', 'ongoing', 0, [2, 2, 0], 3),
  row('goa', 'ongoing', -4, [2, 0, 0], 2.5),
  row('kerala', 'completed', -12, [2, 1, 0], 3),
  row('maldives', 'confirmed', 30, [2, 0, 0], 2),
  row('triangle', 'pending', 62, [8, 0, 0], 0),
  row('bali', 'completed', -33, [2, 0, 0], 3),
  row('manali', 'cancelled', 14, [2, 0, 0], 1),
  row('kerala', 'closed', -70, [3, 0, 0], 3),
  row('goa', 'draft', 75, [2, 0, 0], 0),
  row('rajasthan', 'confirmed', 16, [2, 0, 0], 1),
  row('kerala', 'pending', 5, [4, 0, 0], 0.5),
  row('maldives', 'no_show', -8, [2, 0, 0], 3),
  row('triangle', 'confirmed', 27, [1, 0, 0], 3),
  row('bali', 'confirmed', 12, [4, 1, 1], 3),
  row('goa', 'cancelled', -20, [2, 2, 0], 2),
  row('manali', 'completed', -5, [6, 2, 0], 2.5),
  row('rajasthan', 'closed', -110, [2, 0, 0], 3),
  row('kerala', 'on_hold', 90, [2, 0, 0], 0),
  row('triangle', 'completed', -45, [4, 0, 0], 3),
  row('goa', 'confirmed', 40, [10, 4, 1], 1),
  row('bali', 'pending', 110, [2, 0, 0], 1),
  row('maldives', 'ongoing', -2, [2, 0, 0], 3),
  row('manali', 'confirmed', 54, [3, 0, 0], 1),
  row('kerala', 'cancelled', 24, [2, 0, 0], 0.5),
  { ...row('triangle', 'ongoing', -3, [3, 1, 0], 3), amended: 'throughout' },
  { ...row('goa', 'confirmed', 44, [2, 0, 0], 1), amended: 'flightsRemoved' },
  { ...row('kerala', 'confirmed', 18, [2, 0, 0], 2), papers: 'vouchers' },
  { ...row('bali', 'pending', 52, [2, 0, 0], 1), papers: 'readyToConfirm' },
  { ...row('kerala', 'confirmed', 12, [2, 0, 0], 2), desk: 'suppliers' },
  { ...row('rajasthan', 'confirmed', 33, [3, 0, 0], 1), desk: 'changes' },
  { ...row('triangle', 'confirmed', 50, [2, 0, 0], 1), desk: 'mixedPayments' },
  { ...row('manali', 'pending', 80, [2, 0, 0], 0), desk: 'noSchedule' },
  { ...row('goa', 'completed', -26, [2, 0, 0], 3), desk: 'settled' },
  { ...row('maldives', 'confirmed', 37, [2, 1, 0], 3), odd: 'overpaid' },
  { ...row('manali', 'confirmed', 23, [2, 0, 0], 1), odd: 'staleLedger' },
  { ...row('triangle', 'draft', 95, [2, 0, 0], 0), odd: 'bare' },
  { ...row('goa', 'draft', 120, [2, 0, 0], 0), overview: 'empty' },
  { ...row('bali', 'confirmed', 66, [3, 1, 0], 1), overview: 'foreignRate' },
  { ...row('triangle', 'pending', 72, [2, 0, 0], 0), unevenStays: true },
];
