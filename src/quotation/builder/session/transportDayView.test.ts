/*
 * Takes two stored transport lines to the day view and back, and checks which records stay the
 * same and what an edited one keeps. Both tests share the view made at the top, so they must not
 * change it in place.
 */
import { fromViewDetails, patchLineById, toViewDetails } from './transportDayView';
import { withLineIds } from './transportLineIds';

/**
 * Day 3 stands before day 1 on purpose, so a result in stored order would fail.
 */
const transportation = withLineIds([
  { _id: 'stored', vehicleType: 'SUV', validity: { startDay: 3, endDay: 3 }, supplyCountry: 'NP' },
  { vehicleType: 'Sedan', validity: { startDay: 1, endDay: 1 }, description: 'Door 3' },
]);
const [suv, sedan] = transportation;
const { details, origin } = toViewDetails({ optionId: 1, transportation });

test('lines that were not edited come back as the very same records, in the order of their days', () => {
  const [first, second] = fromViewDetails(details, origin).transportation;
  expect(first).toBe(sedan);
  expect(second).toBe(suv);
  expect(patchLineById(details, 'nobody', { quantity: 2 })).toBe(details);
});

test('an edited line keeps its id and what the phone does not write, and its editor form until it changes', () => {
  const edited =
    fromViewDetails(patchLineById(details, suv?._lineId ?? '', { quantity: 2 }), origin).transportation[1] ?? {};
  expect(edited).toMatchObject({ _lineId: suv?._lineId, _day: 3, quantity: 2, supplyCountry: 'NP' });
  expect(edited).not.toHaveProperty('_id');

  const formOf = (line: typeof edited) => toViewDetails({ transportation: [line] }).details[0]?.vehicles[0];
  expect(formOf(edited)).toBe(edited._editor);
  // A quantity of 5 no longer fits the line's signature, so the editor form is made anew.
  expect(formOf({ ...edited, quantity: 5 })?.quantity).toBe(5);
});
