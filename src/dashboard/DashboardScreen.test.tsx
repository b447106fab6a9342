/*
 * Opens the dashboard and the analytics screens and checks what a user sees while reads succeed,
 * fail, retry or grow old. Failures are queued by path in `faults`, either when the screen opens
 * or later through `world`. The helpers pull to refresh and wait for the query cache to go quiet,
 * which several checks need before they count or age any reads.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { cache } from '@tests/hookSession';
import { expectSnackbar, openScreen, press } from '@tests/openScreen';
import { router } from '@tests/router';
import { RefreshControl } from 'react-native';

import { api } from '@/core/api/api';
import { kv } from '@/core/store/kv';
import { useLeadFilter } from '@/records/leads/useLeadFilter';

import { AnalyticsScreen } from './analytics/home/AnalyticsScreen';
import { ReportScreen } from './analytics/report/ReportScreen';
import { DashboardScreen } from './DashboardScreen';

/**
 * Calls the handler of the refresh control directly, as there is no real gesture to make here.
 */
const pull = () => act(() => screen.UNSAFE_getByType(RefreshControl).props.onRefresh());
const settled = () => waitFor(() => expect(cache.isFetching()).toBe(0));

// Takes the spy off `api.get`, so that its calls do not carry over into the next test.
afterEach(() => jest.restoreAllMocks());

describe('the dashboard', () => {
  it('reads everything once, leads to records, and keeps its figures when a pull fails', async () => {
    const get = jest.spyOn(api, 'get');
    const world = await openScreen(<DashboardScreen />);
    await press(/to collect\. Overdue by \d+ days · BK-\d+\. ₹/);
    expect(router.push).toHaveBeenCalledWith(expect.stringMatching(/^\/bookings\/\w{24}$/), { withAnchor: true });
    await screen.findByText(/^\d away now · 2 leaving this week$/);
    await screen.findByText('Assigned to you');
    await press(/^\d+ Follow-ups late$/);
    expect(router.push).toHaveBeenLastCalledWith('/leads', { withAnchor: true });
    // The route carries no filter, so the tile has to set it in the shared store.
    expect(useLeadFilter.getState().filter).toBe('overdue');
    await screen.findByRole('button', { name: 'Notifications, 4 new' });
    await settled();
    // UpdateLine reads the same figures as the cards do, so a single call shows that they share
    // one cached read. Counting before the reads have settled could miss a late second one.
    expect(get.mock.calls.filter(([path]) => path === '/analytics/kpi')).toHaveLength(1);

    await press('This year');
    await screen.findByLabelText(/^Revenue this year: ₹/);
    world.faults.push({ path: '/analytics', status: 500, times: 3 });
    await pull();
    // An empty queue proves that the pull met all three failures. Without this, the figures might
    // stay merely because nothing had failed.
    expect(world.faults).toEqual([]);
    expect(screen.getByLabelText(/^Revenue this year: ₹/)).toBeOnTheScreen();
    expect(screen.queryByText('Retry')).toBeNull();
    // The figures that stay would pass for the latest.
    await expectSnackbar(/./);
  });

  it('keeps each failure inside its card', async () => {
    await openScreen(<DashboardScreen />, { as: 'accountant', faults: [{ path: '/bookings', status: 500 }] });
    await screen.findByText('Could not load this.');
    expect(screen.queryByText('Enquiries')).toBeNull();
    await screen.findByLabelText(/^\d+% collected: /);
    // Two absences in one check: the trips are missing because their read failed, and the quote
    // button because an accountant is not offered it.
    expect(screen.queryByText(/Departing in 7 days|New quote/)).toBeNull();
    fireEvent.press(screen.getByRole('button', { name: 'Retry' }));
    await screen.findByText('Departing in 7 days');
  });
});

describe('analytics', () => {
  // Failed reads are tried again at once, so the tests need not sit through the usual growing
  // delays.
  beforeEach(() => cache.setQueryDefaults(['analytics'], { retryDelay: 0 }));

  it('keeps the figures while another range loads, and tells a failed pull with their true age', async () => {
    const world = await openScreen(<AnalyticsScreen />);
    await screen.findByLabelText(/in revenue so far this year/);
    await press(/^Date range, Year to date/);
    await press(/^Last 6 months/, 'radio');
    // `getByText` does not wait, so this section must still stand straight after the press, before
    // the new answer.
    expect(screen.getByText('How you were paid')).toBeOnTheScreen();
    // The old sum keeps its own words until the new one is there.
    expect(screen.queryByLabelText(/in revenue in the last 6 months/)).toBeNull();
    await screen.findByLabelText(/in revenue in the last 6 months/);
    // The choice is stored, and the link to the report below carries it along.
    expect(kv.getString('analytics.range')).toBe('last_6_months');
    await press('Team. Open revenue by consultant', 'link');
    expect(router.navigate.mock.lastCall[0].params).toEqual({
      report: 'revenue',
      range: 'last_6_months',
      dimension: 'consultant',
    });

    // A read still under way would stamp a fresh time over the one set next.
    await settled();
    const anHourAgo = { updatedAt: Date.now() - 3_600_000 };
    // Returns the same data with an older time, so only the age changes: 3,600,000 ms is the "1 h
    // ago" expected below.
    act(() => void cache.setQueriesData({ queryKey: ['analytics'] }, (same) => same, anHourAgo));
    // A dropped connection, unlike an error status, brings the message about the connection. The
    // high count outlasts any retries.
    world.faults.push({ path: '/analytics', drop: true, times: 99 });
    await pull();
    await expectSnackbar('Cannot reach Kesmora. Check your connection.');
    await screen.findByText('Updated 1 h ago · pull down to refresh');
  });

  it('shows all rows on request, and an error in place of old figures when another cut fails', async () => {
    const world = await openScreen(<ReportScreen />, {
      params: { report: 'revenue', range: 'last_12_months', metric: 'profit' },
    });
    // The metric in the route params decides which tab is open at first.
    await screen.findByRole('tab', { name: /^Net profit/, selected: true });
    // A range that came with the route is not stored as the user's own choice.
    expect(kv.getString('analytics.range')).toBeUndefined();
    // The ninth row stays hidden until all rows are asked for.
    expect(screen.queryByRole('button', { name: /^9\. / })).toBeNull();
    await press('Show all 25');
    await press(/^9\. /);
    expect(screen.getByRole('button', { expanded: true })).toBeOnTheScreen();
    expect(screen.getByText(/^The 25 largest of \d+\./)).toBeOnTheScreen();

    // The rows on screen belong to the old cut, so when the new one fails they must give way to
    // the error and not stand under the wrong heading.
    world.faults.push({ path: '/analytics', status: 404, times: 3 });
    await press('Consultant');
    await screen.findByText('Could not load this.');
    expect(screen.queryByText('Breakdown')).toBeNull();
    await press('Retry');
    await screen.findByRole('button', { name: /^\d\. Priya Sharma: ₹/ });
  });

  it('writes a report without a currency in the agency’s', async () => {
    // The report names no currency, so the USD in the settings has to supply the sign: 12,500 is
    // spoken as $12,500 and drawn as $12.5K. Entries with status 200 serve here as prepared
    // answers.
    const metrics = [{ key: 'revenue', label: 'Revenue', format: 'money', value: 12_500, chartable: true }];
    const faults = [
      { path: '/me/settings', status: 200, body: { data: { currency: 'USD' } } },
      { path: '/analytics', status: 200, body: { data: { metrics, dimensions: [] } }, times: 6 },
    ];
    await openScreen(<AnalyticsScreen />, { faults });
    await screen.findByLabelText('$12,500 in revenue so far this year');
    expect(screen.getByText('$12.5K')).toBeOnTheScreen();
    expect(screen.getByText('Nothing recorded in this period yet.')).toBeOnTheScreen();
    // Waits, as the section may still be there at first.
    await waitFor(() => expect(screen.queryByText('Team')).not.toBeOnTheScreen());
  });
});
