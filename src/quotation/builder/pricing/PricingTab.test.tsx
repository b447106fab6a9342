/*
 * Runs the pricing tab through the whole builder, checking what is on screen against the held
 * draft and, in the first test, against the stored quotation. Every test opens its own world with
 * one flight as the default package, then types and presses as a user would. Lines are found by
 * accessibility label, so the expected strings also fix what a screen reader says.
 */
import { seedSettings } from '@service/agency/settings';
import { seedQuotations } from '@service/quotations/quotationSeeds';
import { SEEDED_CUSTOMERS } from '@service/seeded';
import { newWorld, recordsOf } from '@service/World';
import { fireEvent, screen } from '@testing-library/react-native';
import { heldDraft, openBuilder } from '@tests/openBuilder';
import { answerAlert, expectSnackbar, press } from '@tests/openScreen';

import { addDaysKey, todayKey } from '@/core/dates/dayKey';
import { toNumber } from '@/core/money/toNumber';
import type { MySettings } from '@/core/settings/MySettings';
import { newFlight } from '@/models/flights/FlightLine';
import { blankPricing } from '@/quotation/draft/DraftPricing';
import { blankDraft, type QuotationDraft } from '@/quotation/draft/QuotationDraft';

const type = (label: string, text: string) => fireEvent.changeText(screen.getByLabelText(label), text);
const shown = (label: string) => screen.getByLabelText(label).props.value;
/**
 * Passes when a label occurs at least once, because the same line may stand in more than one
 * place.
 */
const expectLines = (...lines: string[]) => {
  for (const line of lines) expect(screen.getAllByLabelText(line)).not.toHaveLength(0);
};

/**
 * Two seats at 40,000 and 44,444 give a cost of 80,000 and a selling price of 88,888, the base of
 * the sums below.
 */
const flight = {
  ...newFlight(blankDraft().pax),
  airlineName: 'Coastal Air',
  segments: [
    {
      ...newFlight(blankDraft().pax).segments[0],
      origin: { code: 'COK', city: 'Kochi' },
      destination: { code: 'DEL', city: 'Delhi' },
    },
  ],
  quantity: 2,
  costPrice: '40000',
  sellingPrice: '44444',
} as QuotationDraft['flights'][number];

function open(fields: Partial<QuotationDraft>, settings: Partial<MySettings> = {}) {
  const world = newWorld();
  // Settings replace the seeded ones key by key, without a deep merge: a test that passes
  // taxSettings has to give the whole block.
  Object.assign(recordsOf(world, seedSettings), settings);
  // The fields come after the default flight, so a test can pass an empty list to price nothing.
  return openBuilder('Pricing', { flights: [flight], ...fields }, { world });
}

test('the tab, the total bar and the created quotation agree to the rupee', async () => {
  // The threshold set here is changed to 50,000 in the tab, so the expected levy shows that the
  // package's own figure is used.
  const slab = { enabled: true, label: 'TCS', mode: 'slab', rate: 5, upperRate: 20, threshold: 700_000 };
  const world = await open(
    {
      customer: { ...SEEDED_CUSTOMERS.ordinary, type: 'b2b', commissionRate: 10 },
      startDate: addDaysKey(todayKey(), 120),
      validUntil: addDaysKey(todayKey(), 14),
      nights: 4,
      pax: { adults: 2, children: 1, infants: 0 },
      childAges: [7],
    },
    { taxSettings: { primaryTax: { enabled: true }, secondaryTax: slab } },
  );
  await press(/^Flights, 1 flight\. Cost ₹80,000, sells for ₹88,888\./);
  // 15% on the cost of 80,000 makes 92,000, the subtotal expected below.
  await press('15% markup, your default', 'radio');
  await press('Apply');
  await press('Percent', 'radio');
  type('Percentage off (%)', '7.5');
  type('Offer name (optional)', 'Early bird');
  type('Flights rate', '12.5');
  type('TCS threshold', '50000');
  // Two adults and a child at half price make 2.5 shares: 1,05,258 / 2.5 = 42,103.20 per adult.
  type('Child (% of adult)', '50');
  // 4% of the pre-tax 85,100 is 3,404. Profit is then 85,100 − 80,000 − 3,404 = 1,696, or 2.0% of
  // 85,100.
  type('Commission (%)', '4');
  // This type is already chosen, so the press must not clear the 4 typed just before.
  await press('Percentage', 'radio');

  // 92,000 less 6,900 is 85,100; the levy is 5% of 50,000 and 20% of the rest.
  expectLines(
    'Subtotal, ₹92,000',
    'Discount, Early bird, −₹6,900',
    'GST, 12.5% flights, ₹10,637.50',
    'TCS, 5% then 20%, 11.19% effective, ₹9,520',
    'Round off, +₹0.50',
    'Package total, ₹1,05,258',
    'Total ₹1,05,258. Open Pricing.',
    'Per adult, ₹42,103.20',
    'Partner commission, Karan Malhotra remits ₹1,01,854, −₹3,404',
    'Estimated profit, ₹1,696, 2.0%. Not shown to the customer.',
  );

  await press('Create quotation');
  await answerAlert(/to check$/, 'Create anyway');
  await expectSnackbar(/created/);
  // The newest quotation is the last record, so this reads the one just created.
  const pricing = recordsOf(world, seedQuotations).at(-1)?.packageOptions?.[0]?.pricing;
  const stored = [
    pricing?.subtotalBeforeDiscount,
    pricing?.discount?.amount,
    pricing?.taxes?.gst?.amount,
    pricing?.taxes?.tcs?.amount,
    pricing?.totalAmount,
    pricing?.perPersonPricing?.pricePerAdult,
    pricing?.commission?.agentCommission?.amount,
  ];
  expect(stored.map(toNumber)).toEqual([92_000, 6900, 10_637.5, 9520, 105_258, 42_103.2, 3404]);
});

test('a rate keeps its point while it equals the agency’s, and rates are reset one by one or together', async () => {
  await open({ flights: [] });
  await screen.findByText(/^Add a hotel, transport/);
  expect(screen.queryByText('Discount')).toBeNull();
  type('Accommodation rate', '12.');
  // The field keeps '12.' as typed, while the draft stays null because the number equals the
  // agency's rate. Losing the point here would make 12.5 impossible to type.
  expect([shown('Accommodation rate'), heldDraft().pricing.taxRates]).toEqual(['12.', null]);
  type('Accommodation rate', '12.5');
  type('Meals rate', '150');
  await press('Reset Meals to 0%');
  // Resetting one rate writes the agency's '0' and does not drop the block, since accommodation
  // still differs.
  expect(heldDraft().pricing.taxRates).toMatchObject({ accommodation: '12.5', meals: '0' });
  type('Services rate', '5');
  // Accommodation and services differ now, and meals no longer counts, hence 2.
  await press('Reset 2 rates to your agency’s');
  expect([shown('Services rate'), heldDraft().pricing.taxRates]).toEqual(['18', null]);
});

test('an adjustment counts for nothing once its lines have gone, and none takes a price below zero', async () => {
  // The 2,000 for accommodation has no hotel to act on, so the subtotal is 88,888 − 1,500.50 =
  // 87,387.50.
  await open({
    pricing: { ...blankPricing(), markup: { accommodation: '2000', transportation: '', flights: '-1,500.50' } },
  });
  await screen.findByRole('button', { name: 'Accommodation, No hotels on this package. Open Accommodations.' });
  expectLines('Subtotal, ₹87,387.50');

  await press(/^Flights, 1 flight/);
  expect(shown('Amount (INR)')).toBe('1500.5');
  // One more than the selling price of 88,888 would leave −1, so it cannot be applied; 88,888
  // brings the price to exactly zero and is allowed.
  type('Amount (INR)', '88889');
  expect(screen.getByRole('button', { name: 'Apply' })).toBeDisabled();
  type('Amount (INR)', '88888');
  screen.getByText('Loss ₹80,000');
  await press('Apply');
  // The adjustment for accommodation stays in the draft, though it counts for nothing without a
  // hotel.
  expect(heldDraft().pricing.markup).toEqual({ accommodation: '2000', transportation: '', flights: '-88888' });
});

test('a price that an adjustment takes below zero stands in the summary', async () => {
  // A stored adjustment is not capped as the sheet's is: 88,888 − 1,00,000 = −11,112.
  await open({ pricing: { ...blankPricing(), markup: { accommodation: '', transportation: '', flights: '-100000' } } });
  await screen.findByLabelText('Flights, -₹11,112');
  expectLines('Subtotal, -₹11,112');
});

test('trade terms keep their basis and the levy its mode', async () => {
  const commission = { pricingModel: 'commissionable', type: 'percentage', value: '5', basis: 'gross_total' } as const;
  const levy = { enabled: true, mode: 'slab', rate: '5', upperRate: '20', threshold: '1000' } as const;
  await open({ customer: { id: 'c', name: '', type: 'b2b' }, pricing: { ...blankPricing(), commission, levy } });
  await press('Fixed amount', 'radio');
  type('Above ₹1,000 rate', '10');
  // Changing the commission type clears the value but keeps the basis, and editing one rate keeps
  // the levy's mode.
  expect(heldDraft().pricing).toMatchObject({
    commission: { ...commission, type: 'fixed', value: '' },
    levy: { ...levy, upperRate: '10' },
  });
});

test('under a margin scheme the tax is inside the price', async () => {
  await open({}, { jurisdiction: { countryCode: 'IN', marginScheme: { applies: true, rate: 20, zone: ['IN'] } } });
  // The margin of 8,888 includes its tax, so 8,888 × 20 / 120 = 1,481.33 is owed. That leaves
  // 7,406.67 as profit, and the package total does not move.
  await screen.findByLabelText(/^GST, margin scheme, ₹1,481.33 owed on a ₹8,888 margin at 20%\..*Included$/);
  expectLines('Package total, ₹88,888', 'Estimated profit, ₹7,406.67, 8.3%. Not shown to the customer.');
  expect(screen.queryByText(/below the .* threshold/)).toBeNull();
  await screen.findByText(/^Margin scheme\. No GST is added to the price;/);
  expect(screen.queryByText(/^These rates apply/)).toBeNull();
  expect(screen.queryByLabelText('Accommodation rate')).toBeNull();
});
