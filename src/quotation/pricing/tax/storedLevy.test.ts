/*
 * Pins the levy's arithmetic first, by direct calls to computeSecondaryLevy, and then what
 * decidedLevy makes of a stored package. The stored cases pair a pricing record with one set of
 * agency settings, varied where a case needs it. A null from decidedLevy means that the package
 * holds no decision of its own, and resolveLevyConfig then answers with the agency's settings.
 */
import type { StoredPricing } from '../PricingOption';
import { computeSecondaryLevy, type LevyConfig, type LevySettings } from './secondaryLevy';
import { decidedLevy, resolveLevyConfig } from './storedLevy';

const flat: Partial<LevyConfig> = { enabled: true, mode: 'flat', rate: 5, threshold: 700000 };
const slab: Partial<LevyConfig> = { enabled: true, mode: 'slab', rate: 5, upperRate: 20, threshold: 700000 };

// At 700000 the flat levy is not yet due; at 700001 it falls on the whole value, 700001 × 5 / 100
// = 35000.05. The slab levy on 1000000 is 35000 on the first 700000 plus 60000 on the other
// 300000. An upperRate of undefined takes the lower rate, so everything is charged at 5%.
test.each([
  ['flat at the threshold', 700000, flat, { applicable: false, amount: 0, threshold: 700000, reason: '' }],
  ['flat above it', 700001, flat, { amount: 35000.05, effectiveRate: 5, reason: 'Package value exceeds 7,00,000' }],
  ['slab below', 500000, slab, { amount: 25000, effectiveRate: 5, reason: '5% on the package value' }],
  [
    'slab above',
    1000000,
    slab,
    { baseAmount: 700000, excessAmount: 300000, amount: 95000, reason: '5% up to 7,00,000, 20% on the balance' },
  ],
  ['slab without an upper rate', 1000000, { ...slab, upperRate: undefined }, { amount: 50000 }],
  ['slab on less than nothing', -5, slab, { applicable: false, amount: 0 }],
  ['not enabled', 1000000, { ...flat, enabled: undefined }, { applicable: false, amount: 0 }],
])('levy: %s', (_name, base, config, expected) => {
  expect(computeSecondaryLevy(base, config)).toMatchObject(expected);
});

describe('the levy of a stored package', () => {
  const agency: LevySettings = { enabled: true, mode: 'flat', rate: 5, upperRate: 20, threshold: 700000 };
  const levyOf = (pricing: StoredPricing, settings = agency) => decidedLevy({ pricing }, settings);
  // A priced package without a levy. The mode has to be filled, as decidedLevy takes a record
  // without one for no decision at all.
  const unlevied = (price: string, threshold = '700000', mode = 'flat'): StoredPricing => ({
    subtotalAfterDiscount: price,
    taxes: { tcs: { mode, applicable: false, amount: '0', rate: 0, upperRate: 0, threshold } },
  });

  test('a charged levy keeps its own terms, and the agency fills what they lack', () => {
    // The rate is a wrapped decimal, which has to read as 1. The upper rate and the threshold come
    // from the agency.
    const tcs = { mode: 'slab', applicable: true, rate: { $numberDecimal: '1' } };
    expect(levyOf({ taxes: { tcs } })).toMatchObject({
      enabled: true,
      mode: 'slab',
      rate: 1,
      upperRate: 20,
      threshold: 700000,
    });
    expect(levyOf({ taxes: { tcs: { ...tcs, upperRate: '10' } } })).toMatchObject({ rate: 1, upperRate: 10 });
  });

  test('a flat levy that was charged without a threshold has none, whatever the agency’s is', () => {
    const tcs = { mode: 'flat', applicable: true, rate: 5 };
    // With a threshold of 0 the levy stays due on any price above zero.
    expect(levyOf({ taxes: { tcs } })).toMatchObject({ enabled: true, threshold: 0 });
    expect(levyOf({ taxes: { tcs: { ...tcs, threshold: '700000' } } })).toMatchObject({ threshold: 700000 });
  });

  test('a package that no levy applied to follows the agency again', () => {
    // 700000 does not exceed the threshold, so the price alone explains why there was no levy.
    expect(levyOf(unlevied('700000'))).toBeNull();
    expect(levyOf(unlevied('600000'), { ...agency, threshold: 1000000 })).toBeNull();
    // A slab levy at 0% comes to nothing on 600000, so its absence is no sign of a choice.
    expect(levyOf(unlevied('600000', '700000', 'slab'), { ...agency, mode: 'slab', rate: 0 })).toBeNull();
    // 900000 is above the threshold, yet the margin entry settles the matter before the price is
    // looked at.
    const underMarginScheme = { ...unlevied('900000'), taxes: { ...unlevied('').taxes, margin: { vatDue: '1' } } };
    expect(levyOf(underMarginScheme)).toBeNull();
    expect(resolveLevyConfig({ pricing: unlevied('500000') }, agency)).toMatchObject({ enabled: true, rate: 5 });
  });

  test('a levy that was switched off stays off', () => {
    // The price is above the package's own threshold, so a levy was due and its absence was
    // decided. The slab case below is due from the first rupee: 5% of 500000.
    expect(levyOf(unlevied('700001'))).toMatchObject({ enabled: false });
    expect(levyOf(unlevied('500000', '700000', 'slab'))).toMatchObject({ enabled: false });
    // A choice in a draft, which holds no price yet
    expect(levyOf({ taxes: { tcs: { mode: 'flat', applicable: false } } })).toMatchObject({ enabled: false });
  });

  test('reopening a package below a higher threshold of its own adds no levy', () => {
    // 800000 is above the agency's 700000 but below the package's 1000000. Its own terms come back
    // enabled and still charge nothing.
    expect(levyOf(unlevied('800000', '1000000'))).toMatchObject({ enabled: true, threshold: 1000000 });
  });
});
