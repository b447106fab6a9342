import { ASSUMED_CHILD_AGE } from '@/models/line/PartyCounts';
import { type RoomParty, splitParty } from '@/models/line/splitParty';
import type { HotelStay } from '../HotelStay';
import { calculateRoomLineTotals } from '../rates/calculateRoomLineTotals';
import { buildCustomRoomLine } from '../rooms/buildCustomRoomLine';
import { isPerPerson, type RoomLine } from '../rooms/RoomLine';
import type { StayDraft } from '../StayDraft';
import { stayNightsOf } from '../stayNights';
import { calculatePaxByCategory } from '../validateAccommodation';

type TripParty = Pick<StayDraft, 'pax' | 'childAges'>;

/** The travellers who have no room in the stay yet. Without a trip party the first room is for two. */
export function paxForNewRoom(stay: Pick<HotelStay, 'rooms'>, { pax, childAges }: TripParty): RoomParty {
  if (pax.adults + pax.children + pax.infants === 0) {
    return { adults: stay.rooms.length > 0 ? 0 : 2, children: 0, infants: 0, childAges: [] };
  }
  const seated = calculatePaxByCategory(stay.rooms);
  const children = Math.max(0, pax.children - seated.children);
  return {
    adults: Math.max(0, pax.adults - seated.adults),
    children,
    infants: Math.max(0, pax.infants - seated.infants),
    childAges: Array.from({ length: children }, (_, child) => childAges[seated.children + child] || ASSUMED_CHILD_AGE),
  };
}

/** A blank room to be priced by hand. */
export function newCustomRoom(stay: HotelStay, draft: TripParty): RoomLine {
  return buildCustomRoomLine({ pax: paxForNewRoom(stay, draft), nights: stayNightsOf(stay) });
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
  return {
    ...stay,
    rooms: [...stay.rooms, ...seatedLines(line, paxForNewRoom(stay, draft))],
    ...(cancellationSchedule && { cancellationSchedule }),
  };
}
