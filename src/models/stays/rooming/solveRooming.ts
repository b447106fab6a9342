/*
 * Turns a party and the room types of a saved stay into room lines, or into one question when no
 * type can seat it. The types are tried in their saved order, and each is tried with a growing
 * number of rooms until seatParty finds places for everyone. The first type that works wins; its
 * rooms are then grouped into lines, and the reasons explain what was assumed, changed or left
 * out. A plan has either lines and a null ask, or no lines and a question, so callers test ask
 * first.
 */
import { toNumber } from '@/core/money/toNumber';
import { joinLabels } from '@/core/text/joined';
import { plural } from '@/core/text/plural';
import { type Occupancy, occupancyFor } from '@/models/line/PartyCounts';
import type { RoomParty } from '@/models/line/splitParty';
import { toNum } from '@/models/line/toNum';
import { isPerPerson, type RoomLine } from '../rooms/RoomLine';
import { capacityOfRoom, type SeatingLimits } from './capacityOfRoom';
import { asAdults, childrenIn, type SeatedParty, seatParty } from './seatParty';

/** A room line of a saved package, as far as seating reads it. */
export type SeatedRoomType = Pick<
  RoomLine,
  | 'roomType'
  | 'roomTypeId'
  | 'catalogRoomId'
  | 'occupancy'
  | 'catalogCapacity'
  | '_catalogCapacity'
  | 'childPolicy'
  | 'extraBedCount'
  | 'rateType'
  | '_rateType'
>;

/**
 * Only 'twoPerRoom' changes the seating; 'fewest' and no preference give the same result.
 */
export type RoomingPreference = 'fewest' | 'twoPerRoom';

type Party = {
  adults?: unknown;
  children?: unknown;
  infants?: unknown;
  childAges?: readonly unknown[] | null;
};

type Request<Room> = {
  templateRooms?: readonly Room[] | null;
  party?: Party | null;
  preference?: RoomingPreference;
};

/** Rooms of one type, occupancy and party. `pax` is the party of all of them together. */
type RoomingLine<Room> = { source: Room; roomCount: number; occupancy: Occupancy; pax: RoomParty };

/** Either lines with what the user should know of them, or one question. */
export type RoomingPlan<Room> = { lines: RoomingLine<Room>[]; reasons: string[]; ask: string | null };

/**
 * It has no capacity of its own, so a plan built on it carries the reason that says what was
 * assumed.
 */
const DEFAULT_ROOM: SeatedRoomType = { roomType: 'Standard Room', occupancy: 'double' };

/**
 * Seats a party in the first room type of a saved stay that takes it, in as few rooms as the contract allows.
 * @public
 */
export function solveRooming<Room extends SeatedRoomType>(request: Request<Room>): RoomingPlan<Room | SeatedRoomType> {
  const adults = wholeCount(request.party?.adults);
  const children = wholeCount(request.party?.children);
  const infants = wholeCount(request.party?.infants);
  // One entry for each child: surplus ages are not read, and a list that is too short still leaves
  // an entry for every child, so nobody is dropped from the seating.
  const ages = Array.from({ length: children }, (_, child) => toNumber(request.party?.childAges?.[child]));
  if (adults < 1) return question('Every room needs an adult — add at least one adult to the party.');

  const roomTypes = distinctTypes<Room | SeatedRoomType>(
    request.templateRooms?.length ? request.templateRooms : [DEFAULT_ROOM],
  );
  // Holds the question of the type refused last. There is at least one type to try, so it is
  // filled whenever the loop ends without a plan.
  let ask = '';
  for (const room of roomTypes) {
    const capacity = capacityOfRoom(room);
    // The cap also covers older children, since they take adult places. A room for four becomes
    // one for two, while a room for one stays as it is; the other limits do not change.
    const limits =
      request.preference === 'twoPerRoom' ? { ...capacity, maxAdults: Math.min(2, capacity.maxAdults) } : capacity;
    // More rooms would not help here, so the type is passed over before any seating, with a
    // question that names the real obstacle.
    if (infants > 0 && !limits.infantsAllowed) {
      ask = `${room.roomType || 'This room'} does not accept infants — choose another room type or hotel.`;
      continue;
    }

    const party: SeatedParty = { adults, infants, ...splitByBand(ages, room) };
    const seated = seatInFewest(party, limits);
    if (seated) {
      const reasons = [
        ...seatingReasons(room, party, limits, seated.length),
        ...typeReasons(room, roomTypes),
        ...missingAgeReasons(ages),
      ];
      return { lines: groupRooms(room, seated), reasons, ask: null };
    }
    const partyText = describeParty(adults, children, infants, ages);
    ask = `${partyText} cannot be seated in ${room.roomType || 'these'} rooms within the contract — set the rooms by hand.`;
  }
  return question(ask);
}

/** "2 adults, 2 children (5, 8) and 1 infant" */
export function describeParty(
  adults: number,
  children: number,
  infants: number,
  ages: readonly unknown[] = [],
): string {
  const known = ages.map(toNumber).filter((age) => age !== null);
  const parts = [plural(adults, 'adult')];
  if (children > 0) {
    parts.push(plural(children, 'child', 'children') + (known.length > 0 ? ` (${known.join(', ')})` : ''));
  }
  if (infants > 0) parts.push(plural(infants, 'infant'));
  return joinLabels(parts);
}

function question(ask: string): RoomingPlan<never> {
  return { lines: [], reasons: [], ask };
}

function wholeCount(value: unknown): number {
  // Text that is not a number counts as 0, a negative number as 0, and 2.7 as 2.
  return Math.max(0, Math.floor(Number(value) || 0));
}

function distinctTypes<Room extends SeatedRoomType>(rooms: readonly Room[]): Room[] {
  const byType = new Map<string, Room>();
  for (const room of rooms) {
    // The first line of a type stands for all its lines, and the Map keeps the order in which
    // types are tried. Lines with neither an id nor a name count as one type.
    const type = room.roomTypeId || room.catalogRoomId || room.roomType || 'room';
    if (!byType.has(type)) byType.set(type, room);
  }
  return [...byType.values()];
}

/** A child whose age is not known stays within the band. */
function splitByBand(ages: (number | null)[], room: SeatedRoomType) {
  const bandTo = toNumber(room.childPolicy?.bandTo);
  // The upper end itself is within the band: with bandTo 11, a child of 11 is younger and one of
  // 12 older. Without an upper end nobody is older.
  const isOlder = (age: number | null) => age !== null && bandTo !== null && age > bandTo;
  return { olderChildren: ages.filter(isOlder), youngerChildren: ages.filter((age) => !isOlder(age)) };
}

/** Never more rooms than adults. */
function seatInFewest(party: SeatedParty, limits: SeatingLimits): SeatedParty[] | null {
  // Fewer rooms could not hold everyone in an adult's place: 2 adults and 1 older child at two per
  // room give ceil(3 / 2) = 2. Limits on children and on the total are not in this estimate, so
  // the loop may have to go higher. The inner maximum prevents division by zero.
  const fewest = Math.max(1, Math.ceil(asAdults(party) / Math.max(1, limits.maxAdults)));
  // seatParty spreads the adults evenly, so stopping at the number of adults leaves at least one
  // in each room.
  for (let roomCount = fewest; roomCount <= party.adults; roomCount += 1) {
    const seated = seatParty(party, limits, roomCount);
    if (seated) return seated;
  }
  return null;
}

/** Rooms with a like party form one line, but for rates per person: those depend on who sleeps in each room. */
function groupRooms<Room extends SeatedRoomType>(source: Room, rooms: SeatedParty[]): RoomingLine<Room>[] {
  const lines = new Map<string, RoomingLine<Room>>();
  for (const [index, room] of rooms.entries()) {
    const { adults, olderChildren, youngerChildren, infants } = room;
    // Ages are not part of the shape: two rooms with one adult and one younger child each share a
    // line even if the children are 4 and 7.
    const shape = [adults, olderChildren.length, youngerChildren.length, infants].join();
    const key = isPerPerson(source) ? String(index) : shape;
    const line = lines.get(key);
    const pax = line?.pax ?? { adults: 0, children: 0, infants: 0, childAges: [] };
    // Setting an existing key again keeps the line's place in the order. Unknown ages are left
    // out, so childAges can be shorter than children; resolveChildBuckets counts such children as
    // within the band.
    lines.set(key, {
      source,
      roomCount: (line?.roomCount ?? 0) + 1,
      occupancy: occupancyFor(asAdults(room)),
      pax: {
        adults: pax.adults + adults,
        children: pax.children + childrenIn(room),
        infants: pax.infants + infants,
        childAges: [...pax.childAges, ...[...olderChildren, ...youngerChildren].filter((age) => age !== null)],
      },
    });
  }
  return [...lines.values()];
}

function seatingReasons(room: SeatedRoomType, party: SeatedParty, limits: SeatingLimits, roomCount: number): string[] {
  const name = room.roomType || 'this room';
  const { olderChildren, youngerChildren } = party;
  const reasons: string[] = [];
  if (!limits.fromContract) {
    reasons.push(
      `No room capacity is on file for ${name} — assumed ${limits.maxAdults} adults and one child per room.`,
    );
  }
  // Shown only for older children, whom splitByBand finds only when the upper end is known.
  const band = `${toNum(room.childPolicy?.bandFrom)}–${toNumber(room.childPolicy?.bandTo)}`;
  for (const age of olderChildren) {
    reasons.push(`${age} yrs is above ${name}'s ${band} child band, so they are seated and priced as an adult.`);
  }
  if (olderChildren.length > 0 && limits.fromContract && limits.maxExtraBeds > 0 && roomCount > 1) {
    // As younger children they no longer use up adult places, but still count towards the limits
    // on children and on the total. seatParty builds new rooms for this trial, so the seating
    // already found stays as it is.
    const allYounger = { ...party, olderChildren: [], youngerChildren: [...olderChildren, ...youngerChildren] };
    if (seatParty(allYounger, limits, roomCount - 1)) {
      reasons.push(
        'One room fewer would do with an extra bed for the older child — set it on the room card if the family prefers.',
      );
    }
  }
  // The lines of a plan have no bed count, and planRooming sets it to 0, so the user has to be
  // told.
  if (Number(room.extraBedCount) > 0) {
    reasons.push(
      `The package's extra bed on ${name} was sized for its own party and was not carried — add one if this family needs it.`,
    );
  }
  return reasons;
}

function typeReasons(used: SeatedRoomType, roomTypes: SeatedRoomType[]): string[] {
  const [first] = roomTypes;
  if (roomTypes.length < 2) return [];
  const name = used.roomType || 'this room';
  // Compared by identity, which works because the used room is taken from this same list.
  return first === used
    ? [
        `The package mixed room types; the rooming was rebuilt on ${name} — add another type on the hotel card if the family wants it.`,
      ]
    : [`${first?.roomType || 'The first room type'} could not seat this party, so ${name} was used.`];
}

function missingAgeReasons(ages: (number | null)[]): string[] {
  const missing = ages.filter((age) => age === null).length;
  if (missing === 0) return [];
  const children = missing === 1 ? 'One child has' : `${missing} children have`;
  return [`${children} no age — enter it so the hotel's child band can price them.`];
}
