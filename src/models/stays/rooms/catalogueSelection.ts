import type { CalendarDayKey } from '@/core/dates/dayKey';
import { formatDay } from '@/core/dates/formatDate';
import type { CatalogueRoomType } from '@/models/hotels/CatalogueHotel';
import type { HotelStay } from '../HotelStay';
import { catalogPlansOf } from '../rates/isAgentRate';
import { type PricingCalculation, priceCatalogSelection } from '../rates/priceCatalogSelection';
import type { RoomRateQuote } from '../rates/RoomRateQuote';
import { type CostFx, makeToBase, type RateFx, resolveRateFx } from '../rates/resolveRateFx';
import { type EffectiveMarkup, type MarkupSource, resolveRoomMarkup } from '../rates/resolveRoomMarkup';
import { stayDays, stayNightsOf } from '../stayNights';
import { buildCatalogRoomLine } from './buildCatalogRoomLine';
import type { RoomLine } from './RoomLine';

export const MARKUP_SOURCE_WORD: Record<MarkupSource, string> = {
  room: 'this room’s commission',
  property: 'the property’s commission',
  package: 'your default markup',
};

export function roomIdOf(room: Pick<CatalogueRoomType, 'id' | '_id'> | null | undefined): string {
  return String(room?.id || room?._id || '');
}

export function isCatalogueRoom(line: RoomLine): boolean {
  return Boolean(line._fromCatalog || line.catalogRoomId || line.roomTypeId || catalogPlansOf(line).length > 0);
}

type Request = {
  hotel: Pick<HotelStay, 'fromNight' | 'nights' | 'defaultPricing'>;
  room: CatalogueRoomType | null;
  /** The meal plan chosen. */
  plan: string;
  /** The nights chosen, as the trip numbers them. */
  nights: number[];
  roomCount: number;
  /** Read for the stay's dates; null until then. */
  pricingData: RoomRateQuote | null | undefined;
  baseCurrency: string;
  costFx: CostFx;
  markupPercentage: unknown;
  startDate: CalendarDayKey;
};

export type CatalogueSelection = {
  /** The meal plans that have a price, cheapest first. */
  priced: { plan: string; price: number; seasonal: boolean }[];
  unpriced: string[];
  rateCurrency: string | null;
  rateFx: RateFx;
  effectiveMarkup: EffectiveMarkup;
  calc: PricingCalculation;
  /** The average night of the stay. */
  nightly: number;
  contractWarning: string | null;
  canAdd: boolean;
  build: () => RoomLine | null;
};

/** What a catalogue room costs in the stay, by meal plan, and the line it would make. */
export function catalogueSelection(request: Request): CatalogueSelection {
  const { hotel, room, nights, roomCount, pricingData, baseCurrency, costFx } = request;
  const roomId = roomIdOf(room);
  const quoted = pricingData?.rooms?.find((candidate) => candidate.roomId === roomId);
  const rateCurrency = quoted?.currency ?? null;
  const rateFx = resolveRateFx({ rateCurrency, docBaseCurrency: baseCurrency, costFx });
  const toBase = makeToBase(rateFx);

  const offered = room?.mealPlans ?? [];
  const plans = offered.map(({ plan, basePrice }) => {
    const quotedPlan = quoted?.mealPlans?.find((candidate) => candidate.plan === plan);
    // Once the rate card is read it alone prices a plan: offered at the catalogue's price, the plan could not be added.
    const price = toBase(pricingData ? (quotedPlan?.avgPrice ?? quotedPlan?.basePrice) : basePrice);
    return { plan, price, seasonal: Boolean(quotedPlan?.hasSeasonalPricing) };
  });

  const roomCommission = room?.pricingOverride?.enabled ? room.pricingOverride : null;
  const effectiveMarkup = resolveRoomMarkup(
    quoted?.pricingOverride ?? roomCommission,
    hotel.defaultPricing,
    request.markupPercentage,
  );

  const selectedPlan = offered.find(({ plan }) => plan === request.plan);
  const calc = priceCatalogSelection({
    pricingData,
    roomId,
    mealPlan: request.plan,
    selectedNights: nights,
    stayNights: stayNightsOf(hotel),
    roomCount,
    effectiveMarkup,
    toBase,
    fallbackBasePrice: selectedPlan?.basePrice,
  });
  const nightly = calc.baseRatePerNight || toBase(selectedPlan?.basePrice);

  // Without a price on the rate card the line would cost nothing.
  const canAdd = Boolean(room && selectedPlan) && nightly > 0 && calc.totalCost > 0 && rateFx.status !== 'blocked';
  const { checkIn, checkOut } = stayDays(hotel, request.startDate);
  const build = () => {
    if (!canAdd || !room || !selectedPlan) return null;
    return buildCatalogRoomLine({
      selectedRoom: room,
      selectedPlan,
      roomId,
      roomCount,
      selectedNights: nights,
      pricingData,
      pricingCalculation: calc,
      effectiveMarkup,
      toBase,
      rateCurrency,
      rateFx,
      checkInDate: checkIn,
      checkOutDate: checkOut,
    });
  };

  return {
    priced: plans.filter(({ price }) => price > 0).sort((a, b) => a.price - b.price),
    unpriced: plans.filter(({ price }) => !(price > 0)).map(({ plan }) => plan),
    rateCurrency,
    rateFx,
    effectiveMarkup,
    calc,
    nightly,
    contractWarning: contractWarning(pricingData),
    canAdd,
    build,
  };
}

/** Says so when the rates of a quote hold only by a contract that does not reach over the whole stay. */
export function contractWarning(quote: RoomRateQuote | null | undefined): string | null {
  const contract = quote?.contract;
  if (contract?.coversStay !== false) return null;
  return contract.endsAfterContract
    ? `This rate card’s contract ends ${formatDay(contract.validTo)}; the stay runs past it.`
    : `This rate card’s contract starts ${formatDay(contract.validFrom)}; the stay begins before it.`;
}
