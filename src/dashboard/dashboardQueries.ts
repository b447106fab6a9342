/*
 * Holds the dashboard's reads, each a query hook with its own key and time of freshness. The cards
 * call these hooks and share a cache entry when they ask for the same thing. Dates are worked out
 * inside the fetching functions, at the moment of the request. Most answers are used as they come,
 * while the trend and the trip lists are first brought into a plain shape.
 */
import { useQuery } from '@tanstack/react-query';

import { api } from '@/core/api/api';
import { readData } from '@/core/api/readData';
import { KEY_ROOTS } from '@/core/api/refresh';
import { useMaySeeLeads } from '@/core/roles/useMaySeeLeads';

import type {
  DashboardKpi,
  LeadDashboard,
  QuotationPipeline,
  ReminderSummary,
  RevenueTrendPoint,
  TripList,
} from './dashboardRecords';
import { type DashboardPeriod, departingWindow, periodRange, trendInterval } from './periods';

/**
 * Starts each key below, so invalidating this root reaches all dashboard reads at once.
 */
const all = KEY_ROOTS.dashboard;

/** A key names the period and not its dates, so the same read asks for the new day after midnight. */
export const dashboardKeys = {
  all,
  kpi: (period: DashboardPeriod) => [...all, 'kpi', period],
  trend: (period: DashboardPeriod) => [...all, 'trend', period],
  leads: (period: DashboardPeriod) => [...all, 'leads', period],
  pipeline: [...all, 'pipeline'],
  reminders: [...all, 'reminders'],
  trips: (kind: 'travelling' | 'departing') => [...all, 'trips', kind],
};

/**
 * Five minutes in milliseconds. Within that time a card that mounts again uses the cached answer
 * without a new request.
 */
const FIGURES_FRESH = 300_000;
/**
 * Two minutes, for the reminders and leads.
 */
const DESK_FRESH = 120_000;

export const useKpi = (period: DashboardPeriod) =>
  useQuery({
    queryKey: dashboardKeys.kpi(period),
    queryFn: () => readData<DashboardKpi>('/analytics/kpi', periodRange(period)),
    staleTime: FIGURES_FRESH,
  });

async function fetchTrend(period: DashboardPeriod): Promise<RevenueTrendPoint[]> {
  const params = { ...periodRange(period), interval: trendInterval(period) };
  // The points sit in a `data` field of the answer, which can itself be null. Either gap becomes
  // an empty list, which the bars tell apart from undefined, their sign that nothing has loaded.
  return (await readData<{ data?: RevenueTrendPoint[] } | null>('/analytics/revenue-trend', params))?.data ?? [];
}

export const useRevenueTrend = (period: DashboardPeriod) =>
  useQuery({ queryKey: dashboardKeys.trend(period), queryFn: () => fetchTrend(period), staleTime: FIGURES_FRESH });

export const useQuotationPipeline = () =>
  useQuery({
    queryKey: dashboardKeys.pipeline,
    queryFn: () => readData<QuotationPipeline>('/analytics/quotation-pipeline'),
    staleTime: FIGURES_FRESH,
  });

/**
 * Without the permission the query stays disabled and has no data of its own to fetch, so a caller
 * must not wait for it.
 */
export const useLeadDashboard = (period: DashboardPeriod) =>
  useQuery({
    queryKey: dashboardKeys.leads(period),
    queryFn: () => readData<LeadDashboard>('/leads/dashboard', periodRange(period)),
    staleTime: DESK_FRESH,
    enabled: useMaySeeLeads(),
  });

export const useReminderSummary = () =>
  useQuery({
    queryKey: dashboardKeys.reminders,
    // The limit applies to the items, so a longer list on the card starts here.
    queryFn: () => readData<ReminderSummary>('/reminders/summary', { limit: 5, scope: 'mine' }),
    staleTime: DESK_FRESH,
  });

/**
 * The total is in `meta`, next to the rows, so the whole body is read here. The filters are spread
 * last and would override the page or the limit of 4 if they named one.
 */
async function tripList(filters: object): Promise<TripList> {
  const { data: page } = await api.get('/bookings', { params: { page: 1, limit: 4, ...filters } });
  return { bookings: page.data ?? [], total: page.meta?.total ?? 0 };
}

export const useTravellingTrips = () =>
  useQuery({
    queryKey: dashboardKeys.trips('travelling'),
    queryFn: () => tripList({ status: 'ongoing', sort: 'tripDetails.endDate' }),
    staleTime: FIGURES_FRESH,
  });

export const useDepartingTrips = () =>
  useQuery({
    queryKey: dashboardKeys.trips('departing'),
    // The window's dates are spread in beside the statuses, so both narrow the same request.
    queryFn: () =>
      tripList({ status: 'pending,confirmed,on_hold', sort: 'tripDetails.startDate', ...departingWindow() }),
    staleTime: FIGURES_FRESH,
  });
