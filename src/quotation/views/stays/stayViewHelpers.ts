/*
 * Turns a stay and its rooms into the short texts and figures that the stay views show. The
 * functions are pure and hold no state; nights, guests and rates come from the booking records'
 * own helpers, and `roomNights` feeds both the facts line and the rates, so the two agree on a
 * room's length. Missing data yields either an empty text, which the views drop, or a sentence
 * saying that it isn't recorded.
 */
import type { PhotoRef } from '@/core/photos/PhotoRef';
import { plural } from '@/core/text/plural';
import { toNum } from '@/models/line/toNum';
import { chargeablePax } from '@/models/stays/rooming/resolveChildBuckets';
import { type RoomRates, roomRates } from '@/records/bookings/pricing/roomRates';
import { roomNights, stayNightCount } from '@/records/bookings/stayNightCount';
import { describeGuests, describeRoomDetails, MEAL_PLANS } from '@/records/bookings/stayTexts';

import { dotted } from '../lines/dotted';
import type { MoneyText } from '../lines/lineMoney';
import { ownPicture } from '../lines/shownPhotos';
import type { ViewedRoom, ViewedStay } from '../lines/ViewedPackage';

const MOST_STARS = 7;

/**
 * Keyed by the stay's `strategy`. One that isn't listed finds nothing, and the caption then goes
 * without a source.
 */
const SOURCES: Readonly<Record<string, string>> = {
  catalog: 'From your hotel catalogue',
  custom: 'Custom hotel, entered by hand',
};

export const hotelNameOf = ({ hotelName }: ViewedStay): string => hotelName || 'Hotel name not recorded';

export const stayRef = (stay: ViewedStay): PhotoRef => ownPicture(stay, stay.thumbnail);

/**
 * The lower bound matters: `repeat` throws on a negative count. So −2 gives no stars, 4.6 rounds
 * to five and 9 stops at seven.
 */
export const stars = (rating: unknown): string =>
  '★'.repeat(Math.min(MOST_STARS, Math.max(0, Math.round(toNum(rating)))));

/**
 * Empty for zero nights, so that a joined line leaves the part out.
 */
export const nightsText = (nights: number): string => (nights > 0 ? plural(nights, 'night') : '');

export function costText(cost: unknown, money: MoneyText): string {
  return money(cost) ? `Cost ${money(cost)}` : 'No cost recorded';
}

/** Where the hotel's details come from, and who sees its photos. */
export function stayCaption({ strategy }: ViewedStay, photos: number, arePhotosShared: boolean): string {
  // Used only from two photos up; with one or none the caption is the source alone.
  const audience = arePhotosShared ? `${plural(photos, 'photo')} on the customer’s page` : 'Photos kept to your team';
  return dotted(SOURCES[strategy ?? ''], photos > 1 && audience);
}

/** Why no reservation request can be sent for the stay; null when one can. */
export function shareBlocker({ supplierManagementId, supplierSync }: ViewedStay): string | null {
  // The id decides first, so a stay that already has a work order can be shared even if its
  // coordination is now switched off.
  if (supplierManagementId) return null;
  return supplierSync?.enabled === false
    ? 'Supplier coordination is switched off for this stay, so there is no work order to share.'
    : 'This stay has no supplier work order yet. Save the booking once to create it.';
}

/** "Breakfast (CP) · 2 adults · 3 nights · Double occupancy". */
export function roomFacts(room: ViewedRoom, stay: ViewedStay): string {
  const { mealPlan } = room;
  // `count` falls back on the stay's nights when the room has none of its own.
  const { count, label } = roomNights(room, stay);
  const nights = nightsText(count);
  // The label, such as "Nights 1–2", is added only for a room that covers part of the stay; for
  // the others it would say nothing new.
  const isPartOfStay = count > 0 && count !== stayNightCount(stay);
  return dotted(
    mealPlan && `${MEAL_PLANS[mealPlan] ?? mealPlan} (${mealPlan})`,
    describeGuests(room.paxDistribution),
    isPartOfStay ? `${nights}, ${label}` : nights,
    ...describeRoomDetails(room),
  );
}

/**
 * For a per-person rate the chargeable guests divide the total as well as the nights do: 27,000
 * over 3 nights for 2 adults gives 4,500.
 */
export function nightlyRates(room: ViewedRoom, stay: ViewedStay): RoomRates {
  const [party, policy] = [room.paxDistribution, room.childPolicy] as Parameters<typeof chargeablePax>;
  const paxPerRoom = chargeablePax(party, policy, toNum(room.extraBedCount));
  return roomRates(room, roomNights(room, stay).count, { paxPerRoom });
}
