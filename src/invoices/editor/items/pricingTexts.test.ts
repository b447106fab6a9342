import { blankForm, NO_TAX } from '../form/blankForm';
import { gstMismatch } from './pricingTexts';

test.each([
  ['gst_intra', 'Karnataka', 'Madhya Pradesh', /IGST would fit/],
  ['gst_inter', 'Karnataka', 'Karnataka', /CGST \+ SGST would fit/],
  ['gst_intra', 'Karnataka', 'Karnataka', null],
  ['gst_inter', 'Karnataka', 'Goa', null],
  ['gst_intra', 'Bengaluru', 'Goa', null],
  ['gst_intra', 'Karnataka', '', null],
  ['gst_intra', 'Karnataka', '', /^The customer is in Kerala, and your company in Karnataka: IGST/, 'Kerala'],
  ['gst_inter', 'Karnataka', '', /^The customer is in your own state, Karnataka: CGST/, 'Karnataka'],
  ['gst_inter', 'Karnataka', 'Goa', null, 'Karnataka'],
  ['simple', 'Karnataka', 'Goa', /^An Indian tax invoice/],
  ['simple', 'Dubai', '', null],
])('%s from %j to %j', (taxType, state, placeOfSupply, notice, customerState = '') => {
  const form = { ...blankForm(), billFrom: { state }, billTo: { state: customerState }, placeOfSupply };
  const said = gstMismatch({ ...form, totals: { ...form.totals, tax: { ...NO_TAX, taxType } } });
  if (notice) expect(said).toMatch(notice);
  else expect(said).toBeNull();
});
