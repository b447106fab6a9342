/*
 * Defines the five reports of the analytics page as lists of measures, positions and dimensions.
 * Each one reads its facts from the ledger and hands them to reportOf, which does the splitting by
 * period, the comparing and the grouping. The small measure functions at the top are shared among
 * the reports, so a figure is computed the same way wherever it appears. REPORTS maps a name to a
 * function that runs with the call, so nothing is computed before a report is asked for.
 */
import { paymentMethodLabel } from '@/core/payments/paymentMethods';
import { personName } from '@/core/text/personName';
import type { AnalyticsReport } from '@/dashboard/analytics/AnalyticsReport';

import { seedStaff } from '../agency/staff';
import { type Call, recordsOf } from '../World';
import { count, median, percentOf } from './buckets';
import type { Fact, Offer, Receipt, Sale } from './history';
import { enquiriesOf, moneyPosition, offersOf, openQuotations, quotedValue, receiptsOf, salesOf, sum } from './ledger';
import { type Dimension, type Measure, reportOf } from './reportOf';

export const revenueOf = (sales: readonly Sale[]) => sum(sales, ({ revenue }) => revenue);
export const profitOf = (sales: readonly Sale[]) => sum(sales, ({ profit }) => profit);

/**
 * The part that offers and enquiries have in common, so that one pair of measures serves both
 * reports.
 */
type Converting = { converted: boolean };

export const convertedOf = (facts: readonly Converting[]) => count(facts, ({ converted }) => converted);
/**
 * Conversion is measured within the facts given: 3 converted among 12 raised in the period is a
 * quarter, whenever the conversion itself took place.
 */
export const conversionOf = (facts: readonly Converting[]) => percentOf(convertedOf(facts), facts.length);

/**
 * Without holds every fact counts, so the measure is simply the number of facts.
 */
const counting = <F>(key: string, label: string, holds: (fact: F) => unknown = () => true): Measure<F> => ({
  key,
  label,
  format: 'count',
  of: (facts) => count(facts, holds),
});

const CONVERTED: Measure<Converting> = { key: 'converted', label: 'Booked', format: 'count', of: convertedOf };
const CONVERSION: Measure<Converting> = {
  key: 'conversionRate',
  label: 'Conversion',
  format: 'percent',
  of: conversionOf,
};

const byConsultant = (c: Call): Dimension<Fact> => ({
  key: 'consultant',
  label: 'Consultant',
  // Facts without an owner carry an empty string; the fixed id gathers them in one row. It is
  // expected to match no staff member, so that the row is labelled Unassigned, as is an owner who
  // is no longer in the staff list.
  idOf: ({ owner }) => owner || 'nobody',
  nameOf: (id) => personName(recordsOf(c.get('world'), seedStaff).find(({ _id }) => _id === id)) || 'Unassigned',
});

const revenue = (c: Call) =>
  reportOf<Sale>(c, {
    facts: salesOf(c.get('world')),
    measures: [
      { key: 'revenue', label: 'Revenue', format: 'money', of: revenueOf },
      counting('bookings', 'Bookings'),
      { key: 'profit', label: 'Net profit', format: 'money', of: profitOf, help: 'After suppliers and trip expenses.' },
      {
        key: 'netMargin',
        label: 'Net margin',
        format: 'percent',
        // Divides summed profit by summed revenue, so large sales weigh more. A profit of 10 on
        // 100 and of 0 on 900 gives 1 percent, where the average of the two margins would be 5.
        of: (own) => percentOf(profitOf(own), revenueOf(own)),
      },
    ],
    dimensions: [{ key: 'destination', label: 'Destination', idOf: ({ destination }) => destination }, byConsultant(c)],
    notes: ['A trip with several stops counts for its first.'],
  });

function collections(c: Call) {
  const { outstandingAmount, overdueAmount } = moneyPosition(c.get('world'));
  // Splits receipts by sign without netting them. For amounts of 5000 and -2000, flow(1) gives
  // 5000 and flow(-1) gives 2000, a positive figure for refunds.
  const flow = (sign: number) => (own: readonly Receipt[]) => sum(own, ({ amount }) => Math.max(0, sign * amount));
  return reportOf<Receipt>(c, {
    facts: receiptsOf(c.get('world')),
    measures: [
      { key: 'collected', label: 'Collected', format: 'money', of: flow(1) },
      counting<Receipt>('payments', 'Payments', ({ amount }) => amount > 0),
      { key: 'refunded', label: 'Refunded', format: 'money', goodWhen: 'down', of: flow(-1) },
    ],
    positions: [
      { key: 'outstanding', label: 'Outstanding', value: outstandingAmount },
      { key: 'overdue', label: 'Overdue', value: overdueAmount },
    ],
    dimensions: [
      { key: 'method', label: 'Method', idOf: ({ method }) => method, nameOf: paymentMethodLabel },
      byConsultant(c),
    ],
    notes: ['Payments count on the day they were received, taxes included.'],
  });
}

/**
 * The value measure covers offers dated in the period, whatever became of them. The open pipeline
 * is a position: it takes the quotations open now, whatever period is asked.
 */
const quotations = (c: Call) =>
  reportOf<Offer>(c, {
    facts: offersOf(c.get('world')),
    measures: [
      counting('raised', 'Raised'),
      CONVERTED,
      { key: 'value', label: 'Value quoted', format: 'money', of: (own) => sum(own, ({ value }) => value) },
      CONVERSION,
    ],
    positions: [
      { key: 'openPipeline', label: 'Open pipeline', value: sum(openQuotations(c.get('world')), quotedValue) },
    ],
    dimensions: [byConsultant(c)],
  });

const enquiries = (c: Call) =>
  reportOf(c, {
    facts: enquiriesOf(c.get('world')),
    measures: [
      counting('received', 'Received'),
      CONVERTED,
      CONVERSION,
      {
        key: 'medianResponse',
        label: 'First reply',
        format: 'minutes',
        goodWhen: 'down',
        help: 'Half of all enquiries were answered sooner than this.',
        // Enquiries without a first reply are passed on as null, so it is up to median to tell
        // them from a reply after 0 minutes.
        of: (own) => median(own.map(({ replyMinutes }) => replyMinutes)),
      },
    ],
    dimensions: [{ key: 'source', label: 'Source', idOf: ({ source }) => source }, byConsultant(c)],
  });

/**
 * Offers that were not delivered are removed before measuring, so the number delivered is the base
 * of the open rate. With no dimensions there is no table, and a request naming one is refused.
 */
const engagement = (c: Call) =>
  reportOf<Offer>(c, {
    facts: offersOf(c.get('world')).filter(({ delivered }) => delivered),
    measures: [
      counting('delivered', 'Delivered'),
      {
        key: 'openRate',
        label: 'Opened',
        format: 'percent',
        // Counts offers that were opened at least once; repeated views of the same offer do not
        // raise the rate.
        of: (own) =>
          percentOf(
            count(own, ({ opened }) => opened),
            own.length,
          ),
      },
      counting<Offer>('conversations', 'Conversations', ({ talked }) => talked),
    ],
    dimensions: [],
  });

/**
 * The shorthand object makes the constant and function names the keys of the map, so renaming one
 * of them renames its report for whoever looks it up.
 */
export const REPORTS = new Map<string, (c: Call) => AnalyticsReport>(
  Object.entries({ revenue, collections, quotations, enquiries, engagement }),
);
