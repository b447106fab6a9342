import { onTick } from './onTick';

jest.mock('@/platform/onReturn', () => ({ onReturn: () => () => {} }));

test('a full minute is told in groups, the first at once, and not to whom it no longer concerns', () => {
  jest.useFakeTimers({ now: new Date(2026, 0, 1, 9, 30, 59) });
  const told: number[] = [];
  const stops = Array.from({ length: 120 }, (_, n) => onTick(() => told.push(n)));
  jest.advanceTimersByTime(1_000);
  expect(told).toHaveLength(50);
  stops[119]?.();
  jest.advanceTimersByTime(100);
  expect(told).toEqual(Array.from({ length: 119 }, (_, n) => n));
  for (const stop of stops) stop();
  expect(jest.getTimerCount()).toBe(0);
  jest.useRealTimers();
});
