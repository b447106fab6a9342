/*
 * Checks how typed prices, rates and terms are cleaned, merged with the defaults of agency or
 * partner, and read back from a stored option. The recurring question is when a package holds a
 * choice of its own and when null lets it follow someone else.
 */
import { newFlight } from '@/models/flights/FlightLine';
import { newTransport } from '@/models/transport/TransportLine';
import { withLines } from './componentMarkup';
import { blankPricing, upgradePricing } from './DraftPricing';
import { cleanMoney, cleanPercent, num } from './num';
import { pricingDecisions } from './pricingDecisions';
import { pricingFromStored } from './pricingFromStored';
import { blankDraft } from './QuotationDraft';
import { agencyTaxRates, withTaxRate } from './taxRates';
import { tradeTermsOf } from './tradeTermsOf';

const blank = blankPricing();

// Surplus decimals are cut, not rounded, and a second point is dropped with its digits kept. A
// comma counts as the decimal point here, and a trailing point stays so that typing can go on.
test.each([
  ['12.345', '12.34'],
  ['1.2.3', '1.23'],
  ['150', '100'],
  ['12,5', '12.5'],
  ['abc', ''],
  ['7.', '7.'],
])('the percentage %s is kept as %s', (typed, kept) => {
  expect(cleanPercent(typed)).toBe(kept);
});

// In money a comma only groups digits, so it goes, as do the currency sign and the minus.
test.each([
  ['₹1,250.505', '1250.50'],
  ['1.2.34', '1.23'],
  ['-.5', '.5'],
  ['12.', '12.'],
  ['abc', ''],
])('%s is typed as %s', (typed, amount) => {
  expect(cleanMoney(typed)).toBe(amount);
});

test('typed numbers may have commas', () => {
  // The second argument stands in for text that holds no number. A typed 0 is a number and must
  // not be replaced by 70.
  expect([num('1,234.5'), num('', 70), num('abc', 70), num('0', 70)]).toEqual([1234.5, 70, 70, 0]);
});

test('a package holds all tax rates or none', () => {
  const settings = { primaryTax: { components: { flights: 12 } } };
  // One typed rate fills the whole set: flights take 12 from the settings and meals take 0.
  const taxRates = withTaxRate(blank, settings, 'accommodation', '18');
  expect(taxRates).toMatchObject({ accommodation: '18', flights: '12', meals: '0' });
  expect(withTaxRate({ taxRates }, settings, 'accommodation', null)).toBeNull();
  // Rates are compared as numbers, so 12.0 equals the agency's 12. With no difference left the
  // whole set falls back to null and the package follows the agency again.
  expect(withTaxRate({ taxRates }, settings, 'accommodation', '12.0')).toBeNull();
  expect(withTaxRate(blank, settings, 'meals', '')).toBeNull();
  expect(agencyTaxRates(null)).toMatchObject({ accommodation: 12, flights: 5 });
});

test('a component sells at its own price unless an amount was typed', () => {
  // Only a readable amount other than zero makes a markup manual; 0 and unreadable text both leave
  // it calculated.
  const markup = { accommodation: '-2,250', transportation: '0', flights: 'abc' };
  expect(pricingDecisions(upgradePricing({ markup }))).toMatchObject({
    accommodationMarkup: { value: '-2250', mode: 'manual' },
    transportationMarkup: { value: '0', mode: 'calculated' },
    flightsMarkup: { value: '0', mode: 'calculated' },
    pricingRules: { childPricing: { childPercentage: 70 } },
  });
});

test('the adjustment of lines that have gone does not pass to the first new one', () => {
  const pricing = { ...blank, markup: { accommodation: '29000', transportation: '500', flights: '' } };
  const draft = { ...blankDraft(), pricing };
  const flight = newFlight(draft.pax);
  // The blank draft has no transport, so the 500 is left over and is cleared by the first line.
  // The 29000 stays although there are no hotels either, because only the component being written
  // is touched.
  expect(withLines(draft, 'transport', [newTransport(draft, 1)]).pricing?.markup).toEqual({
    ...pricing.markup,
    transportation: '',
  });
  // A flight was already there and no amount stands for flights, so the patch leaves `pricing` out
  // altogether.
  expect(withLines({ ...draft, flights: [flight] }, 'flights', [flight, flight])).not.toHaveProperty('pricing');
});

test("a partner's usual terms hold until the package has its own", () => {
  const usual = { pricingModel: 'commissionable', type: 'percentage', value: '12.5', basis: 'pre_tax' };
  expect(tradeTermsOf(blank, '12.5')).toEqual(usual);
  expect(tradeTermsOf(blank, null)).toMatchObject({ pricingModel: 'net_rate', value: '0' });
});

test('an option without pricing reopens with blank choices', () => {
  expect(pricingFromStored({}, null, false)).toEqual(blank);
});

/**
 * The same stored levy can mean two things. At 25000 the price is under the threshold of 700000,
 * which explains why it did not apply, so no choice is read. At 900000 it would have applied, so
 * it must have been switched off.
 */
const tcs = { applicable: false, mode: 'flat', threshold: '700000' };
const agencyLevy = { secondaryTax: { enabled: true, mode: 'flat', threshold: 700000 } };
test.each([
  ['an option that was too cheap for the levy follows the agency', '25000', null],
  ['a levy that was switched off stays off', '900000', { enabled: false }],
])('%s', (_name, subtotalAfterDiscount, levy) => {
  const option = { pricing: { subtotalAfterDiscount, taxes: { tcs } } };
  const read = pricingFromStored(option, agencyLevy, false).levy;
  if (levy) expect(read).toMatchObject(levy);
  else expect(read).toBeNull();
});
