import type { Page } from '@playwright/test';

import { controlsOf } from '../controls';
import { expect, expectShown } from './expect';
import { readStored } from './stored';

type Figures = Record<'outstandingAmount' | 'totalRevenue' | 'totalBookings', number>;

/** Where the agency stands before the road: the dashboard must differ from it by the road's own sums. */
export const readDecember = (page: Page): Promise<Figures> =>
  readStored(page, '/analytics/kpi?from=2027-12-01&to=2027-12-31');

export async function expectMoreToCollect(page: Page, before: Figures, more: number) {
  await controlsOf(page).tab('Dashboard').tap();
  await expectShown(page, `Outstanding ₹${(before.outstandingAmount + more).toLocaleString('en-IN')} `);
}

export async function expectSaleInDecember(page: Page, before: Figures) {
  await expectShown(page, `Bookings ${before.totalBookings + 1} `);
  const shown = async () => (await page.locator('body').ariaSnapshot()).match(/Revenue · This month ₹([\d,]+)/)?.[1];
  // Without its tax: 43,990 − (2,688 + 101 + 550.50 + 540 + 180) = 39,930.50. The dashboard shows whole rupees.
  await expect
    .poll(async () => Math.abs(Number((await shown())?.replaceAll(',', '')) - before.totalRevenue - 39_930.5))
    .toBeLessThan(1);
}
