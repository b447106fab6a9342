/*
 * Types and formats in a rich text editor and compares the HTML that the page shows as its stored
 * value. Before each test the internal note is tapped, because the keyboard writes to whatever has
 * the focus; tests about other fields move the focus themselves. The tests cover the cursor's
 * place, links, a save right after typing, formats that an edit must not lose, and text that is
 * only read.
 */
import type { Page } from '@playwright/test';

import { expect, test } from '../test';

const NOTE = 'Internal note';
const text = (page: Page, name: string) => page.getByRole('textbox', { name });
/**
 * Several editors can carry a tool of the same name; this takes the second in the document,
 * counted from zero.
 */
const tool = (page: Page, name: string) => page.getByRole('button', { name }).nth(1);
const stored = (page: Page, html: string) => expect(page.getByText(html, { exact: true })).toBeVisible();

test.beforeEach(async ({ page }) => {
  await page.goto('/rich-text');
  await text(page, NOTE).tap();
});

test('formats a text, goes on where the cursor was and reports an emptied text as empty', async ({ page }) => {
  await page.keyboard.type('Call soon');
  await stored(page, '<p>Call soon</p>');
  // Five steps back over " soon" put the cursor right behind "Call", so " them" lands between the
  // two words.
  for (let step = 0; step < 5; step++) await page.keyboard.press('ArrowLeft');
  await page.keyboard.type(' them');
  await stored(page, '<p>Call them soon</p>');
  // Nothing is selected, so bold applies to what is typed next and leaves the words around it
  // alone.
  await tool(page, 'Bold').tap();
  await page.keyboard.type(' back');
  await stored(page, '<p>Call them<strong> back</strong> soon</p>');

  // Turned on and off again before the text is deleted.
  await tool(page, 'Bulleted list').tap();
  await tool(page, 'Bulleted list').tap();
  await page.keyboard.press('Control+A');
  await page.keyboard.press('Delete');
  await expect(page.getByText('Nothing written')).toBeVisible();
});

test('puts a link on the chosen words, and none that runs a script', async ({ page }) => {
  await page.keyboard.type('Programme');
  // Selects from the cursor back to the start of the line, which is the whole word.
  await page.keyboard.press('Shift+Home');
  await tool(page, 'Add link').tap();
  const address = page.getByRole('textbox', { name: 'Link address' });
  const save = page.getByRole('button', { name: 'Save', exact: true });
  await address.fill('javascript:alert(1)');
  await expect(save).toBeDisabled();
  // Typed without a scheme; the stored link has to begin with https.
  await address.fill('kesmora.example/goa');
  await save.tap();
  await expect(
    page.getByText(/^<p><a [^>]*href="https:\/\/kesmora\.example\/goa"[^>]*>Programme<\/a><\/p>$/),
  ).toBeVisible();
});

test('a sheet that is saved right after the last letter saves that letter', async ({ page }) => {
  await page.getByRole('button', { name: 'Write in a sheet' }).tap();
  await text(page, 'Sheet note').tap();
  await page.keyboard.type('Window seats, please');
  // There is deliberately no wait after typing: a value handed over late would be saved without
  // its end.
  await page.getByRole('button', { name: 'Save note' }).tap();
  await stored(page, '<p>Window seats, please</p>');
});

test('an edit keeps the formats that only the web editor can write', async ({ page }) => {
  // Taken before the edit, as proof of what there was to lose.
  const before = await page.getByText(/^<ul data-type/).innerText();
  await text(page, 'Written on the web').getByText('Visa', { exact: true }).tap();
  await page.keyboard.press('End');
  await page.keyboard.type('s');
  const after = page.getByText(/Visas/).last();
  await expect(after).toContainText('data-checked="true"');
  for (const kept of ['<th', '<td', 'color: ', '<mark', '<img src="/favicon.ico" alt="Seal"']) {
    // A format missing from the start would make the check after the edit meaningless, so both
    // sides are tested.
    expect(before).toContain(kept);
    await expect(after).toContainText(kept);
  }
});

test('a link in a text to read only leads nowhere', async ({ page }) => {
  const followed = await text(page, 'To read only')
    .locator('a')
    .evaluate((link) => link.dispatchEvent(new MouseEvent('click', { bubbles: true, cancelable: true })));
  // `dispatchEvent` gives false only when a handler has prevented the default of a cancelable
  // event, here the following of the link.
  expect(followed).toBe(false);
});
