import AxeBuilder from '@axe-core/playwright';
import type { Page } from '@playwright/test';

import { idOf } from '../service/ids';
import { SEEDED_INVOICES } from '../service/invoices/invoiceRows';
import { SEEDED_BOOKINGS, SEEDED_CUSTOMERS, SEEDED_LEADS, SEEDED_QUOTATIONS } from '../service/seeded';
import { expect, test } from './app';

/** Of two editors that share their tabs, one stands for both. */
const ADDRESSES = {
  'the five tabs': ['/', '/leads', '/quotations', '/bookings', '/more'],
  'the lists under More': ['/more/customers', '/more/invoices', '/more/hotels', '/more/vehicles'],
  'notifications and settings': ['/notifications', '/notifications/settings', '/settings'],
  analytics: ['/analytics', '/analytics/collections'],
  'a lead and its editor': [`/leads/${SEEDED_LEADS.detailed.id}`, '/lead/new'],
  'a quotation': [`/quotations/${SEEDED_QUOTATIONS.opened.id}`],
  'the builder': [`/quotation/edit/${SEEDED_QUOTATIONS.draft.id}`],
  'a booking': [`/bookings/${SEEDED_BOOKINGS.abroad.id}`],
  'the booking editor': [`/booking/edit/${SEEDED_BOOKINGS.abroad.id}`],
  'a customer and its editor': [`/more/customers/${SEEDED_CUSTOMERS.owing.id}`, '/customer/new'],
  'an invoice and its editor': [
    `/more/invoices/${SEEDED_INVOICES.overdue.id}`,
    `/invoice/edit/${SEEDED_INVOICES.draft.id}`,
  ],
  'a hotel and a vehicle': [`/more/hotels/${idOf('hotel', 1)}`, `/more/vehicles/${idOf('vehicle', 1)}`],
};

test.use({ contextOptions: { reducedMotion: 'reduce' }, deviceScaleFactor: 1 });

async function seriousFaults(page: Page, rule?: string): Promise<string[]> {
  // The newer mode opens a second page for each look.
  const axe = new AxeBuilder({ page }).setLegacyMode().options({ resultTypes: ['violations'] });
  const { violations } = await (rule ? axe.withRules(rule) : axe).analyze();
  return violations
    .filter(({ impact }) => impact === 'serious' || impact === 'critical')
    .flatMap(({ id, nodes }) => nodes.map(({ html, failureSummary }) => `${id}: ${html} ${failureSummary}`));
}

/** Looks again while something is found: a text that is still fading in has too little contrast. */
const expectNoFaults = (page: Page, place: string, rule?: string) =>
  expect.poll(() => seriousFaults(page, rule), { message: place, timeout: 20_000 }).toEqual([]);

/**
 * Opens the address in the dark theme, which differs in its colours alone, and then in the light one. A busy browser
 * does not always tell an open page that the theme has changed.
 */
async function expectNoFaultsInBothThemes(page: Page, address: string) {
  for (const colorScheme of ['dark', 'light'] as const) {
    await page.emulateMedia({ colorScheme });
    await page.goto(address, { waitUntil: 'networkidle' });
    await page.getByRole('button').first().waitFor();
    await expectNoFaults(page, `${address}, ${colorScheme}`, colorScheme === 'dark' ? 'color-contrast' : undefined);
  }
}

test('axe finds nothing serious at the sign-in', async ({ page }) => {
  await expectNoFaultsInBothThemes(page, '/');
});

for (const [name, addresses] of Object.entries(ADDRESSES)) {
  test(`axe finds nothing serious in ${name}`, async ({ page, signIn }) => {
    test.slow();
    await signIn('/', 'meera');
    const tabs = page.getByRole('tablist').filter({ hasNotText: 'Dashboard' }).first().getByRole('tab');
    for (const address of addresses) {
      await expectNoFaultsInBothThemes(page, address);
      // The tabs of analytics only choose what the chart shows.
      const count = address.startsWith('/analytics') ? 0 : await tabs.count();
      for (let index = 1; index < count; index++) {
        await tabs.nth(index).tap();
        await expect(tabs.nth(index)).toHaveAttribute('aria-selected', 'true');
        await expectNoFaults(page, `${address}, tab ${index + 1}`);
      }
    }
  });
}

/** One sheet of each kind: where it is, what opens it, and its name. */
const SHEETS = [
  ['/leads', /^More actions for/, 'Menu'],
  ['/settings', /^Date format/, 'Date format'],
  ['/customer/new', /^Date of birth/, 'Date of birth'],
  [`/bookings/${SEEDED_BOOKINGS.abroad.id}`, 'More actions', 'Actions'],
  [`/bookings/${SEEDED_BOOKINGS.abroad.id}`, /^Suppliers/, 'Suppliers'],
  [`/leads/${SEEDED_LEADS.detailed.id}`, 'Message', 'Message customer'],
] as const;

test('a sheet of each kind has its name, and axe finds nothing serious in it', async ({ page, signIn }) => {
  test.slow();
  await signIn('/', 'meera');
  for (const [address, opener, name] of SHEETS) {
    await page.goto(address);
    await page.getByRole('button', { name: opener }).filter({ visible: true }).first().tap();
    await expect(page.getByRole('dialog', { name, exact: true })).toBeVisible();
    await expectNoFaults(page, name);
  }
});

test('an alert keeps the keyboard from what it covers', async ({ page, signIn }) => {
  await signIn('/lead/new', 'meera');
  await page.goto('/lead/new');
  await page.getByLabel('Name *').fill('Latha Varma');
  await page.getByRole('button', { name: 'Close' }).tap();
  await expect(page.getByRole('alert')).toBeFocused();
  for (const name of ['Keep editing', 'Discard']) {
    await page.keyboard.press('Tab');
    await expect(page.getByRole('button', { name })).toBeFocused();
  }
});
