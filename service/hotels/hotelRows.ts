/*
 * Holds hotels in shorthand, with the prices of each one reduced to a single rate and a factor per
 * room type. `seedHotels` walks the rows in order and works out meal plans, occupancy, contract
 * dates and seasonal prices from them. Ids come from a row's place in the list, so a row put in
 * the middle shifts the ids of the hotels and rooms after it. Days are counted from the present,
 * which keeps contracts and reviews equally old whenever the records are made.
 */
import type { CatalogueHotel, CatalogueRoomType, SupplierInfo } from '@/models/hotels/CatalogueHotel';
import type { RoomSupplement } from '@/models/stays/rates/calculateSupplements';
import type { CommissionSetting } from '@/models/stays/rates/resolveRoomMarkup';
import type { RateType } from '@/models/stays/rooms/RoomLine';

export type HotelRow = {
  /**
   * Also the supplier's name when no `currency` is given, and the source of the reservations
   * mailbox: lower case, with each run of anything but a to z turned into one hyphen, so "Old
   * Harbour Inn" gives `old-harbour-inn`.
   */
  name: string;
  /**
   * Decides more than the stars shown. A hotel gets the first `stars + 2` amenities, from four
   * stars on a noon check-out and a review link, at five a lower price for single occupancy, and
   * at exactly two only the `CP` meal plan.
   */
  stars: number;
  /**
   * Read by position. Without a fifth entry the country is India.
   */
  address: [street: string, city: string, state: string, postcode: string, country?: string];
  /**
   * Left out, it means INR with a direct contract. Any value makes the supplier a third party, so
   * writing out `'INR'` would not be the same as leaving it away.
   */
  currency?: string;
  /**
   * Left out, it means `per_room_night`. Any other type gives the rooms a single supplement of 40
   * percent.
   */
  rateType?: RateType;
  /** What the hotel takes for its simplest room, without meals. */
  rate: number;
  /** Room types, with their price in simplest rooms. */
  rooms: [name: string, factor: number][];
  /**
   * Without it the record has no `googleReviews`. The days are counted backwards: 40 means
   * recorded forty days before today.
   */
  rating?: [rating: number, count: number, daysAgo: number];
  /**
   * Becomes the hotel's `defaultPricing`, or null when left out. A room type with a factor above 2
   * carries its own override besides.
   */
  commission?: CommissionSetting;
  /** Days from now to the end of the contract. */
  contractEnds?: number;
  /**
   * Filed under the hotel's id rather than on its record. A row without them gets an empty list.
   */
  supplements?: RoomSupplement[];
  /**
   * Spread last over the supplier's details, so these fields win over derived ones of the same
   * name.
   */
  reservations?: Pick<SupplierInfo, 'contactPerson' | 'contactPhone' | 'contactEmail'>;
  /** How its last room type differs from the usual one. */
  lastRoom?: Pick<CatalogueRoomType, 'mealPlans' | 'extraBedPrice' | 'images'>;
  /** Only for two meal plans of its first room type, and none in the monsoon. */
  seasonalRates?: 'some';
  /** The agency is late in paying for the latest stay. */
  isOwed?: boolean;
  /** Nothing but the name was entered. */
  isBare?: boolean;
  /**
   * Spread last over the finished record, so it beats derived values but replaces whole fields:
   * `images: []` removes every view, and a partial `address` would lose the rest of it. A row with
   * `isBare` ignores it.
   */
  more?: Partial<CatalogueHotel>;
};

/** What the agency reckons a unit of a hotel's currency at. */
export const RUPEES: Readonly<Record<string, number>> = { INR: 1, USD: 86, THB: 2.6 };

/**
 * Takes percent, not a fraction: 12.5 stands for 12.5 percent. `roomOf` uses it too, for the
 * overrides of its dearest room types.
 */
export const percentage = (commissionPercentage: number): CommissionSetting => ({
  commissionType: 'percentage',
  commissionPercentage,
});

/** The hotels as an agency would list them; `seedHotels` makes whole records of them. */
export const HOTEL_ROWS: readonly HotelRow[] = [
  {
    name: 'Heron Backwater Resort',
    stars: 5,
    address: ['Kavanattinkara', 'Kumarakom', 'Kerala', '686563'],
    rate: 9500,
    rooms: [
      ['Garden Cottage', 1],
      ['Lake View Villa', 1.45],
      ['Private Pool Villa', 2.3],
    ],
    rating: [4.7, 3184, 40],
    commission: percentage(15),
    contractEnds: 210,
  },
  {
    name: 'Fort Lantern House',
    stars: 4,
    address: ['Princess Street', 'Kochi', 'Kerala', '682001'],
    rate: 4800,
    rooms: [
      ['Heritage Room', 1],
      ['Courtyard Suite', 1.6],
    ],
    rating: [4.4, 962, 200],
    contractEnds: 18,
  },
  {
    name: 'Tea Ridge Bungalows',
    stars: 4,
    address: ['Chithirapuram Road', 'Munnar', 'Kerala', '685565'],
    rate: 5600,
    rooms: [
      ['Valley Room', 1],
      ['Planter’s Bungalow', 1.9],
    ],
    rating: [4.5, 1240, 75],
    commission: { commissionType: 'flat_markup', flatMarkup: 800 },
    contractEnds: 320,
  },
  {
    name: 'Amber Gate Palace',
    stars: 5,
    address: ['Jorawar Singh Gate', 'Jaipur', 'Rajasthan', '302002'],
    rate: 11200,
    rooms: [
      ['Palace Room', 1],
      ['Royal Suite', 2.1],
    ],
    rating: [4.6, 5410, 12],
    commission: percentage(12.5),
    contractEnds: 95,
    supplements: [
      { code: 'HERITAGE', label: 'Heritage fee', basis: 'per_room_stay', amount: 500, sortOrder: 10 },
      { code: 'WELCOME', label: 'Welcome drink', basis: 'per_person_stay', amount: 150, includedInRate: true },
    ],
  },
  {
    name: 'Pichola Lake Pavilion',
    stars: 5,
    address: ['Hanuman Ghat', 'Udaipur', 'Rajasthan', '313001'],
    rate: 13800,
    rooms: [
      ['Courtyard Room', 1],
      ['Lake Facing Room', 1.35],
      ['Terrace Suite', 2.2],
    ],
    rating: [4.8, 2075, 30],
    contractEnds: -6,
  },
  {
    name: 'Yamuna Gate Hotel',
    stars: 4,
    address: ['Fatehabad Road', 'Agra', 'Uttar Pradesh', '282001'],
    rate: 4200,
    rooms: [
      ['Superior Room', 1],
      ['Taj View Room', 1.4],
    ],
    rating: [4.1, 1893, 60],
    contractEnds: 150,
  },
  {
    name: 'Janpath Corner Hotel',
    stars: 3,
    address: ['Janpath', 'New Delhi', 'Delhi', '110001'],
    rate: 3600,
    rooms: [
      ['Standard Room', 1],
      ['Family Room', 1.7],
    ],
    rating: [3.9, 4127, 90],
  },
  {
    name: 'Palm Cove Beach Resort',
    stars: 5,
    address: ['Candolim Beach Road', 'Candolim', 'Goa', '403515'],
    rate: 8700,
    rooms: [
      ['Garden Room', 1],
      ['Sea View Room', 1.3],
      ['Beach Villa', 2.4],
    ],
    rating: [4.3, 6720, 20],
    commission: percentage(18),
    contractEnds: 260,
  },
  {
    name: 'Deodar Hill Lodge',
    stars: 3,
    address: ['Hadimba Temple Road', 'Manali', 'Himachal Pradesh', '175131'],
    rateType: 'per_person_night',
    rate: 1600,
    rooms: [
      ['Mountain Room', 1],
      ['Attic Family Room', 1.2],
    ],
    contractEnds: 400,
  },
  {
    name: 'Ubud Terrace Villas',
    stars: 4,
    address: ['Jalan Raya Sanggingan', 'Ubud', 'Bali', '80571', 'Indonesia'],
    currency: 'USD',
    rate: 110,
    rooms: [
      ['Rice Field Room', 1],
      ['One-Bedroom Pool Villa', 2],
    ],
    rating: [4.7, 1538, 25],
    contractEnds: 180,
  },
  {
    name: 'Chao Phraya Landing',
    stars: 4,
    address: ['Charoen Krung Road', 'Bangkok', 'Bangkok', '10500', 'Thailand'],
    currency: 'THB',
    rate: 3200,
    rooms: [
      ['City Room', 1],
      ['River Room', 1.35],
    ],
    rating: [4.2, 8350, 50],
    contractEnds: 130,
  },
  {
    name: 'Coral Atoll Water Villas',
    stars: 5,
    address: ['South Malé Atoll', 'Bodumagu', 'Kaafu', '08020', 'Maldives'],
    currency: 'USD',
    rateType: 'per_person_sharing',
    rate: 240,
    rooms: [
      ['Beach Villa', 1],
      ['Water Villa', 1.5],
      ['Two-Bedroom Water Villa', 2.6],
    ],
    rating: [4.9, 742, 15],
    commission: percentage(10),
    contractEnds: 290,
    supplements: [
      { code: 'GREEN_TAX', label: 'Green tax', basis: 'per_person_night', amount: 12, sortOrder: 10 },
      { code: 'SERVICE', label: 'Service charge', basis: 'percentage', amount: 10, sortOrder: 90 },
    ],
  },
  {
    name: 'Old Harbour Inn',
    stars: 2,
    address: ['Beach Road', 'Puducherry', 'Puducherry', '605001'],
    rate: 2100,
    rooms: [['Double Room', 1]],
    more: { isActive: false, images: [] },
  },
  {
    name: 'Hampi River Camp',
    stars: 3,
    address: ['Virupapur Gaddi', 'Hampi', 'Karnataka', '583227'],
    rate: 3900,
    rooms: [],
  },
];
