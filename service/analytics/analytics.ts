/*
 * Serves the dashboard figures, the reports and the reminder summary as read-only routes. The key
 * figures and the enquiry numbers are taken over the period in the query and compared with the
 * equally long one before it. The quotation pipeline, the money position and the lead work queue
 * take no period. Arithmetic on periods comes from the buckets module and the facts from the
 * ledger, so the functions here mostly select and count.
 */
import { daysFrom } from '@/core/dates/dayKey';
import type { DashboardKpi, LeadDashboard, QuotationPipeline } from '@/dashboard/dashboardRecords';
import { isOpenStage } from '@/records/leads/options/leadStatuses';

import { answer, found } from '../answers';
import { deskOf, seesOwnOnly } from '../leads/leads';
import type { Area, Call } from '../World';
import { count, growth, inBuckets, median, percentOf, periodsAsked, within } from './buckets';
import { enquiriesOf, moneyPosition, OPEN_STAGES, offersOf, openQuotations, quotedValue, salesOf, sum } from './ledger';
import { reminderSummary } from './reminders';
import { conversionOf, convertedOf, profitOf, REPORTS, revenueOf } from './reports';

const EXPIRING_DAYS = 7;
/**
 * Four hours; a reply after exactly 240 minutes is still on time.
 */
const ON_TIME_MINUTES = 240;

function kpi(c: Call): DashboardKpi {
  const [range, earlier] = periodsAsked(c);
  const all = salesOf(c.get('world'));
  const sales = within(all, range);
  const before = within(all, earlier);
  // revenueGrowth compares with the earlier period, and hasPreviousPeriod tells whether that
  // period had any sales at all.
  return {
    currency: 'INR',
    totalRevenue: revenueOf(sales),
    revenueGrowth: growth(revenueOf(sales), revenueOf(before)),
    hasPreviousPeriod: before.length > 0,
    totalProfit: profitOf(sales),
    totalBookings: sales.length,
    conversionRate: conversionOf(within(offersOf(c.get('world')), range)),
    ...moneyPosition(c.get('world')),
  };
}

function pipeline(c: Call): QuotationPipeline {
  const open = openQuotations(c.get('world'));
  const awaiting = open.filter(({ status }) => status === 'sent');
  // A quotation without an end date yields an empty list and drops out, so it counts neither as
  // expiring nor as lapsed.
  const daysLeft = awaiting.flatMap(
    ({ validityPeriod }) => daysFrom(validityPeriod?.endDate, c.get('world').now()) ?? [],
  );
  // The last day still counts as soon: 0 to 7 days left are soon, -1 is lapsed, and 8 is in
  // neither count.
  return {
    currency: 'INR',
    open: {
      value: sum(open, quotedValue),
      count: open.length,
      stages: OPEN_STAGES.map((stage) => ({ status: stage, count: count(open, ({ status }) => status === stage) })),
    },
    awaiting: { value: sum(awaiting, quotedValue), count: awaiting.length },
    expiring: {
      soon: count(daysLeft, (days) => days >= 0 && days <= EXPIRING_DAYS),
      lapsed: count(daysLeft, (days) => days < 0),
      days: EXPIRING_DAYS,
    },
  };
}

function leadDashboard(c: Call): LeadDashboard {
  const [range, earlier] = periodsAsked(c);
  const canSeeAll = !seesOwnOnly(c);
  // Someone limited to their own leads gets only the enquiries they own, and each inflow and
  // response figure below builds on this list.
  const all = enquiriesOf(c.get('world')).filter(({ owner }) => canSeeAll || owner === c.get('user')._id);
  const received = within(all, range);
  const priorCreated = within(all, earlier).length;
  // Enquiries without a reply time are left out, so slaRate is a share of the answered ones.
  // Replies after 60, 200 and 300 minutes give a median of 200 and a rate of 66.7.
  const replies = received.flatMap(({ replyMinutes }) => replyMinutes ?? []);
  // The queue is the desk as it stands, open stages only, whatever period was asked for.
  const desk = deskOf(c).filter(({ status }) => isOpenStage(status));
  return {
    canSeeAll,
    inflow: {
      created: received.length,
      priorCreated,
      growth: growth(received.length, priorCreated),
      converted: convertedOf(received),
      conversionRate: conversionOf(received),
    },
    response: {
      medianMinutes: median(replies),
      slaRate: percentOf(
        count(replies, (minutes) => minutes <= ON_TIME_MINUTES),
        replies.length,
      ),
    },
    workQueue: {
      breached: count(desk, ({ _slaBreached }) => _slaBreached),
      overdue: count(desk, ({ _followUpOverdue }) => _followUpOverdue),
      hot: count(desk, ({ priority }) => priority === 'hot'),
      unassigned: count(desk, ({ assignedTo }) => !assignedTo),
    },
  };
}

export const analytics: Area = (app) => {
  app.get('/analytics/kpi', (c) => answer(c, kpi(c)));

  app.get('/analytics/revenue-trend', (c) => {
    // Only the first of the two periods is charted, by month unless the query names another
    // interval.
    const buckets = inBuckets(salesOf(c.get('world')), periodsAsked(c)[0], c.req.query('interval') ?? 'monthly');
    const data = buckets.map(([period, sales]) => ({
      period,
      revenue: revenueOf(sales),
      profit: profitOf(sales),
      bookings: sales.length,
    }));
    return answer(c, { data });
  });

  app.get('/analytics/quotation-pipeline', (c) => answer(c, pipeline(c)));
  // The id picks a report function from REPORTS, which is then called with the same request.
  app.get('/analytics/reports/:id', (c) => answer(c, found(REPORTS.get(c.req.param('id')), 'Report')(c)));
  // Behind the leads' own check of the right to read them.
  app.get('/leads/dashboard', (c) => answer(c, leadDashboard(c)));
  app.get('/reminders/summary', (c) => answer(c, reminderSummary(c)));
};
