/*
 * Follows a catalogue room from choice to upkeep. `catalogueSelection` prices the meal plans and
 * builds the line; `staleRates` tells why a line's rates are out of date, and `refreshedRoom`
 * prices it again from a new quote. Several tests feed a refreshed line back into `staleRates`,
 * because a refresh that did not settle its own reason would be asked for again and again.
 */
import type { HotelStay } from '../HotelStay';
import { newHotel } from '../newHotel';
import type { RoomRateQuote } from '../rates/RoomRateQuote';
import { catalogueSelection } from './catalogueSelection';
import type { RoomLine } from './RoomLine';
import { refreshedRoom } from './refreshedRoom';
import { staleRates, staleRoomOf } from './staleRates';
import { templateRoomToQuotationRoom } from './templateRoomToQuotationRoom';

const START = '2025-03-08';
/**
 * Counted from `START`, night 3 is 10 March, and three nights lead to a check-out on 13 March.
 */
const stay: HotelStay = {
  ...newHotel({ hotels: [], nights: 9, destinations: [] }, 'catalog'),
  hotelId: 'lake',
  fromNight: 3,
  nights: 3,
};
/**
 * The base prices disagree with the quote below on purpose: MAP has one but is not quoted, and AP
 * has 0 but is quoted.
 */
const deluxe = {
  id: 'deluxe',
  roomType: 'Deluxe',
  capacity: { maxAdults: 2 },
  mealPlans: [
    { plan: 'MAP', basePrice: 5500 },
    { plan: 'AP', basePrice: 0 },
    { plan: 'CP', basePrice: 3500 },
  ],
};
const nightly = (...prices: number[]) => prices.map((price) => ({ price }));
/**
 * The fields of `room` are spread last, so a test can replace the currency; `rest` holds what
 * belongs to the whole quote, such as supplements.
 */
const quoteOf = (room: object, rest: Partial<RoomRateQuote> = {}): RoomRateQuote => ({
  rooms: [{ roomId: 'deluxe', currency: 'INR', ...room }],
  ...rest,
});
/**
 * The quotation buys no foreign currency, so nothing can be converted at a rate of its own.
 */
const NO_PURCHASE = { active: false, costCurrency: '', rate: null };
const quote = quoteOf({
  mealPlans: [
    { plan: 'CP', avgPrice: 4000, hasSeasonalPricing: true, perNightPricing: nightly(3000, 4000, 5000) },
    { plan: 'AP', avgPrice: 3900, perNightPricing: nightly(3900, 3900, 3900) },
  ],
});
const select = (changes: Partial<Parameters<typeof catalogueSelection>[0]> = {}) =>
  catalogueSelection({
    hotel: stay,
    room: deluxe,
    plan: 'CP',
    nights: [3, 4, 5],
    roomCount: 2,
    pricingData: quote,
    baseCurrency: 'INR',
    costFx: { active: false, costCurrency: '', rate: null },
    markupPercentage: 10,
    startDate: START,
    ...changes,
  });

test('a room type is priced by meal plan, and makes a line of the one chosen', () => {
  // The last two of the three nights, for two rooms: (4000 + 5000) × 2 = 18,000, and 19,800 with
  // 10% added.
  const selection = select({ nights: [4, 5] });
  expect(selection.priced).toEqual([
    { plan: 'AP', price: 3900, seasonal: false },
    { plan: 'CP', price: 4000, seasonal: true },
  ]);
  // `nightly` is the plan's average over the whole stay, 4000, although the two chosen nights
  // average 4500.
  expect(selection).toMatchObject({ unpriced: ['MAP'], nightly: 4000, canAdd: true, contractWarning: null });
  // The dates are those of the whole stay, not of the chosen nights, because the quote was read
  // for the stay.
  expect(selection.build()).toMatchObject({
    catalogRoomId: 'deluxe',
    nights: [4, 5],
    totalRoomCost: '18000',
    totalRoomSelling: '19800',
    pricedForCheckIn: '2025-03-10',
    pricedForCheckOut: '2025-03-13',
  });
});

test.each<[string, Parameters<typeof select>[0]]>([
  ['while its rates load', { pricingData: null }],
  ['at a meal plan that the rate card does not price', { plan: 'MAP' }],
  ['at a meal plan that it does not have', { plan: 'EP' }],
  ['for no night', { nights: [] }],
  ['in a currency without a rate', { pricingData: quoteOf({ ...quote.rooms?.[0], currency: 'USD' }) }],
])('a room cannot be added %s', (_, changes) => {
  // `canAdd` and `build` must agree, or a button could be enabled that adds nothing.
  const selection = select(changes);
  expect(selection.canAdd).toBe(false);
  expect(selection.build()).toBeNull();
});

test('the commission of the rate card wins over that of the room type, and that over the hotel’s', () => {
  const commission = (commissionPercentage: number) => ({ commissionType: 'percentage', commissionPercentage });
  const room = { ...deluxe, pricingOverride: { enabled: true, ...commission(12) } };
  const hotel = { ...stay, defaultPricing: commission(20) };
  // A commission of 0 is a real choice and must not fall through to the 12 of the room type.
  const free = quoteOf({ ...quote.rooms?.[0], pricingOverride: commission(0) });
  const markup = (changes: Parameters<typeof select>[0]) => select(changes).effectiveMarkup;
  expect(markup({ hotel, room, pricingData: free })).toMatchObject({ percentage: 0, source: 'room' });
  expect(markup({ hotel, room })).toMatchObject({ percentage: 12, source: 'room' });
  // Switched off, the room type's 12 is passed over and the hotel's 20 applies.
  const off = { ...room, pricingOverride: { ...room.pricingOverride, enabled: false } };
  expect(markup({ hotel, room: off })).toMatchObject({ percentage: 20, source: 'property' });
});

test('a stay beyond the contract is pointed out', () => {
  // The two dates differ so that the text shows which was used: the end when the stay runs past
  // the contract, the start otherwise.
  const warning = (endsAfterContract: boolean) =>
    select({
      pricingData: {
        contract: { coversStay: false, endsAfterContract, validFrom: '2024-04-01', validTo: '2024-03-01' },
      },
    }).contractWarning;
  expect(warning(true)).toBe('This rate card’s contract ends 1 Mar 2024; the stay runs past it.');
  expect(warning(false)).toBe('This rate card’s contract starts 1 Apr 2024; the stay begins before it.');
});

describe('refreshing the rates of a room', () => {
  // Its dates are those of another stay, so it begins out of date, and its markup of 15 differs
  // from the 50 that `refresh` passes.
  const line: RoomLine = {
    catalogRoomId: 'deluxe',
    mealPlan: 'CP',
    nights: [],
    markupPercentage: 15,
    roomRatePerNight: '900',
    extraBedChargePerBed: '300',
    pricedForCheckIn: '2025-02-01',
    pricedForCheckOut: '2025-02-04',
  };
  const card = (plan: object, room: object = {}) => quoteOf({ mealPlans: [{ plan: 'CP', ...plan }], ...room });
  const refresh = (changes: RoomLine, rates: RoomRateQuote) =>
    refreshedRoom({ ...line, nights: [3, 4, 5], ...changes }, stay, START, rates, 50);

  test('takes the nights that the line covers, at its own markup', () => {
    // 3001 does not divide evenly by three nights, so the total shows that no rounded nightly rate
    // was multiplied back.
    const rates = card({ perNightPricing: nightly(1000, 1000, 1001) });
    const fresh = refresh({}, rates);
    // The card names no bed price, so the old 300 stays and is sold at the line's own 15%: 345,
    // where 50% would give 450.
    expect(fresh).toMatchObject({
      totalRoomCost: '3001',
      extraBedChargePerBed: '300',
      _extraBedSellingPerBed: '345',
      rateSource: 'catalog',
    });
    const stale = (room: RoomLine, start = START) => staleRates(room, stay, start, NO_PURCHASE);
    expect([stale(line), stale(fresh)]).toEqual(['dates', null]);
    // Without a catalogue room there is nothing to read rates from, so even a moved departure
    // leaves the line current.
    expect(stale({ ...fresh, catalogRoomId: undefined }, '2025-04-01')).toBeNull();
    // Night 5 is the third of the stay and takes the third price, not the first.
    expect(refresh({ nights: [5] }, card({ perNightPricing: nightly(1000, 1000, 2000) })).roomRatePerNight).toBe(
      '2000',
    );
  });

  test('converts as the line was converted', () => {
    // Everything goes through the line's stored 83.456: 100 gives 8345.6, the bed 20 gives 1669.12
    // and the child 5 gives 417.28. The lower-case currency still matches.
    const rates = card(
      { avgPrice: 100, childNoBed: { perChild: 5, band: { from: 2, to: 9 } } },
      { currency: 'usd', extraBedInfo: { baseAdult: 20, baseChild: 0 } },
    );
    expect(refresh({ rateCardCurrency: 'USD', rateCardFxRate: 83.456 }, rates)).toMatchObject({
      roomRatePerNight: '8345.6',
      extraBedChargePerBed: '1669.12',
      extraBedChildChargePerBed: undefined,
      childPolicy: { bandFrom: 2, bandTo: 9, noBedChargePerChild: '417.28', noBedBasis: 'per_night' },
    });
  });

  test('converts at the rate that the quotation now buys at, its property charges too', () => {
    const costFx = { active: true, costCurrency: 'USD', rate: 83.5 };
    const room: RoomLine = { ...line, rateCardCurrency: 'USD', rateCardFxRate: 8.35, nights: [3, 4, 5] };
    const current: RoomLine = {
      ...room,
      pricedForCheckIn: '2025-03-10',
      pricedForCheckOut: '2025-03-13',
      rateSource: 'catalog',
    };
    const rooms: RoomLine[] = [
      room,
      current,
      { ...current, rateCardFxRate: '83.5' },
      { ...current, rateSource: 'agent' },
    ];
    // The first room is wrong in both dates and rate, and the dates are named first. The third has
    // its rate as text and still counts as equal; the fourth was priced by an agent, so a changed
    // rate does not concern it.
    expect(rooms.map((one) => staleRates(one, stay, START, costFx))).toEqual(['dates', 'rate', null, null]);

    const supplements = [{ code: 'tax', basis: 'per_room_stay', amount: 10 }];
    const rates = { ...card({ avgPrice: 100 }, { currency: 'USD' }), supplements };
    // At 83.5, not the stored 8.35, the room costs 8350 and the tax of 10 becomes 835. The new
    // rate is stored too, which is what makes the line current afterwards.
    const fresh = refreshedRoom(current, stay, START, rates, 50, costFx);
    expect(fresh).toMatchObject({ roomRatePerNight: '8350', rateCardFxRate: 83.5, supplements: [{ amount: 835 }] });
    expect(staleRates(fresh, stay, START, costFx)).toBeNull();
  });

  test('of a saved package is due once the trip has days, until the room has been priced for some', () => {
    const { pricedForCheckIn, pricedForCheckOut, ...undated } = line;
    const room = templateRoomToQuotationRoom(undated);
    const stale = (one: RoomLine, start = START) => staleRates(one, stay, start, NO_PURCHASE);
    // The undated line is due only when it came through the template and still has a catalogue
    // room.
    expect([room, undated, { ...room, catalogRoomId: undefined }].map((one) => stale(one))).toEqual([
      'package',
      null,
      null,
    ]);
    // Nothing is due before the trip has a start, nor after a refresh has stored dates. A template
    // made from a dated line keeps its dates and is judged by them.
    expect([
      stale(room, ''),
      stale(refresh(room, card({ avgPrice: 100 }))),
      stale(templateRoomToQuotationRoom(line)),
    ]).toEqual([null, null, 'dates']);
    // A departure that has moved is told even so.
    expect(staleRoomOf({ ...stay, rooms: [room, line] }, START, NO_PURCHASE)).toBe('dates');
  });

  test('never takes another currency for the quotation’s', () => {
    const inBase = (room: RoomLine, currency?: string) =>
      refreshedRoom(room, stay, START, card({ avgPrice: 100 }, { currency }), 50, NO_PURCHASE, 'INR').roomRatePerNight;
    // A card without a currency is read as being in the quotation's own, and letter case makes no
    // difference.
    expect([inBase(line, 'inr'), inBase(line)]).toEqual(['100', '100']);
    // With no purchase rate and none stored on the line, 100 dollars would pass for 100 rupees, so
    // the refresh throws whether or not the line remembers its currency.
    for (const room of [line, { ...line, rateCardCurrency: 'USD' }])
      expect(() => inBase(room, 'usd')).toThrow(
        'This property contracts in USD. Remove the room and add it again, so that it is converted.',
      );
  });

  test('keeps the supplement of a single room', () => {
    // 2400 is the 2000 from before the choice of occupancy plus 20%.
    const single: RoomLine = {
      occupancy: 'single',
      singleSupplement: { type: 'percentage', value: 20 },
      roomRatePerNight: '2400',
      _rateBeforeOccupancy: '2000',
      _occupancyRateSource: 'single_supplement',
    };
    const fresh = refresh(single, card({ avgPrice: 3000 }));
    expect(fresh).toMatchObject({ roomRatePerNight: '3600', _occupancyRateSource: 'single_supplement' });
    // The supplement is added to the card's 3000 each time; added to the refreshed rate it would
    // grow to 4320.
    expect(refresh(fresh, card({ avgPrice: 3000 })).roomRatePerNight).toBe('3600');
    // A single rate on the card itself takes the place of the supplement.
    const ownRate = card({ avgPrice: 3000, occupancyRates: { single: 2500 } });
    expect(refresh(single, ownRate)).toMatchObject({ roomRatePerNight: '2500', _occupancyRateSource: 'occupancy' });
  });

  test('fails with words for the user where the card does not price the room', () => {
    const noRates = 'No current rates found for this room and meal plan in the catalogue.';
    // A missing meal plan and an average of 0 fail alike, so a refresh cannot turn a priced room
    // into a free one.
    expect(() => refresh({ mealPlan: 'AP' }, card({ avgPrice: 100 }))).toThrow(noRates);
    expect(() => refresh({}, card({ avgPrice: 0 }))).toThrow(noRates);
    expect(() => refresh({ rateCardCurrency: 'usd' }, card({ avgPrice: 100 }, { currency: 'EUR' }))).toThrow(
      'This room was priced from a USD rate card but the property now contracts in EUR. Remove it and add it again so it is converted from the right currency.',
    );
  });
});
