/*
 * Checks how withinPrice fits the instalments of a plan into the booking's price, by due date and
 * with a tolerance for rounding.
 */
import type { BookingInstallment } from '../Booking';
import { withinPrice } from './amountsAsked';

const due = (dueDate: string, dueAmount: number, status = 'pending'): BookingInstallment => ({
  dueDate,
  dueAmount: { $numberDecimal: String(dueAmount) },
  paidAmount: status === 'paid' ? dueAmount : 0,
  status,
});
const [deposit, balance] = [due('2026-01-01', 45_410, 'paid'), due('2026-02-10', 45_410.5)];
/**
 * Last in the plan but second to fall due, so a cut reaches the February instalment first.
 */
const PLAN = [deposit, balance, due('2026-01-18', 90_820, 'credited')];

// The plan adds up to 181,640.50. At 121,296.70, January's 45,410 leaves 75,886.70 for the 18th
// and nothing for February.
test.each<[string, BookingInstallment[], number, number[]]>([
  ['after a price cut the last to fall due come to less or to nothing', PLAN, 121_296.7, [45_410, 0, 75_886.7]],
  ['rounding is no price cut', PLAN, 181_639.51, [45_410, 45_410.5, 90_820]],
  ['a whole rupee is one', PLAN, 181_639.5, [45_410, 45_409.5, 90_820]],
  ['without a price the plan holds', PLAN, 0, [45_410, 45_410.5, 90_820]],
  [
    'what was cancelled takes nothing from the others',
    [due('2026-01-01', 500, 'cancelled'), balance],
    45_000,
    [0, 45_000],
  ],
])('%s', (_, installments, totalAmount, amounts) => {
  expect(withinPrice({ payments: { installments, totalAmount } })).toEqual(amounts);
});
