/*
 * Pins the figures and texts behind the booking card: party size, amounts, next payment, cost and
 * profit, and the finished card itself. The helpers are tested first on small records, then
 * `mapBookingToCard` is run on a booking with `tripDetails`, on one of the first form with a
 * `quotationSnapshot`, and on none at all. Most expectations use `toMatchObject`, so they check
 * only the fields they name and leave the others free.
 */
import type { AnyBooking } from '../AnyBooking';
import { getNextPaymentDue, getPaymentInstallmentsSummary, installmentBalance } from '../payments/nextPaymentDue';
import { computeAmounts } from '../pricing/bookingAmounts';
import { computeCostBreakdown, computeProfitMargin } from '../pricing/bookingProfit';
import { activePassengers, formatPartyBreakdown, resolvePartyCounts } from '../resolvePartyCounts';
import { collectDestinations, collectSpecialRequests, getTimeRemaining, summariseFlights } from './bookingCardTexts';
import { mapBookingToCard } from './mapBookingToCard';

const now = new Date('2026-05-10T12:00:00Z');

// Three travellers were sold here. Three or more named ones, all with an age group, replace the
// sold numbers, even when the mix or the total differs.
test('once the whole party is named, it is who is named', () => {
  const party = (...ages: (string | undefined)[]) =>
    formatPartyBreakdown({
      tripDetails: {
        passengers: ages.map((ageCategory) => ({ ageCategory })),
        travellerCount: { adults: 2, children: 1 },
      },
    });
  expect(party('adult', 'child', 'child')).toBe('1 Adult, 2 Children');
  expect(party('adult', 'adult', 'adult', 'adult')).toBe('4 Adults');
  // One is not named yet, or has no age group yet.
  expect(party('child', 'child')).toBe('2 Adults, 2 Children');
  // Three are listed but one has no age group, so the larger number is taken per group: 2 adults
  // as sold, 2 children as named.
  expect(party('child', 'child', undefined)).toBe('2 Adults, 2 Children');
});

test('until then the party is what was sold or who is named, whichever is more', () => {
  // The withdrawn child is not counted, which leaves two named adults against the four travellers
  // sold.
  const passengers = [{ ageCategory: 'adult' }, { ageCategory: 'adult' }, { ageCategory: 'child', withdrawn: true }];
  expect(activePassengers(passengers)).toHaveLength(2);
  const travellerCount = { adults: '3' as unknown as number, children: 1 };
  const tripDetails = { passengers, travellerCount };
  // The count sold arrives as text and still becomes the number 3. The `infants: 2` on the booking
  // itself is ignored because the trip has its own counts; the next case shows such top-level
  // counts used when there is no trip.
  expect(resolvePartyCounts({ tripDetails, infants: 2 })).toEqual({ adults: 3, children: 1, infants: 0, total: 4 });
  expect(resolvePartyCounts({ adults: 2 })).toMatchObject({ adults: 2, total: 2 });
  expect(formatPartyBreakdown({ tripDetails })).toBe('3 Adults, 1 Child');
  expect(formatPartyBreakdown({})).toBe('—');
});

// A total of 0 in the payments falls back to the package price of 900. A stored balance of 500
// wins over 1000 - 700, while the percentage still follows what was paid. Installments of 200 and
// 250 overpay 300, so the remainder stops at 0 and the percentage at 100. In the first form the
// payments are a plain list: 125 of 800 is 15.625, rounded to 16.
test.each<[string, AnyBooking, object]>([
  [
    'nothing paid',
    { payments: { totalAmount: 0 }, selectedPackage: { pricing: { totalAmount: '900' } } },
    {
      total: 900,
      remain: 900,
      paymentStatus: 'unpaid',
    },
  ],
  [
    'a stored balance',
    { payments: { totalAmount: 1000, totalPaid: 700, balanceDue: '500' } },
    {
      remain: 500,
      pct: 70,
      paymentStatus: 'partially paid',
    },
  ],
  [
    'paid by installments',
    { payments: { totalAmount: 300, installments: [{ paidAmount: 200 }, { paidAmount: '250' }] } },
    {
      paid: 450,
      remain: 0,
      pct: 100,
      paymentStatus: 'paid',
    },
  ],
  [
    'the first form',
    { quotationSnapshot: { pricingTotals: { gross: 800 } }, payments: [{ amount: 100 }, { amount: 25 }] },
    {
      total: 800,
      paid: 125,
      pct: 16,
    },
  ],
])('amounts: %s', (_name, booking, amounts) => {
  expect(computeAmounts(booking)).toMatchObject(amounts);
});

test('the next payment due', () => {
  // The first three are passed over in turn: one is credited, one has no date while a dated one is
  // open, and one has only half a hundredth left to pay. The last has a due amount of 0, so its
  // `amount` counts: 1000 - 400 = 600.
  const installments = [
    { status: 'credited', dueDate: '2026-01-01', dueAmount: 100 },
    { status: 'pending', dueAmount: 100 },
    { status: 'pending', dueDate: '2026-02-01', dueAmount: 100, paidAmount: 99.995 },
    // Midnight in India, which is still the day before in London.
    {
      status: 'partial',
      dueDate: '2026-09-04T18:30:00Z',
      dueAmount: 0,
      amount: 1000,
      paidAmount: 400,
      installmentNumber: 2,
    },
  ];
  expect(getNextPaymentDue({ payments: { installments } }, now)).toEqual({
    amount: 600,
    date: '2026-09-04T18:30:00Z',
    dateString: '05 Sept 2026',
    label: 'Payment Due',
    installmentNumber: 2,
    isOverdue: false,
    status: 'partial',
  });
  // With only the credited and the undated installment left, the payment is known but its day is
  // not. With no installments at all the date is null instead.
  expect(getNextPaymentDue({ payments: { installments: installments.slice(0, 2) } }, now).dateString).toBe('TBD');
  expect(getNextPaymentDue({}, now)).toMatchObject({ amount: 0, dateString: null });
  // Its own balance wins.
  expect(installmentBalance({ balanceAmount: 0, amount: 1000 })).toBe(0);

  const due = [
    { status: 'pending', dueDate: '2026-05-09' },
    { status: 'pending', dueDate: '2026-05-10' },
    { status: 'paid', dueDate: '2026-05-01' },
  ];
  // Noon on the due day of the second installment: it is not overdue until the day has passed. The
  // paid one is never overdue, however old its date.
  const noon = new Date(2026, 4, 10, 12);
  const summary = getPaymentInstallmentsSummary({ payments: { installments: due } }, noon);
  expect(summary.map(({ isOverdue }) => isOverdue)).toEqual([true, false, false]);
});

test('cost and profit', () => {
  // Costs are 4000 + 1000 + 2 × 500 + 4 × 250 = 7000, where the transport's quantity of 0 counts
  // as one. Revenue leaves out the tax: 11200 - 1200 = 10000. The margin also takes off the
  // additional expenses, which the gross profit does not: (3000 - 1765.44) / 10000 is 12.35 %.
  const booking: AnyBooking = {
    selectedPackage: {
      accommodations: [{ costPrice: '4000' }],
      transportation: [{ costPrice: 1000, quantity: 0 }],
      flights: [{ costPrice: 500, quantity: 2 }],
      additionalItems: [{ category: 'meals', costPrice: 250, quantity: '4' }],
      pricing: { totalAmount: '11200', taxes: { totalTaxAmount: 1200 } },
    },
    additionalExpenses: [{ amount: '1765.44' }],
  };
  expect(computeCostBreakdown(booking)).toMatchObject({ additionalCost: 1000, totalCost: 7000 });
  expect(computeProfitMargin(booking)).toMatchObject({ revenue: 10000, grossProfit: 3000, profitMargin: 12.35 });
  // Without revenue the margin is 0 and not the NaN of a division by zero.
  expect(computeProfitMargin({}).profitMargin).toBe(0);
});

test('a card from a booking of today', () => {
  // It has no title, so one is made from the destination and the nights. The empty plain note
  // gives way to the formatted one.
  const booking: AnyBooking = {
    _id: 'b1',
    status: 'confirmed',
    tripDetails: { destinations: ['Goa'], numberOfNights: 4, startDate: '2026-05-20', endDate: '2026-05-24' },
    metadata: {
      customerId: { _id: 'c1', customerType: 'corporate', customerDetails: { companyName: 'Blue Lotus Travels' } },
    },
    internalNotes: { plainText: '', formatted: '<p>VIP</p>' },
    workflow: { assignedTo: { firstName: 'Meera', lastName: 'Nair' } },
  };
  expect(mapBookingToCard(booking, null, null, null, now)).toMatchObject({
    bookingTitle: 'Goa - 4N Trip',
    customerId: 'c1',
    customer: { name: 'Blue Lotus Travels', initials: 'BL' },
    travelDates: 'Wed, 20th May - Sun, 24th May 2026',
    daysUntilDeparture: 10,
    assignedToName: 'Meera Nair',
    agentNote: '<p>VIP</p>',
    cancellation: null,
  });
  // An empty title is kept as it is; only a missing one is replaced. With a bare customer id there
  // is no profile, and the card falls back to the general name and initials.
  expect(mapBookingToCard({ ...booking, title: '', metadata: { customerId: 'c2' } })).toMatchObject({
    bookingTitle: '',
    customerId: 'c2',
    customerProfile: null,
    customer: { name: 'Customer', initials: 'CU' },
  });
});

test('a card from a booking of the first form, and from none', () => {
  const travellers = [{ type: 'adult', name: 'Asha' }, { type: 'adult' }, { type: 'child' }];
  const card = mapBookingToCard({
    bookingId: 'B-1',
    quotationSnapshot: { overview: { destination: 'Agra', travellers } },
  });
  expect(card).toMatchObject({ id: 'B-1', bookingTitle: 'Agra', adults: 2, children: 1, customer: { name: 'Asha' } });
  // The first form yields no infant count, and the card leaves the field out instead of claiming
  // 0.
  expect(card).not.toHaveProperty('infants');

  // Silences the expected error report and lets the test confirm that the failure was logged.
  const log = jest.spyOn(console, 'error').mockImplementation(() => {});
  const none = mapBookingToCard(undefined as unknown as AnyBooking);
  expect(none).toMatchObject({ id: 'unknown', bookingTitle: 'Error Loading Booking', price: 0 });
  expect(log).toHaveBeenCalled();
  log.mockRestore();
});

test('what several records come to', () => {
  // "Goa" and " Goa" become one entry after trimming, and the second booking contributes both its
  // own destination and the quoted one.
  const bookings = [
    { tripDetails: { destinations: ['Goa', ' Goa'] } },
    { destination: 'Kerala', quotationSnapshot: { overview: { destination: 'Agra' } } },
  ];
  expect(collectDestinations(bookings)).toEqual(['Agra', 'Goa', 'Kerala']);
  const passengers = [
    { specialRequests: ' Cot ', dietaryRequirements: ['vegan', 'none'] },
    { specialRequests: '', dietaryRequirements: ['vegan'] },
  ];
  expect(collectSpecialRequests(passengers)).toEqual({ requests: ['Cot'], dietary: ['vegan'] });
  const flights = [
    { airlineName: 'IndiGo', pnr: 'X1' },
    { airlineName: 'IndiGo', pnr: ' ' },
  ];
  expect(summariseFlights(flights)).toEqual({ total: 2, ticketed: 1, airlines: ['IndiGo'] });
});

// Thirty hours ahead is cut down to 1 whole day. Below a day hours and minutes are shown, and 59
// seconds make no full minute. A departure in the past reads the same as one about to happen.
test.each([
  ['2026-05-11T18:00:00Z', '1 day to go'],
  ['2026-05-10T14:05:00Z', '2h 5m to departure'],
  ['2026-05-10T12:00:59Z', 'Imminent'],
  ['2026-05-01', 'Imminent'],
  [null, '--'],
])('departure at %p', (departure, text) => {
  expect(getTimeRemaining(departure, now).text).toBe(text);
});
