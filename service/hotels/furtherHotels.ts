/*
 * Supplies ten more hotel rows for the catalogue: one with uneven data, eight ordinary ones and
 * one that is nearly empty. The ordinary ones are kept as short tuples and widened to full rows
 * when `FURTHER_HOTELS` is built. `performanceOf` finds the hotel with an overdue payment by its
 * name, so names have to stay unique.
 */
import { idOf } from '../ids';
import type { HotelRow } from './hotelRows';

/**
 * Captions in display order. Three empty ones are added after these nine, giving twelve photos
 * with the ids 3000 to 3011; the first is the featured one.
 */
const SAFARI_VIEWS = [
  'River bank',
  'Dining hall',
  'Pool',
  'Jetty',
  'Dawn safari',
  'Library',
  'Spa',
  'Campfire',
  'Garden',
];

/** Only the name is known. */
export const BARE_HOTEL = 'Tirthan Homestay';
/** More photos than the grid holds, seasonal rates for some rooms only, a room without rates, a payment past due. */
export const UNEVEN_HOTEL = 'Kabini Forest Lodge';

/**
 * Holds just what differs between ordinary hotels. Each gets the same street, a single room type
 * and a contract end of 300, so a hotel that needs anything else has to be written out as a full
 * row.
 */
const PLAIN: readonly [name: string, stars: number, city: string, state: string, postcode: string, rate: number][] = [
  ['Ganga Ghat Residency', 3, 'Varanasi', 'Uttar Pradesh', '221001', 3200],
  ['Dune Fort Camp', 4, 'Jaisalmer', 'Rajasthan', '345001', 6400],
  ['Kanchen View Retreat', 4, 'Gangtok', 'Sikkim', '737101', 5200],
  ['Indus Valley Inn', 3, 'Leh', 'Ladakh', '194101', 3800],
  ['Coffee Blossom Estate', 4, 'Madikeri', 'Karnataka', '571201', 7100],
  ['Radhanagar Sands', 4, 'Havelock', 'Andaman and Nicobar Islands', '744211', 8900],
  ['Nilgiri Club Cottages', 3, 'Ooty', 'Tamil Nadu', '643001', 4100],
  ['Rhino Grass Lodge', 3, 'Kaziranga', 'Assam', '785609', 4600],
];

/** Hotels that no quotation or booking uses: they fill a second page and show the catalogue's rarer states. */
export const FURTHER_HOTELS: readonly HotelRow[] = [
  {
    name: UNEVEN_HOTEL,
    stars: 4,
    address: ['Karapura', 'Nagarhole', 'Karnataka', '571114'],
    rate: 7800,
    rooms: [
      ['Safari Tent', 1],
      ['River Hut', 1.4],
      ['Machan Treehouse', 1.8],
    ],
    rating: [4.6, 1126, 35],
    contractEnds: 240,
    reservations: {
      contactPerson: 'Deepa Gowda',
      contactPhone: '+91 82282 64402',
      contactEmail: 'stay@kabini.example',
    },
    lastRoom: { mealPlans: [], extraBedPrice: { available: false }, images: [] },
    seasonalRates: 'some',
    isOwed: true,
    more: {
      images: [...SAFARI_VIEWS, '', '', ''].map((caption, view) => ({
        assetId: idOf('photo', 3000 + view),
        caption,
        displayOrder: view,
        isFeatured: view === 0,
      })),
    },
  },
  ...PLAIN.map(
    ([name, stars, city, state, postcode, rate]): HotelRow => ({
      name,
      stars,
      address: ['Main Road', city, state, postcode],
      rate,
      rooms: [['Deluxe Room', 1]],
      contractEnds: 300,
    }),
  ),
  { name: BARE_HOTEL, stars: 0, address: ['', '', '', ''], rate: 0, rooms: [], isBare: true },
];
