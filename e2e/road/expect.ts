import { expect as base, type Page } from '@playwright/test';

/** The icon fonts' glyphs, which stand between the words. */
const ICONS = /\p{Private_Use} ?/gu;

/** Among so many steps, one will meet the machine at its busiest. */
export const expect = base.configure({ timeout: 20_000 });

/** Each text stands on the screen in front: the tabs behind it are hidden from a screen reader, and so from this. */
export async function expectShown(page: Page, ...texts: readonly string[]) {
  const missing = async () => {
    const screen = await page.locator('body').ariaSnapshot();
    return texts.filter((text) => !screen.replace(ICONS, '').includes(text));
  };
  await expect.poll(missing).toEqual([]);
}
