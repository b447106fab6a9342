import { round2 } from '@/core/money/moneyRounding';
import { leadingAmount } from '@/models/package/packageCost';
import { leadingNumber } from '../leadingNumber';
import type { RoomLine } from '../rooms/RoomLine';
import { nightRange } from '../stayNights';
import { calculateRoomLineTotals, chargedUnits, isPriceSet } from './calculateRoomLineTotals';

/** The nightly selling rate of a line that names none: the stored one, else what its total was sold at. */
export function impliedSellPerNight(line: RoomLine): number | null {
  return leadingNumber(line.sellingRatePerNight) ?? rateInTotal(line, nightCount(line));
}

/** A stored line made ready for editing. Its totals stay: only the figures that storage drops are found again. */
export function withReopenedSelling(stored: RoomLine): RoomLine {
  const line = withCostRate(stored, nightCount(stored));
  if (!leadingNumber(line.totalRoomSelling)) return line;
  const rate = line._sellingPerNight || impliedSellPerNight(line);
  const reopened = { ...withBedSelling(line), _sellingPerNight: rate === null ? '' : String(rate) };
  const { nights, totalRoomCost, totalRoomSelling } = line;
  return { ...totalsOver(reopened, nightCount(line)), nights, totalRoomCost, totalRoomSelling };
}

/** The line priced for its present nights, at the selling rate it had over the `previousNights`. */
export function repriceRoomForNights(line: RoomLine, previousNights: number): RoomLine {
  const priced = withCostRate(withBedSelling(line), previousNights);
  if (isPriceSet(priced._sellingPerNight)) return calculateRoomLineTotals(priced);
  const rate =
    leadingNumber(priced.sellingRatePerNight) ?? (previousNights > 0 ? rateInTotal(priced, previousNights) : null);
  return calculateRoomLineTotals(rate === null ? priced : { ...priced, _sellingPerNight: String(rate) });
}

/** A line stored with nothing but its total gets the nightly cost in it, or the next edit would make it free. */
function withCostRate(line: RoomLine, nights: number): RoomLine {
  const total = leadingAmount(line.totalRoomCost);
  if (total <= 0 || nights < 1 || leadingAmount(line.roomRatePerNight) > 0) return line;
  const roomOnly = total - Number(totalsOver(line, nights).totalRoomCost);
  return round2(roomOnly) > 0 ? { ...line, roomRatePerNight: String(roomOnly / nights / chargedUnits(line)) } : line;
}

/**
 * The nightly rate in the selling total, once extra beds, children and charges are out of it, for each unit that is
 * charged. Null for a line sold at cost: a rate of its own would keep it there when the cost rises.
 */
function rateInTotal(line: RoomLine, nights: number): number | null {
  const totals = totalsOver(withBedSelling(line), nights);
  const beside = Number(totals.totalRoomSelling) - Number(totals._roomOnlySelling);
  const roomOnly = leadingAmount(line.totalRoomSelling) - beside;
  if (roomOnly <= 0 || round2(roomOnly) === round2(Number(totals._roomOnlyCost))) return null;

  const units = chargedUnits(line) * nights;
  const rate = round2(roomOnly / units);
  // A third of 10,000 keeps its decimals, or the total would come back a cent short.
  return round2(rate * units) === round2(roomOnly) ? rate : roomOnly / units;
}

function totalsOver(line: RoomLine, nights: number): RoomLine {
  return calculateRoomLineTotals({ ...line, nights: nightRange(1, nights) });
}

function nightCount(line: RoomLine): number {
  return line.nights?.length || 1;
}

/** Storage knows the bed's selling price by another name. */
function withBedSelling(line: RoomLine): RoomLine {
  if (isPriceSet(line._extraBedSellingPerBed) || !isPriceSet(line.extraBedSellingPerBed)) return line;
  return { ...line, _extraBedSellingPerBed: line.extraBedSellingPerBed };
}
