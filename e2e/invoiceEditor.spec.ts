/*
 * Raises invoices as fatima, each time from a new form that the hook opens. One test fills in a
 * customer and two taxed lines by hand, then sends the invoice; the other links a booking and lets
 * it fill in the rest. The pick and addLine helpers serve the form's search dialogs and its line
 * sheet.
 */
import type { Page } from '@playwright/test';

import { SEEDED_BOOKINGS, SEEDED_CUSTOMERS } from '../service/seeded';
import { expect, test } from './app';

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).last();

/**
 * Types the search and clicks the entry whose name begins with it. The text goes into the pattern
 * unchanged, so it should hold no characters that are special there.
 */
async function pick(page: Page, opener: RegExp, search: string) {
  await button(page, opener).click();
  await page
    .getByRole('dialog')
    .getByPlaceholder(/^Search/)
    .fill(search);
  await button(page, new RegExp(`^${search}`)).click();
}

async function addLine(page: Page, description: string, price: string) {
  // The button has another name while the invoice is empty, hence the two forms.
  await button(page, /^Add (the first line|line item)$/).click();
  await page.getByLabel('Service or product').fill(description);
  await page.getByLabel('Unit price (INR)').fill(price);
  await button(page, /^Add line$/).click();
}

test.beforeEach(async ({ page, signIn }) => {
  await signIn('/', 'fatima');
  await page.goto('/more/invoices');
  await button(page, 'New invoice').click();
});

test('an invoice with two lines and GST is raised, opened and e-mailed', async ({ page }) => {
  await pick(page, /^Who is this invoice for/, SEEDED_CUSTOMERS.company.name);
  await page.getByRole('tab', { name: 'Items & Pricing' }).click();
  // One price is typed with a thousands comma and the next without; both have to be understood.
  await addLine(page, 'Houseboat', '10,000');
  await addLine(page, 'Transfers', '2500');
  await button(page, /^Tax type/).click();
  await page.getByRole('radio', { name: /^GST inter-state/ }).click();
  await page.getByRole('radio', { name: '18%' }).click();
  await button(page, 'Create invoice').click();

  await expect(page.getByText(/^Invoice INV-\d+ created as a draft$/)).toBeVisible();
  await expect(page).toHaveURL(/\/more\/invoices\/\w+/);
  // 10,000 and 2,500 make 12,500; 18 percent of that is 2,250, and together they are 14,750.
  await expect(page.getByText('₹14,750').filter({ visible: true }).first()).toBeVisible();
  await button(page, /^Send invoice/).click();
  await button(page, 'Send to customer').click();
  await expect(page.getByText(/^INV-\d+ sent to accounts@/)).toBeVisible();
});

test('a linked booking brings its next instalment and its customer', async ({ page }) => {
  const { number } = SEEDED_BOOKINGS.readyToConfirm;
  await pick(page, /^Booking reference/, number);
  // Nothing was typed here: the title and the customer below both come from the linked booking.
  await expect(page.getByLabel('Invoice title')).toHaveValue(/ - Installment 2$/);
  await expect(button(page, /^Customer, .*\. Change$/)).toBeVisible();
  await button(page, 'Create invoice').click();

  await expect(page).toHaveURL(/\/more\/invoices\/\w+/);
  // The number must also appear on the created invoice, which shows that the link was saved.
  await expect(page.getByText(number).filter({ visible: true }).first()).toBeVisible();
});
