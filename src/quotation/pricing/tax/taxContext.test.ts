/*
 * Checks which source each GST rate is taken from, and what the context holds when there are no
 * settings.
 */
import type { PricingOption } from '../PricingOption';
import { resolveGstRates, resolveTaxContext } from './taxContext';

type Rates = NonNullable<Parameters<typeof resolveGstRates>[1]>['components'];

/**
 * With no rates given this stores an empty record, which must count as storing none.
 */
const storing = (rates: Record<string, unknown>): PricingOption => ({
  pricing: {
    taxes: { gst: { components: Object.fromEntries(Object.entries(rates).map(([key, rate]) => [key, { rate }])) } },
  },
});

// In the last row "x" is no number, so flights fall back to the agency's 7 and services to the
// default 18. Meals stay at 0 although the agency charges 5. The numbers follow the component
// order.
test.each<[string, PricingOption, Rates, number[]]>([
  ['the defaults', {}, undefined, [12, 5, 5, 18, 0, 0, 0, 0]],
  ['the agency', storing({}), { accommodation: 18, services: 0, meals: '5' }, [18, 5, 5, 0, 0, 5, 0, 0]],
  ['the package', storing({ accommodation: '5', flights: 'x' }), { flights: 7, meals: 5 }, [5, 5, 7, 18, 0, 0, 0, 0]],
])('GST rates of %s', (_name, option, components, rates) => {
  // The empty option in front must be passed over in the search for stored rates.
  expect(Object.values(resolveGstRates([{}, option], { components }))).toEqual(rates);
});

test('without settings the tax is on and the levy off', () => {
  expect(resolveTaxContext([], null)).toMatchObject({
    primaryTaxEnabled: true,
    taxLabel: 'GST',
    secondaryLabel: 'TCS',
    levyConfig: { enabled: false, mode: 'flat', rate: 5, upperRate: 20, threshold: 700000 },
  });
});
