import { ASSUMED_CHILD_AGE, type PartyCounts } from '@/models/line/PartyCounts';
import { type RoomParty, splitParty } from '@/models/line/splitParty';
import { countOrZero } from '../countOrZero';
import type { HotelStay } from '../HotelStay';
import { calculateRoomLineTotals, extraBedsOf } from '../rates/calculateRoomLineTotals';
import { buildCustomRoomLine } from '../rooms/buildCustomRoomLine';
import { isPerPerson, type RoomLine } from '../rooms/RoomLine';
import { withFieldChange } from '../rooms/withFieldChange';
import type { StayDraft } from '../StayDraft';
import { stayNightsOf } from '../stayNights';
import { capacityOfRoom, OCCUPANCY_CAPACITY } from './capacityOfRoom';
import { guestsOn } from './guestsOn';

type TripParty = Pick<StayDraft, 'pax' | 'childAges'>;

/** The travellers who have no room on any of these nights of the stay. Without a trip party the first room is for two. */
export function paxForNewRoom(
  stay: Pick<HotelStay, 'rooms'>,
  { pax, childAges }: TripParty,
  nights: readonly number[],
): RoomParty {
  if (pax.adults + pax.children + pax.infants === 0) {
    return { adults: stay.rooms.length > 0 ? 0 : 2, children: 0, infants: 0, childAges: [] };
  }
  const seated = (kind: keyof PartyCounts) => Math.max(0, ...nights.map((night) => guestsOn(night, stay.rooms)[kind]));
  const children = Math.max(0, pax.children - seated('children'));
  return {
    adults: Math.max(0, pax.adults - seated('adults')),
    children,
    infants: Math.max(0, pax.infants - seated('infants')),
    childAges: Array.from(
      { length: children },
      (_, child) => childAges[seated('children') + child] || ASSUMED_CHILD_AGE,
    ),
  };
}

/** A room's party as far as its contract takes it, and whom it is too small for. They join guests who have a new room. */
function partedParty(line: RoomLine, joining: RoomParty): { stays: RoomParty; leaves: RoomParty } {
  const childAges = line.paxDistribution?.childAges ?? [];
  const party: RoomParty = { adults: 0, children: 0, infants: 0, ...line.paxDistribution, childAges };
  const limits = capacityOfRoom(line);
  const rooms = Math.max(1, countOrZero(line.roomCount));
  let adults = Math.min(party.adults, limits.maxAdults * rooms);
  let children = Math.min(party.children, limits.maxChildren * rooms);
  while (adults + children > limits.maxTotal * rooms) {
    // The new room needs an adult too.
    const hasAdult = joining.adults + party.adults > adults;
    if (children > 0 && (hasAdult || adults < 2)) children -= 1;
    else adults -= 1;
  }
  const infants = limits.infantsAllowed ? Math.min(party.infants, limits.maxInfants * rooms) : 0;
  const youngLeave = children < party.children || infants < party.infants;
  if (youngLeave && adults > 1 && joining.adults + party.adults === adults) adults -= 1;
  return {
    stays: { adults, children, infants, childAges: party.childAges.slice(0, children) },
    leaves: {
      adults: party.adults - adults,
      children: party.children - children,
      infants: party.infants - infants,
      childAges: party.childAges.slice(children),
    },
  };
}

/** The line for those who stay in it, without the extra beds that nobody needs any more. */
function withFewerGuests(line: RoomLine, party: RoomParty): RoomLine {
  const seated = withFieldChange(line, 'paxDistribution', party);
  const ownBeds = OCCUPANCY_CAPACITY[line.occupancy ?? 'double'] * Math.max(1, countOrZero(line.roomCount));
  const extraBedCount = Math.max(0, party.adults + party.children - ownBeds);
  if (extraBedsOf(line) <= extraBedCount) return seated;
  return calculateRoomLineTotals({ ...seated, extraBedRequired: extraBedCount > 0, extraBedCount });
}

/**
 * Who sleeps in a new room on these nights, and the stay's other rooms. Where the one before it for the same nights
 * holds more than its contract allows, those who are too many come over.
 */
function seatsFor(
  nights: readonly number[],
  stay: HotelStay,
  draft: TripParty,
): { rooms: RoomLine[]; party: RoomParty } {
  const party = paxForNewRoom(stay, draft, nights);
  const isAlike = (line: RoomLine) => String(line.nights?.length ? line.nights : stayNightsOf(stay)) === String(nights);
  const before = stay.rooms.filter(isAlike).at(-1);
  if (!before || !capacityOfRoom(before).fromContract) return { rooms: stay.rooms, party };

  const { stays, leaves } = partedParty(before, party);
  if (leaves.adults + leaves.children + leaves.infants === 0) return { rooms: stay.rooms, party };
  return {
    rooms: stay.rooms.map((line) => (line === before ? withFewerGuests(line, stays) : line)),
    party: {
      adults: party.adults + leaves.adults,
      children: party.children + leaves.children,
      infants: party.infants + leaves.infants,
      childAges: [...leaves.childAges, ...party.childAges],
    },
  };
}

/** A blank room to be priced by hand. */
export function newCustomRoom(stay: HotelStay, draft: TripParty): RoomLine {
  const nights = stayNightsOf(stay);
  return buildCustomRoomLine({ pax: seatsFor(nights, stay, draft).party, nights });
}

/** The stay with such a room, once it has its price. */
export function withCustomRoom(stay: HotelStay, room: RoomLine, draft: TripParty): HotelStay {
  return { ...stay, rooms: [...seatsFor(room.nights ?? [], stay, draft).rooms, room] };
}

/** A per-person rate charges a line's party in each of its rooms: such rooms get a line each, and share the party. */
export function seatedLines(line: RoomLine, party: RoomParty): RoomLine[] {
  const seats =
    isPerPerson(line) && Number(line.roomCount) > 1
      ? splitParty(party, party.childAges, Number(line.roomCount)).map((pax) => ({
          roomCount: 1,
          paxDistribution: pax,
        }))
      : [{ paxDistribution: party }];
  return seats.map((seated) => calculateRoomLineTotals({ ...line, ...seated }));
}

/** The stay with a room from the catalogue, seated and priced. The first terms of cancellation hold for the stay. */
export function withCatalogueRoom(
  stay: HotelStay,
  line: RoomLine,
  extras: Pick<HotelStay, 'cancellationSchedule'>,
  draft: TripParty,
): HotelStay {
  const cancellationSchedule = stay.cancellationSchedule ?? extras.cancellationSchedule;
  const { rooms, party } = seatsFor(line.nights ?? [], stay, draft);
  return {
    ...stay,
    rooms: [...rooms, ...seatedLines(line, party)],
    ...(cancellationSchedule && { cancellationSchedule }),
  };
}
