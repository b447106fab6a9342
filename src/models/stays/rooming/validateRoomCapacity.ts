/*
 * Checks a priced room line against its property's terms and returns messages, an empty list
 * meaning nothing to report. One function compares the average room of the line with the
 * contract's limits; the other looks at the whole line's children and how they will be charged.
 * Both count extra beds through bedsOf, so a switched-off bed has no effect in either.
 */
import { plural } from '@/core/text/plural';

import { countOrZero } from '../countOrZero';
import type { RoomLine } from '../rooms/RoomLine';

/** A limit that the contract states; 0 is one. */
function limit(value: unknown): number | null {
  // Number turns null and an empty string into 0, which would read as a stated limit of none; NaN
  // keeps them apart from a real 0.
  const stated = value === null || value === undefined || value === '' ? Number.NaN : Number(value);
  return Number.isFinite(stated) && stated >= 0 ? stated : null;
}

/** A count left behind by a switched-off extra bed takes none. */
const bedsOf = (line: RoomLine) => (line.extraBedRequired === false ? 0 : countOrZero(line.extraBedCount));

/** Whether the line's party, shared out over its rooms, fits what the property's contract allows in one. */
export function validateRoomCapacity(line: RoomLine, prefix = 'Room:'): string[] {
  const rooms = Math.max(1, countOrZero(line.roomCount));
  // Rounded up, so that the fuller room is judged: 5 adults in 2 rooms count as 3.
  const perRoom = (value: unknown) => Math.ceil(countOrZero(value) / rooms);
  const party = line.paxDistribution;
  const adults = perRoom(party?.adults);
  const children = perRoom(party?.children);
  const infants = perRoom(party?.infants);
  const beds = perRoom(bedsOf(line));
  const guests = adults + children;

  const problems: string[] = [];
  if (beds > guests) problems.push(`${beds} extra bed(s) but only ${guests} guest(s) to sleep in them`);

  const contract = line.catalogCapacity ?? line._catalogCapacity;
  if (contract) {
    // For adults, guests and infants a 0 skips the check. Children and beds go through limit
    // instead, where 0 forbids them.
    const maxAdults = countOrZero(contract.maxAdults);
    const maxGuests = countOrZero(contract.maxTotalOccupancy);
    // A contract that is silent on extra beds allows one per room, unless the line says that none
    // is available.
    const maxBeds = line._extraBedAvailable === false ? 0 : (limit(contract.maxExtraBeds) ?? 1);
    const maxChildren = limit(contract.maxChildren);
    const maxInfants = countOrZero(contract.maxInfants);

    if (maxAdults && adults > maxAdults) {
      problems.push(`${adults} adults in a room the contract limits to ${maxAdults}`);
    }
    if (maxGuests && guests > maxGuests) {
      problems.push(`${guests} guests exceed the room's maximum occupancy of ${maxGuests}`);
    }
    if (beds > 0 && maxBeds === 0) problems.push('This room type does not take an extra bed');
    else if (beds > maxBeds) problems.push(`${beds} extra beds in a room the contract limits to ${maxBeds}`);
    if (maxChildren !== null && children > maxChildren) {
      problems.push(`${children} children in a room the contract limits to ${maxChildren}`);
    }
    if (infants > 0 && contract.infantsAllowed === false) problems.push('This room type does not accept infants');
    else if (maxInfants && infants > maxInfants) {
      problems.push(`${infants} infants in a room the contract limits to ${maxInfants}`);
    }
  }
  return problems.map((problem) => `${prefix} ${problem}`);
}

/** Children whom the hotel will charge otherwise than the family may expect. */
export function collectChildBandWarnings(line: RoomLine, prefix = 'Room:'): string[] {
  const { bandFrom, bandTo, noBedChargePerChild } = line.childPolicy ?? {};
  if (bandFrom === undefined || bandFrom === null || bandTo === undefined || bandTo === null) return [];

  const party = line.paxDistribution;
  const above = (party?.childAges ?? []).filter((age) => Number(age) > Number(bandTo)).length;
  // Beds go to children not above the band first. With ages 4, 7 and 14, a band up to 11 and one
  // bed, 3 - 1 - 1 leaves one child sharing.
  const sharing = Math.max(0, countOrZero(party?.children) - above - bedsOf(line));

  const warnings: string[] = [];
  if (above > 0) {
    const who = above === 1 ? '1 child is' : `${above} children are`;
    const band = `${bandFrom}–${bandTo}`;
    warnings.push(
      `${prefix} ${who} above the property's child age band (${band}) — the hotel will charge them as adults`,
    );
  }
  // Written as a negation so that a missing charge or one that is not a number also warns, like a
  // charge of 0.
  if (sharing > 0 && !(Number(noBedChargePerChild) > 0)) {
    const who = plural(sharing, 'child', 'children');
    const are = sharing === 1 ? 'is' : 'are';
    warnings.push(
      `${prefix} ${who} sharing without an extra bed ${are} quoted free — confirm the property's child-no-bed rate`,
    );
  }
  return warnings;
}
