import { setIn } from '@/core/values/setIn';
import type { Booking } from '../Booking';
import type { BookingForm } from '../form/BookingForm';
import { formFromBooking } from '../form/formFromBooking';
import { type AgencyTaxContext, priceForm, pricingChanged, settingsOf, withPricing } from './bookingPriceForm';

const goa: Booking = {
  tripDetails: { supplyCountry: 'IN' },
  selectedPackage: {
    accommodations: [{ hotelName: 'Palm Cove', costPrice: 8000, sellingPrice: 10_000 }],
    transportation: [{ costPrice: 2000, sellingPrice: 2500, quantity: 2 }],
    additionalItems: { meals: [{ itemId: 1, name: 'Dinner', sellingPrice: 500 }] },
    pricing: {
      accommodationSubtotal: 10_500,
      transportationSubtotal: 5000,
      discount: { type: 'percentage', value: '10', reason: 'Monsoon' },
    },
  },
};
const form = formFromBooking(goa);
const agency: AgencyTaxContext = {
  jurisdiction: { countryCode: 'IN', features: { placeOfSupply: true } },
  taxSettings: { primaryTax: { label: 'GST', components: { accommodation: 18 } } },
};

const withDiscount = (discount: Partial<BookingForm['_pricing']['draft']['discount']>) =>
  setIn(form, '_pricing.draft.discount', { ...form._pricing.draft.discount, ...discount });
const withStay = (stay: Partial<BookingForm['selectedPackage']['accommodations'][number]>) =>
  setIn(
    form,
    'selectedPackage.accommodations',
    form.selectedPackage.accommodations.map((old) => ({ ...old, ...stay })),
  );

test.each<[string, BookingForm, boolean]>([
  ['as it was opened', form, false],
  ['with another hotel name', withStay({ hotelName: 'Palm Cove Beach' }), false],
  ['with the same price as text', withStay({ sellingPrice: '10000' }), false],
  ['with a dearer hotel', withStay({ costPrice: '8000.5' }), true],
  ['without transport', setIn(form, 'selectedPackage.transportation', []), true],
  ['with the same discount, typed again', withDiscount({ value: '10.0', reason: ' Monsoon ' }), false],
  ['with another discount', withDiscount({ value: '12' }), true],
  ['with the levy', setIn(form, '_pricing.draft.tcsApplicable', true), true],
])('a booking %s: price to be worked out again is %s', (_, edited, isChanged) => {
  expect(pricingChanged(edited)).toBe(isChanged);
  if (!isChanged) return expect(withPricing(edited, null)).toBe(edited);
  expect(() => withPricing(edited, null)).toThrow('tax settings have not loaded');
  expect(withPricing(edited, agency).selectedPackage.pricing).toMatchObject({ accommodationMarkupValue: '500' });
});

test('an adjustment goes with the last of its lines', () => {
  expect(priceForm(form, agency).result.accommodationSubtotal).toBe(10_500);
  const withoutHotel = setIn(form, 'selectedPackage.accommodations', []);
  expect(priceForm(withoutHotel, agency).result.accommodationSubtotal).toBe(0);
});

test('a booking without tax rates of its own follows the agency’s', () => {
  expect(form._pricing.draft.gstRates).toBeNull();
  expect(settingsOf(form._pricing.draft, agency).gstRates).toMatchObject({ accommodation: 18, transportation: 5 });

  const taxes = { gst: { components: { accommodation: { rate: { $numberDecimal: '12' } } } } };
  const own = formFromBooking({
    ...goa,
    selectedPackage: { ...goa.selectedPackage, pricing: { ...goa.selectedPackage?.pricing, taxes } },
  });
  expect(priceForm(own, agency).settings.gstRates).toMatchObject({ accommodation: 12 });
});

test('a levy stays on the terms it was sold on, from one edit to the next, until its own rate is changed', () => {
  const tcs = { applicable: true, mode: 'slab', rate: 5, upperRate: 20, threshold: '700000', baseAmount: '700000' };
  const soldWith = (levy: object) =>
    formFromBooking({
      selectedPackage: {
        accommodations: [{ costPrice: 900_000, sellingPrice: 1_200_000 }],
        pricing: { taxes: { gst: { applicable: false }, tcs: { ...tcs, ...levy } } },
      },
    });
  const sold = soldWith({});
  const at = (opened: BookingForm, sellingPrice: number) => {
    const stays = opened.selectedPackage.accommodations.map((stay) => ({ ...stay, sellingPrice }));
    return withPricing(setIn(opened, 'selectedPackage.accommodations', stays), agency);
  };
  const priceOf = ({ selectedPackage }: BookingForm) => Number(selectedPackage.pricing.totalAmount);

  // 5 % of 7,00,000 and 20 % of the rest
  expect(priceForm(sold, agency).result).toMatchObject({ tcsAmount: 135_000, totalAmount: 1_335_000 });
  const fromNothing = soldWith({ threshold: '0', baseAmount: '0', excessAmount: '1200000' });
  expect(priceForm(fromNothing, agency).result.tcsAmount).toBe(240_000);
  const dearer = at(sold, 1_200_100);
  expect(priceOf(dearer)).toBe(1_335_120);
  const reopened = formFromBooking({ selectedPackage: dearer.selectedPackage });
  expect(priceOf(at(reopened, 1_200_200))).toBe(1_335_240);

  const { pricing } = withPricing(setIn(sold, '_pricing.draft.tcsRate', '10'), agency).selectedPackage;
  expect(pricing).toMatchObject({ totalAmount: '1320000', taxes: { tcs: { rate: 10, amount: '120000' } } });
  expect(pricing.taxes?.tcs).not.toHaveProperty('baseAmount');
});

test('under a margin scheme the price holds no tax', () => {
  const jurisdiction = {
    countryCode: 'NL',
    marginScheme: { applies: true, rate: 21, zone: ['NL', 'IN'], zoneName: 'EU' },
  };
  const { pricing } = withPricing(withStay({ sellingPrice: 12_000 }), { jurisdiction }).selectedPackage;
  expect(pricing.taxes).toMatchObject({
    gst: { applicable: false, components: { accommodation: { rate: 12, amount: '0' } } },
    margin: { rate: 21, isLoss: false },
  });
});

test('lines that amendments added are not charged again in the package, but a copy of one is', () => {
  const added = { _id: 'added', sourceAmendmentId: 'change', costPrice: 3000, sellingPrice: 4000 };
  const sold = goa.selectedPackage;
  const amended = formFromBooking({
    ...goa,
    selectedPackage: {
      ...sold,
      accommodations: [...(sold?.accommodations ?? []), added],
      flights: [{ ...added, _id: 'flight' }],
      additionalItems: { ...sold?.additionalItems, services: [{ ...added, _id: 'guide' }] },
    },
  });
  expect(amended._pricing.draft.adjustments).toEqual(form._pricing.draft.adjustments);
  expect(priceForm(amended, agency).result).toEqual(priceForm(form, agency).result);

  const { flights } = amended.selectedPackage;
  const copied = setIn(amended, 'selectedPackage.flights', [...flights, ...flights.map(({ _id, ...copy }) => copy)]);
  expect(priceForm(copied, agency).result.flightsSubtotal).toBe(4000);
});
