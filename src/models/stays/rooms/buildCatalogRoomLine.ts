/*
 * Turns a catalogue room whose cost is already known into the line that a stay stores. The room's
 * totals are taken from the pricing calculation as they are, and the nightly rates are divided
 * back out of them. Bed prices come from the rate card first and the catalogue room second, and
 * are converted before they are marked up. The calculation, room count, nights and conversion must
 * therefore belong to one and the same request, or the nightly rates would no longer multiply back
 * to the totals.
 */
import type { DateValue } from '@/core/dates/dayKey';
import { roomCoverRefs } from '@/models/gallery/hotelPhotos';
import type { CatalogueRoomType } from '@/models/hotels/CatalogueHotel';

import type { PricingCalculation } from '../rates/priceCatalogSelection';
import type { CatalogCapacity, RateAmount, RoomRateQuote } from '../rates/RoomRateQuote';
import { mealPlansInBase, occupancyRatesInBase, singleSupplementInBase, supplementInBase } from '../rates/ratesInBase';
import type { RoomOccupancy } from '../rates/resolveOccupancyRate';
import type { RateFx, ToBase } from '../rates/resolveRateFx';
import type { EffectiveMarkup } from '../rates/resolveRoomMarkup';
import { bedSellingAt } from '../rates/sellingAt';
import { toStayDay } from '../toStayDay';
import type { RoomLine } from './RoomLine';

type Request = {
  selectedRoom: CatalogueRoomType;
  selectedPlan: { plan: string; basePrice?: RateAmount };
  roomId: string;
  roomCount: unknown;
  selectedNights: number[];
  pricingData: RoomRateQuote | null | undefined;
  pricingCalculation: PricingCalculation;
  effectiveMarkup: EffectiveMarkup;
  toBase: ToBase;
  rateCurrency?: string | null;
  /**
   * The line keeps the factor only when the status is `convertible`; otherwise it stores null.
   */
  rateFx: RateFx;
  checkInDate?: DateValue;
  checkOutDate?: DateValue;
};

/**
 * The room line of a priced catalogue room, all amounts in the base currency. Null without a cost: while the rates are
 * loading, or where the rate card has none for the meal plan, the room must not join a stay for nothing. The caller
 * still seats its party and works out its totals.
 */
export function buildCatalogRoomLine(request: Request): RoomLine | null {
  const { selectedRoom, selectedPlan, selectedNights, pricingData, pricingCalculation, effectiveMarkup, toBase } =
    request;
  const { totalCost, totalSelling, perNightBreakdown, hasSeasonalPricing } = pricingCalculation;
  // Written as a negation so that NaN is turned away along with zero and negative costs.
  if (!(totalCost > 0)) return null;

  // A fraction is cut off, so "2.7" gives 2, and zero or unreadable text gives 1.
  const roomCount = Math.trunc(Number(request.roomCount)) || 1;
  // The divisor of both nightly rates, kept from being zero by an empty night list: two rooms for
  // two nights make 4, so a cost of 10,000 gives 2500.
  const roomNights = (selectedNights.length || 1) * roomCount;
  const room = pricingData?.rooms?.find((quoted) => quoted.roomId === request.roomId);
  const plan = room?.mealPlans?.find((quoted) => quoted.plan === selectedPlan.plan);
  // The rate card's capacity replaces the catalogue's as a whole; a limit that it lacks is not
  // filled in from the catalogue.
  const capacity: CatalogCapacity = room?.capacity ?? selectedRoom.capacity ?? {};
  const { extraBedPrice } = selectedRoom;
  // The bed counts as available unless the first source that has a say denies it.
  const extraBedAvailable = room?.extraBedInfo?.available ?? extraBedPrice?.available ?? true;

  // Gives cost and selling as text. The selling amount must start from the converted cost, because
  // `effectiveMarkup` is applied to base currency amounts.
  const priced = (amount: unknown) => {
    const cost = toBase(amount);
    return [String(cost), String(bedSellingAt(cost, effectiveMarkup))] as const;
  };
  // From the most specific source to the least: plan, room, catalogue. Only null or undefined
  // moves on to the next, so an average of 0 on the plan stays 0 even if the catalogue has a
  // price.
  const [bed, bedSelling] = priced(plan?.extraBed?.avgAdult ?? room?.extraBedInfo?.baseAdult ?? extraBedPrice?.adult);
  const [childBed, childBedSelling] = priced(
    plan?.extraBed?.avgChild ?? room?.extraBedInfo?.baseChild ?? extraBedPrice?.child,
  );
  // Unlike the beds, this charge has no second source: only the plan can name it.
  const [noBed, noBedSelling] = priced(plan?.childNoBed?.perChild);
  const band = room?.childPolicyInfo?.band;
  const rateType = room?.rateType ?? 'per_room_night';

  // The party is a provisional one of at most two adults. Extra beds start at none, which is why
  // the room-only totals equal the full totals and the bed totals are "0". The two fields for a
  // child's bed are left out unless its cost is above 0, since their presence alone means that
  // such beds have their own rate.
  return {
    _fromCatalog: true,
    catalogRoomId: selectedRoom.id ?? selectedRoom._id ?? undefined,
    roomType: selectedRoom.roomType ?? undefined,
    mealPlan: selectedPlan.plan,
    roomCount,
    occupancy: occupancyOf(selectedRoom.capacity),
    paxDistribution: {
      adults: Math.min(2, Number(selectedRoom.capacity?.maxAdults) || 2),
      children: 0,
      infants: 0,
      childAges: [],
    },
    nights: selectedNights,
    totalNights: selectedNights.length || 1,
    ...coverOf(selectedRoom),

    rateType,
    _rateType: rateType,
    rateSource: 'catalog',
    roomRatePerNight: String(totalCost / roomNights),
    _sellingPerNight: String(totalSelling / roomNights),
    occupancyRates: plan?.occupancyRates ? occupancyRatesInBase(plan.occupancyRates, toBase) : undefined,
    singleSupplement: room?.singleSupplement ? singleSupplementInBase(room.singleSupplement, toBase) : undefined,
    _pricingBreakdown: perNightBreakdown,
    _hasSeasonalPricing: hasSeasonalPricing,

    extraBedRequired: false,
    extraBedCount: 0,
    extraBedChargePerBed: bed,
    _extraBedSellingPerBed: bedSelling,
    ...(Number(childBed) > 0 && { extraBedChildChargePerBed: childBed, extraBedChildSellingPerBed: childBedSelling }),
    extraBedPriceBasis: room?.extraBedInfo?.priceBasis ?? 'per_night',
    _extraBedAvailable: extraBedAvailable,
    _catalogExtraBedPrice: room
      ? {
          ...room.extraBedInfo,
          baseAdult: toBase(room.extraBedInfo?.baseAdult),
          baseChild: toBase(room.extraBedInfo?.baseChild),
        }
      : (extraBedPrice ?? undefined),

    childPolicy: {
      bandFrom: band?.from ?? capacity.childAgeRange?.from ?? 3,
      bandTo: band?.to ?? capacity.childAgeRange?.to ?? 11,
      noBedChargePerChild: noBed,
      noBedSellingPerChild: noBedSelling,
      noBedBasis: plan?.childNoBed?.basis ?? 'per_night',
    },
    catalogCapacity: {
      maxAdults: capacity.maxAdults,
      maxChildren: capacity.maxChildren,
      maxTotalOccupancy: capacity.maxTotalOccupancy,
      maxExtraBeds: extraBedAvailable ? (capacity.maxExtraBeds ?? 1) : 0,
      infantsAllowed: capacity.infantsAllowed,
      maxInfants: capacity.maxInfants,
    },
    _catalogCapacity: capacity,

    markupSource: effectiveMarkup.source,
    markupPercentage: effectiveMarkup.percentage,
    markupFlatPerNight: effectiveMarkup.flatPerNight,
    rateCardCurrency: request.rateCurrency || null,
    rateCardFxRate: request.rateFx.status === 'convertible' ? request.rateFx.factor : null,
    pricedForCheckIn: toStayDay(request.checkInDate) || null,
    pricedForCheckOut: toStayDay(request.checkOutDate) || null,

    supplements: (pricingData?.supplements ?? []).map((charge) => supplementInBase(charge, toBase)),
    catalogMealPlans: mealPlansInBase(selectedRoom.mealPlans ?? [], room, toBase),
    totalRoomCost: String(totalCost),
    totalRoomSelling: String(totalSelling),
    _roomOnlyCost: String(totalCost),
    _roomOnlySelling: String(totalSelling),
    _extraBedTotalCost: '0',
    _extraBedTotalSelling: '0',
  };
}

/**
 * The order matters: the adult limit is looked at first, so a room for 2 adults and 4 people in
 * all is a double. With 3 adults and 4 in all it is a quad. Unknown limits also end as a double.
 */
function occupancyOf(capacity: CatalogueRoomType['capacity']): RoomOccupancy {
  if (Number(capacity?.maxAdults) === 1) return 'single';
  if (Number(capacity?.maxAdults) === 2) return 'double';
  if (Number(capacity?.maxTotalOccupancy) === 3) return 'triple';
  return Number(capacity?.maxTotalOccupancy) === 4 ? 'quad' : 'double';
}

/** A stored picture is named by its asset or blob alone: its address may expire. */
function coverOf(room: CatalogueRoomType): Pick<RoomLine, 'roomImage' | 'imageAssetId' | 'imageBlobName'> {
  const { imageUrl, imageAssetId, imageBlobName } = roomCoverRefs(room);
  if (imageAssetId || imageBlobName) return { roomImage: '', imageAssetId, imageBlobName };
  // Without any picture nothing is spread into the line, so it gets no image keys at all.
  return imageUrl ? { roomImage: imageUrl, imageAssetId, imageBlobName } : {};
}
