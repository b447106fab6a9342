/*
 * Runs the guard on fake timers while sheets come up and go, and tells from the rendered tree
 * whether it stands.
 */
import { act, render, screen } from '@testing-library/react-native';

import { TouchGuard } from './TouchGuard';
import { usePausesTouches } from './touchPause';

function Sheet({ isUp }: { isUp: boolean }) {
  usePausesTouches(isUp);
  return null;
}

test('nothing is touched right after a sheet has come up, nor right after it has gone', () => {
  jest.useFakeTimers();
  // The sheet draws nothing, so the tree is null unless the guard is there.
  const isGuarded = () => screen.toJSON() !== null;
  const wait = (ms: number) => act(() => jest.advanceTimersByTime(ms));
  const show = (sheet: React.ReactNode) => (
    <>
      {sheet}
      <TouchGuard />
    </>
  );
  render(show(null));
  wait(1000);
  expect(isGuarded()).toBe(false);
  // Key "a" goes up and down while mounted; "b" is up from its mount and goes by unmounting, which
  // only the effect's cleanup can count.
  for (const sheet of [<Sheet key="a" isUp />, <Sheet key="a" isUp={false} />, <Sheet key="b" isUp />, null]) {
    screen.rerender(show(sheet));
    expect(isGuarded()).toBe(true);
    // 280 ms is short of the guard's 300; the 380 reached below is past it, with room for the
    // frame that comes before its timer.
    wait(280);
    expect(isGuarded()).toBe(true);
    wait(100);
    expect(isGuarded()).toBe(false);
  }
  jest.useRealTimers();
});
