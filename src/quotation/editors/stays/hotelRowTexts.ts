/*
 * Builds the short texts and the picture reference for a stay's row. The row's facts go in as a
 * HotelFacts: hotelDetails turns them into the grey facts of the row, and hotelStatus into one
 * toned message about what needs attention or what is earned. Both are plain functions of their
 * arguments, so a row can call them on each render and in either order.
 */
import { round2 } from '@/core/money/moneyRounding';
import type { PhotoRef } from '@/core/photos/PhotoRef';
import { joined } from '@/core/text/joined';
import { plural } from '@/core/text/plural';
import { mealPlanSummary } from '@/models/stays/hotelIssues';
import type { RoomLine } from '@/models/stays/rooms/RoomLine';
import type { StaleRates } from '@/models/stays/rooms/staleRates';
import { roomsBooked } from '@/models/stays/stayStats';
import { marginPercent, pctText } from '@/quotation/pricing/margins';
import { signedMargin, type TonedText } from '../price/marginTexts';

type CountedRoom = Pick<RoomLine, 'mealPlan' | 'roomCount'>;

/** A stay as its row tells of it. */
export interface HotelFacts {
  name: string;
  stars: number | null | undefined;
  city: string | null | undefined;
  rooms: readonly CountedRoom[];
  isByHand: boolean;
  /** How many things are left to check in it. */
  issues: number;
  /** Why a room has to be priced again. */
  stale?: StaleRates | null;
  cost: number;
  sell: number;
}

export const STALE_RATES: Readonly<Record<StaleRates, string>> = {
  dates: 'Dates moved: refresh the rates',
  rate: 'Purchase rate changed: refresh the rates',
  package: 'From a saved package: refresh the rates',
};

export function hotelDetails({ city, rooms, isByHand }: HotelFacts): string {
  // The number is taken from roomsBooked and not from the array's length, because a single line
  // carries a roomCount of its own.
  const count = rooms.length > 0 ? plural(roomsBooked(rooms), 'room') : 'No rooms yet';
  return joined([city, count, mealPlanSummary({ rooms }), isByHand && 'entered by hand'], ' · ');
}

/** "15.0", "-5.0". */
export function percentOnCost(cost: number, sell: number): string {
  // The percentage is on cost, not on the selling price: cost 200 and sell 230 give 30 / 200, so
  // "15.0". The cost has to be above 0 for the division to make sense.
  return (((sell - cost) / cost) * 100).toFixed(1);
}

/**
 * One message wins, in this order: open issues, then stale rates, then the margin. A margin is
 * thus shown only once nothing is left to check or refresh.
 */
export function hotelStatus(facts: HotelFacts, currency: string): TonedText | null {
  const { issues, stale, cost, sell } = facts;
  if (issues > 0) return { text: `${plural(issues, 'thing')} to check`, tone: 'warning' };
  if (stale) return { text: STALE_RATES[stale], tone: 'warning' };
  // With either amount missing a margin would read as a full gain or a full loss, so the row gets
  // no status.
  if (cost <= 0 || sell <= 0) return null;
  return signedMargin(round2(sell - cost), currency, ` margin (${pctText(marginPercent(sell, cost) ?? 0)})`);
}

/** Null for a stay without a picture. */
export function stayPhoto(stay: Partial<Record<'imageAssetId' | 'imageBlobName' | 'thumbnail', string | null>>) {
  // The || turns null and empty strings into undefined, so a blank id does not pass for a picture;
  // any one of the three is enough.
  const ref: PhotoRef = {
    assetId: stay.imageAssetId || undefined,
    blobName: stay.imageBlobName || undefined,
    url: stay.thumbnail || undefined,
  };
  return ref.assetId || ref.blobName || ref.url ? ref : null;
}
