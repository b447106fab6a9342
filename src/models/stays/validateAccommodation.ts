/*
 * Checks stored stays and gathers every problem as a message instead of stopping at the first. A
 * list of stays goes through one check per stay, which looks at the hotel and dates, then hands
 * each room on for its own fields, party and capacity. Given a trip party, it also compares the
 * people summed over that stay's rooms with it. The list result keeps the failing stays with their
 * positions, and a formatter turns it into text.
 */
import type { PartyCounts } from '@/models/line/PartyCounts';

import type { AccommodationEntry } from './AccommodationEntry';
import { validateRoomCapacity } from './rooming/validateRoomCapacity';
import type { RoomLine } from './rooms/RoomLine';

type CheckedStay = Pick<AccommodationEntry, 'hotelName' | 'checkInDate' | 'checkOutDate' | 'rooms'>;
type Party = PartyCounts | null | undefined;

/**
 * Number('') and Number(null) are both 0, so blanks must be ruled out before any numeric test, or
 * a missing field would pass as zero. 0 itself is not blank.
 */
const isBlank = (value: unknown) => value === undefined || value === null || value === '';
/** An amount of 0 is one. */
const isAmount = (value: unknown) => !isBlank(value) && !(Number(value) < 0);
/**
 * Here 0 passes, but text that reads as NaN fails, because NaN >= 0 is false.
 */
const isCount = (value: unknown) => !isBlank(value) && Number(value) >= 0;

/**
 * Sums people by kind over the room lines; a missing or unreadable count adds 0. The room count is
 * not multiplied in: a line of 2 rooms holding 4 adults counts 4, not 8.
 */
export function calculatePaxByCategory(rooms: readonly RoomLine[]): PartyCounts {
  const sum = (kind: keyof PartyCounts) =>
    rooms.reduce((total, room) => total + (Number(room.paxDistribution?.[kind]) || 0), 0);
  return { adults: sum('adults'), children: sum('children'), infants: sum('infants') };
}

const personsOf = ({ adults, children, infants }: PartyCounts) => adults + children + infants;

function calculateTotalPax(rooms: readonly RoomLine[]): number {
  return personsOf(calculatePaxByCategory(rooms));
}

/** What is missing or wrong in a stored stay. A trip party, where given, must be the one that its rooms hold. */
export function validateAccommodation(
  stay: CheckedStay,
  tripParty: Party = null,
  { requireDates = true }: { requireDates?: boolean } = {},
): string[] {
  const { checkInDate, checkOutDate, rooms } = stay;
  const problems: string[] = [];
  if (!stay.hotelName?.trim()) problems.push('Hotel name is required');
  // Without requireDates a missing date passes, but two given dates must still be in order.
  if (requireDates && !checkInDate) problems.push('Check-in date is required');
  if (requireDates && !checkOutDate) problems.push('Check-out date is required');
  // Equal dates are refused too.
  if (checkInDate && checkOutDate && Date.parse(checkOutDate) <= Date.parse(checkInDate)) {
    problems.push('Check-out date must be after check-in date');
  }
  // Rooms are numbered from 1 in the messages, so the first room reads "Room 1:".
  if (rooms?.length) problems.push(...rooms.flatMap((room, index) => validateRoomConfiguration(room, index + 1)));
  else problems.push('At least one room configuration is required');
  return tripParty ? [...problems, ...partyDifferences(rooms ?? [], tripParty)] : problems;
}

function partyDifferences(rooms: readonly RoomLine[], trip: PartyCounts): string[] {
  const housed = calculatePaxByCategory(rooms);
  const differences: string[] = [];
  // Infants count as persons in both totals.
  if (personsOf(housed) !== personsOf(trip)) {
    differences.push(
      `Total pax across all rooms (${personsOf(housed)}) doesn't match trip traveller count (${personsOf(trip)})`,
    );
  }
  // With nobody housed, the total above already tells the whole difference; a line per kind would
  // only repeat it.
  if (personsOf(housed) === 0) return differences;
  // Kinds can differ while totals agree: rooms with 2 adults and 1 child against a trip of 3
  // adults both total 3, yet adults (2 and 3) and children (1 and 0) are each reported.
  for (const kind of ['adults', 'children', 'infants'] as const) {
    if (housed[kind] !== trip[kind]) {
      differences.push(`Total ${kind} (${housed[kind]}) doesn't match trip ${kind} count (${trip[kind]})`);
    }
  }
  return differences;
}

function validateRoomConfiguration(room: RoomLine, roomNumber = 1): string[] {
  const prefix = `Room ${roomNumber}:`;
  const problems: string[] = [];
  if (!room.roomType?.trim()) problems.push('Room type is required');
  // The negated test also catches a missing or unreadable count, since NaN >= 1 is false.
  if (!(Number(room.roomCount) >= 1)) problems.push('Room count must be at least 1');
  if (!room.occupancy) problems.push('Occupancy type is required');
  problems.push(...partyProblems(room.paxDistribution));
  if (room.extraBedRequired) {
    if (!(Number(room.extraBedCount) >= 1)) problems.push('Extra bed count is required when extra bed is needed');
    if (!isAmount(room.extraBedChargePerBed)) problems.push('Extra bed charge must be >= 0');
  }
  if (!isAmount(room.roomRatePerNight)) problems.push('Room rate per night is required and must be >= 0');
  // Only the problems found here get the prefix added; validateRoomCapacity is handed it, and its
  // messages are taken as they come.
  return [...problems.map((problem) => `${prefix} ${problem}`), ...validateRoomCapacity(room, prefix)];
}

function partyProblems(party: RoomLine['paxDistribution']): string[] {
  if (!party) return ['Pax distribution is required'];
  // Each kind must be stated, even when none travel: infants of 0 pass, blank infants don't.
  const problems = (['adults', 'children', 'infants'] as const)
    .filter((kind) => !isCount(party[kind]))
    .map((kind) => `Number of ${kind} is required`);

  const children = Number(party.children) || 0;
  const ages = Array.isArray(party.childAges) ? party.childAges : [];
  // Ages are checked one by one only once their number fits: 3 children with 2 ages give a single
  // message about the count.
  if (children > 0 && ages.length !== children) {
    problems.push(`Number of child ages (${ages.length}) must match number of children (${children})`);
  } else if (children > 0) {
    ages.forEach((age, index) => {
      // isCount comes first because a blank age would otherwise turn into 0 and pass as a valid
      // age.
      const isAge = isCount(age) && Number(age) <= 17;
      if (!isAge) problems.push(`Child ${index + 1} age must be between 0 and 17`);
    });
  }
  // Wraps the party as a one-room list to reuse the sum, in which blank counts are 0. A party with
  // all three blank thus gets this message besides the three above.
  if (calculateTotalPax([{ paxDistribution: party }]) === 0) problems.push('At least one person is required');
  return problems;
}

export type AccommodationErrors = {
  isValid: boolean;
  errors: { index: number; hotelName: string; errors: string[] }[];
};

/** @public */
export function validateAllAccommodations(stays: readonly CheckedStay[], tripParty: Party = null): AccommodationErrors {
  // The index is taken before the filter, so it points into the given list: if only the third stay
  // fails, its index is 2. Each stay is held against the full trip party by itself.
  const errors = stays
    .map((stay, index) => ({
      index,
      hotelName: stay.hotelName || 'Unnamed Hotel',
      errors: validateAccommodation(stay, tripParty),
    }))
    .filter((stay) => stay.errors.length > 0);
  return { isValid: errors.length === 0, errors };
}

/** One paragraph for each hotel, its problems as a list. @public */
export function formatValidationErrors({ errors }: AccommodationErrors): string {
  return errors
    .map((stay) => [`${stay.hotelName}:`, ...stay.errors.map((problem) => `  • ${problem}`)].join('\n'))
    .join('\n\n');
}
