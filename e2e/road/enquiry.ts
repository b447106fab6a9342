/*
 * Captures the enquiry that the whole road grows from, logs the first call to it, and at the end
 * finds it converted. The name, phone number and dates entered here turn up again in the
 * quotation, the booking and the invoice, so changing them means changing those steps too. The
 * call has to be logged before the stage reads Contacted.
 */
import type { Page } from '@playwright/test';

import { controlsOf } from '../controls';
import { expect, expectShown } from './expect';
import { expectStoredDays } from './stored';

export async function captureEnquiry(page: Page) {
  const { button, tab, radio, toggle, field } = controlsOf(page);
  await tab('Leads').tap();
  await button('New lead').tap();
  await field('Name *').fill('Latha Varma');
  await field('Phone').fill('+91 98200 11223');
  await field('Email').fill('latha@varma.example');

  await tab('Travel Details').tap();
  await field('Destination').fill('Munnar');
  await radio('Exact dates').tap();
  await button(/^Departure, /).tap();
  // From December 2027 it takes three steps, over January and February, to reach March 2028.
  for (let month = 0; month < 3; month++) await button('Next month').tap();
  await button('31 Mar 2028').tap();
  await button('OK').tap();
  await button(/^Return, /).tap();
  // The return calendar opens in the departure's month, so one step is enough.
  await button('Next month').tap();
  await button('3 Apr 2028').tap();
  await button('OK').tap();
  await toggle('The party size is known').tap();
  // Makes the party two adults, the number that the flight is later priced for.
  await button('Increase adults').tap();
  await button('Create lead').tap();
  await expectShown(page, 'Reply to this enquiry', '31 Mar – 3 Apr 2028', '3N / 4D', '31 Dec Enquired');
  await expectStoredDays(page, { travelStartDate: '2028-03-31', travelEndDate: '2028-04-03' });
}

export async function callEnquirer(page: Page) {
  const { button, radio } = controlsOf(page);
  // The browser has no dialler, and its question about one would take every later tap.
  await page.evaluate(`navigation.addEventListener('navigate', (event) => {
    if (!event.destination.url.startsWith('tel:')) return;
    window.dialled = event.destination.url;
    event.preventDefault();
  })`);
  await button('Call').tap();
  await expect.poll(() => page.evaluate('window.dialled')).toBe('tel:+919820011223');
  // Stands in for coming back from the call, after which the app asks how it went.
  await page.evaluate("document.dispatchEvent(new Event('visibilitychange'))");

  await radio('Connected').tap();
  await button('Save').tap();
  await expect(page.getByText(/^Next follow-up set for/)).toBeVisible();
  await button('Done').tap();
  await expect(page.getByLabel('Stage: Contacted').last()).toBeVisible();
}

/** The enquiry has stood open in its tab all the while. */
export async function expectEnquiryWon(page: Page) {
  await controlsOf(page).tab('Leads').tap();
  await expect(page.getByLabel('Stage: Converted').last()).toBeVisible();
  // The quotation keeps the price that was accepted; the 1,680 for the moved trip belongs to the
  // booking alone.
  await expectShown(page, 'Accepted, Sent 31 Dec, ₹42,310');
}
