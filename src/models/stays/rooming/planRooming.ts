// The app does not use it yet: a saved package's rooms for another party.
import type { RoomLine } from '../rooms/RoomLine';
import { type TemplateRoom, templateRoomToQuotationRoom } from '../rooms/templateRoomToQuotationRoom';
import { type RoomingPreference, solveRooming } from './solveRooming';

export type RoomingParty = {
  adults?: number;
  children?: number;
  infants?: number;
  childAges?: (number | null)[];
  preference?: RoomingPreference;
};

/** Room lines with what the user should know of them, or the question that stands in their way. */
export type RoomingResult = { rooms: RoomLine[] | null; reasons: string[]; ask: string | null };

type Options = {
  /** Prices a line whose occupancy is not that of its template room. */
  priceOccupancy?: (line: RoomLine, template: TemplateRoom) => RoomLine;
};

/** The rooms of a saved package's stay, seated anew for another party. */
export function planRooming(
  templateRooms: readonly TemplateRoom[] | null | undefined,
  { preference, ...party }: RoomingParty,
  { priceOccupancy }: Options = {},
): RoomingResult {
  const { lines, reasons, ask } = solveRooming<TemplateRoom>({ templateRooms, party, preference });
  if (ask !== null) return { rooms: null, reasons, ask };

  const rooms = lines.map(({ source, roomCount, occupancy, pax }): RoomLine => {
    const line: RoomLine = {
      ...templateRoomToQuotationRoom(source),
      roomCount,
      occupancy,
      paxDistribution: pax,
      // The template's beds were for its own party.
      extraBedRequired: false,
      extraBedCount: 0,
    };
    return priceOccupancy && occupancy !== (source.occupancy || 'double') ? priceOccupancy(line, source) : line;
  });
  return { rooms, reasons, ask: null };
}

export function buildRoomingPlan(
  templateRooms: readonly TemplateRoom[] | null | undefined,
  party: RoomingParty,
): RoomLine[] {
  return planRooming(templateRooms, party).rooms ?? [];
}
