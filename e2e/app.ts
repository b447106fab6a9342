import { randomUUID } from 'node:crypto';

import { PASSWORD } from '../service/agency/staff';
import { test as base, expect } from './test';

interface App {
  /** Opens the address and signs in; Priya is a consultant. */
  signIn: (path?: string, firstName?: string) => Promise<void>;
  /** Asks something of this test's own agency: the next call to fail, sessions to expire, another today. */
  service: (control: 'next' | 'min-version' | 'expire' | 'clock', body: object) => Promise<void>;
}

/** Each test works in an agency of its own. */
export const test = base.extend<App & { world: string }>({
  world: [
    async ({ context, baseURL }, use) => {
      const name = randomUUID();
      await context.addCookies([{ name: 'world', value: name, url: baseURL }]);
      // Previews ask the web for their fonts; no test leaves the machine.
      await context.route(/^https:\/\/fonts\./, (route) => route.abort());
      await use(name);
    },
    { auto: true },
  ],
  signIn: async ({ page }, use) => {
    await use(async (path = '/', firstName = 'priya') => {
      await page.goto(path);
      await page.getByLabel('Email address').fill(`${firstName}@bluelagoon.example`);
      await page.getByLabel('Password', { exact: true }).fill(PASSWORD);
      await page.getByRole('button', { name: 'Sign in' }).tap();
      await expect(page.getByRole('tab', { name: 'Dashboard' })).toBeVisible();
    });
  },
  service: async ({ page }, use) => {
    await use(async (control, body) => {
      expect((await page.request.post(`/test/${control}`, { data: body })).ok()).toBe(true);
    });
  },
});

export { expect };
