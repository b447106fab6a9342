import type { CalendarDayKey } from '@/core/dates/dayKey';
import { leadingAmount } from '@/models/package/packageCost';
import type { HotelStay } from '../HotelStay';
import { calculateRoomLineTotals, isPriceSet } from '../rates/calculateRoomLineTotals';
import {
  extractRoomPricingData,
  type QuotedRoom,
  type RoomPricingData,
  type RoomRateQuote,
} from '../rates/RoomRateQuote';
import { mealPlansInBase, occupancyRatesInBase, singleSupplementInBase, supplementInBase } from '../rates/ratesInBase';
import { type CostFx, makeToBase, resolveRateFx, type ToBase } from '../rates/resolveRateFx';
import { bedSellingAt, markupOfLine, sellingAt } from '../rates/sellingAt';
import { stayDays } from '../stayNights';
import type { NightPrice, RoomLine } from './RoomLine';
import { purchaseRateOf } from './staleRates';
import { rateBeforeOccupancy, withOccupancy } from './withOccupancy';

type QuotedPlan = NonNullable<RoomPricingData['mealPlan']>;

const NO_RATES = 'No current rates found for this room and meal plan in the catalogue.';

/**
 * The line at the rates of a quote read for the stay's present dates. Throws, with a message for the user, when the
 * quote does not price the line; the line is then left as it was.
 */
export function refreshedRoom(
  line: RoomLine,
  stay: HotelStay,
  startDate: CalendarDayKey,
  quote: RoomRateQuote,
  packageMarkup: unknown,
  costFx?: CostFx,
  baseCurrency?: string,
): RoomLine {
  const roomId = line.catalogRoomId || line.roomTypeId || '';
  const card = extractRoomPricingData(quote, roomId, line.mealPlan);
  const plan = card?.mealPlan;
  if (!card || !plan) throw new Error(NO_RATES);
  assertSameCurrency(line.rateCardCurrency, card.currency);

  // The line keeps the markup that it was first priced at, and the exchange rate where the quotation has no other.
  const was = Number(line.rateCardFxRate);
  const fx = (costFx && purchaseRateOf(line, costFx)) || was;
  const quoted = quote.rooms?.find((room) => room.roomId === roomId);
  if (!line.rateCardCurrency || !(fx > 0)) assertInBase(quoted?.currency, baseCurrency);
  const toBase = makeToBase({ status: 'convertible', factor: fx > 0 ? fx : 1 });
  const markup = markupOfLine(line, packageMarkup);

  const _pricingBreakdown = nightPrices(line, stay, plan, toBase);
  const base = averageNight(_pricingBreakdown) ?? toBase(plan.avgPrice ?? plan.basePrice);
  if (!(base > 0)) throw new Error(NO_RATES);

  const { checkIn, checkOut } = stayDays(stay, startDate);
  const refreshed: RoomLine = {
    ...line,
    roomRatePerNight: String(base),
    _sellingPerNight: String(sellingAt(base, markup)),
    _occupancyRateSource: undefined,
    _rateBeforeOccupancy: undefined,
    // Another meal plan or occupancy chosen later must not bring back a price of the former dates.
    catalogMealPlans: mealPlansInBase(quoted?.mealPlans ?? [], quoted, toBase),
    occupancyRates: plan.occupancyRates ? occupancyRatesInBase(plan.occupancyRates, toBase) : line.occupancyRates,
    ...bedsAndChildren(line, card, plan, toBase, markup),
    ...(fx > 0 && fx !== was && { rateCardFxRate: fx, ...chargesOf(quote, quoted, toBase) }),
    rateSource: 'catalog',
    _pricingBreakdown,
    _hasSeasonalPricing: Boolean(plan.hasSeasonalPricing),
    pricedForCheckIn: checkIn,
    pricedForCheckOut: checkOut,
  };
  // A room sold at the rate of its occupancy goes on so, at the new one.
  const byOccupancy = line._occupancyRateSource || rateBeforeOccupancy(line).source !== 'base';
  return byOccupancy && line.occupancy
    ? withOccupancy({ ...refreshed, _rateBeforeOccupancy: String(base) }, line.occupancy, {
        markupPercentage: packageMarkup,
      })
    : calculateRoomLineTotals(refreshed);
}

/** What the quote leaves out stays at the line's own cost, sold at its markup. */
function bedsAndChildren(
  line: RoomLine,
  card: RoomPricingData,
  plan: QuotedPlan,
  toBase: ToBase,
  markup: ReturnType<typeof markupOfLine>,
): Partial<RoomLine> {
  const priced = (quoted: unknown, current: unknown) => {
    const cost = quoted == null ? leadingAmount(current) : toBase(quoted);
    return [String(cost), String(bedSellingAt(cost, markup))] as const;
  };
  const { perChild, band, basis } = plan.childNoBed;
  const policy = line.childPolicy;
  const childBed = plan.extraBed.avgChild ?? card.extraBedInfo.baseChild;

  const [bed, bedSelling] = priced(plan.extraBed.avgAdult ?? card.extraBedInfo.baseAdult, line.extraBedChargePerBed);
  const [noBed, noBedSelling] = priced(perChild, policy?.noBedChargePerChild);
  // A rate card writes 0 where it has no rate for a child's bed: the adult one holds.
  const hasChildRate = childBed == null ? isPriceSet(line.extraBedChildChargePerBed) : toBase(childBed) > 0;
  const [childBedCost, childBedSelling] = hasChildRate ? priced(childBed, line.extraBedChildChargePerBed) : [];
  return {
    extraBedChargePerBed: bed,
    _extraBedSellingPerBed: bedSelling,
    extraBedChildChargePerBed: childBedCost,
    extraBedChildSellingPerBed: childBedSelling,
    childPolicy: {
      ...policy,
      bandFrom: band?.from ?? policy?.bandFrom,
      bandTo: band?.to ?? policy?.bandTo,
      noBedChargePerChild: noBed,
      noBedSellingPerChild: noBedSelling,
      noBedBasis: basis ?? policy?.noBedBasis ?? 'per_night',
    },
  };
}

function chargesOf(
  { supplements }: RoomRateQuote,
  room: QuotedRoom | undefined,
  toBase: ToBase,
): Pick<RoomLine, 'supplements' | 'singleSupplement'> {
  return {
    supplements: (supplements ?? []).map((charge) => supplementInBase(charge, toBase)),
    singleSupplement: room?.singleSupplement ? singleSupplementInBase(room.singleSupplement, toBase) : undefined,
  };
}

function assertSameCurrency(priced: string | null | undefined, quoted: string): void {
  const [from, to] = [(priced ?? '').toUpperCase(), quoted.toUpperCase()];
  if (!from || from === to) return;
  throw new Error(
    `This room was priced from a ${from} rate card but the property now contracts in ${to}. Remove it and add it again so it is converted from the right currency.`,
  );
}

/** Of a line that doesn't say what it was converted at, another currency would be taken 1 to 1. */
function assertInBase(rateCurrency: string | null | undefined, docBaseCurrency: string | undefined): void {
  if (resolveRateFx({ rateCurrency, docBaseCurrency }).status === 'same') return;
  throw new Error(
    `This property contracts in ${rateCurrency?.toUpperCase()}. Remove the room and add it again, so that it is converted.`,
  );
}

/** The quote lists the stay's nights in order; a line that names none covers them all. */
function nightPrices(line: RoomLine, stay: HotelStay, plan: QuotedPlan, toBase: ToBase): NightPrice[] {
  return plan.perNightPricing
    .filter((_, position) => !line.nights?.length || line.nights.includes(stay.fromNight + position))
    .map((night) => ({ ...night, price: toBase(night.price) }));
}

function averageNight(nights: readonly NightPrice[]): number | null {
  return nights.length > 0 ? nights.reduce((sum, night) => sum + night.price, 0) / nights.length : null;
}
