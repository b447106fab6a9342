import { format } from 'node:util';

import { signIn } from '@tests/hookSession';
import { STAFF } from '@tests/openScreen';

import { addressesOf } from './addresses';
import { pressAround } from './pressAround';
import { nameOf, STOPS, WORKBENCH } from './stops';
import { Visit } from './Visit';

/** One file for each share, as jest runs files side by side. */
const SHARES = 7;
const PRESSES = Number(process.env.WALK_PRESSES ?? 50);
const WORKBENCH_PRESSES = 20;
const TIME_LIMIT_MS = 600_000;
const UNWRAPPED = /not wrapped in act\(|not configured to support act/;

/** Opens each stop of the share and presses around in it. `WALK` names stops, for the first share to walk instead. */
export function walkShare(share: number): void {
  const asked = process.env.WALK?.split(',');
  const stops = STOPS.filter((stop, index) =>
    asked ? share === 1 && asked.includes(nameOf(stop)) : index % SHARES === share - 1,
  );

  for (const stop of stops) {
    test(
      `${nameOf(stop)} draws and answers on Android`,
      async () => {
        const faults = new Map<string, string>();
        let visit: Visit | undefined;
        const report = (fault: string) => {
          if (!UNWRAPPED.test(fault) && !faults.has(fault)) faults.set(fault, visit?.steps.slice(-4).join(', ') ?? '');
        };
        const errors = jest.spyOn(console, 'error').mockImplementation((...words) => report(format(...words)));

        await signIn(STAFF.owner);
        const most = stop.root === WORKBENCH ? Math.min(PRESSES, WORKBENCH_PRESSES) : PRESSES;
        try {
          for (const [index, address] of (await addressesOf(stop.route)).entries()) {
            visit = new Visit(stop.root, address, report);
            await visit.open();
            // Of further records only the tabs are looked at.
            await pressAround(visit, index === 0 ? most : 0);
            if (asked) process.stdout.write(`${visit.steps.join(', ')}\n`);
            await visit.close();
          }
        } catch (error) {
          report(format(error));
        } finally {
          errors.mockRestore();
        }
        expect([...faults].map(([fault, steps]) => `After ${steps}: ${fault.slice(0, 1200)}`)).toEqual([]);
      },
      TIME_LIMIT_MS,
    );
  }
}
