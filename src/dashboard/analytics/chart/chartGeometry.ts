export type ChartScale = { min: number; max: number; ticks: number[] };

/** The least round step that is no smaller than `raw`. */
type RoundStep = (raw: number) => number;

const roundIn = (sizes: readonly number[]): RoundStep => {
  return (raw) => {
    const magnitude = 10 ** Math.floor(Math.log10(raw));
    return (sizes.find((size) => size >= raw / magnitude) ?? 10) * magnitude;
  };
};

const roundNumber = roundIn([1, 2, 2.5, 5]);
const wholeNumber = roundIn([1, 2, 5]);

const DAY_MINUTES = 1440;
const CLOCK_STEPS = [1, 2, 5, 10, 15, 30, 60, 120, 180, 360, 720, DAY_MINUTES];

/** For minutes: round in the minutes, hours or days in which they are read. */
export const roundTime: RoundStep = (raw) =>
  CLOCK_STEPS.find((step) => step >= raw) ?? wholeNumber(raw / DAY_MINUTES) * DAY_MINUTES;

/** Round steps, and always with zero. */
export function niceScale(values: readonly number[], round: RoundStep = roundNumber, steps = 4): ChartScale {
  const finite = values.filter(Number.isFinite);
  const greatest = Math.max(0, ...finite);
  const least = Math.min(0, ...finite);
  if (greatest === least) return { min: 0, max: 1, ticks: [0, 1] };
  const step = round((greatest - least) / steps);
  const min = Math.floor(least / step) * step;
  const max = Math.ceil(greatest / step) * step;
  const ticks: number[] = [];
  for (let tick = min; tick <= max + step / 2; tick += step) ticks.push(Number(tick.toFixed(6)) || 0);
  return { min, max, ticks };
}

/** The buckets that get a label. */
export function axisIndexes(count: number): number[] {
  if (count <= 1) return count === 1 ? [0] : [];
  return count < 5 ? [0, count - 1] : [0, Math.floor((count - 1) / 2), count - 1];
}

/** The bucket under a finger. */
export function indexAt(x: number, width: number, count: number): number {
  'worklet';
  if (count <= 1 || width <= 0) return 0;
  return Math.min(count - 1, Math.max(0, Math.round((x / width) * (count - 1))));
}

/** Two colours "#rrggbb"; the weight is the first's. */
export function mix(first: string, second: string, weight: number): string {
  const channel = (colour: string, at: number) => Number.parseInt(colour.slice(at, at + 2), 16);
  const mixed = [1, 3, 5].map((at) => Math.round(channel(first, at) * weight + channel(second, at) * (1 - weight)));
  return `#${mixed.map((value) => value.toString(16).padStart(2, '0')).join('')}`;
}

/** On the right, for the labels of the scale. */
export const GUTTER = 52;
export const PLOT_TOP = 10;
export const PLOT_HEIGHT = 176;
export const BOX_HEIGHT = PLOT_TOP + PLOT_HEIGHT + 4;

export type Point = { x: number; y: number; value: number };

export type Plot = {
  width: number;
  current: Point[];
  /** Empty when the period before has nothing to show. */
  previous: Point[];
  ticks: { value: number; y: number }[];
  zero: number;
};

export function plotOf(
  values: readonly number[],
  before: readonly number[],
  chartWidth: number,
  round?: RoundStep,
): Plot {
  const width = Math.max(0, chartWidth - GUTTER);
  const kept = before.slice(0, values.length);
  const previous = kept.some((value) => value !== 0) ? kept : [];
  const { min, max, ticks } = niceScale([...values, ...previous], round);
  const yOf = (value: number) => PLOT_TOP + PLOT_HEIGHT - ((value - min) / (max - min)) * PLOT_HEIGHT;
  const pointsOf = (series: readonly number[]) =>
    series.map((value, i) => ({
      x: values.length > 1 ? (i * width) / (values.length - 1) : width / 2,
      y: yOf(value),
      value,
    }));
  return {
    width,
    current: width > 0 ? pointsOf(values) : [],
    previous: width > 0 ? pointsOf(previous) : [],
    ticks: ticks.map((value) => ({ value, y: yOf(value) })),
    zero: yOf(0),
  };
}

export const linePath = (points: readonly Point[]): string =>
  points.map(({ x, y }, i) => `${i ? 'L' : 'M'}${x.toFixed(1)} ${y.toFixed(1)}`).join('');

/** Between the line and zero, on either side of it. */
export const areaPath = ({ current, zero }: Plot): string =>
  current.length > 1 ? `${linePath(current)}V${zero.toFixed(1)}H0Z` : '';
