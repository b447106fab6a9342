import { round2 } from '@/core/money/moneyRounding';
import { toNumber } from '@/core/money/toNumber';
import { ASSUMED_CHILD_AGE, type PartyCounts } from '@/models/line/PartyCounts';
import { toNum } from '@/models/line/toNum';
import { chargedUnits } from '@/models/stays/rates/calculateRoomLineTotals';
import { resolveChildBuckets } from '@/models/stays/rooming/resolveChildBuckets';
import { isPerPerson, type RoomLine } from '@/models/stays/rooms/RoomLine';
import { nightRange } from '@/models/stays/stayNights';
import { seedSellingRates } from '@/records/bookings/pricing/sellingRates';
import { asRoomLine, type EditedRoom } from './EditedStay';

const whole = (count: unknown) => Math.trunc(toNum(count));

/** What the nightly rate is charged for: each room, or each paying person in each room. */
const chargeableUnits = (room: EditedRoom) => chargedUnits(asRoomLine(room));

/** A room that names no nights covers those of its stay. */
const nightCount = (room: EditedRoom, stayLength: number) => room.nights.length || stayLength;

function bedTotals(room: EditedRoom, nights: number): { cost: number; sell: number } {
  if (!room.extraBedRequired) return { cost: 0, sell: 0 };
  const { paxDistribution, childPolicy } = asRoomLine(room);
  const beds = whole(room.extraBedCount);
  const cost = toNum(room.extraBedChargePerBed);
  const sell = toNum(room._extraBedSellingPerBed) || cost;
  const childCost = toNumber(room.extraBedChildChargePerBed);
  const childBeds = childCost === null ? 0 : resolveChildBuckets(paxDistribution, childPolicy, beds).childWithBed;
  const bedNights = room.extraBedPriceBasis === 'per_stay' ? 1 : nights;
  const total = (adult: number, child: number | null) =>
    (adult * (beds - childBeds) + (child ?? 0) * childBeds) * bedNights;
  // A child's bed may be given free; an adult's at 0 sells at cost.
  return { cost: total(cost, childCost), sell: total(sell, toNumber(room.extraBedChildSellingPerBed) ?? childCost) };
}

/**
 * The room priced from its rates and extra beds, with the charges it was sold with, as unrounded decimal text. A selling
 * rate of 0 sells at cost.
 */
export function calculateRoomTotals(room: EditedRoom, stayLength = 0): EditedRoom {
  const nights = nightCount(room, stayLength);
  const units = chargeableUnits(room);
  const rate = toNum(room.roomRatePerNight);
  const sellingRate = toNum(room._sellingPerNight) || rate;
  const [cost, sell] = [rate * units * nights, sellingRate * units * nights];
  const beds = bedTotals(room, nights);
  return {
    ...room,
    // From here on the room is the editor's, and is not seeded from its totals again.
    _sellingPerNight: room._sellingPerNight ?? '',
    sellingRatePerNight: String(sellingRate),
    ...(room.extraBedRequired && {
      extraBedSellingPerBed: String(toNum(room._extraBedSellingPerBed) || toNum(room.extraBedChargePerBed)),
    }),
    totalRoomCost: String(cost + beds.cost + toNum(room._chargesCost)),
    totalRoomSelling: String(sell + beds.sell + toNum(room._chargesSelling)),
    _roomOnlyCost: String(cost),
    _roomOnlySelling: String(sell),
    _extraBedTotalCost: String(beds.cost),
    _extraBedTotalSelling: String(beds.sell),
  };
}

/** A room stored with nothing but its total gets the nightly cost in it, or the next edit would make it free. */
function withCostRate(room: EditedRoom, nights: number): EditedRoom {
  const roomOnly = toNum(room.totalRoomCost) - bedTotals(room, nights).cost;
  if (toNum(room.roomRatePerNight) > 0 || roomOnly <= 0 || nights < 1) return room;
  return { ...room, roomRatePerNight: String(roomOnly / chargeableUnits(room) / nights) };
}

const HALF_A_CENT = 0.005;

/**
 * A stored total, part by part. What neither rates nor extra beds explain was sold with the room: a gala dinner, green
 * tax, a child sharing. Rates are rounded to cents, which explains half a cent for each time one is charged.
 */
function partsOf(total: number, beds: number, priced: number, timesCharged: number) {
  if (total === 0) return { room: '0', beds: '0', charges: '0' };
  const rest = round2(total - priced);
  const charges = Math.abs(rest) > timesCharged * HALF_A_CENT ? rest : 0;
  return { room: String(total - beds - charges), beds: String(beds), charges: String(charges) };
}

/** A stored room with the rates that its totals were made of, and what else is in them. The totals stay. */
export function seedRoomForEditing(stored: EditedRoom, stayLength = 0): EditedRoom {
  if (stored._sellingPerNight !== undefined) return stored;
  const nights = nightCount(stored, stayLength);
  const units = chargeableUnits(stored);
  const costed = withCostRate(stored, nights);
  const [cost, selling] = [toNum(stored.totalRoomCost), toNum(stored.totalRoomSelling)];
  const rates = selling === 0 ? null : seedSellingRates(costed, { nights, units });
  const room = {
    ...costed,
    ...(rates && { _sellingPerNight: rates.sellingPerNight }),
    ...(toNum(rates?.extraBedSellingPerBed) > 0 && { _extraBedSellingPerBed: rates?.extraBedSellingPerBed }),
  };
  const priced = calculateRoomTotals(room, stayLength);
  const timesCharged = (units + whole(room.extraBedCount)) * nights;
  const inCost = partsOf(cost, toNum(priced._extraBedTotalCost), toNum(priced.totalRoomCost), timesCharged);
  const inSelling = partsOf(selling, toNum(priced._extraBedTotalSelling), toNum(priced.totalRoomSelling), timesCharged);
  return {
    ...room,
    ...{ _roomOnlyCost: inCost.room, _extraBedTotalCost: inCost.beds, _chargesCost: inCost.charges },
    ...{ _roomOnlySelling: inSelling.room, _extraBedTotalSelling: inSelling.beds, _chargesSelling: inSelling.charges },
  };
}

/** What a room's price is made of. */
export function roomSums(room: EditedRoom) {
  const row = (key: string, label: string, cost: unknown, sell: unknown) => ({
    ...{ key, label },
    cost: toNum(cost),
    sell: toNum(sell),
  });
  const beside = [
    row('beds', 'Extra beds', room._extraBedTotalCost, room._extraBedTotalSelling),
    row('charges', 'Charges sold with the room', room._chargesCost, room._chargesSelling),
  ];
  return {
    rows: [
      row('room', 'Room charge', room._roomOnlyCost, room._roomOnlySelling),
      ...beside.filter(({ cost, sell }) => cost !== 0 || sell !== 0),
    ],
    cost: toNum(room.totalRoomCost),
    sell: toNum(room.totalRoomSelling),
  };
}

const NIGHTLY_RATES = ['roomRatePerNight', '_sellingPerNight'];
const RATES = [...NIGHTLY_RATES, 'extraBedChargePerBed', '_extraBedSellingPerBed'];

/** How the selling rate was found, which a rate typed by hand no longer follows. */
const NO_MARKUP = { markupSource: undefined, markupPercentage: undefined, markupFlatPerNight: undefined };

/** The room with these fields. It is priced anew only where they bear on its price, so that a stored total stays. */
export function withRoomFields(room: EditedRoom, fields: Partial<EditedRoom>, stayLength = 0): EditedRoom {
  const seeded = seedRoomForEditing(room, stayLength);
  const before = calculateRoomTotals(seeded, stayLength);
  const after = calculateRoomTotals({ ...seeded, ...fields }, stayLength);
  const isRepriced =
    RATES.some((rate) => rate in fields) ||
    after.totalRoomCost !== before.totalRoomCost ||
    after.totalRoomSelling !== before.totalRoomSelling;
  if (!isRepriced) return { ...room, ...fields };
  return NIGHTLY_RATES.some((rate) => rate in fields) ? { ...after, ...NO_MARKUP } : after;
}

export function withRoomPax(room: EditedRoom, kind: keyof PartyCounts, count: number, stayLength = 0): EditedRoom {
  const ages = room.paxDistribution.childAges;
  const childAges = kind === 'children' ? nightRange(0, count).map((child) => ages[child] ?? ASSUMED_CHILD_AGE) : ages;
  return withRoomFields(room, { paxDistribution: { ...room.paxDistribution, [kind]: count, childAges } }, stayLength);
}

export function withChildAge(room: EditedRoom, child: number, age: number, stayLength = 0): EditedRoom {
  const { children, childAges: ages } = room.paxDistribution;
  const childAges = nightRange(0, children).map((one) => (one === child ? age : (ages[one] ?? ASSUMED_CHILD_AGE)));
  return withRoomFields(room, { paxDistribution: { ...room.paxDistribution, childAges } }, stayLength);
}

export function newCustomRoom(nights: readonly number[] = []): EditedRoom {
  return {
    roomType: '',
    mealPlan: '',
    roomCount: 1,
    occupancy: 'double',
    paxDistribution: { adults: 2, children: 0, infants: 0, childAges: [] },
    nights: [...nights],
    rateType: 'per_room_night',
    roomRatePerNight: '0',
    _sellingPerNight: '0',
    extraBedRequired: false,
    extraBedCount: 0,
    extraBedChargePerBed: '0',
    extraBedPriceBasis: 'per_night',
    totalRoomCost: '0',
    totalRoomSelling: '0',
    specialRequests: '',
    allocatedTo: [],
    roomNumbers: [],
    imageAssetId: '',
    imageBlobName: '',
  };
}

/** What a booking's room takes over from a picked one as it is. */
const PICKED = [
  ...['roomType', 'mealPlan', 'roomCount', 'occupancy', 'paxDistribution', 'rateType', '_rateType'],
  ...['roomRatePerNight', '_sellingPerNight', 'totalRoomCost', 'totalRoomSelling', '_roomOnlyCost', '_roomOnlySelling'],
  ...['extraBedChargePerBed', '_extraBedSellingPerBed', 'extraBedPriceBasis', '_extraBedAvailable'],
  ...['extraBedChildChargePerBed', 'extraBedChildSellingPerBed', 'childPolicy'],
  ...['imageAssetId', 'imageBlobName', '_hasSeasonalPricing', '_pricingBreakdown'],
];

export function roomFromCatalogConfig(picked: RoomLine, stayNights: readonly number[] = []): EditedRoom {
  const taken = Object.entries(picked).filter(([field, value]) => PICKED.includes(field) && value != null);
  const room: EditedRoom = {
    ...newCustomRoom(picked.nights?.length ? picked.nights : stayNights),
    ...Object.fromEntries(taken),
    roomTypeId: picked.catalogRoomId,
    _fromCatalog: true,
  };
  // The picker's totals are for one person in each room.
  return isPerPerson(room) ? calculateRoomTotals(room) : room;
}
