/*
 * Builds the draft of a quotation from a short row, as if a consultant had filled in the builder.
 * draftFor counts the dates from the world's clock and takes the cities from the trip's hotels.
 * packagesFor takes the services that a booking of the same trip would have, strips the marks of
 * later desks with asQuoted and moves each package to its own class of room. The number of the
 * quotation steers the variations, so the same row and number lead to the same choices.
 */
import { addDaysKey, DAY_MS, todayKey } from '@/core/dates/dayKey';
import { CATEGORY_ORDER } from '@/models/extras/addOnCategories';
import { extraFromStored } from '@/models/extras/ExtraLine';
import { flightFromStored, type StoredFlight } from '@/models/flights/FlightLine';
import { blankDay } from '@/models/itinerary/ItineraryDay';
import { lineKey } from '@/models/line/lineKey';
import type { AccommodationEntry } from '@/models/stays/AccommodationEntry';
import type { HotelStay } from '@/models/stays/HotelStay';
import { calculateRoomLineTotals } from '@/models/stays/rates/calculateRoomLineTotals';
import { hotelFromStored } from '@/models/stays/storedStay';
import type { TransportationEntry } from '@/models/transport/TransportationEntry';
import { fromStored } from '@/models/transport/toEditorLine';
import type { PackageAddOn } from '@/quotation/document/PackageOption';
import type { AgencyContext } from '@/quotation/draft/AgencyContext';
import { blankPricing } from '@/quotation/draft/DraftPricing';
import {
  blankDraft,
  type DraftCustomer,
  type DraftPackage,
  type QuotationDraft,
} from '@/quotation/draft/QuotationDraft';

import { bookedServices, sell } from '../bookings/bookedServices';
import { type BookingRow, TRIPS } from '../bookings/bookingRows';
import { companionOf } from '../bookings/travellerNames';
import { seedHotels } from '../hotels/hotelSeeds';
import { idOf } from '../ids';
import { recordsOf, type World } from '../World';
import type { QuotationRow } from './quotationRows';
import { tripProgramme } from './tripProgramme';

/** The agency as its quotations see it: its taxes and its usual texts. */
export const AGENCY_CONTEXT: AgencyContext = {
  baseCurrency: 'INR',
  taxSettings: { primaryTax: { enabled: true, label: 'GST' }, secondaryTax: { enabled: true, label: 'TCS' } },
  jurisdiction: { countryCode: 'IN', features: { placeOfSupply: true } },
  master: {
    inclusions: { content: '<ul><li>Stay with breakfast</li><li>Private transfers</li><li>All taxes</li></ul>' },
    exclusions: { content: '<ul><li>Lunch and dinner</li><li>Camera fees</li><li>Tips</li></ul>' },
    terms: { content: '<p>Rooms are held once the deposit has arrived. Names must match the passports.</p>' },
    cancellation_policy: {
      content: '<p>Charges depend on the days left before departure.</p>',
      cancellation: {
        policyType: 'standard',
        rules: [
          { daysBeforeDeparture: 30, cancellationCharge: 25 },
          { daysBeforeDeparture: 15, cancellationCharge: 50 },
          { daysBeforeDeparture: 0, cancellationCharge: 100 },
        ],
      },
    },
    payment_schedule: {
      schedule: [
        { description: 'Deposit', percentage: 30, trigger: 'on_confirmation' },
        { description: 'Balance', percentage: 70, trigger: 'before_departure', offsetDays: 21 },
      ],
    },
    payment_instructions: { content: '<p>Blue Lagoon Journeys, Malabar Bank, A/c 0042 1187 5520</p>' },
  },
  pdfDefaults: null,
};

/** What the desks for suppliers, vouchers and drivers write on a line that was sold. */
const DESK_MARKS = new Set([
  ...['supplierManagementId', 'supplierStatus', 'supplierCutoffDate', 'vouchers', 'voucherGenerated'],
  ...['voucherSentAt', 'driverName', 'driverPhone', 'vehicleNumber', 'dispatchConfirmed', 'ticketNumbers'],
]);

/** Sold services as they were quoted. */
export const asQuoted = <Quoted>(sold: unknown): Quoted =>
  JSON.parse(JSON.stringify(sold), (field, value) => (DESK_MARKS.has(field) ? undefined : value));

/**
 * The services after the trip through JSON: plain data in their stored form, which packagesFor
 * still has to turn into the builder's lines.
 */
type QuotedServices = {
  accommodations: AccommodationEntry[];
  transportation: TransportationEntry[];
  flights: StoredFlight[];
  additionalItems: Partial<Record<string, PackageAddOn[]>>;
};

/** The stay in a better room of its hotel, or in the best. */
function inRoom(world: World, stay: HotelStay, level: number): HotelStay {
  // The order in which a hotel's rooms are recorded serves as their rank, the first being the
  // simplest.
  const types = recordsOf(world, seedHotels).rooms.filter(({ hotelId }) => hotelId === stay.hotelId);
  const simplest = types[0];
  // A level beyond the last room stays at the last: with two room types, level 2 gives the second.
  const type = types[Math.min(level, types.length - 1)];
  // A missing price or a price of zero counts as 1, so the division below never meets zero. For a
  // hotel without recorded rooms both prices are 1 and the rate only gets rounded.
  const priceOf = (room: typeof type) => Number(room?.mealPlans?.[0]?.basePrice) || 1;
  const rooms = stay.rooms.map((room) => {
    // The quoted rate grows in proportion to the list prices: 8000 a night with a simplest room at
    // 4000 and this one at 6000 gives 12000.
    const rate = Math.round((Number(room.roomRatePerNight) * priceOf(type)) / priceOf(simplest));
    // The totals are worked out again from the new rate, since those that came with the room
    // belong to the old one.
    return calculateRoomLineTotals({
      ...room,
      roomType: type?.roomType,
      roomTypeId: type?._id,
      catalogRoomId: type?._id,
      roomRatePerNight: String(rate),
      _sellingPerNight: String(sell(rate)),
    });
  });
  return { ...stay, rooms };
}

function packagesFor(world: World, row: QuotationRow, number: number, startDate: string): DraftPackage[] {
  // bookedServices expects a booking, so the row poses as one that is a draft with nothing paid.
  const booked: BookingRow = { ...row, status: 'draft', paid: 0 };
  // A row without named packages gets one, called after its trip. The level is at once the place
  // in the list and the class of room.
  return (row.packages ?? [TRIPS[row.trip].title]).map((packageName, level): DraftPackage => {
    // The services are made anew for each package. asQuoted also copies them, so a change to one
    // package's lines doesn't reach another's.
    const services = asQuoted<QuotedServices>(bookedServices(world, booked, number));
    // The extras follow CATEGORY_ORDER, and a category outside it would be left out. The group
    // discount starts at six adults: party[0] of 5 gives none, 6 gives 5 percent.
    return {
      optionId: level + 1,
      packageName,
      hotels: services.accommodations.map((stay) => inRoom(world, hotelFromStored(stay, startDate), level)),
      transport: services.transportation.map(fromStored),
      transportNotes: { 1: 'The driver waits at the arrivals door with your name.' },
      flights: services.flights.map(flightFromStored),
      extras: CATEGORY_ORDER.flatMap((category) =>
        (services.additionalItems[category] ?? []).map((item) => extraFromStored(item, category, lineKey())),
      ),
      discount:
        row.party[0] > 5
          ? { type: 'percentage', value: '5', reason: 'Group offer' }
          : { type: 'none', value: '', reason: '' },
      pricing: blankPricing(),
      ownTerms: null,
    };
  });
}

/**
 * Only the second day gets a picture. The remainder keeps the asset between 1 and 30: quotation 30
 * takes asset 1, and 31 takes asset 2.
 */
const daysOf = (trip: QuotationRow['trip'], cities: readonly string[], number: number) =>
  tripProgramme(trip, cities).map((day, i) => ({
    ...blankDay(),
    ...day,
    ...(i === 1 && { imageAssetId: idOf('asset', (number % 30) + 1) }),
  }));

export type QuotedParty = {
  customer: DraftCustomer | null;
  lead: QuotationDraft['leadTraveller'];
  leadId: string | null;
};

/** The quotation as a consultant would have it in the builder. */
export function draftFor(world: World, row: QuotationRow, number: number, party: QuotedParty): QuotationDraft {
  // The age dates the writing of the quotation, while the departure and the validity below count
  // from today.
  const written = new Date(world.now().getTime() - row.age * DAY_MS);
  const today = todayKey(world.now());
  const startDate = addDaysKey(today, row.starts);
  const stays = TRIPS[row.trip].stays;
  const { hotels } = recordsOf(world, seedHotels);
  // One city for each night: two nights in one hotel and three in the next give five entries,
  // whose count becomes the nights of the trip. A hotel that isn't found gives an empty city, so
  // its nights still count.
  const cities = stays.flatMap(([name, nights]) => {
    const city = hotels.find((hotel) => hotel.name === name)?.address?.city ?? '';
    return Array.from({ length: nights }, () => city);
  });
  const [adults, children, infants] = row.party;
  const packages = packagesFor(world, row, number, startDate);
  // The draft keeps its open package spread over its top level, with the id under packageId, so
  // optionId is taken out before the spread. The fallback keeps the id at 1 if there is no
  // package.
  const { optionId, ...open } = packages[0] ?? { optionId: 1 };
  const blank = blankDraft(written);
  // A single package lives at the top level alone and packages stays empty; only a real choice
  // fills the list and recommends the second. Travellers are named only for rows with packages and
  // parties under nine, infants not counted. The lead isn't listed again, hence one fewer: two
  // adults and two children make three.
  return {
    ...blank,
    ...open,
    packageId: optionId,
    packages: packages.length > 1 ? packages : [],
    recommendedId: packages.length > 1 ? 2 : null,
    leadId: party.leadId,
    customer: party.customer,
    leadTraveller: party.lead,
    subject: TRIPS[row.trip].title,
    destinations: [...new Set(cities)],
    supplyCountry: TRIPS[row.trip].country,
    startDate,
    nights: cities.length,
    pax: { adults, children, infants },
    childAges: [7, 10, 4, 9].slice(0, children),
    travellers:
      row.packages && adults + children < 9
        ? Array.from({ length: adults + children - 1 }, (_, i) => {
            // The adults come first, less the lead. With two adults and two children, i = 0 is an
            // adult of 31, and i = 1 and 2 are children of 7 and 10, the same ages as in
            // childAges.
            const isChild = i >= adults - 1;
            const name = companionOf(party.lead.name, number + i);
            return {
              key: lineKey(),
              name,
              age: isChild ? ([7, 10, 4][i - adults + 1] ?? 8) : 31 + i,
              ageCategory: isChild ? 'child' : 'adult',
            };
          })
        : [],
    currency: { ...blank.currency, customer: row.currency?.[0] ?? '', rate: row.currency?.[1] ?? '' },
    itinerary: { prompt: '', days: daysOf(row.trip, cities, number), origin: null },
    validUntil: addDaysKey(today, row.stands),
    internalNote: number % 4 ? '' : 'Anniversary on the second day: cake to the room.',
  };
}
