import { runInThisContext } from 'node:vm';

/** East of UTC, west of it, and on it. */
const ZONES = ['Asia/Kolkata', 'America/Los_Angeles', 'UTC'];

// Jest gives tests a copy of the environment; the clock follows the real one.
const setZone: (zone?: string) => string | undefined = runInThisContext(`(zone) => {
  const before = process.env.TZ;
  if (zone) process.env.TZ = zone;
  else delete process.env.TZ;
  return before;
}`);

/** Runs tests with the phone's clock in several zones. */
export function describeInZones(tests: () => void, zones = ZONES): void {
  describe.each(zones)('in %s', (zone) => {
    let before: string | undefined;
    beforeAll(() => {
      before = setZone(zone);
    });
    afterAll(() => {
      setZone(before);
    });
    tests();
  });
}
