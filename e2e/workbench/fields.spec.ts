/*
 * Measures text fields by their boxes on the page: a note's height as its text grows, and the
 * place of a label as its field fills and empties.
 */
import { expect, test } from '../test';

test('a note grows with its text, then scrolls within itself', async ({ page }) => {
  await page.goto('/fields');
  const note = page.getByLabel('Note', { exact: true });
  const height = async () => (await note.boundingBox())?.height;
  expect(await height()).toBe(96);
  // Six line breaks leave an empty seventh line, which counts towards the height too.
  await note.fill('One line\n'.repeat(6));
  expect(await height()).toBeGreaterThan(150);
  await note.fill('One line\n'.repeat(40));
  // 0.4 × 915 = 366; from here on more lines no longer add height.
  expect(await height()).toBe(366); // 40 % of the window
});

test('a label leaves the box to the text', async ({ page }) => {
  await page.goto('/fields');
  const label = page.getByText('E-mail', { exact: true });
  const top = async () => (await label.boundingBox())?.y ?? 0;
  const resting = await top();
  await page.getByLabel('E-mail').fill('priya@bluelagoon.example');
  // Polled, since the label may still be on its way up.
  await expect.poll(top).toBeLessThan(resting - 20);
  await page.getByLabel('E-mail').fill('');
  await page.getByLabel('E-mail').blur();
  await expect.poll(top).toBe(resting);
});
