/*
 * Follows two seeded quotations through their later stages: a draft is shared by link and becomes
 * Sent, and a sent one is won with a deposit and becomes a booking. The first test compares the
 * same list row before and after, the second goes from the quotation to its booking and back.
 */
import { SEEDED_QUOTATIONS } from '../service/seeded';
import { expect, test } from './app';
import { controlsOf } from './controls';

const { draft, opened } = SEEDED_QUOTATIONS;

test('a draft is found, shared, and is then sent with a day to follow up', async ({ page, signIn }) => {
  const { button, tab } = controlsOf(page);
  await signIn();
  await tab('Quotations').tap();
  await page.getByPlaceholder('Search quotations').fill(draft.number);
  await expect(page.getByText('1 quotation', { exact: true })).toBeVisible();
  await button(/^Bali for two, Draft/).tap();

  await button('Share with customer').tap();
  await button('Create link').tap();
  // Creating the link is followed by a separate word that it was sent; the stage is checked after
  // that.
  await button('I sent the link').tap();
  await expect(page.getByText('Anyone with the link')).toBeVisible();
  await button('Close').tap();
  await expect(page.getByLabel('Stage: Sent')).toBeVisible();
  await expect(page.getByText('Next follow-up')).toBeVisible();
  await button('Back').tap();
  await expect(button(/^Bali for two, Sent/)).toBeVisible();
});

test('a sent quotation is won with a deposit, and its booking opens', async ({ page, signIn }) => {
  const { button, tab, radio } = controlsOf(page);
  await signIn();
  await page.goto(`/quotations/${opened.id}`);
  await button('More actions').tap();
  await button('Mark as won').tap();
  // The customer's option is picked first, and the conversion checks are read with that choice
  // made.
  await radio(/^Water villa, recommended/).tap();
  await expect(page.getByText('All conversion checks passed.')).toBeVisible();
  await page.getByRole('checkbox', { name: 'Deposit received' }).tap();
  await button('Mark as Won & Create Booking').tap();

  await expect(page.getByLabel('Status: Confirmed')).toBeVisible();
  await expect(page.getByLabel(/^Payments — 30% collected/)).toBeVisible();
  // The quotation still stands open in its own tab, now pointing to the booking.
  await tab('Quotations').tap();
  await expect(button('This quotation is now a booking')).toBeVisible();
});
