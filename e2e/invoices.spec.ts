/*
 * Drives two seeded invoices through the app: one is searched for, reminded about and part paid,
 * the other has a credit note raised against it and voided again. Both tests sign in as fatima and
 * act through the locators that `controlsOf` builds for the page. Each reads the balance on screen
 * before or after its change, so the expected amounts hold only while the seeded balances stay as
 * they are.
 */
import { SEEDED_INVOICES } from '../service/invoices/invoiceRows';
import { expect, test } from './app';
import { controlsOf } from './controls';

const { overdue, sent } = SEEDED_INVOICES;

test('an accountant reminds of an overdue invoice, records a part payment and sees the balance fall', async ({
  page,
  signIn,
}) => {
  const { button, tab, field } = controlsOf(page);
  await signIn('/', 'fatima');
  await page.goto('/more/invoices');
  await page.getByPlaceholder('Search invoices').fill(overdue.number);
  await expect(page.getByText('1 invoice', { exact: true })).toBeVisible();
  // The row is found by its accessible name, number first and amount due last, so this tap also
  // proves a starting balance of ₹42,000.
  await button(new RegExp(`^${overdue.number}, .* ₹42,000 due`)).tap();

  await button('Send a reminder').tap();
  await button('Send reminder').tap();
  await expect(page.getByText(`${overdue.number} sent to`)).toBeVisible();

  await tab('Payments').tap();
  await button('Record payment').tap();
  await field('Amount received').fill('12000');
  await button('Record payment').tap();
  // 42,000 − 12,000 = 30,000, first on the invoice and then in its row of the list.
  await expect(page.getByLabel('Due: ₹30,000')).toBeVisible();
  await button('Back').tap();
  await expect(button(new RegExp(`^${overdue.number}, .* ₹30,000 due`))).toBeVisible();
});

test('a credit note that is voided gives the invoice its earlier balance back', async ({ page, signIn }) => {
  const { button, radio, field } = controlsOf(page);
  await signIn('/', 'fatima');
  await page.goto(`/more/invoices/${sent.id}`);
  await button('More actions').tap();
  await button('Raise credit note').tap();
  await field('Amount to credit').fill('1000');
  await radio('Goodwill gesture').tap();
  await button('Raise credit note').tap();
  // 21,000 − 1,000 = 20,000; voiding has to bring back the 21,000.
  await expect(page.getByText('₹20,000 still to collect')).toBeVisible();

  await button('Open').tap();
  await expect(page.getByText(`Credits ${sent.number} — not a demand for payment.`)).toBeVisible();
  await button('More actions').tap();
  await button('Void credit note').tap();
  await field('Why is it being voided?').fill('Raised on the wrong invoice');
  await button('Void credit note').tap();
  await expect(page.getByText('Cancelled — nothing outstanding.')).toBeVisible();
  await button('Back').tap();
  await expect(page.getByText('₹21,000 still to collect')).toBeVisible();
});
