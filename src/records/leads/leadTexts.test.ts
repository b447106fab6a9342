/*
 * Checks the texts and numbers derived from a lead, mostly as tables of a lead and what it should
 * give. The rows concentrate on which field wins when several are filled, and on what is left when
 * values are blank, zero or null.
 */
import type { Lead } from './Lead';
import {
  budgetLine,
  leadBudget,
  leadDates,
  leadDestinations,
  leadDuration,
  monthLabel,
  partyLine,
  partySize,
  tripSummary,
} from './leadTexts';

// A stop without a city is dropped, and the single destination counts only when no stop has a
// name.
test.each<[Lead, string[]]>([
  [{ destinations: [' Ubud ', { city: 'Seminyak' }, { nights: 2 }], destination: 'Bali' }, ['Ubud', 'Seminyak']],
  [{ destinations: [{ city: ' ' }], destination: ' Bali ' }, ['Bali']],
  [{}, []],
])('%j goes to %j', (lead, places) => {
  expect(leadDestinations(lead)).toEqual(places);
});

/**
 * From 10 to 15 March is five nights, hence six days.
 */
const dates = { travelStartDate: '2031-03-10', travelEndDate: '2031-03-15' };

// Month precision sets the days aside, for the length too. Stops of 3 and 1 nights give 4N / 5D,
// but one stop with 0 nights sends the length back to the dates. Dates in the wrong order are
// still printed, without a length.
test.each<[string, Lead, string, string]>([
  ['a month', { ...dates, datePrecision: 'month', travelMonth: '2031-09' }, 'Sept 2031', ''],
  [
    'a month and a typed length',
    { datePrecision: 'month', travelMonth: '2031-09', duration: '5N/7D' },
    'Sept 2031',
    '5N/7D',
  ],
  ['a length that is stored as a number', { duration: 5 as unknown as string }, '', '5'],
  ['days', { ...dates, datePrecision: 'exact' }, '10 – 15 Mar 2031', '5N / 6D'],
  ['flexible days', { ...dates, datePrecision: 'flexible' }, 'Flexible', '5N / 6D'],
  ['the nights of each stop', { destinations: ['Kochi', { nights: 3 }, { nights: 1 }] }, '', '4N / 5D'],
  ['a stop without nights', { ...dates, destinations: [{ nights: 3 }, { nights: 0 }] }, '10 – 15 Mar 2031', '5N / 6D'],
  ['days in the wrong order', { travelStartDate: '2031-03-15', travelEndDate: '2031-03-10' }, '15 – 10 Mar 2031', ''],
  ['nothing', {}, '', ''],
])('a trip with %s', (_, lead, when, length) => {
  expect([leadDates(lead), leadDuration(lead)]).toEqual([when, length]);
});

test('a month that isn’t one stays as it is', () => {
  // '2026-13' has the right form but no such month exists, 'Diwali' lacks the form, and null
  // becomes an empty text.
  expect(['2026-13', 'Diwali', null].map(monthLabel)).toEqual(['2026-13', 'Diwali', '']);
});

test('the summary keeps the month as stored', () => {
  const lead: Lead = { destinations: ['Goa'], datePrecision: 'month', travelMonth: '2026-03', paxCount: 1 };
  expect(tripSummary(lead)).toBe('Goa · 2026-03 · 1 traveller');
  // Here flexible dates are printed in full, where leadDates says 'Flexible'.
  expect(tripSummary({ ...dates, datePrecision: 'flexible' })).toBe('10 – 15 Mar 2031');
});

// Counted heads win over paxCount: 2 + 1 + 0 is 3, not 9. With no heads counted, paxCount stands
// in, and a paxCount of 0 means an unknown size.
test.each<[Lead, string, number | null]>([
  [{ adults: 2, children: 1, infants: 0, paxCount: 9 }, '2 adults, 1 child', 3],
  [{ adults: 0, paxCount: 24 }, '24 travellers', 24],
  [{ paxCount: 0 }, '', null],
])('%j is a party of "%s"', (lead, line, size) => {
  expect([partyLine(lead), partySize(lead)]).toEqual([line, size]);
});

// A range needs both ends above zero. A minimum of 0 falls back to the single budget, or to no
// budget at all when that is missing too.
test.each<[Lead, string | undefined, string]>([
  [
    { budgetMin: 50_000, budgetMax: 80_000, budget: 65_000, budgetType: 'total' },
    '₹50,000 – ₹80,000',
    '₹50,000 – ₹80,000',
  ],
  [
    { budgetMin: 0, budgetMax: 50_000, budget: 40_000, budgetType: 'per_person' },
    '₹40,000 per person',
    '₹40,000 per person',
  ],
  [{ budget: 900, currency: 'USD', budgetType: 'approximate' }, '$900 approx.', '$900 approximate'],
  [{ budgetMin: 0, budgetMax: 50_000, budgetType: 'per_person' }, undefined, ''],
])('the budget of %j', (lead, short, line) => {
  const budget = leadBudget(lead);
  // The trim removes the space left by an empty basis, as with a total.
  expect(budget ? `${budget.amount} ${budget.basis}`.trim() : undefined).toBe(short);
  expect(budgetLine(lead)).toBe(line);
});

test('a null among the stops is passed over', () => {
  // The cast gets a null past the type, as stored records may hold one.
  const lead = { _id: 'l', destinations: [null as never, { city: 'Goa', nights: 4 }] };
  expect([leadDestinations(lead), leadDuration(lead)]).toEqual([['Goa'], '4N / 5D']);
});
