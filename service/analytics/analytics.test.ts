/*
 * Checks the analytics through real API calls against a service that callService connects to the
 * axios client. One login serves the whole run, and the tests share that service, so the payment
 * made in the last test stays in its data. The tests compare figures from different endpoints, or
 * before and after a payment, instead of fixed amounts.
 */
import { callService } from '@tests/callService';
import axios from 'axios';

import { addDaysKey, todayKey } from '@/core/dates/dayKey';
import type { BreakdownRow, SeriesPoint } from '@/dashboard/analytics/AnalyticsReport';

import { PASSWORD } from '../agency/staff';
import { createService } from '../createService';
import { LOSS_DAY, SHUT } from './history';
import { sum } from './ledger';

const api = axios.create({ baseURL: '/api/v1', headers: { 'x-app-version': '9.9.9' } });

// The client must be connected before the login, and the token becomes a default header, so later
// calls need not pass it.
beforeAll(async () => {
  callService(createService(), api);
  const { data } = await api.post('/auth/login', { email: 'meera@bluelagoon.example', password: PASSWORD });
  api.defaults.headers.common.Authorization = `Bearer ${data.data.tokens.accessToken}`;
});

/**
 * from and to count days back from today, which is why from is the larger number. Passing
 * undefined keeps the last 90 days.
 */
async function read(path: string, { from, to } = { from: 90, to: 0 }, more = {}) {
  const params = { from: addDaysKey(todayKey(), -from), to: addDaysKey(todayKey(), -to), ...more };
  return (await api.get(path, { params })).data.data;
}

it('tells one revenue on the dashboard, on the chart and in the table', async () => {
  const { totalRevenue } = await read('/analytics/kpi');
  const { series, table } = await read('/analytics/reports/revenue', undefined, { dimension: 'consultant' });
  const totalOf = (parts: (SeriesPoint | BreakdownRow)[]) => sum(parts, ({ revenue }) => Number(revenue));
  // Without this, a service with no revenue would pass the comparison below, which allows a
  // difference of just under 50.
  expect(totalRevenue).toBeGreaterThan(0);
  // Each part is rounded on its own.
  for (const parts of [series.current, table.rows]) expect(totalOf(parts)).toBeCloseTo(totalRevenue, -2);
});

it('has a loss and an empty period', async () => {
  expect((await read('/analytics/kpi', { from: LOSS_DAY, to: LOSS_DAY })).totalProfit).toBeLessThan(0);
  expect(await read('/analytics/reports/revenue', SHUT)).toMatchObject({
    series: { current: [] },
    table: { rows: [] },
  });
});

it('shows a payment in the money and takes its reminder away', async () => {
  // Read before the payment is posted, as the test looks at the change and not at a fixed sum.
  const before = await read('/analytics/kpi');
  const { items } = await read('/reminders/summary');
  const { id, amount, relatedTo } = items.find(({ category }: { category: string }) => category === 'money');
  await api.post('/payments', {
    bookingId: relatedTo.entityId,
    installmentId: id,
    amount,
    status: 'completed',
    paymentType: 'customer_payment',
    paymentMethod: 'upi',
    paymentDate: new Date().toISOString(),
  });
  // A precision of -1 lets rounding differ by less than 5.
  expect((await read('/analytics/kpi')).overdueAmount).toBeCloseTo(before.overdueAmount - amount, -1);
  expect((await read('/reminders/summary')).items).not.toContainEqual(expect.objectContaining({ id }));
});
