/*
 * Two journeys through the quotation form, both started from the same seeded enquiry. One picks a
 * customer, a catalogue hotel and a room and creates the quotation; the other starts from a saved
 * package, moves its departure, adds a night and lets the planner fill it. Each signs in before it
 * opens the form, and each counts its hotels as complete only when all nights are covered.
 */
import type { Page } from '@playwright/test';
import { idOf } from '../service/ids';
import { SEEDED_CUSTOMERS } from '../service/seeded';
import { expect, test } from './app';

const KERALA_ENQUIRY = idOf('lead', 7);

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).last();
/**
 * The click goes straight to the tab's element, without scrolling to it or waiting until it is
 * visible and steady.
 */
const openTab = (page: Page, name: string) => page.getByRole('tab', { name }).dispatchEvent('click');

test('from an enquiry, a catalogue hotel with a room becomes a quotation', async ({ page, signIn }) => {
  await signIn();
  await page.goto(`/quotation/new?leadId=${KERALA_ENQUIRY}`);
  await expect(button(page, 'Remove Kochi')).toBeVisible();
  await button(page, 'Customer, not chosen').click();
  await page
    .getByPlaceholder(/^Search/)
    .last()
    .fill(SEEDED_CUSTOMERS.ordinary.name);
  await button(page, new RegExp(`^${SEEDED_CUSTOMERS.ordinary.name}`)).click();
  await openTab(page, 'Accommodations');
  await button(page, 'Add from your catalogue').click();
  await button(page, /^Tea Ridge Bungalows/).click();
  await button(page, 'Add room').click();
  await button(page, 'Add hotel').click();
  // The back-reference asks for the same number twice: "5 of 5 nights" passes and "4 of 5 nights"
  // doesn't, whatever the length of the trip.
  await expect(page.getByText(/^(\d+) of \1 nights with a hotel$/)).toBeVisible();

  await button(page, 'Create quotation').click();
  // Whether the quotation draws warnings depends on the day.
  const anyway = button(page, 'Create anyway');
  const created = page.getByText(/^Quotation QT-\d+ created/);
  // Either outcome ends this wait. The `isVisible` below doesn't wait by itself, so without this
  // line it could answer before the warning had come up.
  await expect(anyway.or(created)).toBeVisible();
  if (await anyway.isVisible()) await anyway.click();
  await expect(created).toBeVisible();
});

test('a saved package is moved and lengthened, and the planner fills the open night', async ({ page, signIn }) => {
  await signIn();
  await page.goto(`/quotation/new?leadId=${KERALA_ENQUIRY}&fromPackage=1`);
  await button(page, /^Kerala in five days/).click();
  await button(page, /^Departure, /).click();
  await button(page, 'Next month').click();
  // Every month has a 15th, so the choice works in whatever month the test runs.
  await page.getByText('15', { exact: true }).last().click();
  await button(page, 'OK').click();
  await button(page, 'Increase nights').click();

  await openTab(page, 'Accommodations');
  const total = button(page, /Open Pricing\.$/);
  // Read before the planner runs: the last check needs the old total to show that the accepted
  // hotel changed it.
  const before = await total.getAttribute('aria-label');
  await button(page, 'Plan the 1 open night').click();
  await button(page, 'Accept 1 hotel').click();
  await expect(page.getByText(/^(\d+) of \1 nights with a hotel$/)).toBeVisible();
  await expect(total).not.toHaveAttribute('aria-label', before ?? '');
});
