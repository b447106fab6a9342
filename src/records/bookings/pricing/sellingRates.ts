import { round2 } from '@/core/money/moneyRounding';
import { toNumber } from '@/core/money/toNumber';
import { amountText } from '@/models/line/storedValues';
import { toNum } from '@/models/line/toNum';
import type { BookingRoom } from '../BookingPackage';
import type { FormRoom } from '../form/FormPackage';
import { hasChildNoBedCharge } from './roomRates';

export type SellingRates = { sellingPerNight: string; extraBedSellingPerBed: string };

/**
 * The selling rates of a room that may be stored with selling totals only. `units` are the rooms, or the persons where
 * the rate is for one person.
 */
export function seedSellingRates(room: BookingRoom, { nights = 0, units = 0 } = {}): SellingRates {
  const cost = toNum(room.roomRatePerNight);
  const extraBedCost = toNum(room.extraBedChargePerBed);
  const totalCost = toNumber(room.totalRoomCost);
  const totalSelling = toNumber(room.totalRoomSelling);
  const ratio = totalSelling !== null && totalCost ? totalSelling / totalCost : 1;
  const hasExtraBeds = Boolean(room.extraBedRequired) && toNum(room.extraBedCount) > 0;

  const rateFromTotal = () => {
    const isRateOnly = !hasExtraBeds && !hasChildNoBedCharge(room) && nights > 0 && units > 0;
    return totalSelling !== null && isRateOnly ? totalSelling / (units * nights) : cost * ratio;
  };
  return {
    sellingPerNight: String(round2(toNumber(room.sellingRatePerNight) ?? rateFromTotal())),
    extraBedSellingPerBed: String(
      round2(toNumber(room.extraBedSellingPerBed) ?? extraBedCost * (hasExtraBeds ? ratio : 1)),
    ),
  };
}

type StoredRates = { sellingRatePerNight?: string; extraBedSellingPerBed?: string };

/** The selling rates to store: the room's own, else those that the editor worked with. */
export function sellingTwinsForPayload(room: Partial<FormRoom>): StoredRates {
  const text = (rate: FormRoom['_sellingPerNight'] | null) =>
    rate === null || rate === undefined || rate === '' ? undefined : String(toNumber(rate) ?? amountText(rate));
  return {
    sellingRatePerNight: text(room.sellingRatePerNight ?? room._sellingPerNight),
    extraBedSellingPerBed: text(room.extraBedSellingPerBed ?? room._extraBedSellingPerBed),
  };
}
