import { describeInZones } from '@tests/describeInZones';

import type { QuotationRecord } from '../data/QuotationRecord';
import { generateWhatsAppMessage } from './generateWhatsAppMessage';

const quotation = (fields: object) => ({ _id: 'q1', ...fields }) as QuotationRecord;
const RULE = '━'.repeat(20);
const times = <Entry>(count: number, make: (number: number) => Entry) =>
  Array.from({ length: count }, (_, i) => make(i + 1));

const GOLD = {
  optionId: 2,
  optionName: 'Gold',
  pricing: {
    totalAmount: { $numberDecimal: '9876540' },
    perPersonPricing: { pricePerAdult: '4000004', pricePerChild: 5000, pricePerInfant: 0 },
    taxes: { gst: { applicable: true, rate: 5 } },
  },
  accommodations: [
    {
      hotelName: 'Tea Ridge',
      starRating: 4,
      city: 'Munnar',
      nights: [1, 2],
      rooms: [{ roomType: 'Suite', mealPlan: 'CP' }],
    },
    {},
  ],
  flights: [{ pnr: 'X1', segments: [{ origin: { code: 'DEL' } }, { destination: { code: 'COK' } }] }],
  transportation: [
    {
      vehicleType: 'Coach',
      transferType: 'sic',
      route: { pickupLocation: 'Kochi', dropLocation: 'Munnar' },
      description: 'Morning',
    },
  ],
  additionalItems: { sightseeing: times(7, (n) => ({ name: `Sight ${n}` })) },
  policies: { paymentSchedule: { installments: [{}, {}] } },
};

describeInZones(() => {
  it('words the chosen package in the customer’s currency, with its own payment terms', () => {
    const text = generateWhatsAppMessage(
      quotation({
        metadata: { subject: 'Kerala', quotationNumber: 'QT-1', leadTraveller: { name: 'Asha' } },
        tripDetails: {
          destinations: ['Kochi', 'Munnar'],
          startDate: '2031-03-09T18:30:00.000Z',
          endDate: '2031-03-14T18:30:00.000Z',
          numberOfNights: 5,
          travellerCount: { adults: 2, infants: 1 },
        },
        validityPeriod: { endDate: '2031-02-01' },
        currency: { baseCurrency: 'INR', customerCurrency: 'USD', exchangeRate: '80' },
        packageOptions: [{ optionId: 1, isRecommended: true }, GOLD],
        selectedPackageId: 2,
        itinerary: { days: times(5, (dayNumber) => ({ dayNumber, title: dayNumber === 2 ? '' : 'Hills' })) },
        inclusionsExclusions: { inclusions: { plainText: '• a\n\n•\n b \nc\nd\ne\nf' } },
        paymentTerms: { structure: 'installments', installments: [{}, {}, {}], acceptedMethods: ['upi', 'gold'] },
      }),
    );
    expect(text.split('\n\n')).toEqual([
      'Hello Asha,',
      'Thank you for your interest! Here are the details of your customized travel package:',
      `${RULE}\n*KERALA*\n${RULE}`,
      '*TRIP DETAILS*\n📍 Destination: Kochi, Munnar\n📅 10 Mar 2031 → 15 Mar 2031\n🗓 Duration: 5N / 6D\n👥 Travellers: 2 Adults, 1 Infant',
      '*Gold*',
      '💰 *PRICING*\nTotal: *USD 123,456.75/-*\n  Adult: USD 50,000.05/- per person\n_(GST 5% included)_',
      '🏨 *ACCOMMODATION*\n• Tea Ridge (4★) — Munnar\n  Suite | Breakfast | 2N\n• Hotel — \n  Room | 0N',
      '✈️ *FLIGHTS*\n• Flight (DEL → COK)\n  PNR: X1',
      '🚗 *TRANSPORTATION*\n• Coach — shared (SIC) (Kochi → Munnar)\n  Morning',
      '🎯 *SIGHTSEEING*\n• Sight 1\n• Sight 2\n• Sight 3\n• Sight 4\n• Sight 5\n  + 2 more',
      '_Prices shown in USD, converted from INR at 1 USD = 80 INR._',
      '📍 *ITINERARY HIGHLIGHTS*\nDay 1: Hills\nDay 2\nDay 3: Hills\nDay 4: Hills\n+ 1 more day',
      '✅ *INCLUSIONS*\n• a\n• b\n• c\n• d\n• e\n• + more',
      '💳 *PAYMENT*\nPayable in 2 installments\nAccepted: UPI, gold',
      `${RULE}\n📋 Ref: QT-1\n⏰ Valid till: 1 Feb 2031`,
      'Reply to this message for any queries or to confirm your booking.',
      '_Prices subject to availability. T&C apply._',
    ]);
  });
});

it('leaves out what the quotation lacks', () => {
  expect(generateWhatsAppMessage(quotation({}))).not.toMatch(/PRICING|PAYMENT|undefined|NaN/);
  const text = generateWhatsAppMessage(
    quotation({
      tripDetails: { travellerCount: { adults: 1 } },
      currency: { baseCurrency: 'INR', customerCurrency: 'USD', exchangeRate: 0 },
      packageOptions: [{ pricing: { totalAmount: 1000 } }],
      paymentTerms: { structure: 'partial', advancePercentage: 25 },
    }),
  );
  expect(text).toContain(
    'Total: *INR 1,000/-*\n_(Inclusive of all taxes)_\n\n💳 *PAYMENT*\n25% advance, balance before travel',
  );
});

const sector = (from: string, to: string) => ({ origin: { code: from }, destination: { code: to } });
const DELUXE = { roomType: 'Deluxe', mealPlan: 'CP' };
const GST = { applicable: true, components: { accommodation: { rate: 12 }, transportation: { rate: 5 } } };

it.each([
  ['one price where all pay the same', { adults: 2 }, {}, /Total: \*INR 9,000\/-\*\nPer Person: INR 4,500\/-\n_/],
  [
    'a price for each group',
    { adults: 2, children: 1 },
    {},
    /9,000\/-\*\n {2}Adult: INR 3,500\/- .*\n {2}Child: INR 2,000\/- /,
  ],
  ['no price yet', { adults: 2 }, { pricing: { totalAmount: 0 } }, /\*Your Package\*\n\n✈️/],
  [
    'a rate of tax that is one',
    {},
    { pricing: { totalAmount: 9, taxes: { gst: { ...GST, rate: 12 } } } },
    /GST 12% inc/,
  ],
  ['a mixture of rates', {}, { pricing: { totalAmount: 9, taxes: { gst: { ...GST, rate: 9.3 } } } }, /\(GST included/],
  ['the way out and back', {}, {}, /\(COK → MLE → COK\)/],
  ['a name that holds a star', {}, { optionName: '4* hotels' }, /\n\*4★ hotels\*\n/],
  [
    'every kind of room, each once, with all its nights',
    {},
    {
      accommodations: [
        { nights: [1, 2, 3], rooms: [DELUXE, DELUXE, { roomType: 'Suite', nights: [3] }] },
        { nights: [4, 5, 6, 7], rooms: [4, 6].map((night) => ({ ...DELUXE, nights: [night, night + 1] })) },
      ],
    },
    /Deluxe \| Breakfast \| 3N\n {2}Suite \| 1N\n• Hotel — \n {2}Deluxe \| Breakfast \| 4N\n\n/,
  ],
])('tells the customer %s', (_case, travellerCount, option, text) => {
  const pricing = { totalAmount: 9000, perPersonPricing: { pricePerAdult: 3500, pricePerChild: 2000 } };
  const flights = [{ segments: [sector('COK', 'MLE'), sector('MLE', 'COK')] }];
  const packageOptions = [{ pricing, flights, ...option }];
  const currency = { baseCurrency: 'INR' };
  expect(generateWhatsAppMessage(quotation({ tripDetails: { travellerCount }, currency, packageOptions }))).toMatch(
    text,
  );
});
