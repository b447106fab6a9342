import { formatMinutes } from '@/core/dates/formatMinutes';
import { applyDisplayPrefs } from '@/core/settings/displayPrefs';

import { barHeights, heroSummary } from './cards/heroTexts';
import { dueLabel, greeting, longToday, reminderHref } from './dashboardTexts';
import { compactMoney, growthOf, ratio } from './figures';
import { departingWindow, periodLabel, periodRange } from './periods';

it.each<[unknown, string, string]>([
  [1_234_567, 'INR', '₹12.3L'],
  [9_999_999, 'INR', '₹100L'],
  [1_500_000_000, 'INR', '₹150Cr'],
  [99_999, 'INR', '₹99,999'],
  [9_999, 'USD', '$9,999'],
  [10_000, 'USD', '$10K'],
  [999_950, 'USD', '$1000K'],
  [-45_678, 'GBP', '−£45.7K'],
  [1_234, 'AED', 'AED 1,234'],
  ['5', 'INR', ''],
])('writes %p %s as %p', (amount, currency, text) => expect(compactMoney(amount, currency)).toBe(text));

it.each<[number | null, boolean | null | undefined, string]>([
  [12.5, true, '+13%'],
  [-12.5, undefined, '−12%'],
  [-3.25, true, '−3.3%'],
  [9.96, true, '+10%'],
  [-0.04, true, 'Same as the period before'],
  [5, null, 'No earlier period to compare'],
  [null, true, 'No earlier period to compare'],
])('reads a growth of %p (%p) as %p', (growth, before, label) => expect(growthOf(growth, before).label).toBe(label));

it('writes minutes and shares', () => {
  const texts = ['0 min', '45 min', '1 h 30 min', '2 h', '1 day', '2 days', ''];
  expect([-5, 45, 90, 119.6, 2000, 2160, null].map(formatMinutes)).toEqual(texts);
  expect([ratio(150, 100), ratio(-5, 100), ratio(5, 0), ratio(1, 4)]).toEqual([1, 0, 0, 0.25]);
});

it('works periods out by the phone’s calendar', () => {
  const now = new Date(2025, 1, 28, 23, 50);
  expect(periodRange('month', now)).toEqual({ from: '2025-02-01', to: '2025-02-28' });
  expect(periodRange('quarter', new Date(2025, 11, 31)).from).toBe('2025-10-01');
  expect(departingWindow(now)).toEqual({
    startDate: '2025-02-27T12:00:00.000Z',
    endDate: '2025-03-07T11:59:59.999Z',
  });
  expect(['2025-03-07', '2025-09', '2025-W09', 'Q1'].map(periodLabel)).toEqual(['7 Mar', 'Sep', 'Wk 9', 'Q1']);
});

it('puts the month first where the account does', () => {
  applyDisplayPrefs({ dateFormat: 'MM/DD/YYYY' });
  expect([periodLabel('2025-03-07'), longToday(new Date(2025, 2, 4))]).toEqual(['Mar 7', 'Tuesday, March 4']);
  applyDisplayPrefs(null);
  expect([periodLabel('2025-03-07'), longToday(new Date(2025, 2, 4))]).toEqual(['7 Mar', 'Tuesday 4 March']);
});

it('tells when a reminder is due by its local day, also on the quarter hour', () => {
  const now = new Date(2025, 2, 10, 23, 50);
  const due = (day: number, hour: number) => dueLabel(new Date(2025, 2, day, hour, 30).toISOString(), now);
  expect([due(10, 23), due(11, 0), due(9, 22), due(7, 9), due(14, 9)]).toEqual([
    'Due today',
    'Due tomorrow',
    'Overdue since yesterday',
    'Overdue by 3 days',
    'Due in 4 days',
  ]);
  expect([4, 5, 16, 17].map((hour) => greeting(new Date(2025, 2, 10, hour)).slice(5))).toEqual([
    'evening',
    'morning',
    'afternoon',
    'evening',
  ]);
  expect(reminderHref({ entityType: 'invoice', entityId: '7' })).toBe('/more/invoices/7');
  expect(reminderHref({ entityType: 'hotel', entityId: '7' })).toBeUndefined();
});

it('draws and speaks a poor month', () => {
  expect(barHeights([-9, 0, 50, 100].map((revenue) => ({ revenue })))).toEqual([3, 3, 28, 56]);
  expect(barHeights([{ revenue: 0 }])).toEqual([3]);
  expect(
    heroSummary({ totalRevenue: 900, revenueGrowth: -40, totalProfit: -25_000, totalBookings: 1 }, 'This month', 'USD'),
  ).toBe('Revenue this month: $900. −40% on the period before. Net loss $25,000. 1 booking.');
});
