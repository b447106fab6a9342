import { addDaysKey, type CalendarDayKey, todayKey } from '@/core/dates/dayKey';

import { idOf } from '../ids';
import type { World } from '../World';

type StayRules = { minStayNights?: number; stopSell?: boolean };
type Row = [name: string, from: string, to: string, priority: number, rules?: StayRules];

/** First and last day as month and day: they come back every year, but for the one closed to sale. */
const ROWS: readonly Row[] = [
  ['Winter season', '11-01', '03-31', 5],
  ['Monsoon offer', '06-15', '09-15', 5],
  ['Diwali', '10-18', '10-31', 8, { minStayNights: 2 }],
  ['Christmas and New Year', '12-20', '01-05', 10, { minStayNights: 3 }],
  ['Republic Day weekend', '01-24', '01-27', 9, { stopSell: true }],
];

export type Season = {
  _id: string;
  name: string;
  recurring: string;
  priority: number;
  stayRules: StayRules;
  startDate: string;
  endDate: string;
  active: boolean;
};

const instantOf = (day: CalendarDayKey) => `${day}T00:00:00.000Z`;

/** The year's dates that have not passed yet. */
function nextDates(today: CalendarDayKey, from: string, to: string): [CalendarDayKey, CalendarDayKey] {
  const yearOf = (year: number): [CalendarDayKey, CalendarDayKey] => [
    `${year}-${from}`,
    `${to < from ? year + 1 : year}-${to}`,
  ];
  const year = Number(today.slice(0, 4));
  const running = [year - 1, year].map(yearOf).find(([, end]) => end >= today);
  return running ?? yearOf(year + 1);
}

/** The agency's seasons, for its hotels and its vehicles. */
export const seedSeasons = (world: World): Season[] =>
  ROWS.map(([name, from, to, priority, rules], i) => {
    const [start, end] = nextDates(todayKey(world.now()), from, to);
    const bookByDate = rules?.minStayNights ? instantOf(addDaysKey(start, -30)) : undefined;
    return {
      _id: idOf('season', i + 1),
      name,
      startDate: instantOf(start),
      endDate: instantOf(end),
      recurring: rules?.stopSell ? 'None' : 'Annually',
      priority,
      active: true,
      stayRules: { ...rules, bookByDate },
    };
  });

export const byStart = (seasons: readonly Season[]) =>
  [...seasons].sort((a, b) => a.startDate.localeCompare(b.startDate));

/** The season that prices a day, in whatever year. One that is closed to sale has no prices. */
export function seasonOn(seasons: readonly Season[], day: CalendarDayKey): Season | undefined {
  const date = day.slice(5);
  const [first] = seasons
    .filter(({ active, startDate, endDate, stayRules }) => {
      const from = startDate.slice(5, 10);
      const to = endDate.slice(5, 10);
      return active && !stayRules.stopSell && (from <= to ? from <= date && date <= to : from <= date || date <= to);
    })
    .sort((a, b) => b.priority - a.priority);
  return first;
}
