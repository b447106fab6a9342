/*
 * Sends a quotation from a sheet with one page for each way of sending. A failed send and a typed
 * message have to outlast a swipe to another page and back, and a send that succeeds closes the
 * sheet.
 */
import { expect, test } from '../test';
import { drag } from '../touch';

test('a failure and a typed text stay with their page through swipes, and a send closes the sheet', async ({
  page,
}) => {
  const tab = (name: string) => page.getByRole('tab', { name });
  await page.goto('/share');
  await page.getByRole('button', { name: 'As a page' }).tap();
  await tab('WhatsApp').tap();
  await page.getByRole('textbox', { name: 'WhatsApp message' }).fill('See you *soon*');
  await page.getByRole('button', { name: 'Send on WhatsApp' }).tap();
  await expect(page.getByRole('alert')).toContainText('WhatsApp was not opened');

  await drag(page, { from: [360, 160], to: [60, 160] });
  await expect(tab('Email')).toHaveAttribute('aria-selected', 'true');
  // The alert belongs to the WhatsApp page, so it must not be found from the Email page.
  await expect(page.getByRole('alert')).toHaveCount(0);
  await drag(page, { from: [60, 600], to: [360, 600] });
  await expect(page.getByRole('alert')).toBeVisible();
  // The asterisks come back as typed: the field keeps the raw text.
  await expect(page.getByRole('textbox', { name: 'WhatsApp message' })).toHaveValue('See you *soon*');

  await tab('Email').tap();
  await page.getByRole('textbox', { name: 'To', exact: true }).fill('ananya@example.com');
  await page.getByRole('button', { name: 'Send to customer' }).tap();
  await expect(page.getByRole('status')).toHaveText('Quotation sent by email');
  // With the sheet closed, its tabs are gone as well.
  await expect(tab('Email')).toHaveCount(0);
});
