/*
 * Pins down the pure functions behind the analytics screens: day ranges and their captions,
 * figures and changes as text, chart geometry and labels, and the rows of a card. No component is
 * rendered; each case passes plain values in and compares what comes out.
 */
import type { AnalyticsReport, ReportMetric } from './AnalyticsReport';
import { areaPath, axisIndexes, indexAt, mix, niceScale, plotOf, roundTime } from './chart/chartGeometry';
import { axisLabel, bucketName, chartSummary } from './chart/chartTexts';
import { RANKINGS, shareRows } from './home/shareRows';
import { deltaOf, formatFigure, pickMetric } from './metrics';
import { rangeCaption, rangeOf } from './ranges';

const metric = (more: Partial<ReportMetric>): ReportMetric => ({
  key: 'n',
  label: 'Enquiries',
  format: 'count',
  ...more,
});

// 9 March 2025 is a Sunday and still belongs to the week begun on the 3rd, while Monday the 10th
// begins its own. 31 May less three months stops at 29 February. The time of 23:30 is local, so a
// day key taken in UTC would slip to the next day in zones west of it.
it.each([
  ['this_week', '2025-03-09', '2025-03-03'],
  ['this_week', '2025-03-10', '2025-03-10'],
  ['last_3_months', '2025-03-09', '2024-12-09'],
  ['last_3_months', '2024-05-31', '2024-02-29'],
  ['last_12_months', '2024-02-29', '2023-02-28'],
  ['unknown', '2025-02-14', '2025-01-01'],
])('%s on %s begins %s', (key, to, from) => expect(rangeOf(key, new Date(`${to}T23:30`))).toEqual({ from, to }));

it('names the first day’s year only when it is another', () => {
  // The order of day and month is passed in, so the result doesn't hang on the display settings.
  expect(rangeCaption({ from: '2025-01-01', to: '2025-09-09' }, false)).toBe('1 Jan – 9 Sep 2025');
  expect(rangeCaption({ from: '2024-12-09', to: '2025-03-09' }, true)).toBe('Dec 9, 2024 – Mar 9, 2025');
});

// −0.04 must lose its minus along with its decimals, and 99.96 rounds up to 100 without a stray
// ".0". An unknown format falls through to a grouped number, whose commas follow the currency:
// 12,34,567 for INR and 1,234,567 for USD.
it.each<[string, unknown, string, string]>([
  ['money', 1234.56, 'USD', '$1,235'],
  ['money', null, 'INR', '—'],
  ['percent', 99.96, 'INR', '100%'],
  ['percent', -0.04, 'INR', '0%'],
  ['percent', 150.6, 'INR', '151%'],
  ['percent', -14.44, 'INR', '−14.4%'],
  ['money', -400, 'INR', '−₹400'],
  ['count', 1_234_567, 'INR', '12,34,567'],
  ['other', 1_234_567, 'USD', '1,234,567'],
])('writes the %s %p in %s as %s', (format, value, currency, text) => {
  expect(formatFigure(format, value, currency)).toBe(text);
});

// Only the fields listed are compared. A fall is good where goodWhen is "down", a change that
// rounds to nothing is neither good nor bad, and a change in points without an earlier value falls
// back to the signed change.
it.each<[Partial<ReportMetric>, object]>([
  [{ change: 5, position: true }, { kind: 'position' }],
  [{ change: null }, { kind: 'none' }],
  [{ change: 12.4 }, { good: true, label: '+12%', spoken: 'up 12% on the period before' }],
  [
    { change: -3.44, goodWhen: 'down' },
    { good: true, direction: 'down', label: '−3.4%' },
  ],
  [{ change: -0.04 }, { good: null, label: 'No change' }],
  [
    { change: -2.5, changeKind: 'points', previous: 18.2 },
    { good: false, label: 'from 18.2%', spoken: 'down from 18.2%' },
  ],
  [{ change: 2.5, changeKind: 'points' }, { label: '+2.5%' }],
])('tells the change of %j', (given, delta) => expect(deltaOf(metric(given))).toMatchObject(delta));

it('charts only what can be charted', () => {
  const metrics = [metric({ key: 'a' }), metric({ key: 'b', chartable: true }), metric({ key: 'c', chartable: true })];
  const report: AnalyticsReport = { metrics, defaultMetric: 'c', dimensions: [] };
  // The wanted "b" wins; "a" can't be charted, so the default "c" takes over; with "a" as the
  // default too, the first chartable one is left.
  expect([pickMetric(report, 'b'), pickMetric(report, 'a'), pickMetric({ ...report, defaultMetric: 'a' })]).toEqual([
    'b',
    'c',
    'b',
  ]);
});

// Ticks go past the greatest value and include zero, even for a lone 100. A value that isn't a
// number must not spoil the scale.
it.each([
  [
    [0, 120, 430],
    [0, 200, 400, 600],
  ],
  [
    [-20, 35],
    [-20, 0, 20, 40],
  ],
  [[100], [0, 25, 50, 75, 100]],
  [
    [0, Number.NaN],
    [0, 1],
  ],
])('scales %j', (values, ticks) => expect(niceScale(values).ticks).toEqual(ticks));

// 430 minutes are 7 h 10 min, so the top tick is 8 h; 1,900 are under 32 hours, so 1.5 days is
// enough.
test.each([
  [430, ['0 min', '2 h', '4 h', '6 h', '8 h']],
  [100, ['0 min', '30 min', '1 h', '1.5 h', '2 h']],
  [1_900, ['0 min', '12 h', '1 day', '1.5 days']],
  [10_000, ['0 min', '2 days', '4 days', '6 days', '8 days']],
])('scales times up to %i minutes in steps that read round', (greatest, labels) => {
  expect(niceScale([greatest], roundTime).ticks.map((tick) => axisLabel('minutes', tick))).toEqual(labels);
});

it('labels no count with a number that it isn’t', () => {
  // The ticks are 0, 2.5, 5, 7.5 and 10. Half a count can't exist, so those two stay blank, while
  // a percentage may show 2.5.
  const labels = (format: string) => niceScale([10]).ticks.map((tick) => axisLabel(format, tick));
  expect(labels('count')).toEqual(['0', '', '5', '', '10']);
  expect(labels('percent')[1]).toBe('2.5%');
});

it('fills a loss up to the zero line, and shows the period before only where it says something', () => {
  const plot = plotOf([20, -20], [0, 0, 900], 152);
  // 20 lies at 10 and −20 at 186, so zero is halfway at 98, where the path closes.
  expect(areaPath(plot)).toBe('M0.0 10.0L100.0 186.0V98.0H0Z');
  expect(plot.previous).toEqual([]);
  expect(plotOf([5], [7], 152)).toMatchObject({ current: [{ x: 50 }], previous: [{ value: 7 }] });
  // Touches outside the chart are held to its first and last points.
  expect([-9, 49, 999].map((x) => indexAt(x, 100, 3))).toEqual([0, 1, 2]);
  expect([0, 1, 4, 6].map(axisIndexes)).toEqual([[], [0], [0, 3], [0, 2, 5]]);
  // The weight belongs to the first colour: 18% of 255 is 46, or 2e, and the other 82% is 209, or
  // d1.
  expect(mix('#ff0000', '#0000ff', 0.18)).toBe('#2e00d1');
});

it('speaks the chart, with the earlier of two equal peaks', () => {
  const points = ['2025-03', '2025-04'].map((period) => ({ period, n: 30 }));
  expect(chartSummary(metric({ value: 120, change: 12 }), points)).toBe(
    'Enquiries chart: 120 for the period, up 12% on the period before, highest 30 in Mar 2025.',
  );
  expect(['2025-W09', '2025-03-05', undefined].map(bucketName)).toEqual(['Week 9', '5 Mar', '']);
});

it('makes a card’s rows of a table', () => {
  // The second row has no _share, so its revenue of 90 stands in, and its null margin leaves the
  // second line short.
  const rows = [
    { id: 'a', label: 'Goa', revenue: 12_500, bookings: 100_000, netMargin: 12.34, _share: 60 },
    { id: 'b', label: 'Leh', revenue: 90, bookings: 1, netMargin: null },
  ];
  const columns = [{ key: 'revenue', label: 'Revenue', format: 'money' as const }];
  expect(
    shareRows({ currency: 'USD', metrics: [], dimensions: [], table: { columns, rows } }, RANKINGS.destination),
  ).toMatchObject([
    { value: '$12.5K', share: 60, meta: '1,00,000 bookings · 12.3% margin' },
    { value: '$90', share: 90, meta: '1 booking' },
  ]);
});
