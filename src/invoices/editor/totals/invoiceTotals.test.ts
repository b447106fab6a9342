import { blankForm, NO_TAX, newLine } from '../form/blankForm';
import type { InvoiceLine, InvoiceTaxSettings, InvoiceTotalsSettings } from '../form/InvoiceForm';
import { invoiceTotals, lineAmount } from './invoiceTotals';
import { taxRegime } from './taxRegime';

const totalsOf = (
  lines: Partial<InvoiceLine>[],
  tax: Partial<InvoiceTaxSettings>,
  settings: Partial<InvoiceTotalsSettings> = {},
) =>
  invoiceTotals({
    items: lines.map((line) => newLine(line)),
    totals: { ...blankForm().totals, ...settings, tax: { ...NO_TAX, ...tax } },
  });

const INTRA_18 = { taxType: 'gst_intra', cgstRate: 9, sgstRate: 9 };
const groupsOf = ({ rateBreakdown }: ReturnType<typeof totalsOf>) =>
  rateBreakdown.map(({ rate, taxableAmount, taxAmount }) => [rate, taxableAmount, taxAmount]);

describe('invoices worked out by hand', () => {
  test('mixed rates within the state, an untaxed visa fee and 10% off', () => {
    // 3 × 8,500 less 10% = 22,950 at 12%; 4,200 at 5%; 1,500 at the invoice's 18%; 6,000 untaxed: 34,650.
    // 10% off leaves 20,655 + 3,780 + 1,350 = 25,785 to tax, and 5,400 untaxed.
    // Each half: 1,239.30 + 94.50 + 121.50 = 1,455.30. With 250 off afterwards: 33,845.60.
    const sums = totalsOf(
      [
        { qty: 3, unitPrice: 8500, discount: 10, taxRate: 12 },
        { unitPrice: 4200, taxRate: 5 },
        { unitPrice: 1500 },
        { qty: 2, unitPrice: 3000, taxable: false, taxRate: 28 },
      ],
      INTRA_18,
      { discount: 10, discountType: 'percent', adjustments: -250 },
    );
    expect(groupsOf(sums)).toEqual([
      [18, 1350, 243],
      [12, 20_655, 2478.6],
      [5, 3780, 189],
    ]);
    expect(sums).toMatchObject({
      itemsSum: 34_650,
      discountAmount: 3465,
      taxableAmount: 25_785,
      nonTaxableAmount: 5400,
      cgstAmount: 1455.3,
      sgstAmount: 1455.3,
      igstAmount: 0,
      taxAmount: 2910.6,
      finalBeforeRounding: 33_845.6,
      total: 33_846,
      roundingAdjustment: 0.4,
    });
  });

  test('another state, an exempt line and 1,000 off that does not divide evenly', () => {
    // 20,000 at 5%, 7,000 at 0%, 3,000 untaxed: the taxed lines bear 900, so 26,100 = 19,333.33 + 6,766.67.
    const sums = totalsOf(
      [
        { qty: 2, unitPrice: 10_250, discount: 500, discountType: 'amount' },
        { unitPrice: 7000, taxRate: 0 },
        { unitPrice: 3000, taxable: false },
      ],
      { taxType: 'gst_inter', igstRate: 5 },
      { discount: 1000, roundingMode: 'none' },
    );
    expect(groupsOf(sums)).toEqual([
      [5, 19_333.33, 966.67],
      [0, 6766.67, 0],
    ]);
    expect(sums).toMatchObject({ nonTaxableAmount: 2900, igstAmount: 966.67, cgstAmount: 0, total: 29_966.67 });
  });

  test('the odd cent goes to the largest group, among equals to the highest rate', () => {
    const equal = totalsOf(
      [5, 12, 18].map((taxRate) => ({ unitPrice: 100, taxRate })),
      INTRA_18,
      { discount: 10 },
    );
    expect(groupsOf(equal)).toEqual([
      [18, 96.66, 17.4],
      [12, 96.67, 11.6],
      [5, 96.67, 4.84],
    ]);
    expect(equal).toMatchObject({ cgstAmount: 16.92, taxAmount: 33.84, total: 324, roundingAdjustment: 0.16 });

    // 590 over 100, 100 and 400 is 98.33 + 98.33 + 393.33, a cent short.
    const lines = [
      { unitPrice: 100, taxRate: 18 },
      { unitPrice: 100, taxRate: 12 },
      { unitPrice: 400, taxRate: 5 },
    ];
    expect(groupsOf(totalsOf(lines, INTRA_18, { discount: 10 })).map(([, base]) => base)).toEqual([
      98.33, 98.33, 393.34,
    ]);
  });

  test('unequal halves hold at the invoice’s own rate, and are evened out beside a line’s own', () => {
    const tax = { ...INTRA_18, sgstRate: 6 };
    expect(totalsOf([{ unitPrice: 1000 }], tax)).toMatchObject({ cgstAmount: 90, sgstAmount: 60, total: 1150 });
    expect(totalsOf([{ unitPrice: 1000 }, { taxRate: 0 }], tax)).toMatchObject({ cgstAmount: 75, sgstAmount: 75 });
  });
});

test('a half cent goes down at the invoice’s rate and up in a group', () => {
  const vat = { taxType: 'simple', rate: 5 };
  expect(totalsOf([{ unitPrice: 20.5 }], vat).taxAmount).toBe(1.02);
  expect(totalsOf([{ unitPrice: 20.5, taxRate: 5 }], vat).taxAmount).toBe(1.03);
});

test('without a tax the lines’ own rates charge nothing', () => {
  expect(totalsOf([{ unitPrice: 100, taxRate: 18 }], {})).toMatchObject({ rateBreakdown: [], total: 100 });
});

test.each([
  [{ discount: 150, discountType: 'percent' }, 200],
  [{ discount: -5, discountType: 'percent' }, 0],
  [{ discount: 999, discountType: 'amount' }, 200],
] as const)('the discount %j takes %d off 200', (settings, off) => {
  expect(totalsOf([{ unitPrice: 200 }], {}, settings)).toMatchObject({ discountAmount: off, total: 200 - off });
});

test('a line counts at least once and never comes to less than nothing', () => {
  expect(lineAmount(newLine({ qty: 0, unitPrice: 40 }))).toBe(40);
  expect(lineAmount(newLine({ unitPrice: 40, discount: 50, discountType: 'amount' }))).toBe(0);
});

test.each([
  [1234.56, 'nearest', 1, 1235],
  [1234.56, 'nearest', 10, 1230],
  [1234.56, 'up', 10, 1240],
  [1234.56, 'down', 10, 1230],
  [1234.56, 'none', 10, 1234.56],
  [1234.56, 'sideways', 0.5, 1235],
  [-2.5, 'nearest', 1, -2],
  [-0.4, 'nearest', 0, 0],
])('%d rounded %s to %d is %d', (adjustments, roundingMode, roundingUnit, total) => {
  expect(totalsOf([], {}, { adjustments, roundingMode, roundingUnit }).total).toBe(total);
});

test('India’s rules hold unless the jurisdiction says otherwise', () => {
  expect(taxRegime()).toMatchObject({ indian: true, gstSplit: true, regimeName: 'Tax' });
  expect(taxRegime({ features: { gstSplitInvoicing: false } })).toMatchObject({ indian: true, gstSplit: false });
});
