/*
 * Sets a cover photo and a greeting on a new quotation, creates it, and opens it again by the id
 * in the service's answer. A customer is chosen first, because the enquiry has none. The cover's
 * address is remembered before creation and compared after the reload.
 */
import { idOf } from '../service/ids';
import { expect, test } from './app';

const ENQUIRY_WITHOUT_CUSTOMER = idOf('lead', 7);
/**
 * The picture as base64 text, decoded in memory for the upload, so no file is read from disk.
 */
const PIXEL = 'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==';

test('an uploaded cover and a tag in the greeting are there when the quotation is opened again', async ({
  page,
  signIn,
}) => {
  const button = (name: string | RegExp) => page.getByRole('button', { name }).last();
  const greeting = page.getByRole('textbox', { name: 'Greeting message' });
  const cover = page.getByRole('img', { name: 'Cover photo' }).locator('img');
  await signIn();
  await page.goto(`/quotation/new?leadId=${ENQUIRY_WITHOUT_CUSTOMER}&fromPackage=1`);
  await button(/^Kerala in five days/).click();
  await button(/^Customer, not chosen/).click();
  await page
    .getByPlaceholder(/^Search/)
    .last()
    .fill('Karan');
  await button(/^Karan Malhotra/).click();

  // The tabs have made room while the page was scrolled down to the customer.
  await page.getByRole('tab', { name: 'PDF Settings' }).dispatchEvent('click');
  const chooser = page.waitForEvent('filechooser');
  await button(/^Upload$/).click();
  await (await chooser).setFiles({ name: 'cover.png', mimeType: 'image/png', buffer: Buffer.from(PIXEL, 'base64') });
  // This button tells that the cover is no longer the default. Reading the address earlier could
  // catch the old picture.
  await expect(button('Use agency default')).toBeVisible();
  const uploaded = await cover.last().getAttribute('src');
  await greeting.fill('Dear,');
  // Puts the caret between "Dear" and the comma. The tag goes in there, and the builder adds the
  // space before it.
  await greeting.press('ArrowLeft');
  await page.getByRole('button', { name: 'Insert tag' }).first().click();
  await button(/^First name/).click();
  await expect(greeting).toBeFocused();

  // Asks for status 201 as well, so a POST that creates nothing does not end the wait.
  const created = page.waitForResponse((answer) => answer.request().method() === 'POST' && answer.status() === 201);
  await button('Create quotation').click();
  // Whether the quotation draws warnings depends on the day.
  const anyway = button('Create anyway');
  // Waits for either outcome, since the check on the next line does not wait itself.
  await expect(anyway.or(page.getByText(/^Quotation.* created/))).toBeVisible();
  if (await anyway.isVisible()) await anyway.click();
  const { data } = await (await created).json();

  await page.goto(`/quotation/edit/${data._id}?tab=PDF Settings`);
  await expect(greeting).toHaveValue('Dear {{CUSTOMER_FIRST_NAME}},');
  await expect(cover).toHaveAttribute('src', uploaded ?? '');
});
