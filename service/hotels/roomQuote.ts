/*
 * Prices a stay for a hotel's rooms. The stay is first split into nights, each with the season
 * that governs it, and every room and meal plan is then priced over that same list. Around the
 * prices come the hotel's supplements, its contract's cover for the dates and the deadlines for
 * cancelling.
 */
import { addDaysKey, type CalendarDayKey, dayKey, dayKeyToIso, daysBetweenKeys, keyToUtc } from '@/core/dates/dayKey';
import { round2 } from '@/core/money/moneyRounding';
import type { QuotedMealPlan, QuotedRoom, RoomRateQuote } from '@/models/stays/rates/RoomRateQuote';
import { recordsOf, type World } from '../World';
import { type SeededHotel, type SeededRoom, seedHotels } from './hotelSeeds';
import { type Season, seasonOn, seedSeasons } from './seasons';

/**
 * `seasonOn` goes by month and day only, so it can pick a season whose stored dates lie in another
 * year. A stay two winters from now is priced that way, and this tells it from one within the
 * stored dates.
 */
const isOutside = (season: Season, day: CalendarDayKey) =>
  keyToUtc(day) < Date.parse(season.startDate) || keyToUtc(day) > Date.parse(season.endDate);

/** What a hotel's rooms cost for a stay, night by night in its own currency. */
export function quoteRooms(
  world: World,
  hotel: SeededHotel,
  rooms: readonly SeededRoom[],
  checkIn: CalendarDayKey,
  checkOut: CalendarDayKey,
): RoomRateQuote {
  const seasons = recordsOf(world, seedSeasons);
  const { overrides, supplements } = recordsOf(world, seedHotels);
  // The day of departure is not a night, yet at least one night is counted, so equal days still
  // give a price and the average never divides by zero.
  const nights = Array.from({ length: Math.max(1, daysBetweenKeys(checkIn, checkOut)) }, (_, night) => {
    const date = addDaysKey(checkIn, night);
    return { date, season: seasonOn(seasons, date) };
  });

  const quotePlan = (room: SeededRoom, plan: string, basePrice: number): QuotedMealPlan => {
    const perNightPricing = nights.map(({ date, season }) => {
      // A night without a season matches nothing, as every override carries a season's id.
      const override = overrides.find(({ roomId, seasonId }) => roomId === room._id && seasonId === season?._id);
      const own = override?.rates?.find((rate) => rate.plan === plan);
      // The season is named only if it has a price for this very plan. With a base of 9500, the
      // nights of 31 October and 1 November cost 13300 for Diwali and 11900 for winter: 25200 in
      // total, 12600 on average.
      return { date, price: Number(own?.price ?? basePrice), seasonName: own ? season?.name : null };
    });
    const totalPrice = perNightPricing.reduce((total, { price }) => total + price, 0);
    const avgPrice = round2(totalPrice / nights.length);
    // NaN when the plan has no single price, which leads to null below. Otherwise the average is
    // scaled: a base of 8700 with 7400 for a single, at an average of 13050, gives 11100.
    const single = Number(room.mealPlans?.find((offered) => offered.plan === plan)?.occupancyRates?.single);
    return {
      plan,
      basePrice,
      avgPrice,
      totalPrice,
      hasSeasonalPricing: perNightPricing.some(({ seasonName }) => seasonName),
      appliedViaRecurrence: nights.some(({ date, season }) => season && isOutside(season, date)),
      // A person alone saves the same share in every season.
      occupancyRates: single ? { single: round2((avgPrice * single) / basePrice) } : null,
      perNightPricing,
      extraBed: { avgAdult: room.extraBedPrice?.adult, avgChild: room.extraBedPrice?.child },
      childNoBed: {
        perChild: room.childPolicy?.noBedAmount,
        band: room.capacity?.childAgeRange,
        basis: room.childPolicy?.chargeBasis ?? undefined,
      },
    };
  };

  // Seasons are listed once however many nights they cover, and nights without one drop out. A
  // season appears there even if the room has no price of its own for it.
  return {
    rooms: rooms.map((room): QuotedRoom => {
      const { adult: baseAdult, child: baseChild, available, priceBasis } = room.extraBedPrice ?? {};
      return {
        roomId: room._id,
        currency: room.currency,
        rateType: room.rateType,
        pricingModel: 'flat',
        pricingOverride: room.pricingOverride?.enabled ? room.pricingOverride : null,
        singleSupplement: room.singleSupplement,
        capacity: room.capacity,
        extraBedInfo: {
          available: available ?? undefined,
          priceBasis: priceBasis ?? undefined,
          baseAdult,
          baseChild,
        },
        childPolicyInfo: { band: room.capacity?.childAgeRange },
        images: room.images ?? undefined,
        category: room.category,
        mealPlans: room.mealPlans?.map(({ plan, basePrice }) => quotePlan(room, plan, Number(basePrice))),
      };
    }),
    supplements: supplements.get(hotel._id),
    appliedSeasons: [...new Set(nights.flatMap(({ season }) => season ?? []))],
    contract: contractFor(hotel, checkIn, checkOut),
    cancellationSchedule: {
      rules: [
        { daysBefore: 15, chargeType: 'free', deadline: dayKeyToIso(addDaysKey(checkIn, -15)) },
        { daysBefore: 7, chargeType: 'percentage', value: 50, deadline: dayKeyToIso(addDaysKey(checkIn, -7)) },
        { daysBefore: 0, chargeType: 'percentage', value: 100 },
      ],
    },
  };
}

function contractFor({ supplierInfo }: SeededHotel, checkIn: CalendarDayKey, checkOut: CalendarDayKey) {
  const validFrom = dayKey(supplierInfo?.contractValidFrom);
  const validTo = dayKey(supplierInfo?.contractValidTo);
  // Without an end date no statement about cover is possible, hence null rather than a failed
  // check.
  if (!validTo) return null;
  // Day keys compare as text. Leaving on the contract's last day is still covered; a stay that
  // begins before `validFrom` is not, though `endsAfterContract` stays false.
  const endsAfterContract = checkOut > validTo;
  return { coversStay: !endsAfterContract && checkIn >= validFrom, endsAfterContract, validFrom, validTo };
}
