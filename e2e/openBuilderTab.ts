import { expect, type Page } from '@playwright/test';

import { controlsOf } from './controls';

/** The builder's tabs slide away while a page is scrolled down, and right after a sheet has closed nothing scrolls. */
export async function openBuilderTab(page: Page, name: string) {
  await page.mouse.move(200, 400);
  await expect(async () => {
    await page.mouse.wheel(0, -9000);
    await controlsOf(page).tab(name).click({ timeout: 1000 });
  }).toPass();
}
