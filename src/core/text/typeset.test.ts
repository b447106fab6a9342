import { typeset } from './typeset';

/** A tie shows as "_". */
test.each([
  ['15 Apr 2027', '15_Apr_2027'],
  ['Apr 15, 2027, 3:05 PM', 'Apr_15,_2027, 3:05_PM'],
  ['8 – 14 Feb 2027', '8_–_14_Feb_2027'],
  ['28 Dec 2026 – 3 Jan 2027', '28_Dec_2026_– 3_Jan_2027'],
  ['4 × ₹1,000 pp · 2 add-ons', '4_×_₹1,000_pp_· 2_add-ons'],
  ['Continues from day 1', 'Continues from day_1'],
  ['Other change · Photographer', 'Other change_· Photographer'],
  ['15 days or more: 50% …', '15_days or more: 50%_…'],
  ['₹1,200 a night in 2027 there', '₹1,200 a night in 2027 there'],
  ['-₹400 (-14.4%), -CA$5, -AED 20', '−₹400 (−14.4%), −CA$5, −AED 20'],
  ['BK-1004 on 2027-04-15 - 7', 'BK-1004 on 2027-04-15 - 7'],
])('%s', (text, drawn) => {
  expect(typeset(text).replace(/[\u00a0\ufeff]+/g, '_')).toBe(drawn);
});
