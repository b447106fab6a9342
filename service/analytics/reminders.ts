/*
 * Gathers what needs doing soon and condenses it into counts and a short list. dueThings builds
 * one flat list from debts, leads, quotations, bookings and two fixed chores. reminderSummary then
 * turns due dates into day distances, drops what is more than a week off, sorts and assigns
 * buckets. The counts cover that whole list, while the items are a selection from it.
 */
import { addDaysKey, dayKeyToIso, daysBetweenKeys, todayKey } from '@/core/dates/dayKey';
import type { ReminderItem, ReminderSummary } from '@/dashboard/dashboardRecords';
import { followUpDay } from '@/records/leads/leadAdvice';
import { isOpenStage } from '@/records/leads/options/leadStatuses';

import { seedLeads } from '../leads/leadSeeds';
import { type Call, recordsOf } from '../World';
import { count } from './buckets';
import { debtsOf, liveBookings, moneyPosition, openQuotations } from './ledger';

type Due = ReminderItem & { dueAt: string };

/**
 * Only the leads are narrowed to the signed-in user; debts, accepted quotations and confirmed
 * bookings are listed whoever owns them.
 */
function dueThings(c: Call): Due[] {
  const world = c.get('world');
  // Counts from the world's clock, so that these due dates and the buckets in reminderSummary
  // agree on what today is.
  const inDays = (days: number) => dayKeyToIso(addDaysKey(todayKey(world.now()), days));
  const about = (entityType: string, entityId: string, label?: string | null) => ({
    entityType,
    entityId,
    label: label ?? '',
  });
  // Accepted quotations have no date of their own and are due today on whichever day one asks, so
  // they never become overdue. The travel pack is due three days before departure: a trip starting
  // on the 10th wants it on the 7th.
  return [
    ...debtsOf(world).map(({ id, label, dueAt, amount, booking }) => ({
      id,
      title: `${label} to collect`,
      category: 'money',
      dueAt,
      amount,
      currency: 'INR',
      relatedTo: about('booking', booking._id, booking.bookingNumber),
    })),
    ...recordsOf(world, seedLeads)
      .filter((lead) => lead.assignedTo === c.get('user')._id && isOpenStage(lead.status) && !lead.archived)
      .filter((lead) => followUpDay(lead) && !lead.followUpCompleted)
      .map((lead) => ({
        id: lead._id,
        title: `Follow up with ${lead.name}`,
        category: 'sales',
        dueAt: dayKeyToIso(followUpDay(lead)),
        relatedTo: about('lead', lead._id, lead.leadId),
      })),
    ...openQuotations(world)
      .filter(({ status }) => status === 'accepted')
      .map(({ _id, metadata }) => ({
        id: _id,
        title: 'Book the accepted quotation',
        category: 'sales',
        dueAt: inDays(0),
        relatedTo: about('quotation', _id, metadata.quotationNumber),
      })),
    ...liveBookings(world)
      .filter(({ status }) => status === 'confirmed')
      .map(({ _id, bookingNumber, tripDetails }) => ({
        id: _id,
        title: 'Send the travel pack',
        category: 'operations',
        dueAt: dayKeyToIso(addDaysKey(todayKey(new Date(tripDetails?.startDate ?? 0)), -3)),
        relatedTo: about('booking', _id, bookingNumber),
      })),
    { id: 'tax-return', title: 'File the GST return', category: 'admin', dueAt: inDays(1) },
    { id: 'visa-course', title: 'Sign up for the visa workshop', category: 'personal', dueAt: inDays(4) },
  ];
}

/** What falls due within a week. The most urgent of each category come first, so that a short list shows them all. */
export function reminderSummary(c: Call): ReminderSummary {
  const today = todayKey(c.get('world').now());
  // Days are whole and negative once the due day has passed, and overdue items stay in however old
  // they are. 0 is today, 1 is tomorrow, and 2 to 7 find no entry in the two-name array and fall
  // to this_week. Equal days keep the order of dueThings, as the sort is stable.
  const open = dueThings(c)
    .map((due) => ({ due, days: daysBetweenKeys(today, todayKey(new Date(due.dueAt))) }))
    .filter(({ days }) => days <= 7)
    .sort((a, b) => a.days - b.days)
    .map(({ due, days }) => ({ ...due, bucket: days < 0 ? 'overdue' : (['today', 'tomorrow'][days] ?? 'this_week') }));
  // Because the list is sorted, find returns the most urgent item of a category, and comparing by
  // identity keeps just that one. Sorting later would change who leads.
  const leading = open.filter((item) => item === open.find(({ category }) => category === item.category));
  // The leaders go in front and the Set drops their second appearance, so the cut falls on the
  // others first. With five categories present and the usual limit of 5, one of each is shown. A
  // missing, zero or unreadable limit also means 5. The final filter over open puts the chosen
  // ones back in order of urgency.
  const shown = [...new Set([...leading, ...open])].slice(0, Number(c.req.query('limit')) || 5);
  const inBucket = (name: string) => count(open, ({ bucket }) => bucket === name);
  return {
    counts: {
      total: open.length,
      overdue: inBucket('overdue'),
      today: inBucket('today'),
      tomorrow: inBucket('tomorrow'),
      this_week: inBucket('this_week'),
      overdueValue: moneyPosition(c.get('world')).overdueAmount,
      currency: 'INR',
    },
    items: open.filter((item) => shown.includes(item)),
  };
}
