import { leadingAmount } from '@/models/package/packageCost';
import { leadingNumber } from '../leadingNumber';
import { chargeablePax, resolveChildBuckets } from '../rooming/resolveChildBuckets';
import { isPerPerson, type RoomLine } from '../rooms/RoomLine';
import { calculateSupplements } from './calculateSupplements';

/** Whether a price is entered. Without a selling price an item sells at cost. */
export function isPriceSet(value: unknown): boolean {
  return leadingNumber(value) !== null;
}

/** The line with its totals worked out anew from its own rates. Every edit of a room ends here. */
export function calculateRoomLineTotals(line: RoomLine): RoomLine {
  const { paxDistribution: party, childPolicy } = line;
  const nights = line.nights?.length ?? 0;
  const beds = extraBedsOf(line);
  const buckets = resolveChildBuckets(party, childPolicy, beds);

  const roomNights = chargedUnits(line) * nights;
  const [rate, rateSell] = costAndSell(line.roomRatePerNight, line._sellingPerNight);
  const room = { cost: rate * roomNights, sell: rateSell * roomNights };

  const bedNights = line.extraBedPriceBasis === 'per_stay' ? 1 : nights;
  const childBeds = isPriceSet(line.extraBedChildChargePerBed) ? Math.min(beds, buckets.childWithBed) : 0;
  const [bed, bedSell] = costAndSell(line.extraBedChargePerBed, line._extraBedSellingPerBed);
  const [childBed, childBedSell] = costAndSell(line.extraBedChildChargePerBed, line.extraBedChildSellingPerBed);
  const extraBeds = {
    cost: (bed * (beds - childBeds) + childBed * childBeds) * bedNights,
    sell: (bedSell * (beds - childBeds) + childBedSell * childBeds) * bedNights,
  };

  const sharingNights = buckets.childNoBed * (childPolicy?.noBedBasis === 'per_stay' ? 1 : nights);
  const [noBed, noBedSell] = costAndSell(childPolicy?.noBedChargePerChild, childPolicy?.noBedSellingPerChild);
  const sharing = { cost: noBed * sharingNights, sell: noBedSell * sharingNights };

  const charges = calculateSupplements({
    supplements: line.supplements,
    nights,
    roomCount: roomsOf(line),
    paxDistribution: party,
    childBuckets: buckets,
    roomSubtotal: room.cost + extraBeds.cost + sharing.cost,
  });

  return {
    ...line,
    supplements: charges.lines.length > 0 ? charges.lines : undefined,
    supplementsTotal: String(charges.total),
    // The property's charges pass through at cost.
    totalRoomCost: String(room.cost + extraBeds.cost + sharing.cost + charges.total),
    totalRoomSelling: String(room.sell + extraBeds.sell + sharing.sell + charges.total),
    _roomOnlyCost: String(room.cost),
    _roomOnlySelling: String(room.sell),
    _extraBedTotalCost: String(extraBeds.cost),
    _extraBedTotalSelling: String(extraBeds.sell),
    _childNoBedCount: buckets.childNoBed,
    _childNoBedTotalCost: String(sharing.cost),
    _childNoBedTotalSelling: String(sharing.sell),
  };
}

/** What the nightly rate is charged for: each room, or each paying person in each room. */
export function chargedUnits(line: RoomLine): number {
  return roomsOf(line) * (isPerPerson(line) ? chargeablePax(line.paxDistribution, line.childPolicy) : 1);
}

/** The beds the line takes. A count left behind by a switched-off extra bed takes none, so its child pays for sharing. */
export function extraBedsOf(line: RoomLine): number {
  return line.extraBedRequired ? Math.max(0, Math.trunc(leadingAmount(line.extraBedCount))) : 0;
}

function roomsOf(line: RoomLine): number {
  return Math.max(1, Math.trunc(leadingNumber(line.roomCount) ?? 1));
}

function costAndSell(costText: unknown, sellText: unknown): [cost: number, sell: number] {
  const cost = leadingAmount(costText);
  return [cost, leadingNumber(sellText) ?? cost];
}
