/*
 * Checks one hotel of a package, its rooms, and whether the rooms fit the party. checkHotel first
 * looks at the name and at whether there are rooms at all, and stops there if there are none. Each
 * room then goes through checkRoom, which covers its type, guests, contract limits and price. Only
 * after that are the rooms taken together and compared night by night with the travellers. All
 * findings go to the list in the scope, under a path and a label built from package, hotel and
 * room.
 */
import { joinLabels } from '@/core/text/joined';
import { partyParts } from '@/models/line/describeParty';
import type { PartyCounts } from '@/models/line/PartyCounts';
import { toNum } from '@/models/line/toNum';
import { nightsText } from '@/models/stays/analyseStayCoverage';
import { guestsOn } from '@/models/stays/rooming/guestsOn';
import { collectChildBandWarnings, validateRoomCapacity } from '@/models/stays/rooming/validateRoomCapacity';
import type { RoomLine } from '@/models/stays/rooms/RoomLine';
import type { RoomForm, StayForm } from '../../document/PackageOption';
import { type Findings, type PackageScope, type Report, reportTo } from './ValidationIssue';

const SECTION = 'Accommodations';

/**
 * Both 0 and 17 are allowed. It takes any value because ages in a stored room may not be numbers,
 * and checkDraft uses the same rule for the ages of the party.
 */
export const isChildAge = (age: unknown): boolean => toNum(age) >= 0 && toNum(age) <= 17;

function checkGuests({ paxDistribution: party }: RoomForm, { error, warn }: Report): void {
  if (toNum(party?.adults) < 1) {
    warn(
      'ROOM_NO_ADULT',
      '.paxDistribution.adults',
      'No adults assigned. Typically, each room should have at least one adult guest.',
    );
  }
  const children = toNum(party?.children);
  // Without children any ages left in the list are not looked at.
  if (children <= 0) return;
  // Anything that is not a list counts as no ages, so two children without one give "2 child(ren)
  // listed but only 0 age(s) provided".
  const ages = Array.isArray(party?.childAges) ? party.childAges : [];
  if (ages.length !== children) {
    error(
      'CHILD_AGES_MISMATCH',
      '.paxDistribution.childAges',
      `${children} child(ren) listed but only ${ages.length} age(s) provided. Hotels require each child's age for accurate pricing.`,
    );
  }
  // Runs even when the count was wrong, so a room can bring both errors. Each bad age gets an
  // error of its own, with its index in the path.
  for (const [index, age] of ages.entries()) {
    if (isChildAge(age)) continue;
    error(
      'INVALID_CHILD_AGE',
      `.paxDistribution.childAges[${index}]`,
      `Child age must be between 0 and 17 years. Age "${age}" is invalid.`,
    );
  }
}

function checkPrice(room: RoomForm, { warn }: Report): void {
  const cost = toNum(room.totalRoomCost);
  const sell = toNum(room.totalRoomSelling);
  // The branches depend on their order, and a room gets one warning at most. 0 and 0 has to be
  // caught first, or it would pass as selling at cost. Then 5,000 and 0 is below cost, 100 and 100
  // is at cost, and 0 and 120 reaches the last branch, where a cost of 0 is sure to have a selling
  // price.
  if (cost <= 0 && sell <= 0) {
    warn(
      'ACCOMMODATION_UNPRICED',
      '.totalRoomSelling',
      "This room has no price. Either price it or remove it — it currently adds nothing to the package but appears on the customer's stay plan.",
    );
  } else if (cost > sell) {
    warn(
      'ACCOMMODATION_SELLING_BELOW_COST',
      '.totalRoomSelling',
      `Selling price (${sell}) is below cost (${cost}) — this room loses money on every night.`,
    );
  } else if (sell === cost) {
    warn(
      'ACCOMMODATION_SELLING_AT_COST',
      '.totalRoomSelling',
      'Selling at exactly cost — zero margin on this room. If that is deliberate, ignore this; otherwise set a selling price.',
    );
  } else if (cost === 0) {
    warn(
      'ACCOMMODATION_NO_COST',
      '.totalRoomCost',
      'No cost recorded, so this room reports 100% margin and will overstate the package profit.',
    );
  }
}

function checkRoom(room: RoomForm, findings: Findings, path: string, prefix: string): void {
  const report = reportTo(findings, SECTION, path, prefix);
  if (!room.roomType?.trim()) {
    report.error(
      'ROOM_TYPE_REQUIRED',
      '.roomType',
      'Room type is required (e.g., "Deluxe Room", "Suite", "Standard").',
    );
  }
  checkGuests(room, report);
  // The contract's rules read none of the amounts in which the two forms of a room differ, and write their own prefix.
  const line = room as RoomLine;
  // Made without a prefix, since the texts below already begin with it and it would otherwise
  // appear twice.
  const { error, warn } = reportTo(findings, SECTION, path);
  // Each text returned becomes an issue. Too many guests are an error, while a child outside the
  // age bands is a warning.
  for (const text of validateRoomCapacity(line, `${prefix}:`)) error('ROOM_OVER_CAPACITY', '.catalogCapacity', text);
  for (const text of collectChildBandWarnings(line, `${prefix}:`)) warn('CHILD_BAND_MISMATCH', '.childPolicy', text);
  checkPrice(room, report);
}

/** "2 adults and 1 infant"; empty for nobody. */
const named = (party: PartyCounts) => joinLabels(partyParts(party));

/** Each kind of traveller has prices of its own, so that a like head count is not enough. */
function checkRooming(rooms: readonly RoomForm[], nights: readonly number[], party: PartyCounts, { warn }: Report) {
  const travellers = named(party);
  // That somebody has to travel is said elsewhere.
  if (!travellers) return;
  // Puts the guests of each night into words, so that comparing two texts compares the number of
  // each kind: "2 adults" differs from "1 adult and 1 child", though both are two heads.
  const rooming = nights.map((night) => ({ night, guests: named(guestsOn(night, rooms)) }));
  const travel = party.adults + party.children + party.infants === 1 ? 'travels' : 'travel';
  // The set joins nights with the same guests into one warning. For a party of 2 adults on three
  // nights, with rooms for them on the first two, the first group matches and is skipped, and the
  // second brings one warning that nobody has a room on the third. With no nights there are no
  // groups and no warnings.
  for (const guests of new Set(rooming.map((one) => one.guests))) {
    if (guests === travellers) continue;
    const those = rooming.filter((one) => one.guests === guests).map(({ night }) => night);
    const on = `on ${nightsText('night', those)}`;
    // The nights are named when they are some of the stay; if the rooms differ from the party
    // throughout, the guests alone are enough.
    const inRooms = those.length < nights.length ? `${guests} ${on}` : guests;
    warn(
      'PAX_MISMATCH',
      '.rooms',
      guests ? `The rooms are for ${inRooms}, but ${travellers} ${travel}.` : `Nobody has a room ${on}.`,
    );
  }
}

export function checkHotel({ hotelName, nights, rooms }: StayForm, index: number, scope: PackageScope): void {
  const { findings, name, party } = scope;
  const path = `${scope.path}.accommodations[${index}]`;
  const prefix = `${name} > ${hotelName || `Hotel ${index + 1}`}`;
  const report = reportTo(findings, SECTION, path, prefix);
  if (!hotelName?.trim()) {
    // The other issues call a nameless hotel "Hotel 1". This one has a label of its own, by
    // number, which also serves a name made of blanks.
    const numbered = reportTo(findings, SECTION, path, `${name} > Accommodation ${index + 1}`);
    numbered.error(
      'HOTEL_NAME_REQUIRED',
      '.hotelName',
      'Hotel name is required. Please enter the hotel or property name.',
    );
  }
  if (!rooms?.length) {
    report.error(
      'MIN_ROOM_REQUIRED',
      '.rooms',
      'At least one room must be configured. Please add a room with type and occupancy details.',
    );
    // Without rooms the comparison with the party would add that nobody has a room on any night,
    // which says the same again.
    return;
  }
  for (const [place, room] of rooms.entries()) {
    checkRoom(room, findings, `${path}.rooms[${place}]`, `${prefix}, Room ${place + 1}`);
  }
  // An unknown party is not compared. A stay without nights is passed on as an empty list and
  // brings no warning.
  if (party) checkRooming(rooms, nights ?? [], party, report);
}
