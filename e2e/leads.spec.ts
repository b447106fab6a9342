/*
 * Takes two enquiries through the leads screens: a new one from capture to the start of a
 * quotation, and a seeded one from its unanswered card to a logged contact. Both tests open
 * WhatsApp, so each calls `noteLinks` before signing in and then watches the returned array for
 * the link. The second also plays the return to the app, which is what brings up the form for
 * logging the contact.
 */
import type { Page } from '@playwright/test';

import { SEEDED_LEADS } from '../service/seeded';
import { expect, test } from './app';

/**
 * `exact` counts for plain strings only; a regular expression has to bring its own anchors.
 */
const buttonOf = (page: Page) => (name: string | RegExp) => page.getByRole('button', { name, exact: true });

/** The browser has no dialler and no WhatsApp: what would be opened is only noted. */
async function noteLinks(page: Page): Promise<string[]> {
  const links: string[] = [];
  // The array is handed back empty and filled later from inside the page, so tests poll it. An
  // init script takes effect from the next navigation, which is why this has to come before
  // `signIn`.
  await page.exposeFunction('noteLink', (link: string) => links.push(link));
  await page.addInitScript('window.open = (link) => { window.noteLink(String(link)); return null; }');
  return links;
}

test('an enquiry is captured, answered, qualified and quoted for', async ({ page, signIn }) => {
  const button = buttonOf(page);
  const links = await noteLinks(page);
  await signIn();
  await page.getByRole('tab', { name: 'Leads' }).tap();
  await button('New lead').tap();
  await page.getByLabel('Name *').fill('Latha Varma');
  await page.getByLabel('Phone', { exact: true }).first().fill('+91 98200 11223');
  await button('Create lead').tap();
  await expect(page.getByText('Reply to this enquiry')).toBeVisible();

  await button('Message').tap();
  await button('Send on WhatsApp').tap();
  await expect(page.getByLabel('Stage: Contacted')).toBeVisible();
  // The link carries the phone number without its plus sign and spaces: +91 98200 11223 becomes
  // 919820011223.
  await expect.poll(() => links).toEqual([expect.stringContaining('wa.me/919820011223?text=Hello%20Latha')]);
  await expect(button('Send on WhatsApp')).toBeHidden();

  for (const name of [
    'The trip is agreed',
    'When they travel is settled',
    'Budget is known',
    'Talking to who decides',
  ]) {
    await page.getByRole('checkbox', { name }).tap();
  }
  await button('Save').tap();
  // Two buttons share this name. Waiting for both keeps `last()` from settling on the first while
  // the second is still to come.
  await expect(button('Move to Qualified')).toHaveCount(2);
  await button('Move to Qualified').last().tap();
  await button('Create quotation').tap();
  await expect(page).toHaveURL(/quotation\/new\?leadId=/);
  await expect(page.getByRole('tab', { name: /^Itinerary/ })).toBeVisible();
});

test('an unanswered enquiry is contacted from its card, and logged on coming back', async ({ page, signIn }) => {
  const button = buttonOf(page);
  const links = await noteLinks(page);
  await signIn('/', 'meera');
  await page.getByRole('tab', { name: 'Leads' }).tap();
  const chip = button(/^No response yet · \d+$/).first();
  // "No response yet · 7" would give 7. The count is read instead of written down, and is used for
  // the filtered list and for the final check.
  const waiting = Number((await chip.textContent())?.split('· ')[1]);
  await chip.tap();
  await expect(page.getByText(`${waiting} leads`, { exact: true })).toBeVisible();
  await button(`More actions for ${SEEDED_LEADS.breached.name}`).tap();
  await page.getByRole('menuitem', { name: 'WhatsApp' }).tap();
  // The link must have been noted before the return is played, or there would be no contact to log
  // yet.
  await expect.poll(() => links).toHaveLength(1);
  // The page was never really left, so the event that a browser fires on coming back is sent by
  // hand.
  await page.evaluate("document.dispatchEvent(new Event('visibilitychange'))");

  await expect(page.getByRole('radio', { name: 'WhatsApp' })).toBeChecked();
  await page.getByRole('radio', { name: 'Connected' }).tap();
  await button('Save').tap();
  await expect(page.getByText(/^Next follow-up set for/)).toBeVisible();
  await button('Done').last().tap();
  // The contacted lead leaves the group, so its count falls by exactly one.
  await expect(chip).toHaveText(`No response yet · ${waiting - 1}`);
});
