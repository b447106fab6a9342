import { blankForm, NO_TAX } from '../form/blankForm';
import { gstMismatch } from './pricingTexts';

test.each([
  ['gst_intra', 'Karnataka', 'Madhya Pradesh', /IGST would fit/],
  ['gst_inter', 'Karnataka', 'Karnataka', /CGST \+ SGST would fit/],
  ['gst_intra', 'Karnataka', 'Karnataka', null],
  ['gst_inter', 'Karnataka', 'Goa', null],
  ['gst_intra', 'Bengaluru', 'Goa', null],
  ['gst_intra', 'Karnataka', '', null],
  ['simple', 'Karnataka', 'Goa', null],
])('%s from %j to %j', (taxType, state, placeOfSupply, notice) => {
  const form = { ...blankForm(), billFrom: { state }, placeOfSupply };
  const said = gstMismatch({ ...form, totals: { ...form.totals, tax: { ...NO_TAX, taxType } } });
  if (notice) expect(said).toMatch(notice);
  else expect(said).toBeNull();
});
